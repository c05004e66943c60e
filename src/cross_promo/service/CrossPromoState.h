#pragma once
#include "corvane/core/OrderedMap.h"
#include "corvane/graphics/Camera.h"
#include "cross_promo/service/CPLocalPrefs.h"
#include "cross_promo/service/PromoSettings.h"
#include "foundation/enums/ZomaAppUILang.h"
#include "services/remote_config/RemoteState.h"

namespace Orvel::ToolKit {
namespace App {
class ILanguageState;
}
namespace Analytics {
class ZtkSomeAnalytics;
}
} // namespace Orvel::ToolKit

namespace Orvel::ToolKit::CrossPromotion {

class CPAnimRemoteSettings;
class CPRemoteSettings;
class CrossPromoConfigProvider;

/// What cross-promotion knows about this launch: its language, the app's room for icons, and whether any may be shown.
/// Main thread only.
class CrossPromoState {
public:
    static constexpr ZomaAppUILang FallbackLanguage = ZomaAppUILang::en;
    static inline const std::string WasMinigameLaunchedKey = CPLocalPrefs::CreateKey("manager.wasMinigameLaunched");

    CrossPromoState(App::ILanguageState& languageState, CrossPromoConfigProvider& configProvider,
                    Analytics::ZtkSomeAnalytics& someAnalytics, Corvane::Ref<PromoSettings> settings,
                    CPRemoteSettings& remoteSettings, CPAnimRemoteSettings& animRemoteSettings,
                    Configuration::RemoteState remoteState);

    bool Initialized = false;                         // the server has been heard, and the bundle cache is prepared
    float UnloadUnusedPromoDelay, LoadNewLangDelay;   // seconds
    bool UseFallbackLanguage = false;                 // the interface's language has nothing to promote
    Corvane::Ref<Corvane::Camera> ParentalGateCamera; // for a gate that a banner's button opens
    void SetParentalGateCamera(Corvane::Ref<Corvane::Camera> camera) { ParentalGateCamera = camera; }

    ZomaAppUILang CurrentLanguage() const;

    // Whether icons may be shown.
    int ShowAfterSessionNumber() const;
    bool ShowOnlyAfterMinigame() const;
    bool AreIconsAllowedInThisSession() const;
    bool AreIconsAllowed() const;
    bool WasMinigameLaunched() const;
    /// Once true, it stays so for all launches.
    void SetWasMinigameLaunched(bool wasLaunched);
    /// Until the gallery that follows a purchase has been shown.
    bool IsInAppBannerEnabled() const;

    /// For how many icons the app has room.
    void SetNumberOfPromosForLanguage(ZomaAppUILang lang, int numberOfPromos);
    int GetPlacesCountForCurrentLanguage(int defaultValue) const;
    // How many games the list had at that moment, and how many it can offer now. 0 while no icons are allowed.
    int GetPromosCountForCurrentLanguage() const;
    int GetAvailableIconsCountForCurrentLanguage() const;
    /// How many the list of English had, or else the first one that had any.
    int FallbackLanguagePlacesCount() const;

    bool IsIconBackgroundAnimationEnabled() const;
    bool IsAnyIconAnimationPlaying() const { return activeIconAnimationsCounter > 0; }
    void IncreaseAnimationsCount() { ++activeIconAnimationsCounter; }
    /// One too many is a warning.
    void DecreaseAnimationsCount();

private:
    void InitializeService();
    void InitializeCaching() const;

    App::ILanguageState& languageState;
    CrossPromoConfigProvider& configProvider;
    Analytics::ZtkSomeAnalytics& someAnalytics;
    CPRemoteSettings& remoteSettings;
    CPAnimRemoteSettings& animRemoteSettings;
    Corvane::OrderedMap<ZomaAppUILang, int> numberOfPromosForLanguage, numberOfPlacesForLanguage;
    int activeIconAnimationsCounter = 0;
};
using ICrossPromoState = CrossPromoState;

} // namespace Orvel::ToolKit::CrossPromotion
