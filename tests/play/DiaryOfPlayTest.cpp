/*
 * Launches the whole game several times on one data folder and compares the diary lines each
 * launch adds. Launch writes a script, runs the game and takes the new lines, leaving out those
 * that other tests look after. As preferences stay between launches, the order counts: each
 * expected session number follows from the launches before it.
 */
#include "corvane/TemporaryFolder.h"
#include "corvane/app/Application.h"
#include "corvane/platform/Files.h"
#include "game/StartGame.h"
#include "services/cloud/DiaryLines.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::EndsWith;
using testing::StartsWith;

namespace {

/// Runs the whole game by a script, and gives what that has added to the diary, in any kind of build.
std::vector<std::string> Launch(const TemporaryFolder& folder, const std::string& steps = "") {
    const std::string data = folder / "data", script = folder / "script.txt";
    // The waits before and after the steps give the game time to start and to write its last lines
    // before it quits.
    Corvane::WriteFileAtomically(script, "wait 1.5\n" + steps + "wait 0.1\nquit\n");
    const char* arguments[] = {"--headless", "--data", data.c_str(), "--script", script.c_str()};
    EXPECT_EQ(Corvane::Run({.name = "yumbalo",
                            .id = "test",
                            .version = "1",
                            .content = {ORVEL_ASSETS, ORVEL_CONTENT},
                            .start = Orvel::Yumbalo::StartGame},
                           arguments),
              0);
    std::vector<std::string> lines = TakeDiaryLines(data);
    std::erase_if(lines, [](const std::string& line) { return std::regex_search(line, std::regex("_ad_|internet")); });
    // Removed where it appears, so that the expected lines are the same for each kind of build.
    std::erase(lines, "cloud property is_development_build value=text:true");
    const std::regex ofOtherTests("^attribution |^cloud event app_(sc|gp)_"); // the logo, and play
    std::erase_if(lines, [&](const std::string& line) { return std::regex_search(line, ofOtherTests); });
    return lines;
}

std::string Session(int number) {
    return "cloud event app_an_sessionStart sessionNumber=integer:" + std::to_string(number);
}

TEST(DiaryOfPlayTest, TellsOfLaunchesLongBreaksAndAReinstallation) {
    const TemporaryFolder folder;
    const auto first = Launch(folder);
    ASSERT_THAT(first,
                ElementsAre(StartsWith("cloud property firstOpenTimestamp"), StartsWith("cloud property orvel_id"),
                            testing::MatchesRegex("cloud event app_an_firstOpen .* isReinstallation=integer:0"),
                            Session(1)));
    // Whole lines are kept, so later launches must repeat the same time and the same id.
    const std::string &time = first[0], &id = first[1];

    // Five minutes away go on with the session, while 1860 seconds, or 31 minutes, begin another:
    // that launch reports 3 at its start and 4 after the break.
    EXPECT_THAT(Launch(folder, "away 300\n"), ElementsAre(time, id, Session(2)));
    EXPECT_THAT(Launch(folder, "away 1860\n"), ElementsAre(time, id, Session(3), Session(4)));

    // The id must survive in this file when the other is removed. The game then reports a
    // reinstallation with the old id, and sessions count from 1 again.
    ASSERT_TRUE(std::filesystem::exists(folder / "data/Orvel/SharedPrefs.json"));
    std::filesystem::remove(folder / "data/vexolocalprefs.bytes");
    EXPECT_THAT(Launch(folder), ElementsAre(testing::_, id, EndsWith("isReinstallation=integer:1"), Session(1)));
}

} // namespace
