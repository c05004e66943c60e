/*
 * Plays the fades of the Fader page in one run, counts their beginnings and ends in the story, and
 * compares the green of two pixels across the pictures. The picture before the first fade and the
 * one under the full cover give the two values that the others are measured by.
 */
#include "corvane/platform/Image.h"
#include "toolkit/PlayPage.h"

#include <gmock/gmock.h>

TEST(FaderTest, AllFourModesLieOverTheWorldAndEveryCanvas) {
    const auto report = Toolkit::PlayPage("Fader", R"(shot pictures/fader_before.png
        action 2
        wait 0.5
        shot pictures/fader_out.png
        wait 0.7
        shot pictures/fader_after_out.png
        action 3
        wait 1.5
        shot pictures/fader_out_continued.png
        action 0
        wait 0.5
        shot pictures/fader_in.png
        action 1
        wait 1.2
        shot pictures/fader_in_continued.png
        action 3
        wait 1.2
        page Shapes
        wait 0.2
        shot pictures/fader_gone.png)");
    EXPECT_EQ(report.exitCode, 0);
    // The script starts five fades, yet only four beginnings and four ends are told.
    EXPECT_EQ(std::ranges::count(report.story, "It fades"), 4) << "one fade replaces another without a gap";
    EXPECT_EQ(std::ranges::count(report.story, "The fade has ended"), 4);

    for (auto [x, y] : {std::pair(1279, 719), {25, 30}}) { // the world's last pixel, and a button
        auto green = [&](std::string name) {
            // As an int, a failed check prints a number and not a character.
            return int(Corvane::LoadImage("pictures/fader_" + name + ".png").At(x, y).g);
        };
        const int clear = green("before"), covered = green("out_continued");
        // The cover has alpha 0.9 and green 0.05, so with plain blending even a white pixel keeps
        // about 255 * 0.1 + 255 * 0.05 * 0.9 = 37.
        EXPECT_LT(covered, 45);
        // These pictures are taken 0.5 seconds into a fade of 1 second, so they lie halfway:
        // between 200 and 40, say, near 120.
        for (auto name : {"out", "in"}) EXPECT_NEAR(green(name), (clear + covered) / 2, 15) << name;
        for (auto name : {"after_out", "in_continued", "gone"}) EXPECT_EQ(green(name), clear) << name;
    }
}
