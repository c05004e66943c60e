/*
 * Checks curves, gradients and the Animation component, which moves a small tree of objects: cook,
 * its child arm and arm's child hand. The fixture writes two clips as content files and loads
 * them; the tests play or pose them, step the world by hand and compare positions, angles, scales
 * and the ends of the tasks that Play returns. Both clips last 0.4 seconds as written, which is
 * what the times in the tests are measured against.
 */
#include "corvane/animation/Animation.h"

#include "corvane/ContentFixture.h"
#include "corvane/animation/Animator.h"
#include "corvane/assets/Assets.h"
#include "corvane/core/Register.h"
#include "corvane/graphics/Camera.h"
#include "corvane/graphics/SpriteRenderer.h"
#include "corvane/ui/CanvasGroup.h"

using namespace Corvane;
using testing::ElementsAre;

namespace {

// Rounds to thousandths, so that the results equal short literals exactly.
template<class T> std::vector<float> At(const T& curve, std::vector<float> times) {
    std::vector<float> values;
    for (float time : times) values.push_back(std::round(curve.Evaluate(time) * 1000) / 1000);
    return values;
}

TEST(AnimationCurveTest, RunsSmoothlyAndHoldsItsEnds) {
    // In "soft ends" the time 0.25 is 1/8 of the way, and 3u² - 2u³ gives 0.043. In "through a
    // key" the middle key has slope 1, which lowers the value at 0.25 from 0.156 to 0.109. At the
    // double key of "a jump" the later value, 3, counts from time 1 on.
    struct {
        const char* what;
        AnimationCurve curve;
        std::vector<float> values; // at -1, 0, 0.25, 0.5, 1, 1.5, 2 and 3
    } cases[] = {
        {"nothing", {}, {0, 0, 0, 0, 0, 0, 0, 0}},
        {"one key", {{{1, 5}}}, {5, 5, 5, 5, 5, 5, 5, 5}},
        {"soft ends", {{{0, 0}, {2, 1}}}, {0, 0, 0.043f, 0.156f, 0.5f, 0.844f, 1, 1}},
        {"a level peak", {{{0, 0}, {1, 1}, {2, 0}}}, {0, 0, 0.156f, 0.5f, 1, 0.5f, 0, 0}},
        {"through a key", {{{0, 0}, {1, 1}, {2, 2}}}, {0, 0, 0.109f, 0.375f, 1, 1.625f, 2, 2}},
        {"own tangents", {{{0, 0, {}, 1}, {2, 2, 1}}}, {0, 0, 0.25f, 0.5f, 1, 1.5f, 2, 2}},
        {"straight lines", AnimationCurve::Linear({{0, 0}, {1, 2}, {2, 0}}), {0, 0, 0.5f, 1, 2, 1, 0, 0}},
        {"a jump", AnimationCurve::Linear({{0, 1}, {1, 1}, {1, 3}, {2, 3}}), {1, 1, 1, 1, 3, 3, 3, 3}},
    };
    for (const auto& [what, curve, values] : cases)
        EXPECT_EQ(At(curve, {-1, 0, 0.25f, 0.5f, 1, 1.5f, 2, 3}), values) << what;
}

TEST(GradientTest, MixesColorsAndHoldsItsEnds) {
    Gradient gradient{{{0, {1, 0, 0, 1}}, {0.5f, {0, 1, 0, 0}}}};
    EXPECT_EQ(gradient.Evaluate(-1), Color(1, 0, 0, 1));
    EXPECT_EQ(gradient.Evaluate(0.25f), Color(0.5f, 0.5f, 0, 0.5f));
    EXPECT_EQ(gradient.Evaluate(1), Color(0, 1, 0, 0));
    EXPECT_EQ(Gradient().Evaluate(0), Color::White);
}

// Runs `say` while its object is being destroyed. It has to be set before then, as an empty
// std::function throws when called.
struct Farewell : Component {
    FIELDS(Farewell)
    std::function<void()> say;
    void OnDestroy() override { say(); }
};

class AnimationTest : public ContentTest {
protected:
    AnimationTest() {
        Register<Farewell>();
        // No object called tail exists at first, so its track must do no harm until a test makes
        // one. Show comes first in `clips`, and Play() without a name takes it.
        WriteContent("animations/Show.json", R"({"tracks": [
            {"path": "", "position": [[0, 1, 2], [0.4, 3, 2]], "straight": true},
            {"path": "arm/hand", "rotation": [[0, 0], [0.4, 90]], "alpha": [[0, 0], [0.2, 1]],
             "active": [[0, 0], [0.2, 1]]},
            {"path": "tail", "scale": [[0, 9, 9]]}]})");
        WriteContent("animations/Spin.json",
                     R"({"wrapMode": "Loop", "tracks": [{"rotation": [[0, 0], [0.4, 360]], "straight": true}]})");
        hand.Add<CanvasGroup>();
        for (const char* name : {"animations/Show", "animations/Spin"})
            animation.clips.push_back(&Assets::Get<AnimationClip>(name));
    }
    // Each of these three is made from the one before, so their order matters.
    Animation& animation = Make<Animation>("cook");
    Transform& cook = animation.GetTransform();
    SceneObject& hand = world.Create("hand", &world.Create("arm", &cook).GetTransform());
    std::vector<TaskStatus> ends;
};

TEST_F(AnimationTest, MovesWhatItsTracksName) {
    cook.SetLocalPosition({0, 0, 7});
    // Play sets the first pose at once, before a frame runs. The z of 7 stays, since the track
    // gives only x and y.
    Note(animation.Play(), ends).Forget();
    EXPECT_EQ(cook.LocalPosition(), Vector3(1, 2, 7));
    EXPECT_FALSE(hand.IsSwitchedOn());
    EXPECT_EQ(hand.Get<CanvasGroup>()->alpha, 0);
    world.Frame(0.1f);
    EXPECT_EQ(cook.LocalPosition(), Vector3(1.5f, 2, 7));
    EXPECT_FALSE(hand.IsSwitchedOn()) << "not before its time";
    // At 0.2 of 0.4 seconds the soft turn from 0 to 90 is at its middle, 45, and the key that
    // switches `hand` on has come.
    world.Frame(0.1f);
    EXPECT_TRUE(hand.IsSwitchedOn());
    EXPECT_NEAR(hand.GetTransform().LocalEulerAngles().z, 45, 0.01f);
    EXPECT_TRUE(animation.IsPlaying("Show"));
    EXPECT_TRUE(ends.empty());
    world.Frame(0.3f);
    EXPECT_EQ(cook.LocalPosition(), Vector3(3, 2, 7));
    EXPECT_THAT(ends, ElementsAre(TaskStatus::Done));
    EXPECT_FALSE(animation.IsPlaying());
}

TEST_F(AnimationTest, FollowsWhatComesAndGoesMeanwhile) {
    animation.Play().Forget();
    // Its name fits the track, but it isn't under `cook` yet, so its scale stays 1 until it gets
    // there.
    SceneObject& tail = world.Create("tail");
    world.Frame(0.1f);
    EXPECT_EQ(tail.GetTransform().LocalScale(), Vector3::One);
    tail.GetTransform().SetParent(&cook);
    world.Destroy(&hand);
    world.Frame(0.1f);
    EXPECT_EQ(tail.GetTransform().LocalScale(), Vector3(9, 9, 1));
    world.Frame(0.1f);
    EXPECT_EQ(cook.LocalPosition(), Vector3(2.5f, 2, 0));
}

TEST_F(AnimationTest, CodeMayChangeItsTracks) {
    SceneObject& tail = world.Create("tail", &cook);
    const auto scaledBy = [&](const std::vector<std::string>& paths) {
        std::vector<ClipTrack>& tracks = animation.clips[1]->tracks;
        tracks.assign(paths.size(), {});
        for (std::size_t i = 0; i < paths.size(); ++i) {
            tracks[i].path = paths[i];
            // Each track's x scale is its index + 2, so the result tells which track reached which
            // object: tail at index 4 gives 6, and 1 means untouched.
            tracks[i].scale = {{0, float(i + 2), 1}};
        }
        animation.clips[1]->AfterLoad();
        for (SceneObject* each : {&hand, &tail}) each->GetTransform().SetLocalScale(Vector3::One);
        animation.Pose("Spin", 0);
        return std::pair(hand.GetTransform().LocalScale().x, tail.GetTransform().LocalScale().x);
    };
    EXPECT_EQ(scaledBy({"tail"}), std::pair(1.f, 2.f));
    EXPECT_EQ(scaledBy({"arm/hand"}), std::pair(2.f, 1.f));
    EXPECT_EQ(scaledBy({"arm/hand", "", "", "", "tail"}), std::pair(2.f, 6.f));
}

TEST_F(AnimationTest, WhatIsBeingDestroyedIsNotMovedAnyMore) {
    hand.Add<Farewell>().say = [&] { animation.Pose("Show", 0.4f); };
    // Posed once while `hand` is there, then again from within its OnDestroy; `cook` must come out
    // of it with its pose.
    animation.Pose("Show", 0.4f);
    world.Destroy(&hand);
    world.Frame(0);
    EXPECT_EQ(cook.LocalPosition(), Vector3(3, 2, 0));
}

TEST_F(AnimationTest, PlaysOneClipAtATime) {
    auto angle = [&] { return std::round(cook.LocalEulerAngles().z); };
    Note(animation.Play("Spin"), ends).Forget();
    // 0.5 is 0.1 into the second round of the loop, a quarter of 360.
    world.Frame(0.5f);
    EXPECT_EQ(angle(), 90);
    Note(animation.Play("Show"), ends).Forget();
    EXPECT_THAT(ends, ElementsAre(TaskStatus::Cancelled));
    animation.Stop();
    EXPECT_THAT(ends, ElementsAre(TaskStatus::Cancelled, TaskStatus::Cancelled));

    Animation::State& spin = *animation.Find("Spin");
    spin.speed = -2;
    Note(animation.Play("Spin"), ends).Forget();
    // Play has begun at 0 again. At speed -2 the frame leads to -0.1, which the loop folds to 0.3,
    // so the angle is 270.
    world.Frame(0.05f);
    EXPECT_EQ(angle(), 270);
    spin.time = 0.2f;
    animation.Sample();
    EXPECT_EQ(angle(), 180);

    // With the world's clock stopped the clip rests; with realTime it moves by 0.05 * -2, from 0.2
    // to 0.1.
    world.clock.scale = 0;
    world.Frame(0.05f);
    EXPECT_EQ(angle(), 180);
    animation.realTime = true;
    world.Frame(0.05f);
    EXPECT_EQ(angle(), 90);
    world.Destroy(&cook.Owner());
    world.Frame(0.05f);
    EXPECT_EQ(ends.size(), 3u);
    EXPECT_EQ(ends.back(), TaskStatus::Cancelled);
}

TEST_F(AnimationTest, FoldsTheTimeIntoTheClip) {
    // For a length of 0.4, PingPong at 0.6 is on its way back, 0.8 - 0.6 = 0.2, and at 0.9 on its
    // way forth again, 0.9 - 0.8 = 0.1.
    struct {
        WrapMode mode;
        float time, place;
    } cases[] = {{WrapMode::Once, 0.5f, 0.4f},     {WrapMode::Once, -1, 0},          {WrapMode::Loop, 1, 0.2f},
                 {WrapMode::Loop, -0.1f, 0.3f},    {WrapMode::PingPong, 0.6f, 0.2f}, {WrapMode::PingPong, 0.9f, 0.1f},
                 {WrapMode::PingPong, -0.1f, 0.1f}};
    Animation::State state = *animation.Find("Spin");
    for (const auto& [mode, time, place] : cases) {
        state.wrapMode = mode;
        state.time = time;
        EXPECT_NEAR(state.PlaceInClip(), place, 1e-6f) << EnumText(mode) << time;
    }
}

TEST_F(AnimationTest, MayRestWhileNothingOfItIsInView) {
    Camera& camera = Make<Camera>();
    auto& picture = hand.Add<SpriteRenderer>();
    auto& animator = cook.Owner().Add<Animator>();
    animator.states = {{.name = "Spin", .clip = animation.clips[1], .next = ""}};
    animation.restsOutOfView = animator.restsOutOfView = true;
    animation.Play("Spin").Forget();
    world.Frame(0.1f);
    // Steps one frame and tells whether the clip went on; the Animator, which plays the same clip,
    // must go on or rest together with the Animation.
    auto moves = [&] {
        const float before = animation.Current()->time, animatorBefore = animator.Current()->time;
        world.Frame(0.1f);
        EXPECT_EQ(animation.Current()->time > before, animator.Current()->time > animatorBefore);
        return animation.Current()->time > before;
    };
    EXPECT_TRUE(moves());
    // `hand` bears the picture and goes along with `cook`, out of the camera's view. The camera's
    // mask, the layer and the picture's own switch are then tried in the same way.
    cook.SetPosition({50, 0});
    EXPECT_FALSE(moves());
    camera.GetTransform().SetPosition({50, 0});
    EXPECT_TRUE(moves());
    camera.cullingMask = ~1u;
    EXPECT_FALSE(moves());
    hand.layer = 1;
    EXPECT_TRUE(moves());
    picture.enabled = false;
    EXPECT_FALSE(moves());
}

TEST_F(AnimationTest, WrongDataSaysWhere) {
    struct {
        const char *keys, *error;
    } cases[] = {{R"("scale": [[0, 1]])", "hat: a key of its scale has the wrong number of values"},
                 {R"("position": [[0, 1, 1], [1, 1, 1, 1]])", "hat: a key of its position has the wrong number"},
                 {R"("alpha": [[]])", "hat: a key of its alpha has the wrong number of values"},
                 {R"("alpha": [[1, 1], [0.5, 1]])", "hat: the keys of its alpha aren't in the order of their times"}};
    for (const auto& [keys, error] : cases) {
        // Each case overwrites the same file, so a clip that failed must not be kept, or the first
        // error would come again.
        WriteContent("animations/Wrong.json", R"({"tracks": [{"path": "hat", )" + std::string(keys) + "}]}");
        try {
            Assets::Get<AnimationClip>("animations/Wrong");
            ADD_FAILURE() << keys;
        } catch (const Error& thrown) {
            EXPECT_THAT(thrown.what(), testing::HasSubstr(error));
        }
    }
    EXPECT_THROW(animation.Play("Fly").Forget(), Error);
}

} // namespace
