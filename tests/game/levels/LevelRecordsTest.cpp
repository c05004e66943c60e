/*
 * Checks how an endless level counter is mapped to a record and which records CheckLevels refuses.
 * For the refusals, one field at a time is spoilt in a record that is otherwise left at its
 * defaults, and the message must name both the level and the field.
 */
#include "game/levels/LevelRecords.h"

#include "game/GameFixture.h"

using namespace Corvane;
using namespace Orvel::Yumbalo;

namespace {

using LevelRecordsTest = GameTest;

TEST_F(LevelRecordsTest, LevelsWithoutEnd) {
    // The first 20 counters are used as they are, then the last ten records repeat. Counter 107
    // gives 10 + (107 - 20) % 10 = 17.
    for (auto [counter, index] : {std::pair(0, 0), {19, 19}, {20, 10}, {29, 19}, {30, 10}, {107, 17}})
        EXPECT_EQ(LevelIndex(counter, 20), index);
    EXPECT_EQ(LevelIndex(25, 25), 15);
}

TEST_F(LevelRecordsTest, RefusesWhatCannotBePlayed) {
    // A static variable can be used in the lambdas without a capture. They read it when they are
    // called, and by then it points to an empty set, so the case tests a set without food and not
    // a null pointer.
    static FoodSet* none;
    struct {
        std::string error;
        std::function<void(LevelSettings&)> spoil;
    } cases[] = {
        {"backgroundIndex", [](LevelSettings& level) { level.generalConfig.backgroundIndex = -1; }},
        {"customerRows", [](LevelSettings& level) { level.customerConfig.customerRows = 4; }},
        {"platesPerCustomer", [](LevelSettings& level) { level.customerConfig.platesPerCustomer = 0; }},
        {"platesPerCustomerRand", [](LevelSettings& level) { level.customerConfig.platesPerCustomerRand = 1; }},
        {"bottomDistance", [](LevelSettings& level) { level.conveyorConfig.bottomDistanceBetweenDishes = 0.001f; }},
        {"customerPatience", [](LevelSettings& level) { level.customerConfig.customerPatience = 0; }},
        {"customerPatience", [](LevelSettings& level) { level.customerConfig.patienceRandomRange = 10; }},
        {"customerPatience", [](LevelSettings& level) { level.customerConfig.patienceRandomRange = -10; }},
        {"bottomFoodSet", [](LevelSettings& level) { level.conveyorConfig.bottomFoodSet = none; }},
        {"topFoodSet", [](LevelSettings& level) { level.generalConfig.bossLevel = true; }},
    };
    std::vector<LevelSettings> records(20);
    LevelContainer levels;
    for (LevelSettings& record : records) levels.levels.push_back(&record);
    // Default records have to pass first. Only then does a later error prove that the one spoilt
    // field caused it.
    EXPECT_NO_THROW(CheckLevels(levels));
    FoodSet empty;
    none = &empty;
    for (const auto& each : cases) {
        LevelSettings spoilt;
        each.spoil(spoilt);
        // Messages count levels from one, so index 6 is reported as level 7.
        levels.levels[6] = &spoilt;
        EXPECT_THAT([&] { CheckLevels(levels); },
                    testing::ThrowsMessage<Error>(testing::StartsWith("level 7: " + each.error)));
    }
    levels.levels.resize(19);
    EXPECT_THROW(CheckLevels(levels), Error);
}

TEST_F(LevelRecordsTest, TheGamesOwnLevelsAreSound) {
    EXPECT_NO_THROW(CheckLevels(Assets::Get<LevelContainer>("settings/Levels")));
}

} // namespace
