#include "game/settings/SettingsPopupView.h"

namespace Orvel::Yumbalo {

using namespace Corvane;
using namespace Template::Vizu;

void SettingsPopupView::Construct(IAudioManager& newAudioManager, IVibrationManager& newVibrationManager,
                                  Opener& newOpener, Maybe<IAdvertisementProvider> newAdvertisementProvider) {
    audioManager = &newAudioManager;
    vibrationManager = &newVibrationManager;
    opener = &newOpener;
    advertisementProvider = newAdvertisementProvider;
}

void SettingsPopupView::Wake() {
    sound->OnValueChanged.Add(this, [this] { audioManager->UpdateSound(); });
    music->OnValueChanged.Add(this, [this] { audioManager->UpdateMusic(); });
    vibration->OnValueChanged.Add(this, [this] { vibrationManager->UpdateSettings(); });
    privacyPolicy->AfterClick.Add(this, [this](UIButton&) { opener->Open(links->privacyPolicyUrl); });
    termsOfUse->AfterClick.Add(this, [this](UIButton&) { opener->Open(links->termsOfUseUrl); });
    close->AfterClick.Add(this, [this](UIButton&) { Hide(ViewAction::Close).Forget(); });
}

Task<ViewResult> SettingsPopupView::Show() {
    if (advertisementProvider) advertisementProvider->HideBanner();
    return SettingsView::Show();
}

Task<> SettingsPopupView::Hide(ViewAction action) {
    Task<> hidden = SettingsView::Hide(action);
    if (advertisementProvider) advertisementProvider->ShowBanner();
    return hidden;
}

} // namespace Orvel::Yumbalo
