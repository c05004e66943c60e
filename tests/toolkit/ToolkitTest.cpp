#include "toolkit/scene/Toolkit.h"
#include "toolkit/PlayPage.h"

#include <gtest/gtest.h>

/// One after the other in one run, so each has to go without a trace.
TEST(ToolkitTest, EveryPageOpensAndGoes) {
    std::string script;
    for (int page = std::size(Toolkit::pages) - 1; page >= 0; --page) {
        const Corvane::Vector2 place = Toolkit::PlaceOfPage(page);
        script += "tap " + std::to_string(place.x / 1280) + " " + std::to_string(place.y / 720) + "\nwait 0.5\n";
    }
    EXPECT_EQ(Toolkit::PlayPage("Tabs", script).exitCode, 0);
}
