#pragma once
#include "corvane/input/Gestures.h"
#include "menus/kit/StandardMenusManifest.h"
#include "menus/rate_app/RatingFixture.h"

namespace Orvel::ToolKit::StandardMenus {

/// All standard menus, with the manifest and the templates of tests/content/rate_views.
class RateViewsFixture : public RatingTest {
protected:
    RateViewsFixture() {
        Launch();
        Manifest().RateUs = Corvane::Assets::Get<StandardMenusManifest>("rate_views/Manifest").RateUs;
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
    std::vector<std::string> TakeEvents() {
        std::vector<std::string> reports;
        for (const std::string& line : TakeHeard())
            if (const auto topic = line.find("_rw_"); topic != line.npos) reports.push_back(line.substr(topic + 4));
        return reports;
    }
    static bool CountsAsOpen() {
        return (App::AppState::instance().uiViewMode() & ZomaAppUIViewMode::ReviewView) != ZomaAppUIViewMode{};
    }

    std::vector<std::string> told; // the rate views' messages, and what a test adds

private:
    void HearRated() { told.push_back("raSuccess"); }
    void HearGone() { told.push_back("raClose"); }
};

} // namespace Orvel::ToolKit::StandardMenus
