/*
 * Declares the contact view and two menus that show it. ContactUsMenu picks a design from a group
 * of the manifest, whereas LegacyContactUsMenu loads one fixed prefab and sets the design on the
 * view afterwards.
 */
#pragma once
#include "menus/kit/CustomizableMenu.h"
#include "menus/kit/StandardMenu.h"
#include "menus/side_menus/IContactUsMenu.h"
#include "menus/side_menus/SideMenuUIView.h"

namespace Orvel::ToolKit::StandardMenus {

class ContactUsStandardUIView final : public SideMenuUIView<ContactUsEventArgs> {
    // The base class declares closeButton and lockScreen; they are listed here to be fields of
    // this view, too.
    FIELDS(ContactUsStandardUIView, contactUsButton, closeButton, lockScreen)
public:
    Corvane::Ref<ButtonWidget> contactUsButton;

    // Raised for an accepted answer only, before the menu hears of it.
    Corvane::Event<ContactUsStandardUIView&, const ContactUsMenuEventArgs&> Contacted;

protected:
    void Start() override;
    void OnAccepted(const ContactUsEventArgs& answer) override;
};
using IContactUsUI = ContactUsStandardUIView;

/// Shows the manifest's group ContactUs.
class ContactUsMenu final : public StandardMenuDesigned<ContactUsStandardUIView, MenuConfig, ContactUsEventArgs> {
public:
    ContactUsMenu(IUILoader& uiLoader, Corvane::Ref<StandardMenusManifest> manifest)
        : StandardMenuDesigned(uiLoader),
          manifest(manifest) {}

private:
    // Returns a reference into the manifest, which therefore has to outlive its use.
    const MenuGroup& Group() const override { return manifest->ContactUs; }

    Corvane::Ref<StandardMenusManifest> manifest;
};

class LegacyContactUsMenu final : public CustomizableMenu<IContactUsUI> {
    std::string BasePrefabPath() const override { return "MeshUI/ContactUs/contactUsUIView"; }
    void Initialize(const std::string& design, Callback success, Callback closed) override;
};

} // namespace Orvel::ToolKit::StandardMenus
