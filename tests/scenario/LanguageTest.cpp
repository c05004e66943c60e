/*
 * Runs short scripts and compares what they leave in the global variables, mostly from tables of
 * script and expected result. Where the order of events or the cost in frames matters, the words
 * that a script says and the frame marks between them are collected into one line of text. The
 * later tests set up the player by hand before it starts, to give it objects, local values or
 * options.
 */
#include "scenario/ScenarioFixture.h"
#include "scenario/player/ScenarioUtils.h"
#include "scenario/text/StringExtensions.h"

namespace Orvel::ToolKit::Scenario {
namespace {

class LanguageTest : public ScenarioTest {
protected:
    /// Runs a script in which "say X" notes a word. Gives those words, and "|" where a frame begins.
    std::string Story(Lines lines) {
        // These three lines go before the script. The first uses :== to store its text as it is,
        // and each "say" then appends a blank and its word.
        lines.insert(lines.begin(), {"[said] :== ", "macro say [word]", "\t[said] := [said] [word]"});
        // The start already plays the first pass, so a bar is added before each further frame. The
        // length check ends scripts that would loop forever.
        for (ScenarioPlayer& player = Start(lines); player.IsPlaying() && Var("[said]").size() < 99; Frames())
            ScenarioPlayer::Globals().SetVar("[said]", Var("[said]") + " |");
        const std::string said = Var("[said]");
        // Bars after the last word are cut off. If nothing was said, find_last_not_of gives npos,
        // and npos + 1 is 0, so the story is empty.
        return std::string(TrimBlanks(said.substr(0, said.find_last_not_of("| ") + 1)));
    }
};

// There is no precedence: 2 + 3 * 4 is 5 * 4. An operator stays in force until the next one, so 2
// * 3 4 is 6 * 4, and in 1 + x 2 the word is skipped. What can't be computed, such as "5 +" or a
// doubled blank, stays as text. The case that begins with "=" makes the line a :==, which copies
// its text with the blank in front.
TEST_F(LanguageTest, AssignmentsComputeFromLeftToRight) {
    const std::pair<std::string, const char*> cases[] = {{" 2 + 3 * 4", "20"},
                                                         {" 2 * 3 4", "24"},
                                                         {" 0.1 + 0.2", "0.3"},
                                                         {" - 5", "-5"},
                                                         {" 5 +", "5 +"},
                                                         {" 1 +  2", "1 +  2"},
                                                         {" 1 + 2 +- 7", "7"},
                                                         {" a 07 2.50 3:3", "a 7 2.5 3"},
                                                         {" 1 + x 2", "3"},
                                                         {" 1 / 3", "0.333333333333333"},
                                                         {" 0.123456789", "0.1234568"},
                                                         {" 100000000 * 100000000", "1E+16"},
                                                         {" 1 / 100000", "1E-05"},
                                                         {" -1 / 0", "-Infinity"},
                                                         {" 0 / 0", "NaN"},
                                                         {" 0 * -1", "0"},
                                                         {" 1.0:Infinity + 1", "Infinity"},
                                                         {" 1 + 3000000000", "1 + 3000000000"},
                                                         {"= hello  1 + 2", " hello  1 + 2"},
                                                         {" a >", "a >"},
                                                         {"", ""}};
    for (const auto& [expression, value] : cases) {
        Start({"[x] :=" + expression});
        EXPECT_EQ(Var("[x]"), value) << expression;
    }
}

TEST_F(LanguageTest, Conditions) {
    // The signs =, <>, < and > compare numbers, and a word counts as 0, so a = b holds and -1 <
    // abc too. The signs == and != compare the text, so 1 != 1.0 holds.
    for (std::string condition : {"5 > 2", "a == a", "a = b", "1 = 1.0", "1 != 1.0", "1 <> 2", "2 <= 2", "2 >= 2",
                                  "-1 < abc", "0.5", "1:2 > 0.9"})
        EXPECT_EQ(Story({"if " + condition, "\tsay yes"}), "yes") << condition;
    // One word more than the comparison needs makes it false, as does an unknown sign like =>.
    for (std::string condition : {"", "0", "nan", "1 2", "abc > 2", "1 == 1.0", "a == A", "2 => 1", "1 = 1 1"})
        EXPECT_EQ(Story({"if " + condition, "\tsay yes"}), "") << condition;
}

TEST_F(LanguageTest, OnlyTheNextPassOfALoopCostsAFrame) {
    // A first pass runs at once and each further one waits for a frame, so "nested 3" gives two
    // bars. A count of 0 still runs the block once. At the end of a line, < goes on to the next
    // pass, > leaves the loop or the macro call, even from within an "if", and ^ ends the thread.
    // The < after a condition works even if the condition is false.
    const std::pair<Lines, const char*> cases[] = {
        {{"nested 3", "\tsay a", "say b"}, "a | a | a b"},
        {{"nested 0", "\tsay a", "nested x 3", "\tsay b"}, "a b"},
        {{"nested -1", "if 1", "macro empty", "empty", "say a"}, "a"},
        {{"nested 2", "\tnested 2", "\t\tsay a", "\tsay b"}, "a | a b | a | a b"},
        // Exit symbols
        {{"nested -1", "\tsay a", "\tif 1", "\t\tif 1", "\t\t\t// >", "\t\tsay no", "\tsay no", "say b"}, "a b"},
        {{"nested 2", "\tsay a <", "\tsay no", "say b"}, "a | a b"},
        {{"nested 2", "\tsay a", "\tif 0 > 1 <", "\t\tsay no", "\tsay no"}, "a | a"},
        {{"nested -1", "\tnested 2 >", "\t\tsay a", "\tsay no", "say b"}, "a | a b"},
        {{"macro m", "\t// >", "\tsay no", "nested 2", "\tm", "\tsay a"}, "a | a"},
        {{"nested -1", "\tsay a", "\t// ^", "say no"}, "a"},
        // Threads
        {{"nested 2", "\tsay a", "nested 2 thread=t", "\tsay t", "say b"}, "a | a b t | t"},
        {{"macro m", "\t// ^", "nested -1 thread=t", "\tm", "\tsay no", "nested 3", "\tsay a"}, "a | a | a"},
        {{"[v]$ := old", "nested thread=t", "\tsay [v]", "[v]$ := new"}, "| new"}};
    for (const auto& [lines, story] : cases) EXPECT_EQ(Story(lines), story) << testing::PrintToString(lines);
}

TEST_F(LanguageTest, WholeProgramsComeOutRight) {
    // In fib, [n]$ belongs to the call, so after the first inner call it is still n - 1, and one
    // more subtraction gives n - 2. The second program goes from 48 and 18 through 30, 12 and 6 to
    // 6 and 6; each of the four subtractions costs a frame, hence four bars before the 6.
    const std::pair<Lines, const char*> cases[] = {
        {{"macro fib [n]", "\tif [n] < 2", "\t\t[sum] := [sum] + [n]", "\t\t// >", "\t[n]$ := [n] - 1", "\tfib [n]",
          "\t[n]$ := [n] - 1", "\tfib [n]", "[sum] := 0", "fib 10", "say [sum]"},
         "55"},
        {{"[a]$ := 48", "[b]$ := 18", "nested -1", "   if [a] = [b]", "      say [a] >", "   if [a] > [b]",
          "      [a]$ := [a] - [b]", "      ; <", "   [b]$ := [b] - [a]", "say done"},
         "| | | | 6 done"},
        {{"[go] := 0", "nested -1 thread=waiter", "\tif [go]", "\t\tsay seen ^", "\t\tsay no", "nested 3", "\tsay tick",
          "[go] := 1"},
         "tick | tick | tick"}};
    for (const auto& [lines, story] : cases) EXPECT_EQ(Story(lines), story) << testing::PrintToString(lines);
}

TEST_F(LanguageTest, VariablesAreReplacedInTheirOrder) {
    // Variables are replaced one after another in the order they were made. [late]ly] becomes
    // [early] when the turn of [early] is over, so it stays as text and differs from 1. A variable
    // with $ set outside a macro isn't seen inside it, where "say [g]" finds the global one.
    // Parameters that a call leaves out take their default or nothing, and surplus ones are
    // dropped.
    const std::pair<Lines, const char*> cases[] = {
        {{"[a] :==[b]", "[b] := 1", "say [a]"}, "1"},
        {{"[early] := 1", "[late] :==[ear", "if [late]ly] != 1", "\tsay kept"}, "kept"},
        {{"[g] := global", "[g]$ := block", "macro m", "\tsay [g]", "\t[g]$ := call", "m", "say [g]"}, "global block"},
        {{"macro move [x] [y]=0=1 [z]", "\tsay <[x],[y],[z]>", "move 5", "\tsay no", "move 1 2 3 4"}, "<5,0,> <1,2,3>"},
        {{"macro m", "\tsay old", "macro m", "\tsay new", "m"}, "new"},
        {{"say \"no\"", "{nothing}", "say {a{b}c", "say (x)"}, "{a (x)"},
        {{"qq := o", "say fqqx"}, "fox"}};
    for (const auto& [lines, story] : cases) EXPECT_EQ(Story(lines), story) << testing::PrintToString(lines);

    Start({"// [note] := 1", "[animspeed] := 2.5"});
    // A comment is still an assignment if it has the sign for one; the slashes are then part of
    // the name.
    EXPECT_EQ(Var("// [note]"), "1");
    EXPECT_EQ(ScenarioUtils::AnimSpeed(), 2.5f);
    EXPECT_EQ(ScenarioUtils::VoiceFadeTime(), 0.25f);
}

TEST_F(LanguageTest, TheProgramReadsAndWritesVariablesByKind) {
    VariableSet& variables = ScenarioPlayer::Globals();
    // The last argument puts the brackets around the name, so the script finds it as [third].
    variables.SetFloatVar("third", 1 / 3.f, true);
    variables.SetBoolVar("[on]", true);
    variables.SetVar("", "never searched for");
    ScenarioPlayer& player = PlayerOf({"[text] :==[third] [on] [own]", "[two] := 2"});
    // The global [on] wins over the local one, so "hidden" must not show up in the text.
    player.LocalValues = {{"[on]", "hidden"}, {"[own]", "mine"}};
    player.TryStart();
    EXPECT_EQ(Var("[text]"), "0.3333333 1 mine");
    EXPECT_TRUE(variables.GetBoolVar("two", false, true));
    // A value that can't be read as the kind asked for gives the default: this text is no truth
    // value, and 0.3333333 is no whole number.
    EXPECT_TRUE(variables.GetBoolVar("[text]", true));
    EXPECT_EQ(variables.GetIntVar("[third]", -1), -1);
}

TEST_F(LanguageTest, ObjectsComeFromLinesVariablesAndMacroCalls) {
    ScenarioPlayer& player =
        PlayerOf({ObjectTag(0) + "{hand} := Arm/Hand", "{none} := {hand} Foot", "macro m", "\t{first} := {}",
                  "\t{second} := {target}", "m {hand}", "\t{target} " + ObjectTag(0)});
    // Two wrong hands are made before the right one: one directly below the body, one at the end
    // of a longer path. The path must match from the body down.
    SceneObject& body = Child(player.Owner(), "Body");
    Child(body, "Hand");
    Child(Child(Child(body, "Far"), "Arm"), "Hand");
    SceneObject& hand = Child(Child(body, "Arm"), "Hand");
    // Object 0 is found by this path below the player.
    player.SourceCode->Objects.patches = {"Body"};
    player.TryStart();
    EXPECT_EQ(ObjVar("{first}"), &hand);
    EXPECT_EQ(ObjVar("{second}"), &body);
    EXPECT_EQ(ObjVar("{none}"), nullptr);
}

TEST_F(LanguageTest, CommentsInParenthesesGoWhereAskedFor) {
    // Of nested parentheses only the inner pair goes, and a blank takes its place.
    ScenarioPlayer& player = PlayerOf(
        {"[x] := a(b(c))d (e)", "[y] := 1", "if [y] (sets y := 2)", "\t(y := y + 1) [y] := [y] + 1", "(only this)"});
    player.UseBracketComments = true;
    player.TryStart();
    EXPECT_EQ(Var("[x]"), "a(b )d");
    EXPECT_EQ(Var("[y]"), "2");
    EXPECT_THAT(TakeErrors(), ElementsAre(testing::EndsWith(": (only this)")));
}

TEST_F(LanguageTest, WhatIsNoCommandIsReportedEachTimeAndPassedOver) {
    // A fixed clock makes the reports predictable; their parts have no leading zeros, so 42
    // milliseconds read as .42.
    Time().utcNow = DateTime::From({2024, 6, 3, 9, 5, 3, 42}).ticks;
    Time().localOffset = 0;
    // "later" fails because the macro is declared one line below. "jump" is reported in both
    // passes, while the > is no command but still leaves the endless loop.
    PlayToEnd(Start({"", "later", "macro later", "nested 2", "\tjump [x]", "nested -1", "\t>", "[x] := 1"}));
    EXPECT_THAT(TakeErrors(), ElementsAre("Line: 1, Command not found: 9:5:3.42: later",
                                          "Line: 4, Command not found: 9:5:3.42: jump [x]",
                                          testing::StartsWith("Line: 4, "), testing::EndsWith(": >")));
    EXPECT_EQ(Var("[x]"), "1");
}

TEST_F(LanguageTest, AThreadSearchesForItsLabelFromTheTopAgain) {
    ScenarioPlayer& player = PlayerOf({"nested", "\there [x] := 1", "[y] := 1", "nested 2", "\t// waits", "[z] := 1"});
    // The thread is set up by hand because TryStart would play the first lines before a label
    // could be given.
    player.ParseSourceCode();
    player.AddRootStageThread(false);
    player.Threads()[0]->SetGoto("nowhere", true);
    // While the label isn't found no line runs, yet the player doesn't end.
    Frames(4);
    EXPECT_TRUE(player.IsPlaying());
    EXPECT_EQ(Var("[y]"), "unset");
    player.Threads()[0]->SetGoto("here", true);
    PlayToEnd(player);
    EXPECT_EQ(Var("[x]") + Var("[y]") + Var("[z]"), "111");
}

} // namespace
} // namespace Orvel::ToolKit::Scenario
