#pragma once
#include "corvane/core/Container.h"
#include "cross_promo/config/AppsIdentifiersController.h"

namespace Orvel::ToolKit::CrossPromotion {

/// Binds the registry, which is built with the container: others count on it without asking for it.
inline void BindAppsIdentifiers(Corvane::Container& container) {
    container.Bind<AppsIdentifiersController>().NonLazy();
}

} // namespace Orvel::ToolKit::CrossPromotion
