/*
 * Connects the popup's controls to the services behind them. Construct has to run before Wake,
 * which reads the config at once and gives the buttons handlers that use the services later. The
 * ad banner is hidden when the popup is shown and asked for again when it is hidden.
 */
#include "game/settings/SettingsPopupView.h"

#include "corvane/app/OtherApps.h"

namespace Orvel::Yumbalo {

using namespace Corvane;
using namespace Template::Vizu;

void SettingsPopupView::Construct(IAudioManager& newAudioManager, IVibrationManager& newVibrationManager,
                                  ToolKit::App::ConfigLumora& newOrvelConfig,
                                  AdvertisementProvider& newAdvertisementProvider) {
    audioManager = &newAudioManager;
    vibrationManager = &newVibrationManager;
    orvelConfig = &newOrvelConfig;
    advertisementProvider = &newAdvertisementProvider;
}

void SettingsPopupView::Wake() {
    // The toggle raises this after it has stored the new value, so the manager can already read it
    // when it updates.
    sound->OnValueChanged.Add(this, [this] { audioManager->UpdateSound(); });
    music->OnValueChanged.Add(this, [this] { audioManager->UpdateMusic(); });
    vibration->OnValueChanged.Add(this, [this] { vibrationManager->UpdateSettings(); });
    website->URL = orvelConfig->HomeUrl();
    privacyPolicy->AfterClick.Add(this, [this](UIButton&) { OpenUrl(orvelConfig->PrivacyPolicyUrl()); });
    termsOfUse->AfterClick.Add(this, [this](UIButton&) { OpenUrl(orvelConfig->TermsOfUseUrl()); });
    close->AfterClick.Add(this, [this](UIButton&) { Hide(ViewAction::Close).Forget(); });
}

Task<ViewResult> SettingsPopupView::Show() {
    advertisementProvider->HideBanner();
    // This task ends only when Hide sets the view's action.
    return SettingsView::Show();
}

Task<> SettingsPopupView::Hide(ViewAction action) {
    Task<> hidden = SettingsView::Hide(action);
    advertisementProvider->ShowBanner();
    return hidden;
}

} // namespace Orvel::Yumbalo
