/*
 * Declares one share view and two menus that show it. ShareMenu takes its templates from the
 * manifest, while LegacyShareMenu starts from a fixed prefab path and lets its caller name the
 * design. Both get their answers from the view.
 */
#pragma once
#include "menus/kit/CustomizableMenu.h"
#include "menus/kit/StandardMenu.h"
#include "menus/side_menus/IShareMenu.h"
#include "menus/side_menus/SideMenuUIView.h"

namespace Orvel::ToolKit::StandardMenus {

class ShareMenuStandardUIView final : public SideMenuUIView<ShareMenuEventArgs> {
    FIELDS(ShareMenuStandardUIView, shareButton, closeButton, lockScreen)
public:
    Corvane::Ref<ButtonWidget> shareButton;

    // Fired at acceptance, before the menu's own success event; LegacyShareMenu passes it on to
    // its success callback.
    Corvane::Event<ShareMenuStandardUIView&, const ShareMenuUIEventArgs&> Shared;

protected:
    void Start() override;
    void OnAccepted(const ShareMenuEventArgs& answer) override;
};
using IShareMenuUI = ShareMenuStandardUIView;

/// Shows the manifest's group ShareMenu.
class ShareMenu final : public StandardMenuDesigned<ShareMenuStandardUIView, MenuConfig, ShareMenuEventArgs> {
public:
    ShareMenu(IUILoader& uiLoader, Corvane::Ref<StandardMenusManifest> manifest)
        : StandardMenuDesigned(uiLoader),
          manifest(manifest) {}

private:
    // Dereferences the manifest unchecked, so the menu must be built with one.
    const MenuGroup& Group() const override { return manifest->ShareMenu; }

    Corvane::Ref<StandardMenusManifest> manifest;
};

/// It reports that it is shown.
class LegacyShareMenu final : public CustomizableMenu<IShareMenuUI> {
    std::string BasePrefabPath() const override { return "MeshUI/ShareMenu/shareUIView"; }
    void Initialize(const std::string& design, Callback success, Callback closed) override;
};

} // namespace Orvel::ToolKit::StandardMenus
