#include "toolkit/scene/Toolkit.h"
#include "toolkit/PlayPage.h"

#include <gtest/gtest.h>

/// One after the other in one run, so each has to go without a trace.
TEST(ToolkitTest, EveryPageOpensAndGoes) {
    std::string script;
    for (const char* page : Toolkit::pages | std::views::reverse)
        script += std::string("page ") + page + "\nwait 0.5\n";
    EXPECT_EQ(Toolkit::PlayPage("Tabs", script).exitCode, 0);
}
