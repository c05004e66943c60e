/*
 * Checks how described types turn into JSON text and back, and how ParseJson reads text as a
 * document. Several cases start from the fixture's menu, read a text into it and compare the whole
 * with written, so that a stray change anywhere shows. Visit, Party and Shift add dates, ranges,
 * inheritance and references.
 */
#include "corvane/core/JsonText.h"

#include "corvane/core/EnumNames.h"
#include "corvane/core/Register.h"
#include "corvane/system/DateTime.h"

#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

using namespace Corvane;

namespace {

// Two names share 900. As a map key the first one, Pear, is written; as a field the number is;
// reading takes either name or the number.
enum class Fruit { Apple = 3, Pear = 900, Birne = 900 };
ENUM_NAMES(Fruit, Apple, Pear, Birne)

struct Dish {
    FIELDS(Dish, fruit, share)
    Fruit fruit = Fruit::Apple;
    float share = 0;
};

struct Menu {
    FIELDS(Menu, title, counts, dishes, prices)
    static constexpr StoredName storedNames[] = {{"title", "Title"}};
    // The order counts: with both in a text, heading wins over caption, wherever they stand.
    static constexpr StoredName formerNames[] = {{"title", "heading"}, {"title", "caption"}};
    std::string title;
    OrderedMap<Fruit, int> counts;
    std::vector<Dish> dishes;
    std::optional<std::vector<int>> prices{};

    int total = 0; // kept in the title while there is no other place for it
    // Saving changes the object for a moment: lunch with a total of 0 becomes lunch/0, and
    // AfterSave takes it apart again.
    void BeforeSave() { title += "/" + std::to_string(total); }
    void AfterSave() { AfterLoad(); }
    void AfterLoad() {
        std::size_t slash = title.find('/');
        // A title without a slash leaves total as it was.
        if (slash == title.npos) return;
        total = std::stoi(title.substr(slash + 1));
        title.resize(slash);
    }
};

// Both limits belong to the range, and for place each coordinate is checked by itself.
struct Visit {
    FIELDS(Visit, guests, place, came, left)
    static constexpr FieldRange fieldRanges[] = {{"guests", 1, 8}, {"place", -0.1, 0.1}};
    int guests = 1;
    Vector2 place{};
    LocalTime came{};
    DateTime left{};
};
struct Party : Visit {
    FIELDS(Party, cakes)
    int cakes = 0;
};

struct Cook final : Object {
    FIELDS(Cook)
};
struct Shift {
    FIELDS(Shift, cook)
    Ref<Cook> cook;
};

class JsonTextTest : public testing::Test {
protected:
    JsonTextTest() { Register<Menu, Dish, Party>(); }
    Menu menu{.title = "lunch", .counts = {{Fruit::Pear, 2}, {Fruit::Apple, 1}}, .dishes = {{Fruit::Birne, 0.1f}}};
    const std::string written =
        R"({"Title":"lunch/0","counts":{"Pear":2,"Apple":1},"dishes":[{"fruit":900,"share":0.1}],"prices":null})";
};

TEST_F(JsonTextTest, WritesFieldsInTheirOrder) {
    EXPECT_EQ(ToJson(menu), written);
    EXPECT_EQ(menu.title, "lunch");
    EXPECT_EQ(ToJson(Dish(), JsonForm::Indented), "{\n    \"fruit\": 3,\n    \"share\": 0.0\n}");
    EXPECT_EQ(ToJson(FromJson<Menu>(written)), written);
}

TEST_F(JsonTextTest, ReadsOnlyWhatTheTextMentions) {
    FromJson(R"({"Title": "tea/5", "unknown": [{}], "dishes": [{"fruit": "Birne"}, {"fruit": 3}]})", menu);
    EXPECT_EQ(menu.title, "tea");
    EXPECT_EQ(menu.total, 5);
    EXPECT_EQ(menu.counts.Size(), 2u);
    EXPECT_EQ(menu.dishes.at(0).fruit, Fruit::Pear);
    EXPECT_EQ(menu.dishes.at(1).fruit, Fruit::Apple);
    // Absent from the text, so still without a value; the empty list read below does count as one.
    EXPECT_FALSE(menu.prices);
    FromJson(R"({"prices": []})", menu);
    EXPECT_TRUE(menu.prices);
}

TEST_F(JsonTextTest, ARejectedTextChangesNothing) {
    // Title comes first in each text, so a reader that stored fields as it went would leave new
    // behind. 3000000000 is beyond int and 1e39 beyond float, the [1 is never closed, and the
    // hundred lists are too deep even under a name that is skipped.
    const std::string cases[] = {
        R"("dishes": [{"fruit": "Plum"}])",
        R"("counts": {"Plum": 1})",
        R"("prices": [3000000000])",
        R"("prices": 5)",
        R"("dishes": [{"share": "half"}])",
        R"("dishes": [{"share": 1e39}])",
        R"("prices": [1)",
        R"("unknown": )" + std::string(100, '[') + std::string(100, ']'),
    };
    for (const std::string& rest : cases) {
        EXPECT_THROW(FromJson(R"({"Title": "new", )" + rest + "}", menu), Error) << rest;
        EXPECT_EQ(ToJson(menu), written) << rest;
    }
    EXPECT_THROW(FromJson("[]", menu), Error);
    EXPECT_THROW(FromJson<std::string>("5"), Error);
}

TEST_F(JsonTextTest, NullIsNotGiven) {
    FromJson(R"({"Title": null, "counts": null, "dishes": null})", menu);
    FromJson("null", menu);
    EXPECT_EQ(ToJson(menu), written);

    // Inside a map a null leaves no entry, while in a list it keeps its place as a default Dish.
    FromJson(R"({"counts": {"Apple": null}, "dishes": [null, {"fruit": null, "share": 2}]})", menu);
    EXPECT_TRUE(menu.counts.IsEmpty());
    EXPECT_EQ(ToJson(menu.dishes), R"([{"fruit":3,"share":0.0},{"fruit":3,"share":2.0}])");
    EXPECT_FALSE(FromJson<std::optional<Dish>>("null"));
}

TEST_F(JsonTextTest, ListsMapsAndFloatsAreRootsToo) {
    using BySession = std::map<int, std::vector<std::string>>;
    const std::string text = R"({"-1":[],"2":["ad","promo"]})";
    EXPECT_EQ(FromJson<BySession>(text), (BySession{{-1, {}}, {2, {"ad", "promo"}}}));
    EXPECT_EQ(ToJson(FromJson<BySession>(text)), text);
    // A key must be a whole number that fits an int: the last two lie one beyond its limits.
    for (std::string key : {"", "two", "2x", "2.5", "2147483648", "-2147483649"})
        EXPECT_THROW(FromJson<BySession>("{\"" + key + "\": []}"), Error) << key;
    EXPECT_EQ(ToJson(FromJson<float>("0.1")), "0.1");
}

TEST_F(JsonTextTest, NamesInAnyLetterCaseWhereAskedFor) {
    const std::string text = R"({"TITLE": "tea", "Dishes": [{"share": 1, "SHARE": 2}, {"Share": 3}]})";
    EXPECT_EQ(FromJson<Menu>(text).title, "");
    FromJson(text, menu, TextComparison::IgnoreCase);
    EXPECT_EQ(menu.title, "tea");
    // Both spellings fit share, yet the 2 of SHARE doesn't replace the 1.
    EXPECT_EQ(menu.dishes.at(0).share, 1);
    EXPECT_EQ(menu.dishes.at(1).share, 3);
}

TEST_F(JsonTextTest, FormerNamesAreReadWhereThePresentOneIsMissing) {
    EXPECT_EQ(FromJson<Menu>(R"({"caption": "oldest"})").title, "oldest");
    EXPECT_EQ(FromJson<Menu>(R"({"caption": "oldest", "heading": "old"})").title, "old");
    EXPECT_EQ(FromJson<Menu>(R"({"heading": "old", "Title": "new", "caption": "oldest"})").title, "new");
}

TEST_F(JsonTextTest, DatesKeepTheirZoneOrBecomeUniversal) {
    // came keeps its +02:00, while left is turned into UTC: 01:00 minus two hours is 23:00 of the
    // day before.
    auto visit = FromJson<Visit>(R"({"came": "2024-06-03T00:30:00.5+02:00", "left": "2024-06-03T01:00:00+02:00"})");
    EXPECT_THAT(ToJson(visit),
                testing::EndsWith(R"("came":"2024-06-03T00:30:00.5+02:00","left":"2024-06-02T23:00:00Z"})"));
    EXPECT_THROW(FromJson<Visit>(R"({"left": "soon"})"), Error);
}

TEST_F(JsonTextTest, RangesHoldForEachNumberOfAFieldAndForDerivedClasses) {
    EXPECT_EQ(FromJson<Party>(R"({"guests": 8, "place": [-0.1, 0.1], "cakes": 99})").guests, 8);
    // The error names Visit, the class that describes the field, though a Party is read.
    for (auto [text, error] : {std::pair{R"({"guests": 0})", "Visit.guests: 0 is not within 1 to 8"},
                               {R"({"place": {"y": 0.2}})", "Visit.place: 0.2 is not within -0.1 to 0.1"}})
        EXPECT_THAT([&] { FromJson<Party>(text); }, testing::ThrowsMessage<Error>(testing::StrEq(error)));
}

TEST_F(JsonTextTest, KeysKeepTheirOrderAndOfTwoTheLaterValueCounts) {
    // The second z takes over the place of the first, so it still comes before a.
    EXPECT_EQ(ParseJson(R"({"z": [1, {}, [-2.5]], "a": {"b": null}, "z": [true, []], "": "z"})").dump(),
              R"({"z":[true,[]],"a":{"b":null},"":"z"})");
}

TEST_F(JsonTextTest, AValueMayLieInSixtyFourListsAndNoMore) {
    auto within = [](std::size_t lists, const char* value) {
        return std::string(lists, '[') + value + std::string(lists, ']');
    };
    // The value's own brackets don't count: 64 lists around [] make 65 in a row and still pass.
    for (const char* value : {"1", "[]", "{}"}) {
        EXPECT_EQ(ParseJson(within(64, value)).dump(), within(64, value));
        EXPECT_THAT([&] { ParseJson(within(65, value)); },
                    testing::ThrowsMessage<Error>(testing::StrEq("the text is nested too deep")));
    }
}

TEST_F(JsonTextTest, LongListsAndMapsTakeNoMinutes) {
    std::string list = "[{}", map = R"({"first": 0)";
    // Each text gets 50,000 entries, one from its start and 49,999 from the loop. With so many,
    // work that grows with the square of the length would show in the time measured below.
    for (int i = 1; i < 50'000; ++i) list += ",{}", map += ",\"" + std::to_string(i) + "\":0";
    const std::clock_t start = std::clock();
    EXPECT_EQ(ParseJson(list + "]").size() + ParseJson(map + "}").size(), 100'000u);
    EXPECT_LT(std::clock() - start, 20 * CLOCKS_PER_SEC);
}

TEST_F(JsonTextTest, AReferenceIsWrittenAsANameButNoTextCanMakeOne) {
    Register<Cook, Shift>();
    const std::unique_ptr<Cook> cook(Build<Cook>());
    cook->name = "Ann";
    const std::string text = ToJson(Shift{cook.get()});
    EXPECT_EQ(text, R"({"cook":"Ann"})");
    EXPECT_THAT([&] { FromJson<Shift>(text); }, testing::ThrowsMessage<Error>(testing::HasSubstr("can't refer to")));
    // An empty reference does survive the way there and back.
    EXPECT_FALSE(FromJson<Shift>(ToJson(Shift{})).cook);
}

} // namespace
