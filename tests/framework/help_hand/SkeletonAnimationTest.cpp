/*
 * Plays skeleton animations through free functions and through tweens from a factory, and checks
 * what plays and how the waiting tasks end. Both ways act on the same figure, so starting or
 * stopping one animation decides the fate of another. A task is done when its animation ends or is
 * replaced, and cancelled when its figure is destroyed. The clip lengths written by the fixture
 * set the times at which the tests look.
 */
#include "framework/help_hand/SkeletonAnimation.h"

#include "corvane/ContentFixture.h"
#include "corvane/assets/Assets.h"
#include "framework/FrameworkTypes.h"

using namespace Corvane;
using namespace Orvel::Template::Vizu;
using enum SkeletonAnimationPlayMode;

namespace {

class SkeletonAnimationTest : public ContentTest {
protected:
    SkeletonAnimationTest() {
        RegisterFrameworkTypes();
        WriteContent("skeletons/figure.json", R"({"bones": [{"name": "body"}], "slots": [],
            "animations": {"eat": {"length": 1}, "idle": {"length": 0.5, "events": {"blink": [0.2]}},
                           "angry": {"length": 0.5}}})");
        skeleton.data = &Assets::Get<SkeletonData>("skeletons/figure");
    }
    // Goes on after "eat" whether it ran out or was interrupted. In the second case the meal is
    // still counted, but the request for "idle" must not push out the animation that interrupted
    // it.
    Task<> EatAndRest() {
        co_await PlayAnimation(skeleton, "eat", Once);
        ++meals;
        PlayAnimation(skeleton, "idle", Loop).Forget();
    }
    std::string Playing() const {
        // The current clip is one of the entries in the skeleton's data, so comparing addresses is
        // enough to find its name.
        for (const auto& [name, clip] : skeleton.data->animations)
            if (skeleton.Current() && &clip == &skeleton.Current()->clip) return name;
        return "nothing";
    }
    // Made before the constructor's body runs, which needs it to set the data.
    Skeleton& skeleton = Make<Skeleton>();
    SkeletonAnimationTweenFactory factory;
    Sprite fur;
    int meals = 0;
};

TEST_F(SkeletonAnimationTest, WhoWaitsGoesOnAtTheEnd) {
    EatAndRest().Forget();
    Run(0.9f);
    EXPECT_EQ(meals, 0);
    Run(0.2f);
    EXPECT_EQ(meals, 1);
    EXPECT_EQ(Playing(), "idle");
}

TEST_F(SkeletonAnimationTest, WhoWaitedDoesNotReplaceWhatInterruptedThem) {
    EatAndRest().Forget();
    Task<> angry = PlayAnimation(skeleton, "angry", Loop);
    // Starting "angry" lets the waiting coroutine go on at once, before any frame. Its "idle" has
    // been asked for by now and has lost.
    EXPECT_EQ(meals, 1);
    EXPECT_EQ(Playing(), "angry");
    Run(2);
    EXPECT_EQ(angry.Status(), TaskStatus::Running) << "a loop has no end of its own";
    world.Destroy(&skeleton);
    Run(0.1f);
    EXPECT_EQ(angry.Status(), TaskStatus::Cancelled);
}

Task<> Eat(Skeleton& figure) { co_await PlayAnimation(figure, "eat", Once); }

TEST_F(SkeletonAnimationTest, EndsWithTheFigureThoughTheCallerHoldsIt) {
    // The caller keeps the task of the outer coroutine. The cancellation of the inner play has to
    // pass through it, and a single frame is enough for that.
    Task<> eating = Eat(skeleton);
    world.Destroy(&skeleton.Owner());
    world.Frame(0.1f);
    EXPECT_EQ(eating.Status(), TaskStatus::Cancelled);
}

TEST_F(SkeletonAnimationTest, AKeptTweenPlaysWhenAskedAndTellsItsOwnMoments) {
    // With both flags off the tween neither starts nor removes itself. Asking for its completion
    // before the first play is an error.
    Ref tween = &factory.CreateAnimationTween(skeleton.Owner(), "idle", Once, false, false);
    std::vector<std::string> moments;
    tween->OnAnimationEvent.Add(
        this, std::function([&](SkeletonAnimationTween&, const std::string& name) { moments.push_back(name); }));
    EXPECT_EQ(Playing(), "nothing");
    EXPECT_THROW(tween->Completion().Forget(), AnimationTweenException);

    // The same tween is used twice, and each play has a completion of its own. A run of 0.6 is
    // just longer than the clip's 0.5.
    for (int play = 0; play < 2; ++play) {
        tween->Play().Forget();
        EXPECT_EQ(tween->Completion().Status(), TaskStatus::Running);
        Run(0.6f);
        EXPECT_EQ(tween->Completion().Status(), TaskStatus::Done);
    }
    // This play passes the same "blink" but doesn't belong to the tween, so the list stays at the
    // two from the loop.
    PlayAnimation(skeleton, "idle", Once).Forget();
    Run(0.6f);
    EXPECT_THAT(moments, testing::ElementsAre("blink", "blink"));
    EXPECT_THROW(factory.CreateAnimationTween(world.Create("stone"), "idle", Once, true, true), NullReference);
}

TEST_F(SkeletonAnimationTest, LoopsBelowTheFigureEndWhenItStopsOrPlaysSomethingElse) {
    auto& pet = world.Create("pet", &skeleton.GetTransform()).Add<Skeleton>();
    pet.data = skeleton.data;
    // The first round replaces the figure's animation and the second stops it. Either must end the
    // loop of the pet below it.
    for (bool stops : {false, true}) {
        Ref tween = &factory.CreateAnimationTween(pet, "idle", Loop, true, true);
        // Taken as a copy, since the tween is gone by the end of the round.
        const Task<> loop = tween->Completion();
        Run(2);
        EXPECT_EQ(loop.Status(), TaskStatus::Running);
        stops ? StopAnimation(skeleton, 0) : PlayAnimation(skeleton, "angry", Loop).Forget();
        EXPECT_EQ(loop.Status(), TaskStatus::Done);
        EXPECT_FALSE(pet.Current());
        EXPECT_EQ(Playing(), stops ? "nothing" : "angry");
        Run(0.1f);
        EXPECT_FALSE(tween) << "it takes itself away";
    }
}

TEST_F(SkeletonAnimationTest, ATweenAndItsFigureMayGoWhileItPlays) {
    auto& tween = factory.CreateAnimationTween(skeleton, "idle", Once, true, true);
    Task<> play = tween.Completion();
    // The tween is cleaned up while it plays, but the animation runs to its end and the task taken
    // earlier is done, not cancelled.
    tween.CleaUp();
    Run(0.6f);
    EXPECT_EQ(play.Status(), TaskStatus::Done);

    play = factory.CreateAnimationTween(skeleton, "idle", Loop, true, true).Completion();
    world.Destroy(&skeleton.Owner());
    Run(0.1f);
    EXPECT_EQ(play.Status(), TaskStatus::Cancelled);
}

TEST_F(SkeletonAnimationTest, ResetPoseReachesTheFiguresBelow) {
    // The body moves from 0 to 4 in one second, so halfway it is well beyond the 1 that is
    // checked.
    WriteContent("skeletons/pet.json", R"({"bones": [{"name": "body"}], "slots": [{"name": "fur", "bone": "body"}],
        "animations": {"walk": {"length": 1, "tracks": {"body move": [[0, 0, 0], [1, 4, 0]]}}}})");
    auto& pet = world.Create("pet", &skeleton.GetTransform()).Add<Skeleton>();
    pet.data = &Assets::Get<SkeletonData>("skeletons/pet");
    pet.SetPicture("fur", &fur);
    const Vector3 atRest = pet.WorldBounds().center;
    factory.CreateAnimationTween(pet, "walk", Loop, true, true);
    Run(0.5f);
    EXPECT_GT(pet.WorldBounds().center.x, atRest.x + 1);
    // Called on the figure above, and the pet is back at rest with no frame in between.
    ResetPose(skeleton);
    EXPECT_EQ(pet.WorldBounds().center, atRest);
}

} // namespace
