#pragma once
#include "corvane/core/Object.h"
#include "foundation/enums/ZomaAppUILang.h"

#include <optional>
#include <string>
#include <vector>

namespace Orvel::ToolKit::CrossPromotion {

class PromoBannerOriginal;
class PromoIconCopy;

/// The app's way to the icons and banners of the maker's other games. The current language is that of CrossPromoState.
/// A refusal is a line in the log and an empty answer. Main thread only.
class ICrossPromoLoader {
public:
    virtual ~ICrossPromoLoader() = default;

    /// Begins to fetch them, and returns at once. A language without any falls back to English.
    virtual void LoadPromoForCurrentLanguage() = 0;
    virtual bool ArePromosDownloadingForCurrentLanguage() = 0;
    /// Lets go of the icons of other languages, and fetches those of the new one after a pause.
    virtual void ChangedLanguage() = 0;

    /// Those that are ready, at most as many as the app has places; 0 when none may be shown in this launch.
    virtual int CountIconsForCurrentLanguage() = 0;
    // Copies belong to the scene, and the caller places them. Who asks twice gets the same one, unless there may be
    // several.
    virtual std::vector<Corvane::Ref<PromoIconCopy>> GetIconCopiesForCurrentLanguage() = 0;
    /// Absent when the last count found none at this place.
    virtual Corvane::Ref<PromoIconCopy> GetIconCopyByIndex(int index) = 0;
    virtual void EnableMultipleIconCopies(bool enable) = 0;
    /// Destroys all copies. With `markAsUnused` the originals of other languages go too, after a while.
    virtual void RemoveAllActiveIcons(bool markAsUnused) = 0;
    virtual Corvane::Ref<PromoBannerOriginal> GetBannerBy(const std::string& tag) = 0;

    // These open the gallery, by default in the current language, and tell whether they have. AMEvents::closeUIView
    // with CrossPromotionView tells of its end.
    using Language = std::optional<ZomaAppUILang>;
    /// One game as an advertisement; for an empty tag one that hasn't been shown yet.
    virtual bool ShowCrossPromoAd(const std::string& activeTag, Language language = {}) = 0;
    virtual bool ShowCrossPromoGallery(const std::string& activeTag, bool isSingleBanner, Language language = {}) = 0;
    /// Only after RegisterInAppPurchase, and only once on this device.
    virtual bool ShowInAppGallery(const std::string& activeTag, bool isSingleBanner, Language language = {}) = 0;
    virtual void RegisterInAppPurchase(const std::string& product) = 0;
};

} // namespace Orvel::ToolKit::CrossPromotion
