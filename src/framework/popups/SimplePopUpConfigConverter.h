#pragma once
#include "framework/assets/AssetProvider.h"
#include "framework/popups/SimplePopUpAssetContext.h"
#include "framework/popups/SimplePopUpConfig.h"

namespace Orvel::Template::Vizu {

class SimplePopUpConfigConverter {
public:
    SimplePopUpConfigConverter(SimplePopUpAssetContext& assetContext, AssetProviderService& assetLoader)
        : assetContext(assetContext),
          assetLoader(assetLoader) {}

    /// Reads a SimplePopUpConfig, whose keys may be in any letter case, and loads its sprites into the context. The
    /// text may be anybody's: it can name the program's own sprites and a popup's layout, nothing else. Fails with an
    /// Error that names the key; what was loaded until then stays in the context.
    Corvane::Task<SimplePopUpConfigDto> ConvertFrom(std::string json);

private:
    Corvane::Task<Corvane::Ref<Corvane::Sprite>> LoadSprite(std::string name, std::string key);

    SimplePopUpAssetContext& assetContext;
    AssetProviderService& assetLoader;
};

} // namespace Orvel::Template::Vizu
