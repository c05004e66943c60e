/*
 * Keeps the level index and the coin total in Preferences, and counts what happens in the level in
 * play. StartNewLevel must come before FinishLevel, which divides by the customer count set there.
 */
#include "game/levels/GameStatisticsModel.h"

#include "corvane/system/Preferences.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

constexpr const char *LastLevelIndex = "LastLevelIndex", *TotalCoins = "TotalCoins";

void GameStatisticsModel::LoadProgress() {
    currentLevel = Preferences::GetCount(LastLevelIndex);
    totalCoins = Preferences::GetCount(TotalCoins);
}

void GameStatisticsModel::SaveProgress() const {
    Preferences::Set(LastLevelIndex, currentLevel);
    Preferences::Set(TotalCoins, totalCoins);
}

void GameStatisticsModel::ResetProgress() {
    int customers = currentCustomerCount;
    *this = {};
    currentCustomerCount = customers; // the level goes on
    SaveProgress();
}

void GameStatisticsModel::StartNewLevel(const CustomerSettings& settings) {
    coinsEarned = coinsBanked = starsEarned = customersSuccessfullyFed = 0;
    currentCustomerCount = settings.customerRows * settings.customersPerRowCount;
    ++currentLevel;
}

void GameStatisticsModel::FinishLevel() {
    float share = float(customersSuccessfullyFed) / float(currentCustomerCount);
    // With three customers, one fed is 0.333 and gives 2 stars; two are 0.667 and give 3.
    starsEarned = share < 0.33f ? 1 : share > 0.66f ? 3 : 2;
}

void GameStatisticsModel::BankCoins() {
    // Banking at 30 earned and again at 50 adds 30, then 20.
    totalCoins += coinsEarned - coinsBanked;
    coinsBanked = coinsEarned;
}

} // namespace Orvel::Yumbalo
