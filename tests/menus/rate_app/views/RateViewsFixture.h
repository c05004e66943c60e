#pragma once
#include "corvane/input/Gestures.h"
#include "corvane/platform/Opener.h"
#include "menus/kit/StandardMenusManifest.h"
#include "menus/parental_gate/GateFixture.h"
#include "menus/rate_app/IRateAppLogic.h"
#include "menus/rate_app/ReviewSettingManager.h"
#include "services/remote_config/RemoteConfig.h"

namespace Orvel::ToolKit::StandardMenus {

struct SwitchesByHand final : IReviewSettings {
    bool hasGate = true;

    bool IsParentalGateEnabled() const override { return hasGate; }
    bool IsAlwaysStoreEnabled() const override { return false; }
    int MaxShowCount() const override { return 2; }
};

struct LogicThatListens final : IRateAppLogic {
    std::vector<bool> pauses;

    void Execute(const RateAppEventArgs&, RateAppFinishCallback) override {}
    void ApplicationPaused(bool state) override { pauses.push_back(state); }
};

/// The real gate, rate menu and engine, with the manifest and the templates of tests/content/rate_views.
class RateViewsFixture : public GateTest {
protected:
    RateViewsFixture() {
        Install().BindRateAppMenu();
        Services().Bind<IReviewSettings>().FromInstance(switches);
        Services().Bind<LogicThatListens>().To<IRateAppLogic>().ToSelf();
        Services().Bind<Corvane::Opener>().FromInstance(opener);
        Manifest().RateUs = Corvane::Assets::Get<StandardMenusManifest>("rate_views/Manifest").RateUs;
        Configuration::RemoteConfig::Initialize(Remote());
        ReviewSettingManager::Initialize(switches);
        Corvane::Messenger::Add(App::AMEvents::raSuccess, this, &RateViewsFixture::HearRated);
        Corvane::Messenger::Add(App::AMEvents::raClose, this, &RateViewsFixture::HearGone);
    }
    ~RateViewsFixture() override { EndWorld(); }

    static StandardMenusManifest& Manifest() { return *StandardMenusManifest::LoadCanvasUI(); }
    /// A touch on the button of that name, and a few frames.
    void Touch(std::string_view name) {
        Corvane::Ref(world.FindByPath(name))->Get<ButtonWidget>()->TriggerTouch();
        Run(0.05f);
    }
    /// The gate's challenge is answered, and the gate goes.
    void EndGate(bool isPassed) {
        isPassed ? View().Answer(true) : View().Close();
        Run(0.05f);
    }
    /// The events of the rating since the last call, each from its action on.
    std::vector<std::string> TakeReports() {
        std::vector<std::string> reports;
        for (const std::string& line : TakeHeard())
            if (const auto topic = line.find("_rw_"); topic != line.npos) reports.push_back(line.substr(topic + 4));
        return reports;
    }
    static bool CountsAsOpen() {
        return (App::AppState::instance().uiViewMode() & ZomaAppUIViewMode::ReviewView) != ZomaAppUIViewMode{};
    }

    SwitchesByHand switches;
    Corvane::Opener opener{""};
    std::vector<std::string> told; // the rate views' messages, and what a test adds

private:
    void HearRated() { told.push_back("raSuccess"); }
    void HearGone() { told.push_back("raClose"); }
};

} // namespace Orvel::ToolKit::StandardMenus
