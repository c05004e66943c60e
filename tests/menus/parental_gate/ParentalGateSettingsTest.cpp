/*
 * Serves JSON to the parental gate settings and reads back which logic, limits and design hold for
 * each source. Built-in options stand in where the served value is missing or out of range; an app
 * may alter those options but not what the server says. The parameterized test packs its readings
 * into one string, so that a table row states a whole result.
 */
#include "menus/parental_gate/ParentalGateSettings.h"

#include "menus/parental_gate/GateFixture.h"

using namespace Corvane;
using namespace testing;

namespace Orvel::ToolKit::StandardMenus {
namespace {

using enum ParentalGateLogic;

class ParentalGateSettingsTest : public GateTest {
protected:
    Owned<ParentalGateSettings> settings = Services().Make<ParentalGateSettings>();
};

/// What the server says, and what the settings make of it.
class ServedGateSettingsTest : public ParentalGateSettingsTest,
                               public WithParamInterface<std::pair<std::string, std::string>> {};
TEST_P(ServedGateSettingsTest, WhereTheServerIsSilentTheBuiltInValuesHold) {
    Serve(GetParam().first);
    std::string all;
    for (auto source : {ParentalGateSource::Site, ParentalGateSource::RateUs, ParentalGateSource::Purchase})
        all += EnumText(settings->GetLogic(source)) + (settings->GetFullscreen(source) ? "! " : " ");
    all += Format("{0} {1} '{2}'", settings->GetMaxCount(), settings->GetSumMaxValue(), settings->GetDesign(Age));
    EXPECT_EQ(all, GetParam().second);
}
// Source names match whatever their case. A null Site takes the served Default (Age, fullscreen),
// while a type of None gives Sum without fullscreen in spite of that Default. MaxCount falls back
// to 2 for 0 and -3, and SumMaxValue to 10 for 2, while 1 and 3 are still taken.
const std::pair<std::string, std::string> served[] = {
    {"null", "Sum Sum Age 2 10 ''"},
    {"{}", "Sum Sum Age 2 10 ''"},
    {R"({"SourceType": {"default": {"Type": "Numbers"}}})", "Numbers Numbers Numbers 2 10 ''"},
    {R"({"SourceType": {"SITE": {"Type": "Swipe", "Fullscreen": true}}})", "Swipe! Sum Age 2 10 ''"},
    {R"({"SourceType": {"Default": {"Type": 3, "Fullscreen": true}, "RateUs": {"Type": "None"}, "Site": null}})",
     "Age! Sum Age! 2 10 ''"},
    {R"({"MaxCount": 0, "SumMaxValue": 2, "MenuType": {"Sum": "red"}})", "Sum Sum Age 2 10 ''"},
    {R"({"MaxCount": -3, "SumMaxValue": 3, "MenuType": {"Age": "Blue"}})", "Sum Sum Age 2 3 'Blue'"},
    {R"({"MaxCount": 1, "SumMaxValue": null})", "Sum Sum Age 1 10 ''"}};
INSTANTIATE_TEST_SUITE_P(, ServedGateSettingsTest, ValuesIn(served));

TEST_F(ParentalGateSettingsTest, AnAppChangesOnlyWhatIsBuiltIn) {
    const auto second = Services().Make<ParentalGateSettings>();
    settings->SetDefaultLogic("purchase", Swipe);
    EXPECT_EQ(settings->GetLogic("Purchase"), Swipe);
    EXPECT_EQ(second->GetLogic("Purchase"), Swipe) << "they share the option";
    // Only a source with a built-in entry can be changed. Site has none, so the call throws and
    // Site goes on taking Sum from Default.
    EXPECT_THROW(settings->SetDefaultLogic("Site", Swipe), OutOfRange);
    EXPECT_EQ(settings->GetLogic("Site"), Sum);

    // The served Default outranks even the Swipe that the app has just set for Purchase.
    Serve(R"({"SourceType": {"Default": {"Type": "Numbers"}}})");
    EXPECT_EQ(settings->GetLogic("Purchase"), Numbers);
}

TEST_F(ParentalGateSettingsTest, TheLogTellsWhatHoldsAsSoonAsTheServerHasSaidNothing) {
    Serve("null");
    EXPECT_THAT(TakeLines(), testing::Contains(HasSubstr(R"(--- SourceType ---
"Default": ""Type"="Sum", "Fullscreen"="False""
"Purchase": ""Type"="Age", "Fullscreen"="False""

--- MenuType ---

--- MaxCount ---
2

--- SumMaxValue ---
10
)")));
    // A bare model has no built-in entries merged in, so its sources print as null.
    EXPECT_THAT(ParentalGateRemoteSettingsModel().ToString(), StartsWith("--- SourceType ---\nnull\n\n"));
}

} // namespace
} // namespace Orvel::ToolKit::StandardMenus
