/*
 * Runs tweens and sequences frame by frame and compares the values they set, mainly on one plate.
 * A test makes its tweens, lets time pass with Frames, Run or world.Frame, and looks at position,
 * scale or angle. Callbacks made by Say write into trace, which shows their order, and awaited
 * ends are gathered as task statuses. Frames steps by 0.1 s, so the expected numbers follow from
 * duration and ease.
 */
#include "corvane/animation/Tween.h"

#include "corvane/EngineFixture.h"
#include "corvane/scene/ElementRect.h"

using namespace Corvane;
using testing::ElementsAre;

namespace {

class TweenTest : public EngineTest {
protected:
    /// The scale, x or angle after each of some frames of 0.1 s.
    template<class Read> std::vector<float> Frames(int count, Read read) {
        std::vector<float> values;
        for (int i = 0; i < count; ++i) {
            world.Frame(0.1f);
            // Rounded to three places, so that the lists can be compared exactly.
            values.push_back(std::round(read() * 1000) / 1000);
        }
        return values;
    }
    float X() const { return plate.Position().x; }
    Transform& plate = world.Create("plate").GetTransform();
    std::vector<std::string> trace;
    std::function<void()> Say(std::string text) {
        return [this, text] { trace.push_back(text); };
    }
};

TEST_F(TweenTest, MovesAlongItsEase) {
    // The frames end at a quarter, half, three quarters and all of the time. At a quarter
    // InQuadratic gives 0.25 * 0.25, rounded to 0.063, and OutQuadratic 1 - 0.75 * 0.75, rounded
    // to 0.438.
    struct {
        Ease ease;
        std::vector<float> ways;
    } cases[] = {
        {Ease::Linear, {0.25f, 0.5f, 0.75f, 1}},           {Ease::InSine, {0.076f, 0.293f, 0.617f, 1}},
        {Ease::OutSine, {0.383f, 0.707f, 0.924f, 1}},      {Ease::InOutSine, {0.146f, 0.5f, 0.854f, 1}},
        {Ease::InQuadratic, {0.063f, 0.25f, 0.563f, 1}},   {Ease::OutQuadratic, {0.438f, 0.75f, 0.938f, 1}},
        {Ease::InOutQuadratic, {0.125f, 0.5f, 0.875f, 1}}, {Ease::InCubic, {0.016f, 0.125f, 0.422f, 1}},
        {Ease::OutCubic, {0.578f, 0.875f, 0.984f, 1}},     {Ease::InOutCubic, {0.063f, 0.5f, 0.938f, 1}},
    };
    for (const auto& [ease, ways] : cases) {
        plate.SetPosition({});
        Tween tween = Tweens::Move(plate, {1, 0}, 0.4f).SetEase(ease);
        EXPECT_EQ(Frames(4, [&] { return X(); }), ways) << EnumText(ease);
        EXPECT_FALSE(tween.IsPlaying());
    }
    plate.SetPosition({});
    Tweens::Move(plate, {1, 0}, 0.4f);
    EXPECT_THAT(Frames(1, [&] { return X(); }), ElementsAre(0.438f)) << "out, quadratic, unless set";
}

TEST_F(TweenTest, TwoBegunTogetherMakeABounce) {
    for (bool shortFirst : {true, false}) {
        if (shortFirst) Tweens::Scale(plate, 1.25f, 0.1f);
        Tweens::Scale(plate, 1, 0.3f);
        if (!shortFirst) Tweens::Scale(plate, 1.25f, 0.1f);
        // The short one rules while it lasts, whichever was begun first. The long one then takes
        // over from 1.25 with 0.2 s left, and its ease starts anew: 1.25 - 0.25 * 0.75 = 1.063.
        EXPECT_THAT(Frames(4, [&] { return plate.LocalScale().x; }), ElementsAre(1.25f, 1.063f, 1, 1));
    }
}

TEST_F(TweenTest, TheOneBegunLastRules) {
    Tweens::Move(plate, {10, 0}, 1).SetEase(Ease::Linear);
    Frames(2, [] { return 0; });
    Tween back = Tweens::Move(plate, {0, 0}, 0.2f).SetEase(Ease::Linear);
    EXPECT_THAT(Frames(2, [&] { return X(); }), ElementsAre(1, 0));
    // From 0 it has 0.6 s left for a way of 10, which is 1.667 a frame.
    EXPECT_THAT(Frames(6, [&] { return X(); }), ElementsAre(1.667f, 3.333f, 5, 6.667f, 8.333f, 10))
        << "the other one goes on from there, to be there in time";
}

TEST_F(TweenTest, TurnsBeyondOneRound) {
    Tweens::Rotate(plate, {0, 0, 720}, 0.8f).SetEase(Ease::Linear);
    // The angle grows by 90 a frame; by the shortest turn, 720 would be no move at all. 360 reads
    // as 0.
    EXPECT_THAT(Frames(4, [&] { return plate.LocalEulerAngles().z; }), ElementsAre(90, 180, 270, 0));
}

TEST_F(TweenTest, JumpsInHopsAlsoInPlace) {
    plate.SetPosition({2, 1});
    Tweens::Jump(plate, {2, 1}, 4, 2, 0.8f);
    // Each hop lasts 0.4 s and rises by 4 * 4 * t * (1 - t). A quarter into it that is 3, so y is
    // 1 + 3.
    EXPECT_THAT(Frames(8, [&] { return plate.Position().y; }), ElementsAre(4, 5, 4, 1, 4, 5, 4, 1));
    EXPECT_EQ(X(), 2);
}

TEST_F(TweenTest, Loops) {
    // Between two rounds Restart already shows the start of the next, so 1 is seen only when the
    // last is over. A yoyo of two rounds ends where it began.
    struct {
        int count;
        LoopMode mode;
        std::vector<float> xs;
    } cases[] = {
        {2, LoopMode::Restart, {0.5f, 0, 0.5f, 1, 1}},
        {2, LoopMode::Yoyo, {0.5f, 1, 0.5f, 0, 0}},
        {-1, LoopMode::Restart, {0.5f, 0, 0.5f, 0, 0.5f}},
        {-1, LoopMode::Yoyo, {0.5f, 1, 0.5f, 0, 0.5f}},
    };
    for (const auto& [count, mode, xs] : cases) {
        plate.SetPosition({});
        Tween tween = Tweens::Move(plate, {1, 0}, 0.2f).SetEase(Ease::Linear).SetLoops(count, mode);
        EXPECT_EQ(Frames(5, [&] { return X(); }), xs);
        EXPECT_EQ(tween.IsPlaying(), count < 0);
        // The endless ones would otherwise go on moving the plate in the next case.
        tween.Kill();
    }
}

TEST_F(TweenTest, SequencesPlayInOrder) {
    Transform& lid = world.Create("lid").GetTransform();
    TweenSequence sequence = Tweens::Sequence();
    // Join begins together with the part before it, and what follows waits for the longer of the
    // two. So the interval runs from 0.4 to 0.5 s, then "back" comes, and the plate is home at 0.7
    // s.
    sequence.Append(Tweens::Move(plate, {2, 0}, 0.2f).SetEase(Ease::Linear).OnComplete(Say("there")))
        .Join(Tweens::Scale(lid, 3, 0.4f).SetEase(Ease::Linear))
        .AppendInterval(0.1f)
        .AppendCallback(Say("back"))
        .Append(Tweens::Move(plate, {0, 0}, 0.2f).SetEase(Ease::Linear))
        .OnComplete(Say("done"));
    std::vector<float> scales;
    EXPECT_THAT(Frames(7,
                       [&] {
                           scales.push_back(std::round(lid.LocalScale().x * 10) / 10);
                           return X();
                       }),
                ElementsAre(1, 2, 2, 2, 2, 1, 0));
    EXPECT_THAT(scales, ElementsAre(1.5f, 2, 2.5f, 3, 3, 3, 3));
    EXPECT_THAT(trace, ElementsAre("there", "back", "done"));
}

TEST_F(TweenTest, TheEaseOfASequenceBendsItsTime) {
    Tweens::Sequence()
        .Append(Tweens::Move(plate, {1, 0}, 0.2f).SetEase(Ease::Linear))
        .Append(Tweens::Move(plate, {2, 0}, 0.2f).SetEase(Ease::Linear))
        .SetEase(Ease::InQuadratic);
    // After 0.1 of 0.4 s the sequence is at 0.25 * 0.25 * 0.4 = 0.025 s, an eighth of its first
    // part.
    EXPECT_THAT(Frames(4, [&] { return X(); }), ElementsAre(0.125f, 0.5f, 1.125f, 2));
}

TEST_F(TweenTest, SequencesLoopWithAllTheirParts) {
    auto build = [&](LoopMode mode) {
        plate.SetLocalScale(Vector3::One);
        Tweens::Sequence()
            .Append(Tweens::Scale(plate, 2, 0.2f).SetEase(Ease::Linear))
            .AppendCallback(Say("top"))
            .Append(Tweens::Scale(plate, 4, 0.2f).SetEase(Ease::Linear))
            .SetLoops(2, mode);
    };
    auto scale = [&] { return plate.LocalScale().x; };
    build(LoopMode::Restart);
    // After 0.4 s the second round has begun, so 1 is seen there instead of 4.
    EXPECT_THAT(Frames(8, scale), ElementsAre(1.5f, 2, 3, 1, 1.5f, 2, 3, 4));
    EXPECT_EQ(trace.size(), 2u);
    build(LoopMode::Yoyo);
    EXPECT_THAT(Frames(8, scale), ElementsAre(1.5f, 2, 3, 4, 3, 2, 1.5f, 1));
}

TEST_F(TweenTest, NothingAtAllPlaysUntilTheNextUpdate) {
    Tween tweens[] = {Tweens::Sequence(), Tweens::Move(plate, {3, 0}, 0)};
    for (Tween& tween : tweens) EXPECT_TRUE(tween.IsPlaying());
    EXPECT_EQ(X(), 0);
    // Even a frame without time is an update, enough to end what has no length.
    world.Frame(0);
    EXPECT_EQ(X(), 3);
    for (Tween& tween : tweens) EXPECT_FALSE(tween.IsPlaying());
}

TEST_F(TweenTest, GameTimeAndRealTime) {
    Tweens::Move(plate, {1, 0}, 0.2f).SetEase(Ease::Linear);
    Tweens::Scale(plate, 2, 0.2f).SetEase(Ease::Linear).SetRealTime();
    world.clock.scale = 0;
    Run(1);
    EXPECT_EQ(X(), 0);
    EXPECT_EQ(plate.LocalScale().x, 2);
    world.clock.scale = 0.5f;
    EXPECT_THAT(Frames(2, [&] { return X(); }), ElementsAre(0.25f, 0.5f));
}

TEST_F(TweenTest, AwaitedToEveryEnd) {
    std::vector<TaskStatus> ends;
    auto begin = [&](Transform& target) {
        Tween tween = Tweens::Move(target, {1, 0}, 0.2f);
        Note(tween.Completion(), ends).Forget();
        return tween;
    };
    begin(plate);
    Run(0.2f, 0.1f);
    EXPECT_THAT(std::exchange(ends, {}), ElementsAre(TaskStatus::Done));
    // Kill and Complete settle the awaiting task at once, without a frame.
    begin(plate).Kill();
    EXPECT_THAT(std::exchange(ends, {}), ElementsAre(TaskStatus::Cancelled));
    begin(plate).Complete();
    EXPECT_THAT(std::exchange(ends, {}), ElementsAre(TaskStatus::Done));

    Transform& doomed = world.Create("doomed").GetTransform();
    Tween tween = begin(doomed).OnComplete(Say("never"));
    TweenSequence sequence = Tweens::Sequence();
    // One part on a destroyed object cancels the whole sequence, though its first part moves the
    // plate.
    sequence.Append(Tweens::Move(plate, {5, 0}, 0.1f)).Append(Tweens::Scale(doomed, 2, 1));
    Note(sequence.Completion(), ends).Forget();
    world.Destroy(&doomed.Owner());
    Run(0.3f, 0.1f);
    EXPECT_FALSE(tween.IsPlaying());
    EXPECT_THAT(ends, ElementsAre(TaskStatus::Cancelled, TaskStatus::Cancelled));
    EXPECT_THAT(trace, ElementsAre());

    Tween paused = begin(plate);
    paused.Pause();
    // A cancelled, a paused and an empty tween all refuse to be awaited, by throwing at the call.
    // The task that begin made before the pause still waits, so the Kill below adds the third end.
    for (Tween ended : {tween, paused, Tween()}) {
        try {
            ended.Completion().Forget();
            ADD_FAILURE();
        } catch (const InvalidOperation& error) {
            EXPECT_STREQ(error.what(), "Trying to await tween that is not playing");
        }
    }
    paused.Kill();
    EXPECT_EQ(ends.size(), 3u);
}

TEST_F(TweenTest, CallbacksMayEndOrRestartAnything) {
    Tween other = Tweens::Move(plate, {9, 0}, 1);
    Tween self = Tweens::Scale(plate, 2, 0.5f);
    // The copies stand for the same tweens, so killing them here ends the ones outside, even from
    // within the tween's own update.
    self.OnUpdate([this, self, other]() mutable {
        trace.push_back("update");
        other.Kill();
        self.Kill();
    });
    Run(0.3f, 0.1f);
    EXPECT_THAT(std::exchange(trace, {}), ElementsAre("update"));

    TweenSequence sequence = Tweens::Sequence();
    sequence.AppendCallback(Say("first"))
        .AppendCallback([sequence]() mutable { sequence.Kill(); })
        .AppendCallback(Say("never"))
        .OnComplete(Say("never"));
    Run(0.3f, 0.1f);
    EXPECT_THAT(std::exchange(trace, {}), ElementsAre("first"));

    int rounds = 0;
    Tween again = Tweens::Value(&plate, 0, 1, 0.1f, [](float) {});
    again.OnComplete([&, again]() mutable {
        // The tween is restarted while it is ending. 0.5 s would allow more than three rounds, so
        // it is the count that stops it.
        if (++rounds < 3) again.Restart();
    });
    Run(0.5f, 0.1f);
    EXPECT_EQ(rounds, 3);

    Tweens::Move(plate, {0, 0}, 0.1f).OnComplete([] { throw Error("a bad end"); });
    Run(0.2f, 0.1f);
    // A callback's error goes to the log with the component and the object, and does not break the
    // frame.
    EXPECT_THAT(TakeErrors(), ElementsAre("Transform on plate: tween: a bad end"));
}

TEST_F(TweenTest, AFreeValueTakesNewEnds) {
    float progress = 0;
    int ends = 0;
    Tween tween = Tweens::Value(&plate, 0, 0.3f, 0.2f, [&](float value) { progress = value; });
    // SetReusable keeps the tween beyond its end, so that Restart can give it new ends and a new
    // duration. Kill is final even so.
    tween.SetReusable().OnComplete([&] { ++ends; });
    Run(0.5f, 0.1f);
    EXPECT_FLOAT_EQ(progress, 0.3f);
    tween.Restart(progress, 1, 0.1f);
    EXPECT_TRUE(tween.IsPlaying());
    Run(0.1f, 0.1f);
    EXPECT_EQ(progress, 1);
    EXPECT_EQ(ends, 2);
    tween.Kill();
    tween.Restart();
    EXPECT_FALSE(tween.IsPlaying());
    EXPECT_THROW(Tweens::Move(plate, {1, 0}, 1).Restart(0, 1, 1), InvalidOperation);
}

} // namespace
