/*
 * Builds the names under which a promotion file is shipped and stored, both from the same asset
 * name.
 */
#include "cross_promo/config/ConfigPathProvider.h"

#include "corvane/system/Format.h"
#include "foundation/enums/EnumExtensions.h"

namespace Orvel::ToolKit::CrossPromotion {

std::string ConfigPathProvider::AssetName() const {
    return Corvane::Format("{0}-{1}-{2}", AutoDetect(ZomaAppStore::std), configTag, revision);
}

std::string ConfigPathProvider::BuildRemoteABUri(int version, const std::string& appTag) const {
    // Asset name "google-crosspromostate-3", version 12 and tag "chess" give
    // "app-config/release/chess/google-crosspromostate-3-12.json".
    const std::string folder = appTag.empty() ? "" : appTag + "/";
    return Corvane::Format("app-config/release/{0}{1}-{2}.json", folder, AssetName(), version);
}

} // namespace Orvel::ToolKit::CrossPromotion
