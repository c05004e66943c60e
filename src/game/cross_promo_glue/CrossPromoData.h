#pragma once
#include "corvane/assets/Asset.h"

namespace Orvel::Yumbalo {

/// What this game wants of the maker's other games.
struct CrossPromoData final : Corvane::Asset {
    FIELDS(CrossPromoData, MaxIconsCount, AutoReloadAfterLanguageChanged)
    int MaxIconsCount = 0; // in each language
    bool AutoReloadAfterLanguageChanged = false;
};

} // namespace Orvel::Yumbalo
