/*
 * Plays the game with ads that are always at hand and follows the figure that offers a reward:
 * when it comes, how it walks, what a touch on it does and how the reward changes the coins.
 * Customers are served with a simulated finger or only reported as satisfied, and the victory
 * screen, which has a figure of its own, is reached by playing or by EndLevel. The tests with a
 * parameter repeat the questions of place and visibility for several screen shapes.
 */
#include "game/reward_character/RewardMan.h"
#include "corvane/Shots.h"
#include "corvane/graphics/SpriteRenderer.h"
#include "corvane/system/Format.h"
#include "corvane/text/TextGraphic.h"
#include "game/ReadyAds.h"
#include "game/analytics/MiniGameEventData.h"
#include "game/chef_table/ChefDish.h"
#include "game/customers/CustomerController.h"
#include "game/levels/GameStatisticsModel.h"
#include "game/reward_character/RewardAdCall.h"
#include "game/tutorial/TutorialFixture.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace Orvel::Yumbalo {
namespace {

using enum Ads::AdType;

/// The whole game with ready ads, on levels of three patient customers who pay three coins each.
class RewardManTest : public TutorialTest {
protected:
    RewardManTest() {
        // With the tutorial marked as passed, Play leads to an ordinary level.
        Preferences::Set("TutorialPassed", 1);
        ReadyAds::Replace(*world.container);
        // The loop covers the first two levels, since some tests play on into the second. The
        // assignment replaces the whole configuration, so fields not named here return to their
        // defaults.
        for (LevelSettings* each : {level.Get(), &Assets::Get<LevelSettings>("settings/levels/Level02")})
            each->customerConfig = {.customerPatience = 1000};
    }

    ReadyAds& Ad() { return ReadyAds::Of(*world.container); }
    GameStatisticsModel& Statistics() { return Service<GameStatisticsModel>(); }
    RewardMan* Walker() { return world.Find<RewardMan>(); }
    // The path tells this figure from one that walks through the level. The result is null when
    // the screen has none.
    SceneObject* OnVictoryScreen() { return world.FindByPath("PopUp/RewardMan"); }
    static float X(const Component& walker) { return walker.GetTransform().Position().x; }
    static float Edge() { return Camera::Main()->View().extents.x; }
    static Bounds PictureOf(const SceneObject& figure) { return figure.GetInChildren<Skeleton>()->WorldBounds(); }

    /// A finger brings the next customer its dish; ends when that is eaten.
    void Serve() {
        FoodItem* wanted = nullptr;
        RunUntil([&] {
            if (!Guest() || !Guest()->IsWaiting()) return false;
            // The plate has to show the dish that the guest wants and be at least one unit inside
            // the screen's edge, where a finger can take hold of it.
            for (FoodItem* plate : Plates())
                if (!plate->IsEaten && plate->FoodItemName() == Guest()->CurrentDish()->name &&
                    std::abs(X(*plate)) < Edge() - 1)
                    wanted = plate;
            return wanted != nullptr;
        });
        // The count is taken before the drag, so the wait below ends with this customer and not
        // with an earlier one.
        const int fed = Statistics().customersSuccessfullyFed;
        Drag(*wanted, Mouth(*Guest()));
        Drop(Mouth(*Guest()));
        RunUntil([&] { return Statistics().customersSuccessfullyFed > fed; });
    }
    // Reports a satisfied customer without food or coins, for tests that only need the visits to
    // begin.
    void Satisfy() { world.Find<CustomerController>()->OnSatisfied(); }
    /// Runs until the victory screen has counted everything.
    void SeeVictory() {
        RunUntil([&] { return world.FindByPath("Continue"); });
        Run(5, 0.1f);
    }
    void Press(const SceneObject& element) { Tap(OnScreen(element.GetTransform().Position())); }
    /// Game seconds until something holds, at most 60.
    template<class Condition> double TimeUntil(Condition condition) {
        const double begin = Time().game;
        while (!condition() && Time().game - begin < 60) world.Frame(0.05f);
        // A result of 60 or more means that the condition never came true, and tests use it to
        // show that nobody comes.
        return Time().game - begin;
    }
    double TimeUntilVisit() {
        return TimeUntil([&] { return Walker(); });
    }
    /// One that no level has called.
    Ref<RewardMan> Send(bool fromLeft) {
        auto* walker =
            world.ActiveScene().container->Copy(Assets::Get<SceneObject>("templates/RewardMan")).Get<RewardMan>();
        // The side is chosen before the next frame runs, so the figure takes its first step from
        // there.
        fromLeft ? walker->SetMoveFromLeft() : walker->SetMoveFromRight();
        return walker;
    }
};

TEST_F(RewardManTest, ItsGiftDoublesTheLaterCoinsOfOneLevelAndAllOfTheNext) {
    Play();
    Run(8, 0.1f);
    EXPECT_FALSE(Walker()) << "nobody is satisfied yet";
    Serve();
    Run(3);
    ASSERT_TRUE(Walker());
    // These coins were paid before the gift and have to stay single in the sum below.
    EXPECT_EQ(Statistics().coinsEarned, 3);

    const Vector2 finger = OnScreen(PictureOf(Walker()->Owner()).center);
    // Drops whatever ads were noted so far, so that the next Take shows only what this touch has
    // caused.
    Ad().Take();
    Touch(TouchKind::TouchBegan, finger);
    Run(0.5f); // a slow one
    Touch(TouchKind::TouchEnded, finger);
    EXPECT_THAT(Ad().Take(), ElementsAre("RewardedInterstitial"));
    EXPECT_TRUE(Walker()) << "an ad may end without a reward";
    Ad().GiveReward();
    Run(0.1f);
    // The accepted gift ends the visits for this level: no other figure comes in the next minute.
    EXPECT_GE(TimeUntilVisit(), 60);

    Serve();
    Serve();
    SeeVictory();
    EXPECT_FALSE(OnVictoryScreen());
    EXPECT_THAT(Ad().Take(), ElementsAre("no banner"));
    // The first customer paid 3 before the reward, the other two 6 each after it. The reward was
    // used during play, so the victory screen offers no second one.
    EXPECT_EQ(Statistics().totalCoins, 3 + 6 + 6);
    EXPECT_EQ(Service<CloseWinScreenEventData>().useReward, "gamePlay");
    Press(*world.FindByPath("Continue"));
    EXPECT_EQ(Service<CloseWinScreenEventData>().useReward, "");

    for (int customer = 0; customer < 3; ++customer) Serve();
    SeeVictory();
    // The new level pays single coins again, 3 * 3 = 9.
    EXPECT_EQ(Statistics().totalCoins, 15 + 9);
    ASSERT_TRUE(OnVictoryScreen());
    Press(*OnVictoryScreen());
    EXPECT_THAT(Ad().Take(), ElementsAre("no banner", "RewardedInterstitial"));
    EXPECT_EQ(Service<CloseWinScreenEventData>().useReward, "winScreen");
    Ad().GiveReward();
    EXPECT_FALSE(OnVictoryScreen());
    Run(3, 0.1f);
    // The reward on the victory screen adds the level's 9 coins once more, and the counter has to
    // reach 18.
    EXPECT_EQ(world.FindByPath("Panel/Coins/Counter/Number")->Get<TextGraphic>()->Text(), "18");
    Press(*world.FindByPath("Continue"));
    // The saved total contains the doubled level only after the screen has been left.
    EXPECT_EQ(Preferences::Get("TotalCoins", 0), 15 + 18);
}

TEST_F(RewardManTest, ARewardPaysOnceMoreWheneverItComesOnTheVictoryScreen) {
    Play();
    for (float counted : {0.2f, 1.5f, 5.0f}) { // as it appears, counts, and is done
        // The total carries over from round to round, so each round compares with its own start:
        // 20 coins earned and 20 from the reward make 40.
        const int before = Statistics().totalCoins;
        Statistics().AddCoins(20);
        world.Find<GameUI>()->EndLevel();
        RunUntil([&] { return OnVictoryScreen(); });
        Run(counted, 0.1f);
        Ad().GiveReward(Rewarded);
        // Gives the counting time to finish, wherever the reward has interrupted it.
        Run(4, 0.1f);
        Press(*world.FindByPath("Continue"));
        EXPECT_EQ(Statistics().totalCoins, before + 40) << counted;
        Run(2, 0.1f);
    }
}

TEST_F(RewardManTest, OnEachVictoryScreenItCheersAgainUnlessItHasNothingToOffer) {
    Play();
    for (bool hasAd : {true, false, true}) {
        // Only the interstitial format counts for this figure by default. In the second round an
        // ad is ready, but of the other format, so there is nothing to offer.
        Ad().ready = {hasAd ? RewardedInterstitial : Rewarded};
        world.Find<GameUI>()->EndLevel();
        RunUntil([&] { return world.FindByPath("Continue"); });
        ASSERT_EQ(bool(OnVictoryScreen()), hasAd);
        // By now the entrance is over and the figure should be cheering. The third round shows
        // that a screen without it does not spoil the next one.
        Run(3.5f, 0.1f);
        if (hasAd) {
            const Skeleton& art = *OnVictoryScreen()->GetInChildren<Skeleton>();
            EXPECT_EQ(&art.Current()->clip, art.data->animations.Find("cheer"));
        }
        Press(*world.FindByPath("Continue"));
        Run(2, 0.1f);
    }
}

TEST_F(RewardManTest, TheServerChoosesTheFormatAndATapCountsAlsoWithoutAnAd) {
    // The value has to be in place before Play, since the game reads it from there on. False
    // selects the Rewarded format.
    WriteContent("own/cloud/server.json", R"({"values": {"app_ad_rewardType": false}})");
    Content::AddFolder(folder / "own"); // comes before the game's
    Play();
    RewardAdCall& call = *Send(true)->Owner().Get<RewardAdCall>();
    Ad().Take();
    call.OnPointerClick({});
    EXPECT_THAT(Ad().Take(), ElementsAre("Rewarded"));

    Ad().ready.clear();
    // Cleared so that the value checked below can come only from the second click.
    Service<CloseWinScreenEventData>().useReward = "";
    call.OnPointerClick({});
    EXPECT_EQ(Service<CloseWinScreenEventData>().useReward, "gamePlay");
}

TEST_F(RewardManTest, ItComesTwiceALevelAndItsTimerSurvivesLevels) {
    auto seeItLeave = [&] {
        world.Destroy(&Walker()->Owner());
        // One frame lets the game notice that the figure is gone and begin to wait for the next
        // visit.
        world.Frame(0.01f);
    };
    Play();
    Satisfy();
    EXPECT_LT(TimeUntilVisit(), 0.1);
    Run(5, 0.1f);
    seeItLeave();
    // The second visit comes 20 seconds after the first has ended, and a third does not come at
    // all.
    EXPECT_NEAR(TimeUntilVisit(), 20, 0.2);
    seeItLeave();
    EXPECT_GE(TimeUntilVisit(), 60);

    Service<LevelLoader>().LoadLevel(0);
    Satisfy();
    // Uses up 15 of the 20 seconds. The timer stands still while nobody in the new level is
    // satisfied, so 5 seconds are left when it goes on.
    Run(15, 0.1f);
    Service<LevelLoader>().LoadLevel(0);
    EXPECT_GE(TimeUntilVisit(), 60) << "nobody is satisfied in this one";
    Satisfy();
    EXPECT_NEAR(TimeUntilVisit(), 5, 0.3);
    Service<LevelLoader>().LoadLevel(0);
    // A figure that is still walking does not survive the loading of a level.
    world.Frame(0.01f);
    EXPECT_FALSE(Walker());
}

TEST_F(RewardManTest, ItWaitsForTheNetworkAnAdAndTheEndOfAPause) {
    Play();
    Satisfy();
    // From here on exactly one condition is unmet at a time: first the network, then the ad's
    // format, then the end of the pause. The figure must come at once when the last one is met.
    ThisDevice().reachability = Reachability::None;
    Run(0.5f);
    ThisDevice().reachability = Reachability::LocalNetwork;
    Ad().ready = {Rewarded};
    Run(0.5f);
    Ad().ready = {RewardedInterstitial};
    Service<IGameplayModel>().SetPaused(true);
    Run(0.5f);
    EXPECT_FALSE(Walker());
    Service<IGameplayModel>().SetPaused(false);
    EXPECT_LT(TimeUntilVisit(), 0.1);
}

TEST_F(RewardManTest, NoTouchReachesItThroughTheChefsTableOrTheBlinds) {
    Preferences::Set("LastLevelIndex", 4); // a boss
    Play();
    const Ref<RewardMan> walker = Send(true);
    const Vector2 table = world.FindByPath("Table")->GetTransform().Position();
    auto tapWithItAt = [&](Vector2 place) {
        // Only x changes, so the figure keeps the height at which it walks and stands right under
        // the tap.
        walker->GetTransform().SetPosition({place.x, walker->GetTransform().Position().y, 0});
        Ad().Take();
        Tap(OnScreen(place));
        return Ad().Take();
    };
    Run(1.6f, 0.1f);
    ASSERT_FALSE(world.Find<ChefDish>()) << "the table is still empty";
    EXPECT_THAT(tapWithItAt(table), IsEmpty());
    // The same tap beside the table does open an ad. This proves that the table stopped the first
    // one and not some fault in the aim.
    EXPECT_THAT(tapWithItAt({-9, table.y}), ElementsAre("RewardedInterstitial"));

    world.Find<GameUI>()->EndLevel();
    Run(2, 0.1f);
    // The place that worked a moment ago is now covered by the end of the level.
    EXPECT_THAT(tapWithItAt({-9, table.y}), IsEmpty());
}

TEST_F(RewardManTest, ItFindsBackIntoAWindowThatHasShrunk) {
    Resize(2.33f);
    Play();
    const Ref<RewardMan> walker = Send(true);
    // At this point the figure is beyond the edge of the narrower window that follows. It must
    // turn round and walk on, not be taken for one that has left.
    RunUntil([&] { return X(*walker) > 13; });
    Resize(1.4f);
    // Also stops when the figure is gone, so a failure shows in the check below and not as an
    // endless wait.
    RunUntil([&] { return !walker || X(*walker) < 0; });
    EXPECT_TRUE(walker);
}

/// The parameter is the screen's width divided by its height.
class RewardManShapesTest : public RewardManTest, public testing::WithParamInterface<float> {
protected:
    // The shape is set before Play, so the scene is laid out for it from the beginning.
    RewardManShapesTest() { Resize(GetParam()); }
};

TEST_P(RewardManShapesTest, ItComesFromOutsideRestsAtTwoEdgesAndIsOutOfSightWhenItEnds) {
    constexpr float emptyCorners = 0.25f; // of the flippers' pictures
    Play();
    for (bool fromLeft : {true, false}) {
        const Ref<RewardMan> walker = Send(fromLeft);
        auto isInSight = [&] {
            // Takes the side of the picture nearest to the middle. The figure is in sight as soon
            // as that side is inside the edge, apart from the empty corner.
            return std::abs(PictureOf(walker->Owner()).center.x) - PictureOf(walker->Owner()).extents.x <
                   Edge() - emptyCorners;
        };
        EXPECT_FALSE(isInSight());

        std::string rests;
        bool wasInSight = false;
        // The limit of 60 * 60 frames is one minute of game time, in case the figure never leaves.
        for (int frame = 0, still = 0; walker && frame < 60 * 60; ++frame) {
            const float x = X(*walker);
            // Read before the frame, because the figure may be destroyed in it. The last value
            // kept is then the one from just before the end.
            wasInSight = isInSight();
            world.Frame(1 / 60.0f);
            if (!walker || X(*walker) == x) {
                // Frames without movement are counted here, and the next step turns them into a
                // rest. A single one is ignored, as a turn can cause it.
                ++still;
            } else if (const int frames = std::exchange(still, 0); frames > 1) {
                rests += x > 0 ? "right " : "left ";
                // 240 frames at 60 per second are a rest of four seconds.
                EXPECT_NEAR(frames, 240, 2);
                // Allows any place from the edge itself to 2.2 units inside it.
                EXPECT_NEAR(std::abs(x), Edge() - 1.1f, 1.1f);
            }
        }
        EXPECT_FALSE(walker);
        EXPECT_FALSE(wasInSight);
        EXPECT_EQ(rests, fromLeft ? "right left " : "left right ");
    }
}

TEST_P(RewardManShapesTest, ItWalksBehindTheCounterAndNoTouchOnABeltReachesIt) {
    // Only the belts are taken from this level. The patient customers of the fixture stay, so a
    // guest is still there for the depth check.
    level->conveyorConfig = Assets::Get<LevelSettings>("settings/levels/Level09").conveyorConfig;
    level->customerConfig.customerRows = 3;
    Play();
    for (bool twoBelts : {false, true}) {
        level->conveyorConfig.twoConveyorMode = twoBelts;
        Service<LevelLoader>().LoadLevel(0);
        Run(4, 0.1f);
        const Ref<RewardMan> walker = Send(true);
        Run(twoBelts ? 3.45f : 1.9f);
        KeepShot(Format("gift_{0}_{1}", twoBelts ? "two_belts" : "one_belt", Screen::width));

        const float counter = world.FindByPath("Counter")->Get<SpriteRenderer>()->WorldBounds().Max().y;
        const auto& area = *walker->Owner().Get<BoxCollider2D>();
        // Thirty frames cover half a second of walking, so the checks hold for more than one pose.
        for (int look = 0; look < 30; ++look, world.Frame(1 / 60.0f)) {
            const Bounds picture = PictureOf(walker->Owner());
            EXPECT_LT(walker->GetTransform().Position().y, counter - 0.5f) << "its gift is up among the wishes";
            // A point just below the counter's upper edge must lie outside the touch area, or the
            // figure would catch touches meant for the belts.
            EXPECT_GT(area.DistanceTo({X(*walker), counter - 0.01f}), 0);
            // The side of the picture, at half its height, must still be inside the area, so it
            // can be touched where it is seen.
            EXPECT_EQ(area.DistanceTo({picture.Max().x, picture.center.y}), 0);
        }
        const float depth = walker->Owner().GetInChildren<Skeleton>()->GetTransform().Position().z;
        // In depth the figure stands between the guest and the customer's display.
        EXPECT_LT(depth, Guest()->GetTransform().Position().z);
        EXPECT_GT(depth, world.Find<CustomerUI>()->GetTransform().Position().z);
        world.Destroy(&walker->Owner());
    }
}

TEST_P(RewardManShapesTest, ABosssTableAndRecipeHideItWhole) {
    Play();
    for (const char* boss : {"settings/levels/Level05", "settings/levels/Level10"}) {
        // General and belt settings come from the boss, while the customers remain those of the
        // fixture.
        level->generalConfig = Assets::Get<LevelSettings>(boss).generalConfig;
        level->conveyorConfig = Assets::Get<LevelSettings>(boss).conveyorConfig;
        Service<LevelLoader>().LoadLevel(0);
        Run(4.5f, 0.1f);
        const Ref<RewardMan> walker = Send(true);
        const SceneObject& table = *world.FindByPath("Table");
        const auto recipe = world.FindByPath("Receipt")->Get<ElementRect>()->WorldCorners();
        // The recipe reaches down below the table's upper edge, so there is no gap between them
        // through which the figure could be seen.
        EXPECT_LT(recipe[0].y, table.Get<SpriteRenderer>()->WorldBounds().Max().y);
        for (int look = 0; look < 240; ++look, world.Frame(1 / 60.0f)) {
            const Transform& place = table.GetTransform();
            // The figure walks on in each frame, so it is put back behind the table before its
            // picture is measured. 240 frames show four seconds of its movement.
            walker->GetTransform().SetPosition({place.Position().x, walker->GetTransform().Position().y, 0});
            EXPECT_LT(PictureOf(walker->Owner()).Max().y, recipe[1].y);
        }
        KeepShot(Format("gift_boss_{0}_{1}", level->generalConfig.level, Screen::width));
        Ad().Take();
        // Corners 0 and 2 lie opposite each other, so half their sum is the middle of the recipe.
        Tap(OnScreen((recipe[0] + recipe[2]) / 2));
        EXPECT_THAT(Ad().Take(), IsEmpty());
        world.Destroy(&walker->Owner());
    }
}

TEST_P(RewardManShapesTest, OnTheVictoryScreenItStandsBetweenPanelAndEdge) {
    Play();
    Run(2, 0.1f);
    Statistics().AddCoins(12);
    world.Find<GameUI>()->EndLevel();
    SeeVictory();
    KeepShot(Format("gift_victory_{0}", Screen::width));
    // Corner 2 gives the panel's right side, and corner 0 the left side of the figure's own
    // rectangle.
    const float panel = world.FindByPath("PopUp/Panel")->Get<ElementRect>()->WorldCorners()[2].x;
    EXPECT_GT(OnVictoryScreen()->Get<ElementRect>()->WorldCorners()[0].x, panel);
    // The drawn picture can reach beyond the rectangle while it moves, so it is measured by itself
    // for 80 * 0.05 = 4 seconds.
    for (int look = 0; look < 80; ++look, world.Frame(0.05f)) {
        EXPECT_GT(PictureOf(*OnVictoryScreen()).Min().x, panel);
        EXPECT_LT(PictureOf(*OnVictoryScreen()).Max().x, Edge());
    }
}

// Each test of the suite runs once per shape, from about 1.33 up to about 2.22.
INSTANTIATE_TEST_SUITE_P(Shapes, RewardManShapesTest, testing::Values(4 / 3.0f, 1.36f, 16 / 9.0f, 20 / 9.0f));

} // namespace
} // namespace Orvel::Yumbalo
