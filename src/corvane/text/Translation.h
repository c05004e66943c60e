#pragma once
#include "corvane/assets/Asset.h"
#include "corvane/core/OrderedMap.h"

namespace Corvane {

/// The texts of one language by their terms, as in `assets/texts/en.json`.
struct Translation final : Asset {
    FIELDS(Translation, texts)
    OrderedMap<std::string, std::string> texts;
};

/// The text of a term. One without a text is logged, and stands for itself.
std::string Localize(const std::string& term);

} // namespace Corvane
