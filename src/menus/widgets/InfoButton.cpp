/*
 * Opens the information view: DoTouch passes the gate, OnAction starts FadeToView, and behind the
 * covered screen that either makes the view itself or asks for it by message. CreateUIView picks
 * the template by language and screen shape, and gives the view's flag to the copy. Until that
 * flag is set, the running fade is what refuses further touches.
 */
#include "menus/widgets/InfoButton.h"

#include "corvane/graphics/Screen.h"
#include "corvane/system/Messenger.h"
#include "foundation/collections/DictionaryExtensions.h"
#include "media/LoadResource.h"
#include "media/effects/VexoScreenFaderController.h"
#include "menus/kit/WarnDiResolve.h"
#include "menus/widgets/PassGate.h"
#include "menus/widgets/ViewFlag.h"
#include "services/app_config/AMEvents.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

using App::AppState;
using Effects::VexoScreenFaderController;

auto InfoButton::InfoButtonSettings::UriPrefabs() -> ZomaAppUILangAndStringDictionary& {
    // A map with even one entry is left as it is, so a language missing from it is not filled in
    // here.
    if (_uriPrefabs.IsEmpty())
        for (ZomaAppUILang language : {ZomaAppUILang::en, ZomaAppUILang::ru})
            _uriPrefabs[language] = "UI/InfoUIViewControl";
    return _uriPrefabs;
}

void InfoButton::DoAwake() { WarnDiResolve::For(*this, parentalGate); }

void InfoButton::DoStart() {
    if (!infoSettings.parentUIView && Camera::Main()) infoSettings.parentUIView = &AppState::instance().UiContainer();
}

bool InfoButton::DoBreakTouch() {
    const AppState& state = AppState::instance();
    // Between the fade's end and the view's coming no flag is set.
    return ButtonWidget::DoBreakTouch() || state.IsShowUIView() || state.lockWidgets || fade.IsRunning();
}

void InfoButton::DoTouch() {
    PassGate(*this, *parentalGate, ParentalGateConfig(ParentalGateSource::Site), [this] { OnAction(); });
}

Routine InfoButton::FadeToView() {
    co_yield VexoScreenFaderController::Cover(infoSettings.fadingOutTime, 0.25f);
    // A failure in here must not end the routine, or the screen would stay covered.
    Guarded(*this, "touch", [&] {
        if (infoSettings.customInfoUIView)
            CreateUIView(infoSettings.parentUIView);
        else
            Messenger::Send(App::AMEvents::cpCreateUIView, infoSettings.parentUIView);
    });
    VexoScreenFaderController::Run(ZomaAppFadingMode::In, infoSettings.fadingInTime);
}

void InfoButton::CreateUIView(Ref<SceneObject> parent) {
    App::ILanguageState& languages = WarnDiResolve::For(*this, languageState);
    const std::string address =
        GetWithDefaultKey(infoSettings.UriPrefabs(), languages.CurrentLanguage(), languages.DefaultLanguage());
    // At 1080 by 1920 the standard address becomes UI/InfoUIViewControl_P; a square screen takes
    // the plain one.
    const SceneObject* source = LoadResource<SceneObject>(Screen::width < Screen::height ? address + "_P" : address);
    // No flag has been set yet, so there is nothing to take back.
    if (!source) return;

    SceneObject& view = world->Copy(*source, parent ? &parent->GetTransform() : nullptr);
    view.name = source->name;
    ViewFlag::HandOver(view, AppState::instance().AddViewFlags(infoSettings.infoUIViewMode));
}

} // namespace Orvel::ToolKit::StandardMenus
