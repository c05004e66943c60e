#pragma once
#include "corvane/assets/Asset.h"
#include "corvane/graphics/Sprite.h"

#include <vector>

namespace Orvel::Yumbalo {

// What a level is made of: authored data, never changed while the game runs.

/// Dishes that belong together. A dish is known by the name of its sprite.
struct FoodSet : Corvane::Asset {
    FIELDS(FoodSet, foodItems)
    std::vector<Corvane::Ref<Corvane::Sprite>> foodItems;
};

/// The game itself reads neither `level` nor `minExpectedDishesOnConveyor`.
struct GeneralLevelConfig {
    FIELDS(GeneralLevelConfig, level, backgroundIndex, conveyorArtIndex, minExpectedDishesOnConveyor, bossLevel)
    int level = 0;
    int backgroundIndex = 0, conveyorArtIndex = 0; // past the end of the pictures: a random one
    int minExpectedDishesOnConveyor = 2;
    bool bossLevel = false;
};

/// One or two belts. A positive speed runs to the right.
struct ConveyorSettings {
    FIELDS(ConveyorSettings, twoConveyorMode, topSpeed, topFoodSet, bottomSpeed, bottomFoodSet, verticalDelta,
           topDistanceBetweenDishes, bottomDistanceBetweenDishes)
    static constexpr Corvane::FieldRange fieldRanges[] = {{"topSpeed", -100, 100}, {"bottomSpeed", -100, 100}};

    bool twoConveyorMode = false;
    float topSpeed = 0;
    Corvane::Ref<FoodSet> topFoodSet;
    float bottomSpeed = 0;
    Corvane::Ref<FoodSet> bottomFoodSet;
    float verticalDelta = 0.2f; // how far a plate may lie from the middle of its belt
    float topDistanceBetweenDishes = 1, bottomDistanceBetweenDishes = 1;
};

struct CustomerSettings {
    FIELDS(CustomerSettings, customerRows, customersPerRowCount, platesPerCustomer, customerPatience,
           coinsForFirstPlate, coinsForNextPlates, coinsRandomRange, customerPerRowRand, platesPerCustomerRand,
           patienceRandomRange)
    static constexpr Corvane::FieldRange fieldRanges[] = {
        {"customersPerRowCount", 1, 100}, {"platesPerCustomer", 1, 100}, {"coinsForFirstPlate", 0, 100},
        {"coinsForNextPlates", 0, 100},   {"coinsRandomRange", 0, 100},  {"customerPerRowRand", 0, 100},
        {"platesPerCustomerRand", 0, 100}};

    int customerRows = 1;
    int customersPerRowCount = 3;
    int platesPerCustomer = 1;
    float customerPatience = 10; // seconds for each dish
    int coinsForFirstPlate = 3, coinsForNextPlates = 2;
    int coinsRandomRange = 0; // a bonus for each correct dish, below this
    int customerPerRowRand = 0, platesPerCustomerRand = 0;
    float patienceRandomRange = 3;
};

struct LevelSettings : Corvane::Asset {
    FIELDS(LevelSettings, generalConfig, conveyorConfig, customerConfig)
    GeneralLevelConfig generalConfig;
    ConveyorSettings conveyorConfig;
    CustomerSettings customerConfig;
};

struct LevelContainer : Corvane::Asset {
    FIELDS(LevelContainer, levels)
    std::vector<Corvane::Ref<LevelSettings>> levels;
};

/// A further list of levels, which the game itself doesn't play.
struct LevelsConfigDataHolder : Corvane::Asset {
    FIELDS(LevelsConfigDataHolder, levelSettings)
    std::vector<Corvane::Ref<LevelSettings>> levelSettings;
};

/// Which level a counter of levels means: past the end of the list, those of index 10 to 19 come again and again.
constexpr int LevelIndex(int gameLevel, int levelCount) {
    return gameLevel < levelCount ? gameLevel : gameLevel % 10 + 10;
}

/// Throws an Error that names the level and the field if a value would break the game.
void CheckLevels(const LevelContainer& levels);

} // namespace Orvel::Yumbalo
