#pragma once
#include "corvane/core/Owned.h"
#include "corvane/scene/SceneObject.h"
#include "cross_promo/config/AppBundleInfo.h"

#include <set>

namespace Orvel::ToolKit::CrossPromotion {

class AppAvailabilityService;
class CrossItemLoader;

/// Which games the gallery may offer: those that aren't installed, and can be had in the player's country.
class GalleryOffer {
public:
    void Construct(Corvane::Owned<AppAvailabilityService> availability, Corvane::Ref<CrossItemLoader> itemLoader);

    /// Those among the first `limit` of a list, or among all if that is negative; each tag once.
    std::vector<AppBundleInfo> Select(const std::vector<AppBundleInfo>& bundleInfos, int limit) const;

    /// The entries with this tag. Without a tag, the first game that may be offered and is downloaded, if there is one.
    /// Who keeps `shownApps` from call to call gets each of those in turn, and then the first again.
    std::vector<AppBundleInfo> FilterOneItem(const std::vector<AppBundleInfo>& bundleInfos, const std::string& tag,
                                             ZomaAppUILang language, std::set<std::string>* shownApps) const;

    /// The object of a downloaded icon or banner, by its name; or null.
    Corvane::SceneObject* FindOriginal(std::string_view objectName) const;

private:
    bool IsOffered(const AppBundleInfo& info) const;
    bool IsDownloaded(const AppBundleInfo& info, ZomaAppUILang language) const;
    const AppBundleInfo* FindAnyAvailableItem(const std::vector<AppBundleInfo>& bundleInfos, ZomaAppUILang language,
                                              std::set<std::string>* shownApps) const;

    Corvane::Owned<AppAvailabilityService> appAvailabilityService;
    Corvane::Ref<Corvane::Transform> originals;
};

} // namespace Orvel::ToolKit::CrossPromotion
