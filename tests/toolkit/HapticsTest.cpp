/*
 * Taps fourteen buttons and expects one line in the story for each.
 */
#include "corvane/system/Format.h"
#include "toolkit/PlayPage.h"

#include <gmock/gmock.h>

TEST(HapticsTest, EveryButtonVibrates) {
    std::string script;
    auto tap = [&](int x, int y) { script += Corvane::Format("tap {0} {1}\nwait 0.1\n", x / 1280.0, y / 720.0); };
    // Three columns, filled row by row: button 4 is in column 1 and row 1, at 640, 202.
    for (int button = 0; button < 13; ++button) tap(330 + 310 * (button % 3), 130 + 72 * (button / 3));
    tap(950, 560);

    const auto report = Toolkit::PlayPage("Haptics", script + "wait 0.5\nshot pictures/haptics.png");
    EXPECT_EQ(report.exitCode, 0);
    EXPECT_EQ(report.story.size(), 14u);
}
