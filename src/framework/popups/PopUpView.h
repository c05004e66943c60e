#pragma once
#include "framework/popups/PopUpParts.h"
#include "framework/popups/SimplePopUpAssetContext.h"

namespace Orvel::Template::Vizu {

/// A popup whose pictures, texts and buttons come from settings. It is hidden until it is shown, and the first click on
/// one of its buttons ends it. SimplePopUpFactory makes it.
class PopUpView final : public Corvane::Component, public IView {
    FIELDS(PopUpView, Header, Content, buttonBlock, CloseButton)
public:
    Corvane::Ref<PopUpHeader> Header;
    Corvane::Ref<PopUpContent> Content;
    Corvane::Ref<PopUpButtonBlock> buttonBlock;
    Corvane::Ref<SimplePopUpButton> CloseButton;

    void Construct(SimplePopUpAssetContext& context) { assetContext = &context; }
    /// The object above the view that goes with it, if there is one.
    void SetRoot(Corvane::SceneObject& object) { root = &object; }

    /// Throws, and changes nothing, for settings without an action button.
    void Customize(const SimplePopUpConfigDto& configDto);

    Corvane::Task<ViewResult> Show() override;
    /// Destroys the whole popup, and disposes the asset context.
    Corvane::Task<> Hide(ViewAction) override;
    /// Destroys only the view's own object.
    void CleanUpBeforeShow() override;

protected:
    void Wake() override;

private:
    void HoldSprites();
    void OnClicked(ViewAction action) { click.TrySet(std::move(action)); }

    Corvane::Injected<SimplePopUpAssetContext> assetContext;
    Corvane::Ref<Corvane::SceneObject> root;
    std::vector<Corvane::AssetHold> sprites;
    Corvane::TaskSource<ViewAction> click;
    bool isShown = false;
};

} // namespace Orvel::Template::Vizu
