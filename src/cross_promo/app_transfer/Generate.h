#pragma once
#include "cross_promo/config/BundleInfo.h"

/// The names of an app's banner in the maker's storage.
namespace Orvel::ToolKit::CrossPromotion::AppTransfer::Generate {

/// Such as "google-prefab-abc-banner-7-engb.bundle".
std::string AssetBundleName(const BundleInfo& bundle, ZomaAppUILang lang);
/// The path of that file in the container.
std::string BundleUrl(const BundleInfo& bundle, ZomaAppUILang lang);

} // namespace Orvel::ToolKit::CrossPromotion::AppTransfer::Generate
