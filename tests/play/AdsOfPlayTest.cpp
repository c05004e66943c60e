/*
 * Plays the whole game headless and checks what the ads did by the traces a run leaves: diary
 * lines, captured output, saved preferences and screenshots. A test first writes its settings into
 * the temporary folder, then launches, since the game starts with that folder as its data. While
 * the game runs, the fixture calls the test's hook once for each second that passes, and the hook
 * looks at the live world or steps in. Reading the diary also uses it up, so a second reading
 * tells only of what came later.
 */
#include "AutoPlayer.h"
#include "ads/service/IAdService.h"
#include "corvane/TemporaryFolder.h"
#include "corvane/app/Application.h"
#include "corvane/app/Overlays.h"
#include "corvane/core/Container.h"
#include "corvane/core/Waits.h"
#include "corvane/graphics/Camera.h"
#include "corvane/platform/Files.h"
#include "corvane/platform/Image.h"
#include "corvane/scene/World.h"
#include "corvane/system/Format.h"
#include "corvane/system/Preferences.h"
#include "corvane/ui/Button.h"
#include "game/StartGame.h"
#include "game/conveyor/FoodItem.h"
#include "game/customers/CustomerController.h"
#include "game/game_ui/GameUI.h"
#include "game/levels/GameStatisticsModel.h"
#include "services/cloud/DiaryLines.h"

#include <gmock/gmock.h>

using namespace Corvane;
using namespace Orvel;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

/// The whole game with its real ad service and the stand-in network.
class AdsOfPlayTest : public testing::Test {
protected:
    // The name may lead through folders that don't exist yet, so these are made first. The
    // temporary folder is itself the game's data folder in Launch, so names are relative to that.
    void Write(const std::string& name, const std::string& text) {
        create_directories((folder / name).parent_path());
        WriteFileAtomically(folder / name, text);
    }
    // Takes the inside of a JSON object, without its braces. An empty text therefore still writes
    // a record, only one with nothing in it.
    void SwitchOn(const std::string& formats) {
        Write("cloud/server.json", R"({"values": {"ztk_ad_mainSettings": {)" + formats + "}}}");
    }

    /// Runs the game by a script, with play pressed at once; gives the exit code.
    int Launch(const std::string& steps) {
        Write("script", steps);
        // The arguments are bare pointers into these two strings, so both must live until Run has
        // returned.
        const std::string data = folder / "", script = folder / "script";
        const char* arguments[] = {"--headless", "--data", data.c_str(), "--script", script.c_str()};
        testing::internal::CaptureStdout();
        const int exitCode = Corvane::Run({.name = "yumbalo",
                                           .id = "test",
                                           .version = "1",
                                           .content = {ORVEL_ASSETS, ORVEL_CONTENT},
                                           .start = [this] { return StartAndWatch(); }},
                                          arguments);
        log = testing::internal::GetCapturedStdout();
        return exitCode;
    }

    /// The diary's events of ads since the last call, each as its action, unit and answer.
    std::vector<std::string> TakeAdEvents() {
        // Action, then unit and answer if the line has them. The answer ends at the first
        // character that isn't part of a word, so one of several words keeps only its first, while
        // a unit may contain hyphens.
        static const std::regex event(R"(app_ad_(\w+)(?:.* unit_id=text:(\S+))?(?:.* answer=text:(\w+))?)");
        std::vector<std::string> events;
        std::smatch parts;
        for (const std::string& line : TakeDiaryLines(folder))
            if (std::regex_search(line, parts, event))
                events.push_back(parts.format(parts[3].matched ? "$1 $2 $3" : parts[2].matched ? "$1 $2" : "$1"));
        return events;
    }

    // Each test gets a fixture and so a folder of its own, but launches within one test share it,
    // with coins and diary.
    const TemporaryFolder folder;
    std::string log;
    std::function<void(int second)> eachSecond = [](int) {};

private:
    // Never returns by itself: the script or its end stops the run. Play is clicked in any frame
    // in which it can be found.
    Task<> StartAndWatch() {
        Preferences::Set("TutorialPassed", 1);
        co_await Yumbalo::StartGame();
        // The inner loop catches up after a long frame: if the clock goes from 0.9 to 3.2, the
        // hook is called with 1, 2 and 3 in that one frame. No second is left out or told twice.
        for (int second = 0;; co_await NextFrame()) {
            if (SceneObject* play = world->FindByPath("Play")) play->Get<Button>()->Click();
            while (second + 1 < Time().unscaled) eachSecond(++second);
        }
    }
};

// Usable only while a game runs, as the service comes from the container of the current world.
Ads::IAdService& Service() { return world->container->Resolve<Ads::IAdService>(); }

TEST_F(AdsOfPlayTest, OnlyWhoAsksSeesAnAdAndEarnsMore) {
    const PlayReport plain = Play({.firstLevel = 5, .knowsTheGame = true, .dataFolder = folder / ""});
    EXPECT_EQ(plain.exitCode, 0);
    // Three requests and no impression: the ads are loaded in advance, but none is shown to
    // somebody who doesn't ask.
    EXPECT_THAT(TakeAdEvents(), ElementsAre("matchedRequest interstitial success", "matchedRequest reward success",
                                            "matchedRequest rewarded-interstitial success"));

    const PlayReport gifted =
        Play({.firstLevel = 5, .takesGifts = true, .knowsTheGame = true, .dataFolder = folder / ""});
    EXPECT_EQ(gifted.exitCode, 0);
    // The first three are the loads at the start again. After the one ad was shown and paid for,
    // the same unit is asked for once more.
    EXPECT_THAT(TakeAdEvents(), ElementsAre(testing::_, testing::_, testing::_, "impression rewarded-interstitial",
                                            "impression_rev rewarded-interstitial", "rewardedInterstitial",
                                            "matchedRequest rewarded-interstitial success"));
    // Both runs save into one folder, so the second begins with the coins of the first. If the
    // first ends with 50, the second must end with more than 100, that is, earn more than the
    // first did.
    EXPECT_GT(gifted.coins - plain.coins, plain.coins);
}

TEST_F(AdsOfPlayTest, OnTheVictoryScreenOnlyAnAdThatIsSeenToItsRewardPaysAndTheLogTellsOfIt) {
    SwitchOn(R"("Banner": true, "RewardedInterstitial": true)");
    eachSecond = [&](int second) {
        // One customer is satisfied a second before the level is ended by hand with 7 coins, so
        // the victory screen is there well before the script's first tap after ten seconds.
        if (second == 4) world->Find<Yumbalo::CustomerController>()->OnSatisfied();
        if (second != 5) return;
        world->ActiveScene().container->Resolve<Yumbalo::GameStatisticsModel>().AddCoins(7);
        world->Find<Yumbalo::GameUI>()->EndLevel();
    };
    // The first tap asks for the ad, the second closes it after the given time, and the last wait
    // leaves room for the reward.
    const auto watch = [](int seconds) { return Format("tap 0.83 0.55\nwait {0}\ntap 0.06 0.1\nwait 6\n", seconds); };
    EXPECT_EQ(Launch("wait 10\n" + watch(6) + watch(11) + watch(11) + "tap 0.5 0.79\nwait 1"), 0) << log;
    // Of the three tries, the ad closed after 6 seconds pays nothing and the one closed after 11
    // adds another 7, so 7 + 7 = 14. The third try finds nobody to tap, hence two impressions.
    EXPECT_THAT(ReadFile(folder / "preferences.json"), HasSubstr(R"("TotalCoins": 14)"));
    EXPECT_EQ(std::ranges::count(TakeAdEvents(), "impression rewarded-interstitial"), 2) << "then its friend has gone";
    for (const char* line : {"PercentSize is", "Reward Guy Created", "Reward Interstital Gained"})
        EXPECT_THAT(log, HasSubstr(line));
}

TEST_F(AdsOfPlayTest, AnAdTakesThePlateOutOfAHandThatStaysOnTheGlass) {
    // One digit for each look: how many plates are being dragged at that moment.
    std::string held;
    auto look = [&] {
        held +=
            std::to_string(std::ranges::count_if(world->FindAll<Yumbalo::FoodItem>(), &Yumbalo::FoodItem::IsDragged));
    };
    eachSecond = [&](int second) {
        // The look must come before the ad is shown in the same second, or the first digit
        // wouldn't tell of the hand that still holds the plate.
        if (second >= 12) look();
        if (second != 12) return;
        Service().ShowAd(Ads::AdType::Interstitial);
        // Called while the ad covers the game, when the hook above stands still. The length check
        // lets it look once, however many frames the ad lasts.
        Overlays::CoveredFrame().Add(&world->Create("watch"), std::function([&] {
            if (held.size() == 1) look();
        }));
    };
    // The hand rests on the belt again, while another finger closes the ad.
    EXPECT_EQ(Launch("wait 9\npress 0.5 0.82\nwait 2\nmove 0.5 0.5 0.5\nwait 1\nmove 0.5 0.82 1\nwait 5\n"
                     "tap 0.06 0.1\nwait 3.5"),
              0)
        << log;
    // One plate in the hand at second 12, none under the ad, and none in the three seconds after
    // it, though the finger was never lifted.
    EXPECT_EQ(held, "10000") << "before, under and after it";
}

TEST_F(AdsOfPlayTest, WithAnEmptyRecordNobodyAsksTheNetwork) {
    // An empty record is not the same as none: the first test writes no record at all, and there
    // the ads are requested.
    SwitchOn("");
    EXPECT_EQ(Launch("wait 15"), 0) << log;
    EXPECT_THAT(TakeAdEvents(), IsEmpty());
}

TEST_F(AdsOfPlayTest, TheGameLiesAboveTheBannerExceptInTheSettings) {
    SwitchOn(R"("Banner": true)");
    std::vector<std::pair<float, bool>> seen;
    eachSecond = [&](int second) {
        // Odd seconds from 7 on give three samples in a run of 12 seconds: at 7 before the
        // settings open at 7.5, at 9 inside them, and at 11 after they close at 9.5.
        if (second >= 7 && second % 2) seen.emplace_back(Camera::Main()->rect.y, Service().IsBannerAdShowing());
    };
    EXPECT_EQ(Launch("wait 7.5\ntap 0.96 0.06\nwait 2\ntap 0.73 0.19\nwait 2.5"), 0) << log;
    EXPECT_THAT(seen, ElementsAre(std::pair(0.1f, true), std::pair(0.0f, false), std::pair(0.1f, true)));
}

TEST_F(AdsOfPlayTest, TheRoomForALateBannerIsPlainAndThenHidesNothingOfTheGame) {
    SwitchOn(R"("Banner": true)");
    // The settings close at about 8.5 seconds. The first picture is taken some two seconds later,
    // before the slow banner has come, and the second four seconds after that.
    Write("ads.json", R"({"units": {"banner-best": {"seconds": 12}}})");
    const std::string waiting = folder / "waiting.png", there = folder / "there.png";
    // Closing the settings asks for a banner before any was measured.
    EXPECT_EQ(
        Launch("wait 7.5\ntap 0.96 0.06\nwait 1\ntap 0.73 0.19\nwait 2\nshot " + waiting + "\nwait 4\nshot " + there),
        0)
        << log;

    // Counts the rows in which each pixel has exactly the strip's colour. One differing pixel,
    // from a banner or the game, is enough to leave a row out.
    auto plainRows = [](const std::string& file) {
        const Image picture = LoadImage(file);
        const Color32 strip = Color{0.89f, 0.565f, 0.314f, 1};
        int rows = 0;
        for (auto row = picture.pixels.begin(); row != picture.pixels.end(); row += picture.width)
            rows += std::count(row, row + picture.width, strip) == picture.width;
        return rows;
    };
    // 0.15 of 720 rows is 108, so 104 to 112 plain rows pass.
    EXPECT_NEAR(plainRows(waiting), 0.15 * 720, 4);
    EXPECT_LE(plainRows(there), 4) << "the counter has that colour, too";
}

TEST_F(AdsOfPlayTest, ABannerThatFailsAndComesLateStillFillsItsStrip) {
    SwitchOn(R"("Banner": true)");
    // The best unit fills once and fails at the refresh, and the plain one needs 20 seconds. So a
    // banner is there at second 6, none at 20, and the late one at 62.
    Write("ads.json", R"({"refresh": 5, "units": {
        "banner-best": {"answers": ["fill", "no fill"]}, "banner-plain": {"answers": ["fill"], "seconds": 20}}})");
    std::string showing;
    eachSecond = [&](int second) {
        if (second == 6 || second == 20 || second == 62) showing += Service().IsBannerAdShowing() ? "x" : "-";
    };
    EXPECT_EQ(Launch("wait 63"), 0) << log;
    EXPECT_EQ(showing, "x-x");
}

TEST_F(AdsOfPlayTest, TheBestBannerTakesOverAfterAMinuteOnTheScreen) {
    SwitchOn(R"("Banner": true)");
    Write("ads.json", R"({"units": {"banner-best": {"answers": ["no fill", "fill"]}}})");
    std::vector<std::string> inTheFirstMinute;
    eachSecond = [&](int second) {
        // Empties the diary in the middle of the run, so that the call after Launch gets only what
        // happened after the first minute.
        if (second == 60) inTheFirstMinute = TakeAdEvents();
    };
    EXPECT_EQ(Launch("wait 70"), 0) << log;
    EXPECT_THAT(inTheFirstMinute, ElementsAre(HasSubstr("matchedRequest banner-best No"),
                                              "matchedRequest banner-plain success", "impression banner-plain"));
    // The plain banner is paid for when the better one replaces it, so its payment stands before
    // the new impression.
    EXPECT_THAT(TakeAdEvents(), ElementsAre("matchedRequest banner-best success", "impression_rev banner-plain",
                                            "impression banner-best", "impression_rev banner-best"))
        << "the last payment comes when the program ends";
}

TEST_F(AdsOfPlayTest, AFileThatCantBeReadMeansNoAdsUntilItIsMended) {
    Write("ads.json", "{");
    int readyAt = 0;
    eachSecond = [&](int second) {
        if (second == 15) Write("ads.json", "{}");
        // Zero means not ready yet; once set, the second is kept. The file is broken until second
        // 15, and the run goes on to 35 to leave time for the new attempt.
        if (!readyAt && Service().IsReadyAd(Ads::AdType::Rewarded)) readyAt = second;
    };
    // The error logged about the file makes the exit code 1, although the game itself runs on.
    EXPECT_EQ(Launch("wait 35"), 1);
    EXPECT_THAT(log, HasSubstr("ads.json"));
    EXPECT_EQ(readyAt, 33);
}

} // namespace
