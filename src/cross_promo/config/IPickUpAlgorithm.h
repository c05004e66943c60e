#pragma once
#include "cross_promo/config/AppIdentifierInfo.h"
#include "foundation/enums/ZomaAppUILang.h"

#include <memory>

namespace Orvel::ToolKit::CrossPromotion {

class CrossPromoConfig;

/// Decides in which order the promoted apps are shown, and sees to it that an opened one comes up less often.
class IPickUpAlgorithm {
public:
    virtual ~IPickUpAlgorithm() = default;
    /// The valid tags of a language, in the order in which to show them.
    virtual std::vector<std::string> PickTags(ZomaAppUILang language) = 0;
    /// Changes that language's list after an app was opened; the app counts by the tag under which it was looked up.
    virtual void UpdateTags(const AppIdentifierInfo& appIdentifier, ZomaAppUILang language) = 0;
};

enum class AlgorithmType {
    Shifting = 0,           // as listed; an opened app moves down past some others
    Weights = 1,            // by chance, heavy ones rather first; an opened app loses half of its weight
    UniformDistribution = 2 // by chance alone
};

namespace PickUpAlgorithmFactory {
/// A picker for a promotion state, which outlives it. `shifting` is how many valid apps an opened one moves past.
/// Throws OutOfRange for a number that is no algorithm.
std::unique_ptr<IPickUpAlgorithm> Create(AlgorithmType algorithmType, CrossPromoConfig& promoConfig, int shifting);
} // namespace PickUpAlgorithmFactory

} // namespace Orvel::ToolKit::CrossPromotion
