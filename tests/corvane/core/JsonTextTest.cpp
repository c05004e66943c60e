#include "corvane/core/JsonText.h"

#include "corvane/core/EnumNames.h"
#include "corvane/core/Register.h"

#include <gmock/gmock.h>

using namespace Corvane;

namespace {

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
    std::string title;
    OrderedMap<Fruit, int> counts;
    std::vector<Dish> dishes;
    std::optional<std::vector<int>> prices{};

    int total = 0; // kept in the title while there is no other place for it
    void BeforeSave() { title += "/" + std::to_string(total); }
    void AfterSave() { AfterLoad(); }
    void AfterLoad() {
        std::size_t slash = title.find('/');
        if (slash == title.npos) return;
        total = std::stoi(title.substr(slash + 1));
        title.resize(slash);
    }
};

class JsonTextTest : public testing::Test {
protected:
    JsonTextTest() { Register<Menu, Dish>(); }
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
    EXPECT_FALSE(menu.prices);
    FromJson(R"({"prices": []})", menu);
    EXPECT_TRUE(menu.prices);
}

TEST_F(JsonTextTest, ARejectedTextChangesNothing) {
    const std::string cases[] = {
        R"("dishes": [{"fruit": "Plum"}])",
        R"("counts": {"Plum": 1})",
        R"("prices": [3000000000])",
        R"("prices": 5)",
        R"("dishes": [{"share": "half"}])",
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

} // namespace
