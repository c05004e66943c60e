#pragma once
#include "corvane/core/Container.h"
#include "corvane/platform/Opener.h"
#include "framework/ui/UIButton.h"
#include "framework/vizu_services/LinkData.h"
#include "game/ads_glue/IAdvertisementProvider.h"
#include "game/audio/IAudioManager.h"
#include "game/audio/IVibrationManager.h"
#include "game/settings/SettingsToggleButton.h"
#include "game/settings/SettingsView.h"

namespace Orvel::Yumbalo {

struct SettingsPopupViewType {
    static inline const Template::Vizu::ViewType SettingsPopup{"SettingsPopup"};
};

/// The parent's screen inside the game: what sounds and shakes, and the legal pages.
class SettingsPopupView final : public SettingsView {
    FIELDS(SettingsPopupView, sound, music, vibration, privacyPolicy, termsOfUse, close, links)
public:
    Corvane::Ref<SettingsToggleButton> sound, music, vibration;
    Corvane::Ref<Template::Vizu::UIButton> privacyPolicy, termsOfUse, close;
    Corvane::Ref<Template::Vizu::LinkData> links;

    void Construct(IAudioManager& audioManager, IVibrationManager& vibrationManager, Corvane::Opener& opener,
                   Corvane::Maybe<IAdvertisementProvider> advertisementProvider);

    Corvane::Task<Template::Vizu::ViewResult> Show() override;
    Corvane::Task<> Hide(Template::Vizu::ViewAction action) override;

protected:
    void Wake() override;

private:
    Corvane::Injected<IAudioManager> audioManager;
    Corvane::Injected<IVibrationManager> vibrationManager;
    Corvane::Injected<Corvane::Opener> opener;
    Corvane::Maybe<IAdvertisementProvider> advertisementProvider;
};

} // namespace Orvel::Yumbalo
