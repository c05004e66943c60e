#pragma once
#include "corvane/core/Container.h"
#include "cross_promo/service/PromoSettings.h"

namespace Orvel::ToolKit::CrossPromotion {

/// Sets up cross-promotion in a container:
///
///     DiCrossPromotion(container).BindCrossPromotion().BindPromosettings(settings);
///
/// It stands on the storage, the registry of the maker's apps, remote configuration, analytics, the app's settings and
/// state, and the standard menus.
class CrossPromotionInject {
public:
    explicit CrossPromotionInject(Corvane::Container& container) : container(container) {}

    /// ICrossPromoLoader, CrossPromoState, CrossPromoEvents and the BannerGallery, with all that is behind them.
    /// Nothing is built before it is needed.
    CrossPromotionInject& BindCrossPromotion();
    CrossPromotionInject& BindPromosettings(PromoSettings& settings);
    /// Throws when there is no such asset.
    CrossPromotionInject& BindPromosettings(const std::string& assetPath);
    /// The banner that an app shows between its games.
    CrossPromotionInject& BindAppTransfer();

private:
    Corvane::Container& container;
};

inline CrossPromotionInject DiCrossPromotion(Corvane::Container& container) { return CrossPromotionInject(container); }

} // namespace Orvel::ToolKit::CrossPromotion
