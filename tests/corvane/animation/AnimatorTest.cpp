/*
 * Plays small JSON clips on objects read from JSON and checks what the animator and the animation
 * did by one shared string, story. Clip events reach Narrator::Say, which adds its letter, and
 * state changes add "<Talk", "Talk>" or "!", so the string shows the order of both. The fixture
 * registers the behaviours and writes the clips first, because the objects name them. A test then
 * reads an object, runs frames and compares story.
 */
#include "corvane/animation/Animator.h"

#include "corvane/ContentFixture.h"
#include "corvane/animation/Animation.h"
#include "corvane/core/Register.h"

using namespace Corvane;
using testing::ElementsAre, testing::HasSubstr;

namespace {

std::string story;

struct Narrator final : StateBehaviour {
    FIELDS(Narrator, Say, Go)
    void Say(const std::string& text) { story += text; }
    void Go(const std::string& clip) { Owner().Get<Animation>()->Play(clip).Forget(); }
    void OnStateEnter(Animator&) override { story += "<" + state; }
    void OnStateExit(Animator&) override { story += state + ">"; }
};

struct Onlooker final : StateBehaviour {
    FIELDS(Onlooker)
    void OnStateEnter(Animator&) override { story += "!"; }
};

class AnimatorTest : public ContentTest {
protected:
    AnimatorTest() {
        Register<Narrator, Onlooker>();
        // story outlives each test, so it has to start empty here.
        story.clear();
        WriteContent("Talk.json",
                     R"({"tracks": [{"position": [[0, 4, 0]]}], "events": [{"time": 0, "method": "Say", "text": "a"},
            {"time": 0.5, "method": "Say", "text": "b"}, {"time": 1, "method": "Say", "text": "c"}]})");
        WriteContent("Rest.json", R"({"tracks": [{"position": [[0, 8, 0]]}]})");
    }
};

TEST_F(AnimatorTest, GoesOverFromStateToState) {
    SceneObject& object = Read(
        R"({"name": "it", "components": [{"type": "Narrator", "state": "Talk"}, {"type": "Onlooker", "state": "Rest"},
        {"type": "Animator", "states": [{"name": "Talk", "clip": "Talk", "next": "Rest", "transition": 1}, {"name": "Rest", "clip": "Rest"}]}]})");
    Animator& animator = *object.Get<Animator>();
    world.Frame(0.25f);
    EXPECT_EQ(story, "<Talka");
    Run(1.25f, 0.25f);
    // Rest has been entered, hence the "!", but Talk is left only when the transition is over.
    // Until then x is a blend of 4 and 8: 4 + (8 - 4) / 4 = 5.
    EXPECT_EQ(story, "<Talkabc!");
    EXPECT_EQ(object.GetTransform().LocalPosition().x, 5) << "a quarter of the way";
    Run(1, 0.25f);
    EXPECT_EQ(std::exchange(story, ""), "<Talkabc!Talk>");
    EXPECT_EQ(object.GetTransform().LocalPosition().x, 8);

    animator.Play("Talk");
    animator.SetTime("Talk", 0.25f);
    world.Frame(0.25f);
    animator.Play("Talk");
    // "a" is missing as SetTime went past time 0, and 0.25 + 0.25 reaches "b". Playing the state
    // that is on leaves it and enters it anew.
    EXPECT_EQ(story, "<TalkbTalk><Talk");
    EXPECT_THROW(animator.Play("Sing"), Error);
}

TEST_F(AnimatorTest, EventsComeOnceEachTimeTheClipComesBy) {
    // The clip lasts 1 s, so a loop tells "abc", "abc", "ab", but a ping-pong tells its turning
    // points once: "abc", "ba", "b". A step of 2.5 has to tell in one frame just what ten short
    // ones do.
    const struct {
        WrapMode mode;
        float speed, step;
        const char* told; // in 2.5 seconds
    } cases[] = {{WrapMode::Once, 1, 0.25f, "abc"},         {WrapMode::Once, -1, 0.25f, "cba"},
                 {WrapMode::ClampForever, 1, 0.25f, "abc"}, {WrapMode::Loop, 1, 0.25f, "abcabcab"},
                 {WrapMode::Loop, 1, 2.5f, "abcabcab"},     {WrapMode::Loop, -1, 0.25f, "cbacbacb"},
                 {WrapMode::PingPong, 1, 0.25f, "abcbab"},  {WrapMode::PingPong, -1, 2.5f, "cbabcb"}};
    auto& animation =
        *Read(R"({"name": "it", "components": [{"type": "Narrator"}, {"type": "Animation", "clips": ["Talk"]}]})")
             .Get<Animation>();
    for (const auto& [mode, speed, step, told] : cases) {
        animation.Find("Talk")->wrapMode = mode;
        animation.Find("Talk")->speed = speed;
        animation.Play().Forget();
        Run(2.5f, step);
        EXPECT_EQ(std::exchange(story, ""), told) << EnumText(mode) << ' ' << speed << ' ' << step;
    }
}

TEST_F(AnimatorTest, AnEventMayFailOrBeginAnotherClip) {
    WriteContent(
        "Lead.json",
        R"({"events": [{"method": "Shout"}, {"method": "Go", "text": "Nowhere"}, {"time": 1, "method": "Go", "text": "Talk"}]})");
    Read(
        R"({"name": "it", "components": [{"type": "Narrator"}, {"type": "Animation", "clips": ["Lead", "Talk"], "playOnStart": true}]})");
    Run(3, 0.25f);
    // Neither failing event stops the clip, so Lead still reaches its event at 1 s and hands over
    // to Talk.
    EXPECT_EQ(story, "abc");
    EXPECT_THAT(TakeErrors(),
                ElementsAre(HasSubstr("no component takes the clip's event Shout"), HasSubstr("Nowhere")));
}

TEST_F(AnimatorTest, RefusesAStateThatLeadsNowhere) {
    EXPECT_THAT(
        [&] {
            Read(R"({"name": "it", "components": [{"type": "Animator", "states": [{"name": "A", "next": "B"}]}]})");
        },
        testing::ThrowsMessage<Error>(HasSubstr("no state \"B\"")));
}

} // namespace
