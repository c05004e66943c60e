/*
 * Checks which of the waiting units a placement takes under its rules, and which stay in the
 * queue. The first test runs the client on fixed options with a table of cases, one letter a unit.
 * The second gets the rules from a server through the configuration and follows them to the unit
 * returned and to the monitor's file.
 */
#include "framework/FrameworkTypes.h"
#include "framework/campaign/MonetizationCampaignBinder.h"
#include "framework/vizu_services/PerformanceMonitorClient.h"
#include "services/options/Options.h"
#include "services/remote_config/ConfigurationFixture.h"

using namespace Corvane;
using namespace Orvel::Template::Vizu;
using namespace Orvel::ToolKit::Configuration;

namespace {

using OrchestratorTest = ConfigurationTest;

/// A unit a letter.
std::vector<ShowUnit> Units(std::string_view names) {
    std::vector<ShowUnit> units;
    for (char name : names) units.push_back({{name}, {}, 0});
    return units;
}

TEST_F(OrchestratorTest, APlacementTakesWhatItsRulesAllow) {
    // Units are taken in the order of the rules, not of their arrival: from "cxbcb" come b and c
    // once each, the repeats vanish, and x stays because no rule names it. With a limit of 1, "a b
    // c!" takes a and, beyond the limit, the forced c. An exclusive a that is waiting keeps b out
    // but not a forced c; if it isn't waiting, it has no effect. A limit of -1 takes nothing.
    const struct {
        std::string rules; // ! is forced, * exclusive
        int most;
        std::string waiting, taken, left;
    } cases[] = {
        {"a b c", 9, "cxbcb", "bc", "x"}, {"a b c!", 1, "abc", "ac", "b"}, {"a* b c!", 9, "abc", "ac", "b"},
        {"a* b c", 9, "bc", "bc", ""},    {"a! b c", 1, "abc", "a", "bc"}, {"a b* c!", 1, "abc", "ac", "b"},
        {"a a!", 0, "a", "", "a"},        {"a b", -1, "ab", "", "ab"},
    };
    for (const auto& each : cases) {
        PlacementConfig config{{}, each.most};
        std::istringstream rules(each.rules);
        for (std::string rule; rules >> rule;)
            config.UnitConfigs.push_back({Units(rule)[0], rule.ends_with('!'), rule.ends_with('*')});
        StaticOptions<PlacementConfigMap> options({"app", "ui", "popup"}, {{{"Here"}, config}});
        OrchestratorCampaignClient client(options);
        client.RegisterUnits(Units(each.waiting));
        EXPECT_EQ(client.GetQueueForPlacement({"Here"}), Units(each.taken)) << each.rules;
        EXPECT_EQ(client.UnitsQueue(), Units(each.left)) << each.rules;
        // A placement without rules is an error, not an empty queue.
        EXPECT_THROW(client.GetQueueForPlacement({"There"}), OutOfRange);
    }
}

TEST_F(OrchestratorTest, TheServerGivesTheRulesAndTheMonitorHearsWhatIsLeft) {
    RegisterFrameworkTypes();
    BindPerformanceMonitor(Services());
    DiMonetizationCampaign(Services()).BindMainDependencies({}).BindOrchestratorClient({}).BindOrchestratorAnalytics();
    ProviderByHand& server = AddProvider();
    Load().Forget();
    // The key is the path of the options, joined with underscores.
    server.values["app_ui_popup"] = R"({"Here": {"MaxViewCount": 1, "UnitConfigs": [
        {"ShowUnit": {"Value": "a", "Type": {"Value": "Card"}, "Timeout": 0.5}}]}})";
    server.Report(ProviderState::Initialized);
    Services().Initialize();

    // These units have a letter but no type and a time-out of 0. The rule is found by the letter
    // alone, and the unit returned has the rule's type and time-out.
    Services().Resolve<OrchestratorCampaignClient>().RegisterUnits(Units("ab"));
    const ShowUnit unit = Services().Resolve<ICampaignClient>().GetQueueForPlacement({"Here"}).at(0);
    EXPECT_EQ(unit.Type.Value, "Card");
    EXPECT_EQ(unit.Timeout, 0.5f);
    // Starting to track the placement makes the monitor write down the queue. Only b is left in
    // it, as a was taken above.
    Services().Resolve<MonetizationCampaignReportService>().StartTrackPlacement({"Here"});
    EXPECT_THAT(
        ReadData("performance.txt"),
        testing::HasSubstr(R"(app_mc_orchestratorPull; Placement: Here; Pull: [{"Value":"b","Type":{"Value":""},)"));
}

} // namespace
