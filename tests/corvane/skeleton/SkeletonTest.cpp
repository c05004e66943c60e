/*
 * Plays a tiny skeleton written out as text and checks mixing, events, skins and the messages for
 * wrong data. The fixture stores the text as content, loads it and hangs plain square sprites on
 * it, so that the bounds of the skeleton tell where the head is. Listeners write what they hear
 * into a list, which shows the order of events. The last test breaks the same text in one place at
 * a time.
 */
#include "corvane/skeleton/Skeleton.h"

#include "corvane/ContentFixture.h"
#include "corvane/assets/Assets.h"

#include <deque>

using namespace Corvane;
using testing::ElementsAre;
using testing::HasSubstr;

// The head rests at 1 + 2 = 3 above the ground. A key is a time followed by its values, so "nod"
// takes the head 4 to the right at 0.5 s and back at 1 s. "sink" lowers the body by 1 and leaves
// the head at 2.
static const std::string figure = R"({
    "bones": [{"name": "body", "position": [0, 1]},
              {"name": "head", "parent": "body", "position": [0, 2]},
              {"name": "hand_left", "parent": "body"},
              {"name": "hand_right", "parent": "body"}],
    "slots": [{"name": "head", "bone": "head"}, {"name": "hat", "bone": "head"}],
    "skins": {"big": {}, "tall": {"build": {"head move": [0, 1]}}},
    "postures": {"bowed": {"body move": [0, -1]}},
    "animations": {
        "nod": {"length": 1, "tracks": {"head move": [[0, 0, 0], [0.5, 4, 0], [1, 0, 0]]}, "events": {"down": [0.5]}},
        "sink": {"length": 2, "posture": "bowed"}
    },
    "mixTime": 0.2
})";

/// A head of 2 x 2 units, 3 above the ground.
class SkeletonTest : public ContentTest {
protected:
    SkeletonTest() {
        WriteContent("skeletons/figure.json", figure);
        SkeletonData& data = Assets::Get<SkeletonData>("skeletons/figure");
        data.slots[0].picture = &NewPicture(2);
        data.skins["big"].pictures["head"] = &NewPicture(4);
        skeleton.data = &data;
    }
    Sprite& NewPicture(float size) {
        // The skeleton keeps pointers to these sprites. A deque leaves them in place when it
        // grows, where a vector would move them.
        Sprite& sprite = pictures.emplace_back();
        sprite.pixels = {0, 0, size, size};
        sprite.pixelsPerUnit = 1;
        return sprite;
    }
    void Hear(const std::string& text) { heard.push_back(text); }
    void Listen(const std::string& name, SkeletonEntry& entry) {
        // The name is captured by value, as the listener outlives the argument.
        entry.onComplete.Add(&skeleton, [=, this] { Hear(name + " complete"); });
        entry.onEnd.Add(&skeleton, [=, this] { Hear(name + " end"); });
        entry.onEvent.Add(&skeleton, [=, this](const std::string& event) { Hear(name + " " + event); });
    }
    Vector2 Head() { return skeleton.WorldBounds().center; }

    std::deque<Sprite> pictures;
    std::vector<std::string> heard;
    Skeleton& skeleton = Make<Skeleton>();
};

TEST_F(SkeletonTest, PassesFromOneAnimationIntoTheNextWithoutAJump) {
    EXPECT_EQ(Head(), Vector2(0, 0)) << "nothing to see before its first frame";
    skeleton.SetAnimation("nod", true, 0);
    EXPECT_EQ(Head(), Vector2(0, 3));
    Vector2 last = Head();
    float widest = 0;
    auto run = [&](float seconds) {
        for (float passed = 0; passed < seconds; passed += 0.01f) {
            world.Frame(0.01f);
            widest = std::max(widest, Distance(Head(), last));
            last = Head();
        }
    };
    run(0.4f);
    // After 0.4 s of the 0.5 s towards x = 4 the head is at about 3.2, far enough out for a jump
    // to show.
    EXPECT_GT(Head().x, 3);
    skeleton.SetAnimation("sink", false);
    EXPECT_EQ(Head(), last) << "no time has passed yet";
    run(0.1f);
    // The mix of 0.2 s is only half done here, and the two calls further down cut in on a mix as
    // well. The head must go on from wherever it is.
    skeleton.SetEmptyAnimation(0.2f);
    skeleton.SetAnimation("nod", true);
    run(0.13f);
    skeleton.SetAnimation("sink", false);
    run(0.5f);
    // The nod alone moves 0.08 in a step of 0.01 s. The limit leaves room for mixing, but not for
    // a leap across the nod.
    EXPECT_LT(widest, 0.35f);
    EXPECT_EQ(Head(), Vector2(0, 2));
}

TEST_F(SkeletonTest, SetsTheNewAnimationAfterThoseWhoWaitedForTheOldOne) {
    auto nod = skeleton.SetAnimation("nod", false);
    Listen("nod", *nod);
    // This listener sets an animation while SetAnimation is still busy ending the old one. The
    // outer call has to win, so the one set here ends at once and "sink" is current.
    nod->onEnd.Add(&skeleton, [this] { Listen("after nod", *skeleton.SetAnimation("nod", true)); });
    auto sink = skeleton.SetAnimation("sink", true);
    EXPECT_THAT(heard, ElementsAre("nod end", "after nod end"));
    EXPECT_EQ(skeleton.Current(), sink);
    Listen("sink", *sink);
    skeleton.SetEmptyAnimation(0.001f);
    // The end is told within the call, without waiting for a frame or for the mix to run out.
    EXPECT_EQ(heard.back(), "sink end");
    EXPECT_EQ(skeleton.Current(), nullptr);
}

TEST_F(SkeletonTest, TellsOfEachLoopAndOfNamedMoments) {
    Listen("loop", *skeleton.SetAnimation("nod", true));
    Run(0.4f, 0.1f);
    EXPECT_THAT(heard, ElementsAre());
    skeleton.timeScale = 2;
    // At double speed this one frame takes the loop from 0.4 s to 2.4 s, past the moments 0.5 and
    // 1.5 and the ends at 1 and 2.
    world.Frame(1);
    EXPECT_THAT(heard, ElementsAre("loop down", "loop complete", "loop down", "loop complete"));

    auto once = skeleton.SetAnimation("nod", false);
    // Setting the new animation ended the loop, which was heard too and doesn't belong to the next
    // check.
    heard.clear();
    Listen("once", *once);
    once->onComplete.Add(&skeleton, [this] { Listen("next", *skeleton.SetAnimation("nod", false)); });
    // Far longer than the animation. What is left of the frame isn't passed on to the next one,
    // which would otherwise be heard here already.
    world.Frame(5);
    EXPECT_THAT(heard, ElementsAre("once down", "once complete", "once end")) << "the next one begins at its beginning";
    Run(5);
    // There is no "next end": a finished animation stays current until another takes its place.
    EXPECT_THAT(heard, ElementsAre("once down", "once complete", "once end", "next down", "next complete"));
}

TEST_F(SkeletonTest, WearsTwoSkinsAndLoosePictures) {
    skeleton.baseSkin = "big";
    skeleton.SetSkin("tall");
    // The base skin brings the head of 4 x 4, so half of it is 2, and the second skin lifts it by
    // 1 from 3 to 4.
    EXPECT_EQ(skeleton.WorldBounds().extents.x, 2);
    EXPECT_EQ(Head(), Vector2(0, 4));
    skeleton.SetPicture("head", nullptr);
    skeleton.SetPicture("hat", &NewPicture(6));
    // The loose hat of 6 x 6 is all that is left to see, as the head's picture was taken away.
    EXPECT_EQ(skeleton.WorldBounds().extents.x, 3);
    skeleton.GetTransform().SetLocalScale({2, 2, 1});
    // The scale doubles both the height of 4 and the half size of 3.
    EXPECT_EQ(skeleton.WorldBounds(), (Bounds{{0, 8}, {6, 6}}));
    EXPECT_THROW(skeleton.SetSkin("red"), Error);
    skeleton.SetSkin("");
    EXPECT_THROW(skeleton.SetAnimation("fly", true), Error);
}

TEST_F(SkeletonTest, RefusesWrongDataAndSaysWhatIsWrong) {
    struct Case {
        std::string from, to, message;
    };
    int number = 0;
    for (const Case& wrong : {Case{R"("length": 1)", R"("length": 0)", R"(animation "nod": its length)"},
                              Case{R"("posture": "bowed")", R"("posture": "lying")", R"(posture "lying")"},
                              Case{R"("head move": [[0)", R"("tail move": [[0)", R"(bone "tail")"},
                              Case{R"("head move": [[0)", R"("head bend": [[0)", R"("head bend")"},
                              Case{R"("head move": [[0)", R"("head rotate": [[0)", "1 values, not 2"},
                              Case{"[0.5, 4, 0]", "[1.5, 4, 0]", R"(keys of "head move")"},
                              Case{R"("parent": "body", "position")", R"("parent": "hand_left", "position")", "head"},
                              Case{R"("bone": "head")", R"("bone": "hat")", R"(slot "head")"}}) {
        // Each case has a name of its own, so that none gets the data loaded for another.
        std::string text = figure, name = "skeletons/wrong" + std::to_string(++number);
        // This changes the first match only. If the figure is edited so that a pattern no longer
        // occurs, replace throws out_of_range, so keep the two in step.
        text.replace(text.find(wrong.from), wrong.from.size(), wrong.to);
        WriteContent(name + ".json", text);
        EXPECT_THAT([&] { Assets::Get<SkeletonData>(name); }, testing::ThrowsMessage<Error>(HasSubstr(wrong.message)));
    }
}
