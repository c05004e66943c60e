/*
 * Checks the text side of scenarios: splitting a line into elements, reading numbers and comments,
 * turning object references into paths and back, and building the tree of entries from indented
 * lines. In a line, \3 opens a meta element and \2 closes it; an &object= element holds an index
 * into the script's Objects, whose patches are paths or point to held objects. The later tests
 * combine these parts through a ScenarioPlayer.
 */
#include "scenario/ScenarioFixture.h"
#include "scenario/player/ScenarioExtensions.h"
#include "scenario/text/DisplayLine.h"
#include "scenario/text/Numbers.h"
#include "scenario/text/ObjectPaths.h"
#include "scenario/text/StringExtensions.h"

#include <climits>

namespace Orvel::ToolKit::Scenario {
namespace {

using ScriptTextTest = ScenarioTest;

// An opening \3 without its \2 is an ordinary character, while a closed element reaches to its
// last \2. Combining marks stay with their letter, and bytes that are not valid UTF-8 become one
// element each, so no byte is lost.
TEST_F(ScriptTextTest, ALineIsCharactersWithTheirMarksAndMetaElements) {
    const std::pair<std::string, Lines> cases[] = {{"", {}},
                                                   {"\tx\3&object=4\2 y", {"\t", "x", "\3&object=4\2", " ", "y"}},
                                                   {"\3x\3y\2", {"\3", "x", "\3y\2"}},
                                                   {"\3x\2y\2z", {"\3x\2y\2", "z"}},
                                                   {"e\u0301\u20DD😀क\u093E", {"e\u0301\u20DD", "😀", "क\u093E"}},
                                                   {"\xE2\x98x\x80\xF0", {"\xE2", "\x98", "x", "\x80", "\xF0"}}};
    for (const auto& [line, elements] : cases) EXPECT_EQ(TextWithFields::ParseElements(line).ToVector(), elements);
}

TEST_F(ScriptTextTest, AMetaElementHasATagAndData) {
    std::string text = "\3&object=a=b\2";
    EXPECT_TRUE(TextWithFields::IsTag(text, TextWithFields::TagObject));
    EXPECT_FALSE(TextWithFields::IsTag(text, "&Object="));
    EXPECT_FALSE(TextWithFields::IsMeta("\3"));
    // Cuts the tag off its argument and returns it. The cut is at the first equals sign, so the
    // data "a=b" keeps its own.
    EXPECT_EQ(TextWithFields::TagAndData(text), "&object=");
    EXPECT_EQ(text, "a=b");
    EXPECT_EQ(TextWithFields::GetMetaData("\3&object=\2"), "");
    EXPECT_EQ(TextWithFields::GetMetaData("\3plain\2"), std::nullopt);
}

TEST_F(ScriptTextTest, CommentsBeginWithTheirCharacterAfterAnyBlanks) {
    for (const char* text : {"  //", "*", "\u00A0\t~x", "\\"}) EXPECT_TRUE(IsScenarioComment(text)) << text;
    for (const char* text : {"", " ", "#", "(x)", "a // b"}) EXPECT_FALSE(IsScenarioComment(text)) << text;
    EXPECT_EQ(TrimBlanks("\u3000à\u0085 "), "à");
}

TEST_F(ScriptTextTest, NumbersAndRanges) {
    // Blanks and a plus sign are accepted, and "3:x" falls back to its first number. 2147483648 is
    // one more than an int holds and gives no value rather than a wrapped one.
    EXPECT_EQ(ParseInt(" +7 "), 7);
    EXPECT_EQ(ParseInt("3:x"), 3);
    for (const char* text : {"", "x:3", "1.5", "2147483648"}) EXPECT_EQ(ParseInt(text), std::nullopt) << text;
    for (const char* text : {"inf", "nan", "1,5", "1e99"}) EXPECT_EQ(ParseFloat(text), std::nullopt) << text;
    EXPECT_LT(ParseFloat("-Infinity").value(), -1e38f);

    // Gathers the different results of 100 draws. "5:2" shows that the ends may come in either
    // order and both belong to the range.
    auto drawn = [](const char* range) {
        std::set<int> numbers;
        for (int i = 0; i < 100; ++i) numbers.insert(ParseInt(range).value());
        return numbers;
    };
    EXPECT_THAT(drawn("5:2"), ElementsAre(2, 3, 4, 5));
    EXPECT_THAT(drawn("2147483646:2147483647"), ElementsAre(INT_MAX - 1, INT_MAX));
    // The width of this range does not fit an int. Among some four billion numbers, 100 draws
    // practically never repeat one, so a smaller set means a range that was cut short.
    EXPECT_EQ(drawn("-2147483648:2147483647").size(), 100u);
}

// The number before ☺ says how many parents to climb, and the rest leads down from there: from C,
// "1☺D/E" climbs to B and goes down to E. From B, the second step leaves the topmost object A, so
// "2☺X/Y" starts among the roots of the scene.
TEST_F(ScriptTextTest, PathsLeadFromOneObjectToAnother) {
    SceneObject &a = world.Create("A"), &b = Child(a, "B"), &c = Child(b, "C"), &e = Child(Child(b, "D"), "E");
    SceneObject& y = Child(world.Create("X"), "Y");
    const std::tuple<SceneObject*, SceneObject*, const char*> cases[] = {
        {&c, &e, "1☺D/E"}, {&b, &c, "0☺C"}, {&c, &a, "2☺"}, {&b, &y, "2☺X/Y"}, {&b, &b, ""}};
    for (auto [root, value, path] : cases) {
        EXPECT_EQ(GeneratePath(value, root), path);
        EXPECT_EQ(RestorePath(root, path), value) << path;
    }
    y.SetActive(false);
    EXPECT_EQ(RestorePath(&b, "D/E"), &e);
    // A count that is no number climbs nowhere, and what follows a second ☺ is ignored.
    EXPECT_EQ(RestorePath(&b, "x☺C☺more"), &c);
    // Climbing too far ends at the top of the scene, where Y is found although it is inactive and
    // lies below X. Without a name, as in "9☺", there is nothing to return.
    EXPECT_EQ(RestorePath(&c, "2000000000☺Y"), &y);
    EXPECT_EQ(RestorePath(&c, "9☺"), nullptr);
    EXPECT_EQ(RestorePath(&c, "X/Y"), nullptr);
    EXPECT_EQ(RestorePath(&c, std::nullopt), nullptr);
}

TEST_F(ScriptTextTest, ReferencesArePathsOrHeldObjects) {
    SceneObject &root = world.Create("Root"), &held = world.Create("Held"), &child = Child(root, "Child");
    // "♥0" is the first held object; an index outside the list or no number gives null. An empty
    // path is the root itself, but a missing one is null.
    SerializableObjectArray objects{{"♥0", "♥1", "♥-1", "♥x", "", std::nullopt}, {&held}};
    std::vector<Object*> found;
    for (std::size_t i = 0; i < objects.Length(); ++i) found.push_back(objects.Get(i, &root));
    EXPECT_THAT(found, ElementsAre(&held, nullptr, nullptr, nullptr, &root, nullptr));

    objects.Set(0, &root, &child.GetTransform());
    objects.Set(6, &root, &held);
    // Puts an empty reference at the front and moves the others up by one, so index 6 now has what
    // was at 5, the missing path.
    objects.Insert();
    EXPECT_EQ(objects.Get(0, &root), nullptr);
    EXPECT_EQ(objects.Get(6, &root), nullptr);
    objects.Set(6, &root, &child);
    EXPECT_EQ(objects.patches[6], "0☺Child");
}

TEST_F(ScriptTextTest, WithoutAnAssetNothingIsReadOrWritten) {
    TextWithFields text;
    // With no asset set, this write goes nowhere, and the reads below give defaults: zero, one
    // empty line, no code.
    text.Set(&TextWithFieldsAsset::CaretL, 3);
    EXPECT_EQ(text.Get(&TextWithFieldsAsset::DisplayedLinesCount), 0);
    EXPECT_THAT(text.Lines(), ElementsAre(""));
    EXPECT_THAT(text.Code(), IsEmpty());

    text.textWithFieldsInstance = PlayerOf({}).SourceCode;
    text.Set(&TextWithFieldsAsset::Lines, {"a", "b"});
    EXPECT_THAT(text.Lines(), ElementsAre("a", "b"));
}

TEST_F(ScriptTextTest, AnEditorsLineKnowsWhatItShows) {
    DisplayLine line;
    for (const char* text : {"\t", "", "\t", "/", "x"}) line.Elements.push_back({.Text = text});
    // Counts elements, not tabs: the first three are a tab, an empty text and a tab, which make
    // two tabs. The comment is recognized by the "/" after them.
    line.Indentation = 3;
    EXPECT_EQ(line.IndentationText(), "\t\t");
    EXPECT_TRUE(line.IsComment());
    for (auto [height, folded] : {std::pair{0.9f, true}, {1.f, false}, {INFINITY, true}}) {
        line.Rect.height = height;
        EXPECT_EQ(line.IsFolded(), folded);
    }
}

std::string Outline(const ScenarioEntry& parent) {
    std::string text;
    for (const ScenarioEntry& entry : parent.Subentries)
        text += Format("{0}{1}({2})", entry.Line, entry.ValueData, Outline(entry));
    return text;
}

TEST_F(ScriptTextTest, IndentationMakesTheTree) {
    // Depth is relative: "  d" is less deep than "   c" but deeper than " b", so it becomes a
    // child of b. Empty lines and lines with just a fold mark make no entry but still count, while
    // a line with an object mark makes one even without text.
    const std::pair<Lines, const char*> cases[] = {
        {{"nested", "\ta", "\t\tb", "\tc"}, "0nested(1a(2b())3c())"},
        {{"   a", " b", "   c", "  d"}, "0a()1b(2c()3d())"},
        {{"a", "", " \3#fold=1\2 ", "\3#fold=1\2\u2003b \3&color=0\2c"}, "0a(3b c())"},
        {{"\3&object=x\2", "\t\3&object=0\2 a"}, "0(1 a())"}};
    for (const auto& [lines, outline] : cases) {
        ScenarioEntry root;
        PlayerOf(lines).ParseSourceCode(root);
        EXPECT_EQ(Outline(root), outline);
    }
}

TEST_F(ScriptTextTest, TheLastValidReferenceOfALineCounts) {
    // Two objects are listed, so index 2 is out of range: the second line falls back to its index
    // 0, and the third, with -1, has none.
    ScenarioPlayer& player = PlayerOf({ObjectTag(0) + ObjectTag(1), ObjectTag(0) + ObjectTag(2), ObjectTag(-1)});
    SceneObject &a = Child(player.Owner(), "A"), &b = Child(player.Owner(), "B");
    player.SourceCode->Objects.patches = {"A", "B"};
    ScenarioEntry root;
    player.ParseSourceCode(root);
    std::vector<Object*> objects;
    for (const ScenarioEntry& entry : root.Subentries) objects.push_back(entry.ObjectData.Get());
    EXPECT_THAT(objects, ElementsAre(&b, &a, nullptr));
}

TEST_F(ScriptTextTest, TheObjectsOfACommandAreFoundInItsRawLines) {
    ScenarioPlayer& player = PlayerOf({"show " + ObjectTag(1), "\t" + ObjectTag(0), "\t" + ObjectTag(1), "wait",
                                       "\t" + ObjectTag(2), "show\3#fold=\2 x show " + ObjectTag(2)});
    SceneObject &a = Child(player.Owner(), "A"), &b = Child(player.Owner(), "B");
    player.SourceCode->Objects.patches = {"A", "B", ""};
    // B is named by two lines but comes once, in the place of the first. The reference below wait
    // is not taken.
    EXPECT_THAT(GetAllObjectsForCommand<SceneObject>(player, "show"), ElementsAre(&b, &a, nullptr));
    EXPECT_EQ(GetObjectFromLine<SceneObject>(player, ObjectTag(2)), &player.Owner());
    // The empty path leads to the player's own object; asked for as a Transform, it gives null.
    EXPECT_EQ(GetObjectFromLine<Transform>(player, ObjectTag(2)), nullptr);
    EXPECT_EQ(GetObjectFromLine<SceneObject>(player, ObjectTag(3)), nullptr);
}

TEST_F(ScriptTextTest, EntriesAreEditedAndExported) {
    ScenarioEntry root;
    root.Add("a");
    root.Add("say \"b\"");
    root.Subentries[0].Add("c");
    // The copy goes right behind its original, with its children. Moving the first up or the last
    // down changes nothing, so after MoveDown(1) the order is a, say, a, and Remove(0) leaves say
    // and the copy with c.
    root.Duplicate(0);
    root.MoveUp(0);
    root.MoveDown(2);
    root.MoveDown(1);
    root.Remove(0);
    EXPECT_THROW(root.Remove(2), OutOfRange);
    // The three leading tabs are empty columns for object, path and name, which the entry with an
    // object fills below. A child gets one tab more, and quotes in a text are doubled.
    EXPECT_EQ(root.ToText(true), "\t\t\t\"say \"\"b\"\"\"\n\t\t\ta\n\t\t\t\tc");

    ScenarioEntry entry{"x", &Child(Child(world.Create("A"), "B"), "C")};
    EXPECT_THAT(entry.ToText(false), testing::MatchesRegex("SceneObject#[0-9]+\tA/B/\tC\tx"));
    EXPECT_EQ(ScenarioEntry::StripFilename("a\\b/c", true), "a/b/");
    EXPECT_EQ(ScenarioEntry::StripFilename("c", true), "");
}

} // namespace
} // namespace Orvel::ToolKit::Scenario
