#include "game/settings/SettingsPopupView.h"

#include "corvane/scene/World.h"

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
    Owner().SetActive(true);
    ViewAction action = co_await end.Get();
    co_return ViewResult{action};
}

Task<> SettingsPopupView::Hide(ViewAction action) {
    end.TrySet(action);
    if (advertisementProvider) advertisementProvider->ShowBanner();
    CleanUpBeforeShow();
    return {};
}

void SettingsPopupView::CleanUpBeforeShow() { world->Destroy(&Owner()); }

} // namespace Orvel::Yumbalo
