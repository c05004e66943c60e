/*
 * Drives the Keys page with arrow keys, Return and fingers in one run. The story is compared as a
 * whole, so a focus change too many fails as surely as a missing one.
 */
#include "toolkit/PlayPage.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::StartsWith;

TEST(KeysTest, KeysMoveTheFocusAndPressWhereAFingerWould) {
    // Holding Left goes from F to E, to More and round to G, and Right then returns to More.
    // Opening the page again starts afresh: it greets once more, and the first Right lands on A.
    const Toolkit::PageReport report = Toolkit::PlayPage("Keys", R"(
        key Right
        wait 0.1
        key Right
        key Return
        wait 0.3
        shot pictures/keys-rows.png
        key Down
        wait 0.1
        hold 0.6 Left     # at once, after 0.35 and after 0.5 seconds, and round the edge
        key Right
        wait 0.1
        key Return        # the upper menu opens
        wait 0.1
        key Down
        wait 0.3
        shot pictures/keys-upper.png
        key Left          # the rows are out of reach,
        tap 0.23 0.4      # for a finger, too
        tap 0.5 0.67
        wait 0.3
        shot pictures/keys-closed.png
        tap 0.41 0.4
        page Keys
        wait 0.2
        key Right
    )");
    EXPECT_EQ(report.exitCode, 0);
    EXPECT_THAT(report.story, ElementsAre(StartsWith("Arrow keys"), "at A", "at B", "B on", "at F", "at E", "at More",
                                          "at G", "at More", "More on", "at Yes", "at No", "at Card", "at Close",
                                          "Close on", "at More", "at B", "B off", StartsWith("Arrow keys"), "at A"));
}
