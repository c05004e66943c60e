/*
 * Launches the whole headless game in a temporary folder and checks when it begins, what it shows,
 * what it writes and how it ends. A test first lays out files for the server, the phone, the
 * preferences or the content, then calls Launch with a script of touches and waits, and judges the
 * Outcome, the diary, the steps in performance.txt or two screenshots. The folder lasts for one
 * test, so a later launch finds what an earlier one stored, and several tests depend on that
 * order. Code that must run inside the game goes into besideTheLaunch, called ahead of StartGame,
 * or whenBegun, called right after it.
 */
#include "corvane/app/Overlays.h"
#include "corvane/app/Splash.h"
#include "cross_promo/views/gallery/BannerGallery.h"
#include "foundation/text/Base64.h"
#include "game/ReadyAds.h"
#include "game/app_flow/SplashScreenService.h"
#include "menus/rate_app/IRateAppEngine.h"
#include "menus/rate_app/views/RateAppUIView.h"
#include "play/LaunchFixture.h"
#include "services/cloud/ServerFile.h"

#include <nlohmann/json.hpp>

using testing::Contains, testing::ElementsAre, testing::HasSubstr, testing::Not;

namespace {

// In seconds of unscaled time: a start that waits for nothing has begunAt between 1 and 1.2. Tests
// that expect a delay add it to the first and keep the second as tolerance.
constexpr double usual = 1, soon = 0.2; // the icons of other games always get their second

TEST_F(LaunchTest, ANormalOneIsSoonOverAndWritesNoError) {
    const char phone[] = "{}", iPhone[] = R"({"platform": 8})";
    // The first pair fixes the element type, and the bare braces after it are converted to that.
    // Preferences stay from round to round, so only the first round is a launch in an empty
    // folder.
    for (const auto& [device, script] :
         {std::pair(phone, "wait 1.5"), {phone, "away 1860\nwait 1.5"}, {iPhone, "wait 1.5"}}) {
        Write("data/phone.json", device);
        const Outcome outcome = Launch(script);
        EXPECT_EQ(outcome.exitCode, 0) << outcome.log;
        // begunAt stays at -1 when StartGame never returns, so the lower bound catches that too.
        EXPECT_THAT(outcome.begunAt, testing::AllOf(testing::Gt(usual), testing::Lt(usual + soon)));
    }
}

TEST_F(LaunchTest, AFirstOneWithoutANetworkBeginsAtOnceOnTheDefaults) {
    // The server does have a value, so that "default" in the outcome proves it was not asked in
    // vain but left out.
    Serve("today");
    Write("data/phone.json", R"({"reachability": 0})");
    const Outcome outcome = Launch();
    // The greeting is empty until the game has begun, so this also rules out the -1 that would
    // pass the next check.
    EXPECT_EQ(outcome.greeting, "default");
    EXPECT_LT(outcome.begunAt, usual + soon);
}

TEST_F(LaunchTest, TheScriptsForTheGateGetToTheHomePage) {
    for (auto [type, script] : {std::pair("Age", "gate_age.txt"), {"Swipe", "gate_swipe.txt"}}) {
        // Five braces are open when the type is put in, and the five at the end close them.
        Write("data/cloud/server.json", R"({"values": {"ztk_sk_parentalGate": {"SourceType": {"Site": {"Type": ")" +
                                            std::string(type) + "\"}}}}}");
        const Outcome outcome = Launch(ReadFile(std::string(ORVEL_TEST_CONTENT "/../play/scripts/") + script));
        EXPECT_EQ(outcome.exitCode, 0);
        // A web page is opened only behind the gate, so this line in the log shows that the script
        // got through.
        EXPECT_THAT(outcome.log, HasSubstr("opens http")) << type;
    }
}

TEST_F(LaunchTest, QuittingWhileTheServerIsSilentIsNoFault) {
    // The answer would take 60 seconds and the script quits after one, so the fetch is still under
    // way at the end.
    Serve("today", R"(, "seconds": 60)");
    const Outcome outcome = Launch("wait 1\nquit");
    EXPECT_EQ(outcome.exitCode, 0);
    EXPECT_THAT(outcome.log, testing::Not(HasSubstr("Fetch ")));
}

TEST_F(LaunchTest, TheServerIsAskedAgainAfterALongAbsenceAlsoWhileTheGameStandsStill) {
    // This runs once StartGame has returned, so the launch itself still reads "today" and only a
    // second fetch can bring "later". That one takes 5 seconds, which the final wait of 5.5 just
    // covers.
    whenBegun = [this] { Serve("later", R"(, "seconds": 5)"); };
    // 300 seconds away must not lead to a new fetch, 1860 must.
    for (const auto& [away, greeting] : {std::pair("300", "today"), std::pair("1860", "later")}) {
        Serve("today");
        const Outcome outcome = Launch(std::string("wait 1.5\naway ") + away + "\nwait 5.5");
        EXPECT_EQ(outcome.exitCode, 0) << outcome.log;
        EXPECT_EQ(outcome.greeting, greeting);
    }
}

// One row of the table below: `server` goes to Serve as further members, `phone` is the text of
// phone.json, `wait` is the delay beyond the usual second, and `line` must occur in the log.
struct Day {
    std::string name, server, phone;
    double wait;
    std::string greeting;
    int exitCode;
    std::string line;
};
// GoogleTest finds this by the type of its argument, and PrintToStringParamName makes the test's
// name from it. Names in the table must therefore be unique and consist of letters, digits and
// underscores.
void PrintTo(const Day& day, std::ostream* out) { *out << day.name; }

class SecondLaunchTest : public LaunchTest, public testing::WithParamInterface<Day> {};

TEST_P(SecondLaunchTest, BeginsInTimeWithTheLastValuesThatCame) {
    const Day& day = GetParam();
    Serve("yesterday");
    // This launch fills the cache that the second one falls back on. Without it the rows that
    // expect "yesterday" would mean nothing, hence the assertion that stops the test.
    ASSERT_EQ(Launch().greeting, "yesterday");

    Serve("today", day.server);
    Write("data/phone.json", day.phone);
    // Longer than the latest start in the table, which is at 1 + 4 seconds with 0.2 of tolerance.
    const Outcome outcome = Launch("wait 6");
    EXPECT_NEAR(outcome.begunAt, usual + day.wait, soon);
    EXPECT_EQ(outcome.greeting, day.greeting);
    EXPECT_EQ(outcome.exitCode, day.exitCode) << outcome.log;
    EXPECT_THAT(outcome.log, HasSubstr(day.line));
}
// The start waits at most 4 seconds for the server: an answer after 3 is still used and the game
// begins at 4, while one after 5 is given up and the game begins at 5 with the stored value. The
// lone comma of BadFile lands before the closing brace and so makes the file invalid JSON.
const Day days[] = {
    {"Slow", R"(, "seconds": 3)", "{}", 3, "today", 0, "Fetch duration 00:00:03"},
    {"TooSlow", R"(, "seconds": 5)", "{}", 4, "yesterday", 0, "Toolkit Latest Fetch call still pending."},
    {"Throttled", R"(, "fetch": "throttled")", "{}", 0, "yesterday", 1, "Toolkit Fetch throttled until 06/03/2024"},
    {"Error", R"(, "fetch": "error", "seconds": 1)", "{}", 1, "yesterday", 1, "Fetch failed for unknown reason"},
    {"Cancelled", R"(, "fetch": "cancelled")", "{}", 0, "yesterday", 0, "Toolkit Cloud Remote Fetch canceled."},
    {"NoCloud", R"(, "dependencies": 3)", "{}", 4, "yesterday", 1, "Could not resolve all Cloud dependencies: Missing"},
    {"BadFile", ",", "{}", 0, "yesterday", 1, "server.json: "},
    {"NoNetwork", "", R"({"reachability": 0})", 0, "yesterday", 0, "HasInternetConnection: 'False'."},
    {"MobileNetwork", "", R"({"reachability": 1})", 0, "today", 0, "Fetch configuration was activated."},
};
INSTANTIATE_TEST_SUITE_P(Days, SecondLaunchTest, testing::ValuesIn(days), testing::PrintToStringParamName());

TEST_F(LaunchTest, ADevelopersOverrideWinsOnlyWhenTheInstallerSaysSo) {
    Serve("server");
    Write("data/remote_editor.bytes", ToBase64(R"({"_rawKey": ["app_test_greeting"], "_rawVal": ["override"]})"));
    // The installer is still the stock one here, so the override lies in the folder and must be
    // ignored.
    EXPECT_EQ(Launch().greeting, "server");

    std::string installer = ReadFile(ORVEL_ASSETS "/settings/ToolKitInstaller.json");
    // Position 1 is right behind the opening brace, and the inserted member brings its own comma.
    // The changed copy goes to the content folder that Launch lists last, and the stock file stays
    // as it is.
    Write("content/settings/ToolKitInstaller.json",
          installer.insert(1, R"("EnableDebugConsoleConfigProvider": true,)"));
    const Outcome outcome = Launch();
    EXPECT_EQ(outcome.greeting, "override");
    EXPECT_EQ(outcome.exitCode, 0) << outcome.log;
}

// Positions are fractions of the screen's width and height. The waits are part of the step: after
// a press on play the game gets 4 seconds to reach a level with a customer.
const std::string pressPlay = "tap 0.5 0.5\nwait 4\n", pressAgree = "tap 0.5 0.83\nwait 0.5\n";
const std::string withPrivacyPage = R"({"values": {"app_pu_enablePrivacyBanner": true}})";
// Complete diary lines, compared for equality, so nothing may follow the last colon.
const std::string logoOpens = "cloud event app_sc_openLogo value=text:",
                  logoCloses = "cloud event app_sc_closeLogo value=text:";

// Unit("Survey", "DefaultUI") gives {"Value": "Survey", "Type": {"Value": "DefaultUI"}, "Timeout":
// 0.5}. The texts are put in unescaped.
std::string Unit(const std::string& name, const std::string& type) {
    return R"({"Value": ")" + name + R"(", "Type": {"Value": ")" + type + R"("}, "Timeout": 0.5})";
}
// The config is put in as JSON and not as a string, so it must be a complete object; the two
// braces added here close only what this function opened.
std::string WithMeeting(const std::string& config) { return R"({"values": {"app_pu_Onboarding": )" + config + "}}"; }

TEST_F(LaunchTest, EachStepLeavesItsTraceAndTheKeyNone) {
    Write("content/settings/AttributionIdsData.json", R"({"DevKey": "sesame"})");
    const Outcome outcome = Launch("wait 1.5\n" + pressPlay);
    EXPECT_TRUE(outcome.isPlaying);
    // Steps cuts off everything up to and including the word, two blanks and all, so only the rest
    // of each line is compared. ElementsAre wants these steps in this order and no others: a new
    // breadcrumb has to be added here.
    EXPECT_THAT(Steps("breadcrumb  "),
                ElementsAre(HasSubstr("Initializer::Wake"), "ApplicationStateMachineBootstrap::Initialize",
                            "LoadingState::Run start", "LoadingState::Run after tracking open logo event",
                            "LoadingState::Run after startup end", "LoadingState::Run before Processing startup",
                            HasSubstr("Initializer::Start"), "LoadingState::Run after Processing startup",
                            "LoadingState::Run after waiting for the end of the loading", "GameplayState::Run start",
                            "GameplayState::Run !isPrivacyPolicyEnabled",
                            "GameplayState::Run !isPrivacyPolicyEnabled lobby scene loaded",
                            "GameplayState::Run !isPrivacyPolicyEnabled campaign engine executed",
                            "GameplayState::Run !isPrivacyPolicyEnabled splash screen hidden"));
    // The attribution calls have to fall between the opening and the closing of the logo.
    EXPECT_THAT(Diary(), ElementsAre(logoOpens, testing::StartsWith("attribution property customerUserId value=text:"),
                                     "attribution call initialize appId=text:com.orvel.yumbalo",
                                     "attribution call start", logoCloses));
    EXPECT_THAT(outcome.log,
                testing::AllOf(HasSubstr("Attribution: AppID = com.orvel.yumbalo"), Not(HasSubstr("sesame"))));
}

// `text` is written to `file` before the only launch of the test.
struct Mishap {
    std::string name, file, text;
    std::string line; // of the log
};
void PrintTo(const Mishap& mishap, std::ostream* out) { *out << mishap.name; }

class MishapTest : public LaunchTest, public testing::WithParamInterface<Mishap> {};

TEST_P(MishapTest, NobodyStaysBehindTheLogo) {
    Write(GetParam().file, GetParam().text);
    // The first picture is taken at the very start, the second 5.4 seconds later. That is past the
    // longest wait for a server, after which the game begins at about 5.
    const Outcome outcome = Launch(Shot("logo.png") + "wait 5.4\n" + Shot("then.png") + pressPlay);
    // The mean difference in the green channel, out of 255: the logo must have given way to
    // another picture.
    EXPECT_GT(Difference("logo.png", "then.png"), 20);
    EXPECT_TRUE(outcome.isPlaying);
    EXPECT_THAT(outcome.log, HasSubstr(GetParam().line));
}
// It has to stand above the table, which copies it while the globals of this file are initialised
// from top to bottom.
const std::string server = "data/cloud/server.json";
// The rows damage the network, the server's file, the preferences or the meeting's config.
// Whatever it is, the game must still be played, and the log must name the trouble.
const Mishap mishaps[] = {
    {"NoNetwork", "data/phone.json", R"({"reachability": 0})", "HasInternetConnection: 'False'."},
    {"SilentServer", server, R"({"seconds": 1000})", "still pending"},
    {"NoCloud", server, R"({"dependencies": 1})", "Could not resolve all Cloud dependencies"},
    {"UnreadableServer", server, "<html>", "server.json: "},
    {"DamagedSessionNumber", "data/preferences.json", R"({"meeting_sessionNumber": "{oops"})",
     "meeting_sessionNumber can't be read"},
    {"UnitsThatNobodyBuilds", server,
     WithMeeting(R"({"UnitsBySession": {"1": [{}, )" + Unit("Party", "NewYearPopUp") + "]}}"),
     R"(the unit "Party" can't be built)"},
    {"UnreadableMeeting", server, WithMeeting(R"({"UnitsBySession": {"first": 3}})"), "app_pu_Onboarding"},
};
INSTANTIATE_TEST_SUITE_P(Mishaps, MishapTest, testing::ValuesIn(mishaps), testing::PrintToStringParamName());

TEST_F(LaunchTest, OnlyAGameSceneThatCannotBeLoadedEndsIt) {
    Write(server, withPrivacyPage);
    // A lone brace is not valid JSON, so the page can't be built, and the game has to go on
    // without it.
    Write("content/PrivacyPolicy.json", "{");
    const Outcome outcome = Launch("wait 1.5\n" + pressPlay);
    EXPECT_TRUE(outcome.isPlaying);
    EXPECT_THAT(outcome.log, HasSubstr("the privacy page has failed: "));

    // The component's type is unknown, so the scene can't be loaded. Unlike the page, this ends
    // the launch, with exit code 2.
    Write("content/scenes/Gameplay.json", R"([{"components": [{"type": "Unknown"}]}])");
    EXPECT_EQ(Launch().exitCode, 2);
}

TEST_F(LaunchTest, ThePrivacyPageComesUntilItsButtonIsPressed) {
    Write(server, withPrivacyPage);
    // A value that is no yes or no must count as "still to be shown".
    Write("data/preferences.json", R"({"PrivacyView_NeedShow": "perhaps"})");
    const std::string opens = "cloud event app_pu_terms action=text:open",
                      agrees = "cloud event app_pu_terms action=text:agree";

    const Outcome left =
        Launch("wait 3\n" + pressPlay + "tap 0.3 0.63\nwait 1\nquit"); // beside the button, and on a link
    EXPECT_EQ(left.exitCode, 0) << left.log;
    // StartGame had not returned when the script quit: the page holds up the start, and the
    // touches beside its button did not end it.
    EXPECT_LT(left.begunAt, 0);
    EXPECT_THAT(Diary(), testing::AllOf(Contains(logoCloses), Contains(opens), Not(Contains(agrees))));

    // The button is touched twice with no wait in between, yet the agreement may be reported only
    // once.
    const Outcome agreed = Launch("wait 2\ntap 0.5 0.83\n" + pressAgree + pressPlay);
    EXPECT_EQ(agreed.exitCode, 0) << agreed.log;
    EXPECT_TRUE(agreed.isPlaying);
    EXPECT_THAT(Diary(), testing::AllOf(Contains(logoCloses).Times(1), Contains(opens), Contains(agrees).Times(1)));
    // The leading "Run " keeps out the steps with an exclamation mark before the name. The launch
    // that was quit had taken some of these steps too, so the exact list also shows that
    // performance.txt begins anew with each launch.
    EXPECT_THAT(Steps("Run isPrivacyPolicyEnabled "),
                ElementsAre("start", "splash screen hidden", "privacyView instantiated", "privacyView shown",
                            "lobby scene loaded", "campaign engine executed"));

    // The agreement has been stored by now, so play can be pressed without the page.
    EXPECT_TRUE(Launch("wait 1.5\n" + pressPlay).isPlaying);
    EXPECT_THAT(Diary(), Not(Contains(HasSubstr("terms"))));
}

// 0.3 seconds is well before the game begins, so what lies under the splash is still the loading
// scene.
Task<> HideTheSplashEarly() {
    co_await Delay(0.3);
    Splash::Hide();
}

/// It leaves the pictures of the privacy page in the folder `pictures` of the build.
TEST_F(LaunchTest, NothingJumpsWhenTheSplashGoesAtAnyShape) {
    Write(server, withPrivacyPage);
    besideTheLaunch = HideTheSplashEarly;
    // Relative to the working directory and not to the test's folder, which is why these pictures
    // outlast the test.
    std::filesystem::create_directories("pictures");
    for (const std::string size : {"1280x720", "960x720", "1600x720"}) {
        // The splash goes at 0.3 seconds, between the first picture and the second at 0.5. At 2
        // seconds the privacy page stands, and the third picture shows it.
        Launch(Shot("splash.png") + "wait 0.5\n" + Shot("scene.png") + "wait 1.5\nshot pictures/privacy_" + size +
                   ".png",
               size.c_str());
        EXPECT_LT(Difference("splash.png", "scene.png"), 0.1) << size;
    }
}

TEST_F(LaunchTest, AnAppThatBindsTheDisablerShowsItsFirstSceneAtOnce) {
    // A bare camera draws none of the splash's picture, so the two can be told apart.
    Write("content/scenes/Loading.json", R"([{"name": "Eye", "components": [{"type": "Camera"}]}])");
    Launch("wait 0.2\n" + Shot("without.png"));
    // The hook is called ahead of StartGame, so the binding is in the container before the game
    // starts. There is nothing to wait for, hence the empty task.
    besideTheLaunch = [] {
        Orvel::Yumbalo::BindSplashScreen(*world->container);
        return Task<>();
    };
    Launch("wait 0.2\n" + Shot("with.png"));
    EXPECT_GT(Difference("without.png", "with.png"), 20);
}

TEST_F(LaunchTest, TheServerDecidesWhatASessionShowsFirst) {
    Write(server,
          WithMeeting(R"({"UnitsBySession": {"2": [)" + Unit("Advertisement", "Advertisement") + "," +
                      Unit("CrossPromotion", "CrossPromotion") + R"(], "3": [)" + Unit("Survey", "DefaultUI") + "]}}"));
    // In the order of the launches, as each launch in the same folder counts as the next session:
    // the first has no units, the second has two that succeed, the third has one that fails. The
    // expression must match the whole rest of the line, so the final dot stands for exactly one
    // closing character.
    const char* const reports[] = {
        R"(.*"UnitResults":\[\],"HasError":false.)",
        R"(.*"Advertisement".*"Success":true.*"CrossPromotion".*"Success":true.*"HasError":false.)",
        R"(.*"Survey".*"Success":false.*"HasError":true.)"};
    for (const char* report : reports) {
        EXPECT_TRUE(Launch("wait 1.5\n" + pressPlay).isPlaying);
        EXPECT_THAT(Steps("app_mc_finishPlacement; Placement: Meeting"), ElementsAre(testing::MatchesRegex(report)));
    }
}

TEST_F(LaunchTest, DefaultUnitsNeedTheirOwnMaxShows) {
    for (const auto& [pacing, isShown] : {std::pair("", false), {R"("MaxShows": 1, )", true}}) {
        Write(server, WithMeeting(R"({"DefaultUnits": {)" + std::string(pacing) + R"("Units": [)" +
                                  Unit("Advertisement", "Advertisement") + "]}}"));
        Launch();
        // The flag is compared as a number: no line without MaxShows, exactly one with it.
        EXPECT_EQ(Steps(R"({"Unit":)").size(), isShown) << pacing;
    }
}

Task<> NoteWhenTimeRuns(float* when) {
    co_await WaitUntil([] { return Time().scale > 0; });
    *when = Time().RealTime();
}

/// The network has had its time while the privacy page stood.
TEST_F(LaunchTest, AnAdOfTheMeetingComesOnceAndLeavesThePlayButtonUnpressed) {
    const std::string ad = Unit("Advertisement", "Advertisement");
    Write(server, R"({"values": {"app_pu_enablePrivacyBanner": true,
                                 "app_pu_Onboarding": {"UnitsBySession": {"1": [)" +
                      ad + "," + ad + "]}}}}");
    int coveredFrames = 0;
    float playedAt = 0;
    // The lambda refers to locals of the test, which is fine because Launch returns only when the
    // game is over.
    whenBegun = [&] {
        Overlays::CoveredFrame().Add(&world->Create("watch"), std::function([&] { ++coveredFrames; }));
        NoteWhenTimeRuns(&playedAt).Forget();
    };

    // The first touch falls where the play button is, while the ad covers it; the one in the
    // corner closes the ad.
    const std::string sitThrough = "tap 0.5 0.5\nwait 5.5\ntap 0.06 0.1\n";
    const Outcome outcome = Launch("wait 3\n" + pressAgree + sitThrough + "wait 1\n" + pressPlay);
    // The ad stands from the agreement to the touch in the corner, 0.5 + 5.5 seconds, at 60 frames
    // a second. A second ad would add to that.
    EXPECT_NEAR(coveredFrames / 60.0, 6, 0.3);
    // The script reaches its real press on play after 3 + 0.5 + 5.5 + 1 seconds. An earlier time
    // would mean that the touch on the ad had gone through to the button.
    EXPECT_GT(playedAt, 10);
    EXPECT_TRUE(outcome.isPlaying);
    EXPECT_EQ(outcome.exitCode, 0) << outcome.log;
}

TEST_F(LaunchTest, QuittingOrLeavingBetweenTheTwoScenesIsNoFault) {
    // Just after the usual second, when the loading state is over and the lobby scene is not yet
    // loaded.
    const std::string untilThen = "wait 1.03\n";
    const Outcome quit = Launch(untilThen + "quit");
    EXPECT_EQ(quit.exitCode, 0) << quit.log;
    // Proves that the script did hit the gap. If the timing of the start changes, this fails
    // first, and the wait above must be adjusted.
    ASSERT_EQ(Steps("breadcrumb  ").back(), "GameplayState::Run !isPrivacyPolicyEnabled");

    const Outcome left = Launch(untilThen + "away 1860\nwait 0.2\n" + pressPlay);
    EXPECT_EQ(left.exitCode, 0) << left.log;
    EXPECT_TRUE(left.isPlaying);
}

/// Looks at each promotion for half a second, and notes all that was shown.
Task<> SitThroughTheMeeting(std::vector<std::string>* story) {
    using Orvel::Yumbalo::ReadyAds, CrossPromotion::BannerGallery;
    ReadyAds::Replace(*world->container);
    for (;;) {
        BannerGallery* gallery = nullptr;
        // The condition looks the gallery up anew each time and leaves it in the local variable,
        // so it is set once the wait is over. A gallery without items does not count yet.
        co_await WaitUntil([&] { return (gallery = world->Find<BannerGallery>()) && gallery->ItemsCount() > 0; });
        // Noted before the promotion, so that an ad shown ahead of this gallery also stands ahead
        // of it in the story.
        for (const std::string& ad : ReadyAds::Of(*world->container).Take()) story->push_back(ad);
        story->push_back(gallery->Opening().startingTag);
        for (int frame = 0; frame < 30; ++frame) co_await NextFrame();
        // The meeting goes on to its next unit only when the gallery is closed. The loop itself
        // has no end and stops with the launch.
        gallery->Close();
    }
}

TEST_F(LaunchTest, WhatWaitsForATouchDoesNotLieUnderTheSplash) {
    const std::string promotion = Unit("CrossPromotion", "CrossPromotion");
    const std::string meeting = R"({"app_pu_Onboarding": {"UnitsBySession": {"1": [)" +
                                Unit("Advertisement", "Advertisement") + "," + promotion + "," + promotion + "]}}}";
    std::vector<std::string> story;
    withSamples = true;
    besideTheLaunch = [&] {
        // The values are announced directly, without a server.json and without the "values" member
        // that the file has around them.
        Cloud::ServerFile::Announce(ParseJson(meeting));
        return SitThroughTheMeeting(&story);
    };

    const Outcome outcome = Launch(Shot("logo.png") + "wait 1.3\n" + Shot("meeting.png") + "wait 1.2\n" + pressPlay);
    EXPECT_THAT(story, ElementsAre("Interstitial", "splish", "moonpaws"));
    EXPECT_GT(Difference("logo.png", "meeting.png"), 20);
    // Two promotions of 30 frames each add one second to the usual start.
    EXPECT_NEAR(outcome.begunAt, usual + 1, soon);
    EXPECT_TRUE(outcome.isPlaying);
    EXPECT_EQ(outcome.exitCode, 0) << outcome.log;
}

// Appends one word for each ending that is reported, so "close close " means two runs that ended
// once each. The string must outlive the launch, since the callback writes to it.
Task<> AskForRatingTwice(std::string* outcomes) {
    using namespace StandardMenus;
    for (int run = 0; run < 2; ++run) {
        world->container->Resolve<IRateAppEngine>().Show({{}, true},
                                                         {[outcomes](auto& end) { *outcomes += *end.Action() + " "; }});
        co_await NextFrame();
        co_await NextFrame();
        // When the menu could not be shown there is no view to close, and the ending has to come
        // by itself.
        if (auto* view = world->Find<RateAppStandardUIView>()) view->closeButton->Touched(*view->closeButton);
        co_await NextFrame();
        co_await NextFrame();
    }
}

TEST_F(LaunchTest, ARatingEndsOnceWhateverTheServerSaysAboutIt) {
    // The server's record, the expected endings, and the reason in the log. Records of the wrong
    // form fall back to a menu that can be closed; the last has the right form but names no menu
    // that can be shown.
    const char* cases[][3] = {{R"("five stars")", "close close ", "five stars' cannot be casted"},
                              {R"({"Periodicity": 3, "MenuType": null})", "close close ", "}' cannot be casted"},
                              {R"({"MenuType": {"RateUs": ""}})", "badly badly ", "Couldn't show RateAppMenu"}};
    for (const auto& [record, expected, reason] : cases) {
        Write("data/cloud/server.json", R"({"values": {"ztk_rw_rateUs": )" + std::string(record) + "}}");
        std::string outcomes;
        whenBegun = [&] { AskForRatingTwice(&outcomes).Forget(); };
        const Outcome launch = Launch();
        EXPECT_EQ(outcomes, expected) << record;
        EXPECT_THAT(launch.log, HasSubstr(reason)) << record;
    }
}

} // namespace
