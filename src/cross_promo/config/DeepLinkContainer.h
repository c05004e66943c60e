#pragma once
#include "corvane/core/Fields.h"

#include <string>
#include <vector>

namespace Orvel::ToolKit::CrossPromotion {

struct DeeplinkInfo {
    FIELDS(DeeplinkInfo, Tag, Deeplink)

    std::string Tag{}, Deeplink{};
};

/// The links by which the maker's apps are opened, by their tags.
struct DeepLinkContainer {
    FIELDS(DeepLinkContainer, CodeVersion, DeepLinks)

    int CodeVersion = 0;
    std::vector<DeeplinkInfo> DeepLinks{};
};

} // namespace Orvel::ToolKit::CrossPromotion
