#pragma once
#include "framework/assets/AssetEntity.h"

namespace Orvel::Template::Vizu {

/// Holds the sprites of all conversions until a popup hides.
class SimplePopUpAssetContext final : public AssetContext {};

} // namespace Orvel::Template::Vizu
