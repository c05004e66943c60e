/*
 * Turns each request for a fade, whether by a static Run, by Cover or by message, into one call of
 * Fade on a fader object. Requests meet in StartFade, which copies the fader from its template if
 * there is none yet, counts the fade and passes on the kept parameters. That count lets an
 * abandoned Cover tell its own fade from a later one. The settings are held per world, outside the
 * controller, so they remain after Stop.
 */
#include "media/effects/VexoScreenFaderController.h"

#include "corvane/assets/Assets.h"
#include "corvane/system/Messenger.h"
#include "media/effects/VexoScreenFader.h"
#include "services/app_config/AMEvents.h"

namespace Orvel::ToolKit::Effects {

using namespace Corvane;

namespace {
constexpr char FaderTemplate[] = "UI/VexoScreenFader";

struct Chosen {
    Ref<EffectSettings> settings;
};
} // namespace

// This needs no controller. One that exists already keeps the parameters it copied in DoAwake, and
// takes only isAutoSetUIViewMode from the new settings.
void VexoScreenFaderController::Init(EffectSettings& settings) { PerWorld<Chosen>().settings = &settings; }

EffectSettings& VexoScreenFaderController::effectSettings() {
    if (!PerWorld<Chosen>().settings) Init(EffectSettings::GetEffectSettings(App::PrjSettings::Load()));
    return *PerWorld<Chosen>().settings;
}

void VexoScreenFaderController::DoAwake() {
    // As this is a copy, what Run writes into fadingParams later doesn't reach the settings.
    fadingParams = effectSettings().fading;
    Messenger::Add(App::AMEvents::uiRunScreenFading, this, &VexoScreenFaderController::OnRunFading);
}

void VexoScreenFaderController::Run(ZomaAppFadingMode mode, float duration) {
    const auto controller = Instance();
    if (!controller) return;
    if (duration > 0) controller->fadingParams.duration = duration;
    // The flag is read from the settings for each such fade, because parameters kept from the
    // other Run may have it off.
    controller->StartFade(mode, effectSettings().fading.isAutoSetUIViewMode);
}

void VexoScreenFaderController::Run(const App::FadingParams& aFadingParams) {
    const auto controller = Instance();
    if (!controller) return;
    controller->fadingParams = aFadingParams;
    controller->StartFade(aFadingParams.mode, false);
}

Routine VexoScreenFaderController::Cover(float duration, float rest) {
    struct Withdrawal {
        Ref<VexoScreenFaderController> controller;
        int fade;
        ~Withdrawal() {
            if (controller) controller->Withdraw(fade);
        }
    };
    Run(ZomaAppFadingMode::OutContinued, duration);
    const auto controller = Instance();
    // The number is taken right after Run, while lastFade still counts this fade. If the routine
    // is destroyed during the wait, the destructor of this local passes it to Withdraw.
    Withdrawal ifStopped{controller, controller ? controller->lastFade : 0};
    co_yield Seconds(duration + rest);
    // The wait is over, so the destructor must find no controller, or it would uncover the screen
    // at the normal end, too.
    ifStopped.controller = nullptr;
}

void VexoScreenFaderController::Withdraw(int fade) {
    auto* fader = _hFader ? _hFader->Get<VexoScreenFader>() : nullptr;
    // If Cover began fade 4 and another Run has made lastFade 5, the screen belongs to that one
    // and stays as it is.
    if (fader && fade == lastFade) fader->Uncover();
}

void VexoScreenFaderController::StartFade(ZomaAppFadingMode mode, bool alwaysFadingView) {
    if (!_hFader && Assets::Has(FaderTemplate)) {
        const SceneObject& source = Assets::Get<SceneObject>(FaderTemplate);
        _hFader = &world->Copy(source);
        _hFader->name = "_fvtAuto_" + source.name;
    }
    auto* fader = _hFader ? _hFader->Get<VexoScreenFader>() : nullptr;
    if (!fader) return;
    ++lastFade;
    fadingParams.mode = mode;
    // The fader alone sets the bit of the fading view, so none is left that nobody would clear.
    App::FadingParams forThisFade = fadingParams;
    // Only the copy gets the flag, so a later fade by message still follows the kept parameters.
    forThisFade.isAutoSetUIViewMode |= alwaysFadingView;
    fader->Fade(forThisFade);
}

/// Both objects step aside at once: a Run in this same frame mustn't get what goes at its end.
void VexoScreenFaderController::Stop() {
    // A copy, since the steps after SetInstance(nullptr) still need the controller.
    const auto controller = State().instance;
    if (!controller) return;
    Messenger::Remove(App::AMEvents::uiRunScreenFading, controller.Get(), &VexoScreenFaderController::OnRunFading);
    Release(false);
    SetInstance(nullptr);
    controller->Owner().SetActive(false);
    if (!controller->_hFader) return;
    controller->_hFader->SetActive(false);
    world->Destroy(controller->_hFader.Get());
}

} // namespace Orvel::ToolKit::Effects
