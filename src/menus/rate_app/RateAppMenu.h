#pragma once
#include "menus/kit/StandardMenu.h"
#include "menus/rate_app/views/RateAppUIView.h"

namespace Orvel::ToolKit::StandardMenus {

/// Shows the manifest's group RateUs. It only tells the answer; what follows is IRateAppEngine's.
class RateAppMenu final : public StandardMenuDesigned<RateAppUIView, MenuConfig, RateAppEventArgs> {
public:
    RateAppMenu(IUILoader& uiLoader, Corvane::Ref<StandardMenusManifest> manifest)
        : StandardMenuDesigned(uiLoader),
          manifest(manifest) {}

private:
    const MenuGroup& Group() const override { return manifest->RateUs; }

    Corvane::Ref<StandardMenusManifest> manifest;
};

} // namespace Orvel::ToolKit::StandardMenus
