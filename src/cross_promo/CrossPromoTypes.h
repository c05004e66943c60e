#pragma once

namespace Orvel::ToolKit {

/// Makes the classes of this library known to authored data.
void RegisterCrossPromoTypes();

// Those of one folder.
namespace CrossPromotion {
void RegisterPromoConfigTypes();
void RegisterLoadingTypes();
void RegisterServiceTypes();
void RegisterViewTypes();
void RegisterGalleryTypes();
void RegisterAppTransferTypes();
} // namespace CrossPromotion

} // namespace Orvel::ToolKit
