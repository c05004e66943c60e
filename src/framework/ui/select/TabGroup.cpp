/*
 * Ties pages to the buttons of a group: the former tab's page goes, the new button is stored and
 * announced, and then its page comes.
 */
#include "framework/ui/select/TabGroup.h"

#include "framework/ui/select/ISelectEffect.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

static ISelectEffect& PageOf(SelectButton& button) {
    auto* tab = dynamic_cast<TabButton*>(&button);
    auto* page = tab && tab->TabSceneObject ? tab->TabSceneObject->Get<ISelectEffect>() : nullptr;
    if (!page) throw InvalidOperation(button.Title() + " has no page with an ISelectEffect");
    return *page;
}

Task<> TabGroup::OnButtonSelected(Ref<SelectButton> selectButton) {
    // This has to precede the base call, which replaces SelectedButton(): on a change from A to B,
    // the back buttons get A.
    if (selectButton != SelectedButton())
        for (const Ref<PreviousTabButton>& back : PreviousTabButtons) back->SelectButton = SelectedButton();
    co_await SelectButtonGroup::OnButtonSelected(selectButton);
    // A click on the selected tab gets here too, since the base call then returns early, so its
    // page's Select runs again.
    if (selectButton) co_await PageOf(*selectButton).Select();
}

Task<> TabGroup::OnButtonUnSelected(Ref<SelectButton> selectButton) { return PageOf(*selectButton).UnSelect(); }

} // namespace Orvel::Template::Vizu
