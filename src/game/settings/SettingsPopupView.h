/*
 * Extends the plain settings view into the popup used during play. The toggles, links and buttons
 * are fields of the component, while the services come through Construct; Wake ties the two
 * together, so both have to be there by then. Show and Hide add the handling of the ad banner to
 * what the base does.
 */
#pragma once
#include "framework/ui/UIButton.h"
#include "game/ads_glue/AdvertisementProvider.h"
#include "game/audio/IAudioManager.h"
#include "game/audio/IVibrationManager.h"
#include "game/settings/OpenURLButton.h"
#include "game/settings/SettingsToggleButton.h"
#include "game/settings/SettingsView.h"
#include "services/app_config/Brands.h"

namespace Orvel::Yumbalo {

struct SettingsPopupViewType {
    static inline const Template::Vizu::ViewType SettingsPopup{"SettingsPopup"};
};

/// The parent's screen inside the game: what sounds and shakes, the way to the maker, and the legal pages.
class SettingsPopupView final : public SettingsView {
    // Names the controls only; the injected services below aren't fields, because Construct sets
    // them.
    FIELDS(SettingsPopupView, sound, music, vibration, website, privacyPolicy, termsOfUse, close)
public:
    Corvane::Ref<SettingsToggleButton> sound, music, vibration;
    Corvane::Ref<OpenURLButton> website; // leads to the brand's home page
    Corvane::Ref<Template::Vizu::UIButton> privacyPolicy, termsOfUse, close;

    void Construct(IAudioManager& audioManager, IVibrationManager& vibrationManager,
                   ToolKit::App::ConfigLumora& orvelConfig, AdvertisementProvider& advertisementProvider);

    Corvane::Task<Template::Vizu::ViewResult> Show() override;
    Corvane::Task<> Hide(Template::Vizu::ViewAction action) override;

protected:
    void Wake() override;

private:
    // Construct sets all four, and the other methods use them without a check.
    Corvane::Injected<IAudioManager> audioManager;
    Corvane::Injected<IVibrationManager> vibrationManager;
    Corvane::Injected<ToolKit::App::ConfigLumora> orvelConfig;
    Corvane::Injected<AdvertisementProvider> advertisementProvider;
};

} // namespace Orvel::Yumbalo
