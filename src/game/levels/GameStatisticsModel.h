#pragma once
#include "game/levels/LevelRecords.h"

namespace Orvel::Yumbalo {

/// The saved progress, and the counters of the level in play.
class GameStatisticsModel {
public:
    int currentLevel = 0; // the index of the level that comes next, also while one is played
    int totalCoins = 0;
    int currentCustomerCount = 0;
    int customersSuccessfullyFed = 0; // with every dish correct
    int coinsEarned = 0;
    int starsEarned = 0; // 1 to 3 when the level is finished

    void LoadProgress();
    /// For the moment when the player goes on: who leaves earlier plays the last level again.
    void SaveProgress() const;
    /// Forgets all progress, the saved one too.
    void ResetProgress();
    /// Forgets the last level's counters and goes on to the next one.
    void StartNewLevel(const CustomerSettings& settings);
    void AddCoins(int amount) { coinsEarned += amount; }
    void AddSatisfiedCustomer() { ++customersSuccessfullyFed; }
    /// Gives the stars.
    void FinishLevel();
    /// Adds what the level earned to the total, each coin once however often it is called.
    void BankCoins();

private:
    int coinsBanked = 0;
};

} // namespace Orvel::Yumbalo
