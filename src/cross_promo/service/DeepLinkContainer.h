#pragma once
#include "corvane/core/Fields.h"

namespace Orvel::ToolKit::CrossPromotion {

/// Where in another app a visitor shall arrive.
struct DeeplinkInfo {
    FIELDS(DeeplinkInfo, Tag, Deeplink)
    std::string Tag, Deeplink;
};

/// The file that PromoSettings::DeepLinksConfigPath names.
struct DeepLinkContainer {
    FIELDS(DeepLinkContainer, CodeVersion, DeepLinks)
    int CodeVersion = 0;
    std::vector<DeeplinkInfo> DeepLinks;
};

} // namespace Orvel::ToolKit::CrossPromotion
