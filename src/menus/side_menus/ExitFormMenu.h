/*
 * Declares the exit form: the view takes one answer, and the menu finds the entry to show in the
 * manifest. The buttons of the form call SelectAnswer with one of the two answer types.
 */
#pragma once
#include "menus/kit/MenuView.h"
#include "menus/kit/StandardMenu.h"
#include "menus/side_menus/IExitFormMenu.h"

namespace Orvel::ToolKit::StandardMenus {

enum class ExitFormAnswerType { CloseForm, ExitGame };
ENUM_NAMES(ExitFormAnswerType, CloseForm, ExitGame)

class ExitFormUIView final : public AnsweredMenuView<ExitFormEventArgs> {
    FIELDS(ExitFormUIView)
public:
    /// Only the first answer counts.
    void SelectAnswer(ExitFormAnswerType answer);

protected:
    // Begins in Wake, and unlike the contact view it names no message for closing.
    void Wake() override { Begin(ZomaAppUIViewMode::DummyView); }
};

/// Shows the first entry of the manifest's group ExitForm.
class ExitFormMenu final : public StandardMenu<ExitFormUIView, MenuConfig, ExitFormEventArgs> {
public:
    ExitFormMenu(IUILoader& uiLoader, Corvane::Ref<StandardMenusManifest> manifest)
        : StandardMenu(uiLoader),
          manifest(manifest) {}

private:
    // Points into the manifest's own list, so it's valid only as long as that list is unchanged;
    // null if the list is empty.
    const MenuEntry* Menu() const override;

    Corvane::Ref<StandardMenusManifest> manifest;
};

} // namespace Orvel::ToolKit::StandardMenus
