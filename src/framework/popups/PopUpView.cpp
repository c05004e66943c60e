/*
 * Runs a popup from its settings to its result. Customize fills the parts and takes hold of their
 * sprites, then Show makes the popup visible and waits for the first click. That click's action
 * goes through Hide, which destroys the objects, and comes back as the ViewResult.
 */
#include "framework/popups/PopUpView.h"

#include "corvane/scene/World.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

void PopUpView::Wake() {
    if (!isShown) Owner().SetActive(false);
}

void PopUpView::Customize(const SimplePopUpConfigDto& configDto) {
    if (configDto.ButtonsConfig.empty())
        throw Error("the settings of a popup: ActionButtonBlock.ActionButtons is empty");
    if (Header) Header->Customize(configDto);
    if (Content) Content->Customize(configDto);
    if (buttonBlock) buttonBlock->Customize(configDto.ButtonsConfig);
    HoldSprites();
}

/// Another popup may hide first, and dispose the context that they share.
void PopUpView::HoldSprites() {
    // Inactive pictures count too, since the whole popup is usually still hidden at this point.
    for (const Picture* picture : Owner().GetAllInChildren<Picture>(Search::InactiveToo))
        if (picture->sprite) sprites.emplace_back(picture->sprite->origin);
}

Task<ViewResult> PopUpView::Show() {
    if (buttonBlock)
        for (const Ref<SimplePopUpButton>& button : buttonBlock->Buttons())
            if (button) button->Clicked.Add(this, &PopUpView::OnClicked);
    if (CloseButton) CloseButton->Clicked.Add(this, &PopUpView::OnClicked);
    // Set before SetActive, so that a Wake that runs on activation doesn't hide the popup again.
    isShown = true;
    Owner().SetActive(true);

    // Copied into a local, because the result is still needed after Hide has given up the view.
    const ViewAction action = co_await click.Get();
    co_await Hide(action);
    co_return ViewResult{action};
}

Task<> PopUpView::Hide(ViewAction) {
    Owner().SetActive(false);
    world->Destroy(&Owner()); // the caller may have taken it out of its root
    world->Destroy(root.Get());
    assetContext->Dispose();
    return {};
}

void PopUpView::CleanUpBeforeShow() { world->Destroy(&Owner()); }

} // namespace Orvel::Template::Vizu
