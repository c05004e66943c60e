/*
 * Checks the statistics of a level without starting the game. A level is started, customers or
 * coins are added, and then FinishLevel sets the stars or BankCoins moves the coins into the
 * total.
 */
#include "game/levels/GameStatisticsModel.h"

#include "corvane/system/Preferences.h"

#include <gtest/gtest.h>

using namespace Orvel::Yumbalo;

TEST(GameStatisticsModel, GivesOneToThreeStars) {
    struct {
        int fed, customers, stars;
    } cases[] = {{0, 3, 1}, {1, 3, 2}, {2, 3, 3}, {3, 3, 3}, {4, 3, 3}, {33, 100, 2}, {32, 100, 1}, {66, 100, 2}};
    // The limits lie near one and two thirds: 33 of 100 gives two stars where 32 gives one, and 66
    // of 100 stays at two where 2 of 3 gives three.
    for (const auto& each : cases) {
        GameStatisticsModel model;
        model.StartNewLevel({.customersPerRowCount = each.customers});
        for (int i = 0; i < each.fed; ++i) model.AddSatisfiedCustomer();
        model.FinishLevel();
        EXPECT_EQ(model.starsEarned, each.stars) << each.fed << " of " << each.customers;
    }
}

TEST(GameStatisticsModel, BanksEachCoinOnce) {
    GameStatisticsModel model;
    model.StartNewLevel({});
    model.AddCoins(7);
    model.BankCoins();
    model.BankCoins();
    model.AddCoins(7); // a reward
    model.BankCoins();
    model.StartNewLevel({});
    model.AddCoins(2);
    model.BankCoins();
    EXPECT_EQ(model.totalCoins, 16);

    model.SaveProgress();
    GameStatisticsModel next;
    next.LoadProgress();
    EXPECT_EQ(next.totalCoins, 16);
    EXPECT_EQ(next.currentLevel, 2);
    next.ResetProgress();
    // The older model reads what the other one has just reset, so its own 16 coins have to go as
    // well.
    model.LoadProgress();
    EXPECT_EQ(model.totalCoins + model.currentLevel, 0);
    Corvane::Preferences::Close();
}
