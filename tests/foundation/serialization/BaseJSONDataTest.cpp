/*
 * Checks how records are filled from JSON text and files, and that a failed load leaves them as
 * they were.
 */
#include "foundation/serialization/BaseJSONData.h"

#include "corvane/EngineFixture.h"
#include "corvane/TemporaryFolder.h"
#include "corvane/core/Register.h"

namespace Orvel::ToolKit {
namespace {

struct Dish : BaseJSONData<Dish> {
    FIELDS(Dish, name, price)
    std::string name = "soup";
    int price = 3;
};

class JSONData : public EngineTest {
protected:
    TemporaryFolder folder;
    std::filesystem::path file = folder / "dish";
    JSONData() { Corvane::Register<Dish>(); }
};

TEST_F(JSONData, ReadsWhatATextMentionsAndNothingOfABadOne) {
    Dish dish;
    EXPECT_TRUE(dish.LoadFromString(R"({"price": 4, "colour": "red"})"));
    // The name is readable, yet the bad price keeps it from being taken too.
    EXPECT_FALSE(dish.LoadFromString(R"({"name": "stew", "price": "much"})"));
    EXPECT_EQ(TakeErrors().size(), 4u);
    EXPECT_TRUE(dish.LoadFromString(""));
    EXPECT_EQ(dish.SaveToString(), "{\n    \"name\": \"soup\",\n    \"price\": 4\n}");
}

TEST_F(JSONData, MakesRecordsFromFiles) {
    Dish dish;
    dish.price = 5;
    EXPECT_TRUE(dish.SaveToFile(file));
    EXPECT_EQ(Dish::CreateFromFile(file)->price, 5);
    Corvane::WriteFileAtomically(file, "");
    // An empty text can't make a record, but loading it into one succeeds and changes nothing, so
    // the price stays 5.
    EXPECT_FALSE(Dish::CreateFromFile(file));
    EXPECT_FALSE(Dish::CreateFromString(""));
    EXPECT_TRUE(dish.LoadFromFile(file));
    EXPECT_EQ(dish.price, 5);
}

} // namespace
} // namespace Orvel::ToolKit
