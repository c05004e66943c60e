#pragma once
#include "cross_promo/views/PromoIconCopy.h"

#include <string>
#include <vector>

namespace Orvel::ToolKit::CrossPromotion {

/// The icons and banners of the maker's other games, in the language of the interface. Main thread only.
class ICrossPromoLoader {
public:
    virtual ~ICrossPromoLoader() = default;

    /// Begins to fetch them, and returns at once.
    virtual void LoadPromoForCurrentLanguage() = 0;
    virtual bool ArePromosDownloadingForCurrentLanguage() = 0;
    /// Those that are ready; 0 when none may be shown in this launch.
    virtual int CountIconsForCurrentLanguage() = 0;

    // Copies belong to the scene, and the caller places them. Who asks twice may get the same one.
    virtual std::vector<Corvane::Ref<PromoIconCopy>> GetIconCopiesForCurrentLanguage() = 0;
    /// Absent when the last count found none at this place.
    virtual Corvane::Ref<PromoIconCopy> GetIconCopyByIndex(int index) = 0;

    /// Opens the gallery with one game, as an advertisement, and tells whether it has. AMEvents::closeUIView with
    /// CrossPromotionView tells of its end.
    virtual bool ShowCrossPromoAd(const std::string& activeTag) = 0;
};

} // namespace Orvel::ToolKit::CrossPromotion
