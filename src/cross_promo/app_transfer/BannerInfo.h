#pragma once
#include "cross_promo/app_transfer/AppTransferBanner.h"
#include "foundation/enums/ZomaAppUILang.h"

namespace Orvel::ToolKit::CrossPromotion::AppTransfer {

/// What one loaded banner is.
struct BannerInfo {
    std::string AppTag{}, BundleName{}, BundleCode{};
    ZomaAppUILang Language = ZomaAppUILang::none;
    Corvane::Ref<AppTransferBanner> Banner{}; // absent when it couldn't be loaded
};

} // namespace Orvel::ToolKit::CrossPromotion::AppTransfer
