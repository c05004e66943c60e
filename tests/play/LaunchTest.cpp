#include "corvane/TemporaryFolder.h"
#include "corvane/app/Application.h"
#include "corvane/core/Container.h"
#include "corvane/core/Waits.h"
#include "corvane/platform/Files.h"
#include "corvane/scene/World.h"
#include "foundation/text/Base64.h"
#include "game/StartGame.h"
#include "services/options/OptionsFactory.h"

#include <gmock/gmock.h>

using namespace Corvane;
using namespace Orvel::ToolKit;
using testing::HasSubstr;

namespace {

/// The whole game on real files, launched as often as the test likes.
class LaunchTest : public testing::Test {
protected:
    struct Outcome {
        int exitCode = -1;
        double begunAt = -1;
        std::string greeting; // an option, as it stood in the last frame
        std::string log;
    };

    void Write(const std::string& name, const std::string& text) {
        create_directories((folder / name).parent_path());
        WriteFileAtomically(folder / name, text);
    }
    /// `more` are further members of the file, each with a comma before it.
    void Serve(const std::string& greeting, const std::string& more = "") {
        Write("data/cloud/server.json", R"({"values": {"app_test_greeting": ")" + greeting + "\"}" + more + "}");
    }
    Outcome Launch(const std::string& script = "wait 0.5") {
        Write("script", script);
        const std::string data = folder / "data", scriptFile = folder / "script";
        const char* arguments[] = {"--headless", "--data", data.c_str(), "--script", scriptFile.c_str()};
        Outcome outcome;
        testing::internal::CaptureStdout();
        outcome.exitCode = Corvane::Run({.name = "yumbalo",
                                         .id = "test",
                                         .version = "1",
                                         .content = {ORVEL_ASSETS, ORVEL_CONTENT, folder / "content"},
                                         .start = [&] { return StartAndWatch(&outcome); }},
                                        arguments);
        outcome.log = testing::internal::GetCapturedStdout();
        return outcome;
    }

    std::function<void()> whenBegun = [] {};

private:
    Task<> StartAndWatch(Outcome* outcome) {
        co_await Orvel::Yumbalo::StartGame();
        outcome->begunAt = Time().unscaled;
        whenBegun();
        auto& greeting = world->container->Resolve<Configuration::OptionsFactory>().Create(
            AppAnalyticsKey("test", "greeting"), std::string("default"));
        for (;; co_await NextFrame()) outcome->greeting = greeting.Value();
    }

    TemporaryFolder folder;
};

constexpr double soon = 0.1;

TEST_F(LaunchTest, ANormalOneIsSoonOverAndWritesNoError) {
    for (const char* script : {"wait 0.5", "away 1860\nwait 0.5"}) {
        const Outcome outcome = Launch(script);
        EXPECT_EQ(outcome.exitCode, 0) << outcome.log;
        EXPECT_THAT(outcome.begunAt, testing::AllOf(testing::Gt(0), testing::Lt(soon)));
    }
}

TEST_F(LaunchTest, AFirstOneWithoutANetworkBeginsAtOnceOnTheDefaults) {
    Serve("today");
    Write("data/phone.json", R"({"reachability": 0})");
    const Outcome outcome = Launch();
    EXPECT_EQ(outcome.greeting, "default");
    EXPECT_LT(outcome.begunAt, soon);
}

TEST_F(LaunchTest, QuittingWhileTheServerIsSilentIsNoFault) {
    Serve("today", R"(, "seconds": 60)");
    const Outcome outcome = Launch("wait 1\nquit");
    EXPECT_EQ(outcome.exitCode, 0);
    EXPECT_THAT(outcome.log, testing::Not(HasSubstr("Fetch ")));
}

TEST_F(LaunchTest, TheServerIsAskedAgainAfterALongAbsenceAlsoWhileTheGameStandsStill) {
    whenBegun = [this] { Serve("later", R"(, "seconds": 5)"); };
    for (const auto& [away, greeting] : {std::pair("300", "today"), std::pair("1860", "later")}) {
        Serve("today");
        const Outcome outcome = Launch(std::string("wait 1\naway ") + away + "\nwait 5.5");
        EXPECT_EQ(outcome.exitCode, 0) << outcome.log;
        EXPECT_EQ(outcome.greeting, greeting);
    }
}

struct Day {
    std::string name, server, phone;
    double wait;
    std::string greeting;
    int exitCode;
    std::string line;
};
void PrintTo(const Day& day, std::ostream* out) { *out << day.name; }

class SecondLaunchTest : public LaunchTest, public testing::WithParamInterface<Day> {};

TEST_P(SecondLaunchTest, BeginsInTimeWithTheLastValuesThatCame) {
    const Day& day = GetParam();
    Serve("yesterday");
    ASSERT_EQ(Launch().greeting, "yesterday");

    Serve("today", day.server);
    Write("data/phone.json", day.phone);
    const Outcome outcome = Launch("wait 6");
    EXPECT_NEAR(outcome.begunAt, day.wait, soon);
    EXPECT_EQ(outcome.greeting, day.greeting);
    EXPECT_EQ(outcome.exitCode, day.exitCode) << outcome.log;
    EXPECT_THAT(outcome.log, HasSubstr(day.line));
}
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
    EXPECT_EQ(Launch().greeting, "server");

    std::string installer = ReadFile(ORVEL_ASSETS "/settings/ToolKitInstaller.json");
    Write("content/settings/ToolKitInstaller.json",
          installer.insert(1, R"("EnableDebugConsoleConfigProvider": true,)"));
    const Outcome outcome = Launch();
    EXPECT_EQ(outcome.greeting, "override");
    EXPECT_EQ(outcome.exitCode, 0) << outcome.log;
}

} // namespace
