/*
 * Gives the rating tests a world with the standard menus, an opener that keeps addresses and an
 * ear for analytics. The constructor binds these and writes the menu manifest, and Launch then
 * binds the menus and starts the services. After that Force shows the rate menu and Say answers
 * it, while ends and TakeReports tell what came of it.
 */
#pragma once
#include "corvane/platform/Opener.h"
#include "menus/parental_gate/GateFixture.h"
#include "menus/rate_app/IRateAppEngine.h"
#include "menus/rate_app/RateAppSettings.h"
#include "menus/rate_app/views/RateAppUIView.h"
#include "services/prefs/LocalPrefs.h"

namespace Orvel::ToolKit::StandardMenus {

/// A rate menu that says whatever the test wants.
struct AnyAnswerView final : RateAppUIView {
    FIELDS(AnyAnswerView)
    void Say(const RateAppEventArgs& answer) {
        // Just an explicit true closes the menu; an answer that leaves Closed unset goes the way
        // of a success.
        if (TakeAnswer()) answer.Closed == true ? FireClosed(answer) : FireSucceed(answer);
    }
};

/// All standard menus as an app binds them, with the templates of tests/content/rating.
class RatingTest : public GateTest {
protected:
    static constexpr char StorePage[] = "market://details?id=com.orvel.yumbalo";

    RatingTest() {
        Corvane::Register<AnyAnswerView>();
        // Bound as this very instance, so that tests can read from it what the menus have opened.
        Services().Bind<Corvane::Opener>().FromInstance(opener);
        Services().Bind<Analytics::AnalyticsServiceApi>().To<Analytics::IAnalyticsService>();
        Services().Bind<Analytics::IAnalyticsDistributionHub>().FromInstance(*this);
        App::DiAppConfig(Services()).BindBrandLumora();
        // The designs have to match the defaults of the settings, or the menus can't be shown.
        // Only the rate menu gets a sorting order, which lets tests see which other menus take it
        // over.
        WriteData("settings/StandardMenus/CanvasUIManifest.json", R"({
            "ParentalGate": {"MenuList": [)" + Menu("Sum") + R"(]},
            "ParentalGateBackground": {"MenuList": [)" + Back("Plain") +
                                                                      R"(]},
            "RateUs": {"SortingOrder": 7, "MenuList": [{"Design": "yes_no_panda", "Prefab": "rating/Rate"}]},
            "ShareMenu": {"MenuList": [{"Design": "share_panda", "Prefab": "rating/Share"}]},
            "ContactUs": {"MenuList": [{"Design": "contact_now_rabbit", "Prefab": "rating/Contact"}]}})");
    }
    // The world has to end here, while the opener is alive: members are destroyed before the
    // base's destructor runs.
    ~RatingTest() override { EndWorld(); }

    // Kept out of the constructor so that a test can choose the logic, or relaunch a world in
    // which nothing is bound.
    static void Launch(bool withWorkflow = false) {
        StandardMenusInject inject = DiStandardMenus(Services()).BindStandardMenus().UseCanvasUI();
        if (withWorkflow) inject.UseWorkflowLogic();
        Services().BuildEagerServices();
        Services().Initialize();
    }
    void ServeRecord(const std::string& record) { Serve("ztk_rw_rateUs", record); }

    static IRateAppEngine& Engine() { return Services().Resolve<IRateAppEngine>(); }
    static RateAppPreferences& Counters() { return Engine().Settings().Preferences(); }
    RateAppEvents NotingEnd() {
        return {[this](const RateAppFinishEventArgs& end) { ends.push_back(end.Action().value_or("none")); }};
    }
    // The true forces the show, past counters and marks that would refuse it.
    bool Force(const MenuConfig& place = {}) { return Engine().Show({place, true}, NotingEnd()); }
    /// Answers the rate menu, and lets it go.
    void Say(const RateAppEventArgs& answer) {
        Corvane::Ref(world.Find<AnyAnswerView>())->Say(answer);
        Run(0.1f);
    }

    /// What rating, support and sharing have reported since the last call: the actions, the last two with their event.
    std::string TakeReports() {
        std::string reports;
        for (const std::string& line : TakeHeard()) {
            if (!line.starts_with("ztk_rw_")) continue;
            // In "ztk_rw_rateUs action=close menuType=..." the name starts at 7, the space is at
            // 13 and the value starts at 21, which gives "close"; other events keep their name, as
            // in "sharingLink:touch". The action must be the first parameter, and it may also be
            // the last, since substr then takes the rest.
            const std::size_t name = 7, space = line.find(' '), value = line.find('=') + 1;
            const std::string event = line.substr(name, space - name);
            reports += (reports.empty() ? "" : " ") + (event == "rateUs" ? "" : event + ":") +
                       line.substr(value, line.find(' ', value) - value);
        }
        return reports;
    }

    Corvane::Opener opener{""};
    std::vector<std::string> ends; // of the runs
};

} // namespace Orvel::ToolKit::StandardMenus
