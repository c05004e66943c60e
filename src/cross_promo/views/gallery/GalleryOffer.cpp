/*
 * Picks the bundle entries a gallery may show and looks up the downloaded objects that go with
 * them. Select applies the offer rules alone; FilterOneItem, when it gets no tag, also demands an
 * icon and a banner under the loader's transform. Construct has to come first, since the
 * availability service and that transform are used without a check.
 */
#include "cross_promo/views/gallery/GalleryOffer.h"

#include "cross_promo/config/AppAvailabilityService.h"
#include "cross_promo/loading/CrossItemLoader.h"
#include "cross_promo/loading/StringUtils.h"
#include "foundation/scene/TransformExtensions.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;

void GalleryOffer::Construct(Owned<AppAvailabilityService> availability, Ref<CrossItemLoader> itemLoader) {
    appAvailabilityService = std::move(availability);
    originals = &itemLoader->GetTransform();
}

std::vector<AppBundleInfo> GalleryOffer::Select(const std::vector<AppBundleInfo>& bundleInfos, int limit) const {
    std::vector<AppBundleInfo> selected;
    std::set<std::string> tags;
    for (const AppBundleInfo& info : bundleInfos) {
        // The limit counts entries looked at, not entries taken: with a limit of 2 and an
        // installed game first, at most one is selected. A negative limit is already past 0 and
        // doesn't stop the walk.
        if (limit-- == 0) break;
        if (IsOffered(info) && tags.insert(info.AppTag()).second) selected.push_back(info);
    }
    return selected;
}

std::vector<AppBundleInfo> GalleryOffer::FilterOneItem(const std::vector<AppBundleInfo>& bundleInfos,
                                                       const std::string& tag, ZomaAppUILang language,
                                                       std::set<std::string>* shownApps) const {
    std::vector<AppBundleInfo> found;
    // A given tag skips the offer and download checks, and may match several entries or none.
    if (!tag.empty())
        std::ranges::copy_if(bundleInfos, std::back_inserter(found),
                             [&](const AppBundleInfo& info) { return info.AppTag() == tag; });
    else if (const AppBundleInfo* any = FindAnyAvailableItem(bundleInfos, language, shownApps))
        found.push_back(*any);
    return found;
}

const AppBundleInfo* GalleryOffer::FindAnyAvailableItem(const std::vector<AppBundleInfo>& bundleInfos,
                                                        ZomaAppUILang language,
                                                        std::set<std::string>* shownApps) const {
    const AppBundleInfo* first = nullptr;
    for (const AppBundleInfo& info : bundleInfos) {
        if (!IsOffered(info) || !IsDownloaded(info, language)) continue;
        // The insertion tells whether the tag is new: with A and B eligible, successive calls give
        // A, B, then A again once the set is cleared. Without a set the first eligible entry
        // returns here, so `first` is set only when shownApps isn't null.
        if (!shownApps || shownApps->insert(info.AppTag()).second) return &info;
        if (!first) first = &info;
    }
    if (shownApps) shownApps->clear();
    if (first) shownApps->insert(first->AppTag());
    return first;
}

SceneObject* GalleryOffer::FindOriginal(std::string_view objectName) const {
    Transform* found = FindExact(*originals, objectName);
    return found ? &found->Owner() : nullptr;
}

bool GalleryOffer::IsOffered(const AppBundleInfo& info) const {
    return !info.AppTag().empty() && !info.IsInstalled() &&
           appAvailabilityService->IsAppAvailableInUserCountry(info.AppTag());
}

bool GalleryOffer::IsDownloaded(const AppBundleInfo& info, ZomaAppUILang language) const {
    return FindOriginal(StringUtils::GetIconObjName(info.AppTag(), language)) &&
           FindOriginal(StringUtils::GetBannerObjName(info.AppTag(), language));
}

} // namespace Orvel::ToolKit::CrossPromotion
