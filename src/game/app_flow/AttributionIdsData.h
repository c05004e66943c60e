#pragma once
#include "corvane/assets/Asset.h"

namespace Orvel::Yumbalo {

/// What the attribution service knows this app by. A release fills it in: the key is a secret.
struct AttributionIdsData final : Corvane::Asset {
    FIELDS(AttributionIdsData, IOSAppId, DevKey)
    std::string IOSAppId, DevKey;
};

} // namespace Orvel::Yumbalo
