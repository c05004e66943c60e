/*
 * Checks that a script which asks for too much is ended with one clear error, that one exactly at
 * a limit still runs, and that other scripts don't suffer for it. The hostile scripts come from a
 * shared list and each must name its own limit. At the end, scripts with random damage must either
 * run or stop with an error of a known kind.
 */
#include "corvane/assets/Assets.h"
#include "corvane/assets/Content.h"
#include "scenario/HostileScripts.h"
#include "scenario/ScenarioFixture.h"

namespace Orvel::ToolKit::Scenario {
namespace {

using HostileScripts::Numbered;
using HostileScripts::Times;
using HostileScripts::operator+;

// The parameter is an index into this list, which also gives each test its name.
class HostileScriptTest : public ScenarioTest, public testing::WithParamInterface<std::size_t> {
public:
    static inline const std::vector<HostileScripts::Script> all = HostileScripts::All();
};

TEST_P(HostileScriptTest, EndsWithOneLineThatNamesTheLimit) {
    const HostileScripts::Script& script = all[GetParam()];
    ScenarioPlayer& player = PlayerOf(script.lines);
    // Every tag of the script that names 9,000 objects needs an entry here. The empty path of
    // object 0 stands for the player itself.
    player.SourceCode->Objects.patches.assign(9'000, "Nowhere");
    player.SourceCode->Objects.patches[0] = "";
    // These make each search below the player costly.
    for (int i = 0; i < 500; ++i) Child(player.Owner(), "Child");
    int ends = 0;
    // Added before the start, because a script may end during its first pass.
    player.OnScenarioFinish.Add(this, [&](ScenarioPlayer&) { ++ends; });
    player.TryStart();
    PlayToEnd(player);

    EXPECT_EQ(ends, 1);
    Lines errors = TakeErrors();
    // Reports of unknown commands begin with "Line: " and are passed over, but even they must stay
    // below 1,000. The error that ends a script has the script's address in front.
    EXPECT_LT(std::erase_if(errors, [](const std::string& line) { return line.starts_with("Line: "); }), 1'000u);
    EXPECT_THAT(errors,
                ElementsAre(testing::MatchesRegex(Format("script: Line: [0-9]+, More than {0}", script.limit))));
}

INSTANTIATE_TEST_SUITE_P(, HostileScriptTest, testing::Range(std::size_t(0), HostileScriptTest::all.size()),
                         [](const auto& test) { return HostileScriptTest::all[test.param].name; });

using LimitsTest = ScenarioTest;

TEST_F(LimitsTest, WhatIsExactlyAtALimitRuns) {
    Lines stairs;
    // Levels 0 to 63 are 64 blocks, so the last line has 64 blanks before it.
    for (int level = 0; level < 64; ++level) stairs.push_back(Times(level, " ") + "nested");
    stairs.push_back(Times(64, " ") + "[deep] := 1");
    // The letter takes two bytes, so that line shows that characters are counted and not bytes.
    // The 63 threads and the main one make 64.
    for (const Lines& lines : {stairs, Lines(10'000, ";"), Lines{";" + Times(4'095, "я")}, Numbered(1'000, "v{0}$ :="),
                               Numbered(1'000, "macro m{0}"), Lines(63, "nested thread=t")})
        EXPECT_EQ(PlayToEnd(Start(lines)), 1);
    EXPECT_EQ(Var("[deep]"), "1");
}

TEST_F(LimitsTest, OthersWaitOutTheFrameThatOneHasUsedUp) {
    Lines hog = HostileScripts::InTens(";");
    // The loop keeps the costly part out of the start: it begins only with the next frame, which
    // the other player has to share.
    hog.insert(hog.begin(), {"nested 2", "\t;"});
    Start(hog, "hog");
    ScenarioPlayer& other = Start({"nested 3", "\t[n] := [n] + 1"});
    // One frame more than its loop needs, since the hog uses up the first.
    EXPECT_EQ(PlayToEnd(other), 3);
    EXPECT_EQ(Var("[n]"), "3");
    EXPECT_THAT(TakeErrors(), ElementsAre(testing::StartsWith("hog: ")));
}

TEST_F(LimitsTest, TheCostliestScriptEndsThoughAModestOneBringsTheLastStraw) {
    // The macro stays known after this script has ended, so the next player can call it.
    Start(Lines{"[n] := 0", "macro costly"} + Lines(62, "\t" + Times(3'900, ";")), "library");
    Frames();
    ScenarioPlayer& costly = Start({"nested -1", "\tcostly"}, "hog");
    Frames(3);
    // By itself it stays within the limit in every frame.
    ASSERT_TRUE(costly.IsPlaying());

    ScenarioPlayer& modest = Start(Lines{"nested 3"} + Lines(500, "\t[n] := [n] + 1"));
    PlayToEnd(modest);
    EXPECT_EQ(Var("[n]"), "1500");
    EXPECT_FALSE(costly.IsPlaying());
    EXPECT_THAT(TakeErrors(), ElementsAre("library: Line: 63, More than 1,000,000 characters looked at in one frame"));
}

TEST_F(LimitsTest, ManyThreadsOfOneScriptCountTogether) {
    // Each pass adds an endless thread of nine lines with 4,000 characters. A single one is far
    // from the limit, so only their sum can end the script.
    ScenarioPlayer& player = Start(Lines{"nested 60", "\tnested -1 thread=t"} + Lines(9, "\t\t" + Times(4'000, ";")));
    EXPECT_LT(PlayToEnd(player), 20);
    EXPECT_THAT(TakeErrors(), ElementsAre(testing::EndsWith("looked at in one frame")));
}

TEST_F(LimitsTest, WhatIsStartedInAUsedUpFrameBeginsInTheNext) {
    Start(HostileScripts::InTens(";"), "hog");
    ScenarioPlayer &late = Start({"[late] := 1"}), &stopped = Start({"[stopped] := 1"});
    int ends = 0;
    // It isn't too late for this after the start, as neither player has run a line yet.
    for (ScenarioPlayer* each : {&late, &stopped}) each->OnScenarioFinish.Add(this, [&](ScenarioPlayer&) { ++ends; });
    // False because it has been started already and just waits for its turn.
    EXPECT_FALSE(late.TryStart());
    EXPECT_EQ(late.ActiveLine(), std::nullopt);
    EXPECT_TRUE(stopped.TryStop());
    Frames(2);
    EXPECT_EQ(Var("[late]") + Var("[stopped]"), "1unset");
    // The stopped one reports its end too, though it never ran.
    EXPECT_EQ(ends, 2);
    EXPECT_THAT(TakeErrors(), ElementsAre(testing::StartsWith("hog: ")));
}

TEST_F(LimitsTest, ACostlyCheckEndsNoScript) {
    for (int i = 0; i < 900; ++i) ScenarioPlayer::Globals().SetIntVar(Format("[{0}]", i), i);
    // The lines under "if 0" are never played, so they cost only the check, which must not count
    // against the script.
    ScenarioPlayer& player =
        Start(Lines{"nested 3", "\t[n] := [n] + 1", "if 0"} + Lines(500, "\tnested of many words"));
    PlayToEnd(player);
    EXPECT_EQ(Var("[n]"), "3");
    EXPECT_EQ(player.ErrorsLines().size(), 1u);
}

TEST_F(LimitsTest, MadeUpThreadNamesAndLongValuesLeaveNothingBehind) {
    const std::string big = "[big] :==" + Times(4'000, "x");
    // The number changes before each call, which makes 1,800 thread names in 900 passes; only
    // 1,000 of them are kept.
    PlayToEnd(Start({big, "macro m [a]", "\tnested thread=t[n]", "\t\t;", "nested 900", "\t[n] := [n] + 1", "\tm [big]",
                     "\t[n] := [n] + 1", "\tm [big]"}));
    EXPECT_EQ(ScenarioPlayer::AllThreadTags().size(), 1'000u);
    // Shows that at most 20,000 bytes are still taken, so the copies of [big] handed to the calls
    // are gone. After the world's end nothing is.
    EXPECT_NO_THROW(Reservation::Require(Limits::Memory.most - 20'000));
    EndWorld();
    EXPECT_NO_THROW(Reservation::Require(Limits::Memory.most));
}

void Damage(Lines& lines, RandomGenerator& chance) {
    // Mostly pieces of the language itself, with half a UTF-8 character, a combining mark and
    // numbers at the edge of their range. The zero byte needs its own constructor, as a literal
    // would end there.
    static const Lines pieces{"\t",
                              " ",
                              ":=",
                              ":==",
                              "$",
                              "=",
                              " <",
                              " >",
                              " ^",
                              "{",
                              "}",
                              "{}",
                              "(",
                              ")",
                              "[speed]",
                              "\3",
                              "\2",
                              "\3&object=1\2",
                              "\xE2",
                              "\u0301",
                              "-",
                              ":",
                              " / 0",
                              "2147483647",
                              "1e38",
                              "nested ",
                              "if ",
                              "macro ",
                              "jump ",
                              " thread=t",
                              std::string(1, '\0')};
    std::string& line = chance.Pick(lines);
    // The end of the line is a possible place too, so an empty line can be damaged as well.
    const auto at = std::size_t(chance.Range(0, int(line.size()) + 1));
    // The default takes more than one of the draws, so pieces of the language are put in more
    // often than other harm is done.
    switch (chance.Range(0, 6)) {
    case 0: line.erase(at, std::size_t(chance.Range(1, 12))); break;
    case 1: line.insert(at, std::string(chance.Pick(lines))); break;
    case 2: line.swap(chance.Pick(lines)); break;
    case 3: line.insert(at, 1, char(chance.Range(0, 256))); break;
    default: line.insert(at, chance.Pick(pieces));
    }
}

class DamagedScriptsTest : public ScenarioTest, public testing::WithParamInterface<int> {};

/// In several worlds, since what one script leaves behind spoils the next ones more and more.
TEST_P(DamagedScriptsTest, RunOrEndWithOneLineThatSaysWhere) {
    Content::AddFolder(ORVEL_TEST_CONTENT);
    const TextWithFieldsAsset& jump = Assets::Get<TextWithFieldsAsset>("scenario/Jump");
    // The parameter is the seed, so a failing case can be repeated.
    RandomGenerator chance{std::uint64_t(GetParam())};
    ScenarioPlayer& player = PlayerOf({});
    player.SourceCode->Objects = jump.Objects;
    Child(Child(player.Owner(), "Fox"), "Tail");

    for (int script = 0; script < 150; ++script) {
        // Each round begins with a fresh copy, so harm doesn't add up from script to script.
        Lines& lines = player.SourceCode->Lines = jump.Lines;
        for (int harms = chance.Range(1, 20); harms > 0; --harms) Damage(lines, chance);
        player.UseBracketComments = script % 2;
        player.TryStart();
        // Not each script ends in this time, since damage can make a loop endless.
        Frames(12);
        const bool hasEnded = !player.IsPlaying();
        Lines errors = TakeErrors();
        std::erase_if(errors, [](const std::string& line) {
            return line.starts_with("Line: ") && line.find(", Command not found: ") != line.npos;
        });
        ASSERT_LE(errors.size(), 1u) << testing::PrintToString(lines);
        for (const std::string& error : errors)
            EXPECT_THAT(error, testing::ContainsRegex("^script: Line: [0-9]+, (More than|Assignment|Macro parameter)"));
        player.CheckErrors(true);
        player.TryStop();
        // A script that was still running takes one frame to end after the stop; one that had
        // ended takes none.
        ASSERT_EQ(PlayToEnd(player), hasEnded ? 0 : 1);
    }
}

INSTANTIATE_TEST_SUITE_P(, DamagedScriptsTest, testing::Range(0, 20));

} // namespace
} // namespace Orvel::ToolKit::Scenario
