#pragma once

/// What promo bundles hold: those of revision 1 clips only, those of revision 2 also scenario scripts.
namespace Orvel::ToolKit::CrossPromotion::PromoBundleRevisions {

/// Whether this app can show such a bundle.
bool IsRevisionSupported(int revision);
constexpr bool DoesRevisionSupportScenario(int revision) { return revision == 2; }

} // namespace Orvel::ToolKit::CrossPromotion::PromoBundleRevisions
