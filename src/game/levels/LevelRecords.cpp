/*
 * Checks the authored levels and throws at the first value that would break play. CheckLevels
 * first demands enough levels for LevelIndex, then runs a LevelCheck over each one: general
 * values, customers, belts. All the demands on a single level go through Require, which puts the
 * level and field into the message. Nothing is corrected or changed on the way.
 */
#include "game/levels/LevelRecords.h"

#include "corvane/system/Format.h"

#include <cmath>

namespace Orvel::Yumbalo {

using namespace Corvane;

namespace {

constexpr float LeastDistance = 0.1f; // below it a belt is filled with ever more plates, all on top of each other
constexpr float LeastPatience = 1;    // seconds

/// Refuses the values of one level.
class LevelCheck {
public:
    explicit LevelCheck(int number) : number(number) {}

    void Check(const LevelSettings& level) const {
        CheckGeneral(level.generalConfig);
        CheckCustomers(level.customerConfig);
        CheckBelts(level.conveyorConfig, level.generalConfig.bossLevel);
    }

private:
    // Throws at once, so a level with several bad values reports just the first in the order of
    // the checks.
    void Require(bool holds, std::string_view field, std::string_view demand) const {
        if (!holds) throw Error(Format("level {0}: {1} {2}", number, field, demand));
    }

    void CheckGeneral(const GeneralLevelConfig& general) const {
        Require(general.backgroundIndex >= 0, "backgroundIndex", "must not be negative");
        Require(general.conveyorArtIndex >= 0, "conveyorArtIndex", "must not be negative");
    }

    void CheckCustomers(const CustomerSettings& customers) const {
        Require(customers.customerRows >= 1 && customers.customerRows <= 3, "customerRows", "must be 1 to 3");
        Require(customers.customersPerRowCount >= 1, "customersPerRowCount", "must be 1 or more");
        Require(customers.platesPerCustomer >= 1, "platesPerCustomer", "must be 1 or more");
        // A customer with 1 plate can't have a random part of 1; with 3 plates, 2 is the most.
        Require(customers.platesPerCustomerRand < customers.platesPerCustomer, "platesPerCustomerRand",
                "must be less than platesPerCustomer"); // who wants no dish never leaves
        // The sign of the range doesn't matter, as its absolute value is taken off. Patience 10
        // with range 3 leaves 7 and passes; 3 with range 3 leaves 0 and is refused.
        Require(customers.customerPatience - std::abs(customers.patienceRandomRange) >= LeastPatience,
                "customerPatience", Format("must be {0} or more above patienceRandomRange", LeastPatience));
    }

    void CheckBelts(const ConveyorSettings& belts, bool bossLevel) const {
        CheckBelt(belts.bottomFoodSet, "bottomFoodSet", belts.bottomDistanceBetweenDishes,
                  "bottomDistanceBetweenDishes");
        // CheckBelt lets an absent set pass, so a boss level, which needs both sets, has to demand
        // them here first.
        if (bossLevel) {
            Require(bool(belts.topFoodSet), "topFoodSet", "must hold the boss's dishes");
            Require(bool(belts.bottomFoodSet), "bottomFoodSet", "must hold the components of the boss's dishes");
        }
        // An ordinary level with one belt may hold anything in its top fields, since they aren't
        // checked.
        if (belts.twoConveyorMode || bossLevel)
            CheckBelt(belts.topFoodSet, "topFoodSet", belts.topDistanceBetweenDishes, "topDistanceBetweenDishes");
    }
    void CheckBelt(const Ref<FoodSet>& set, std::string_view setField, float distance,
                   std::string_view distanceField) const {
        // No set at all is accepted, but a set without dishes is refused.
        Require(!set || !set->foodItems.empty(), setField, "must have dishes");
        Require(distance >= LeastDistance, distanceField, Format("must be {0} or more", LeastDistance));
    }

    int number;
};

} // namespace

void CheckLevels(const LevelContainer& levels) {
    int count = int(levels.levels.size());
    // LevelIndex sends counters past the end to indexes 10 to 19. With 15 levels, counter 19 would
    // give index 19, outside the list.
    if (count < 20) throw Error(Format("levels: there must be 20 or more, not {0}", count));
    // Messages count levels from 1: the record at index 0 is reported as level 1.
    for (int i = 0; i < count; ++i) LevelCheck(i + 1).Check(*levels.levels[std::size_t(i)]);
}

} // namespace Orvel::Yumbalo
