/*
 * Checks how view types are read from JSON: a declared name gives its type, any other string tried
 * here or null gives Empty, and a number throws.
 */
#include "framework/ui/ViewTypeConverter.h"

#include "corvane/core/JsonText.h"
#include "corvane/core/Register.h"
#include "framework/FrameworkTypes.h"

#include <gtest/gtest.h>

using namespace Corvane;
using namespace Orvel::Template::Vizu;

struct PopUpRecord {
    // The start value Before differs from the expected ones, so a field that reading left
    // untouched would show.
    FIELDS(PopUpRecord, viewName)
    ViewType viewName{"Before"};
};

TEST(ViewType, DataNamesWhatIsDeclared) {
    RegisterFrameworkTypes();
    Register<PopUpRecord>();
    DeclareViewTypes({{"Own"}});
    // Case matters: "settings" is not Settings and counts as unknown.
    for (auto [json, expected] : {std::pair(R"("Settings")", ViewType::Settings),
                                  {R"("Own")", ViewType{"Own"}},
                                  {R"("settings")", ViewType::Empty},
                                  {R"("Unknown")", ViewType::Empty},
                                  {"null", ViewType::Empty}})
        EXPECT_EQ(FromJson<PopUpRecord>("{\"viewName\": " + std::string(json) + "}").viewName, expected) << json;
    EXPECT_ANY_THROW(FromJson<PopUpRecord>(R"({"viewName": 3})"));
}
