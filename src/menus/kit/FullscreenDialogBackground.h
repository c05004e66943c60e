#pragma once
#include "corvane/animation/AnimationCurve.h"
#include "corvane/text/Label.h"
#include "corvane/ui/Canvas.h"
#include "menus/widgets/ButtonWidget.h"

namespace Orvel::ToolKit::StandardMenus {

/// What lies behind a dialog and fills the screen, perhaps with a header along its upper edge. The dialog takes over
/// its buttons, and hands it its title.
class FullscreenDialogBackgroundBase : public Corvane::Component {
    FIELDS(FullscreenDialogBackgroundBase, EscapeButton, CloseButton, Background, HeaderBackground)
public:
    struct HeaderTextData {
        Corvane::Ref<Corvane::Transform> Transform;
        Corvane::Vector2 RenderedValues; // the width and height that the text takes up

        /// Of a title on a canvas or in the world; nothing without one.
        static std::optional<HeaderTextData> Of(Corvane::Ref<Corvane::Label> title);
    };

    Corvane::Ref<ButtonWidget> EscapeButton, CloseButton;
    Corvane::Ref<Corvane::Transform> Background, HeaderBackground;
    std::optional<HeaderTextData> HeaderText;

    /// `cameraRect` is what the camera sees, in this object's units; its middle is taken to be at this object.
    virtual void UpdateLayout(Corvane::Rect /*cameraRect*/) {}
    virtual void UpdateSortingOrder(int /*sortingOrder*/) {}
};

/// Of meshes and sprites, which it stretches.
class FullscreenDialogBackground final : public FullscreenDialogBackgroundBase {
    FIELDS(FullscreenDialogBackground, MainRect, BackgroundZ, HeaderRect, HeaderBackgroundZ, HeaderTextZ, CloseButtonZ,
           CloseButtonFactor)
public:
    Corvane::Rect MainRect, HeaderRect; // the whole and the header's place in it; x and y are their middles
    float BackgroundZ = 0, HeaderBackgroundZ = 0, HeaderTextZ = 0, CloseButtonZ = 0;
    /// The close button's scale by the picture's width over its height; below 0 it is on the left. Without keys, 1.
    Corvane::AnimationCurve CloseButtonFactor;

    void UpdateLayout(Corvane::Rect cameraRect) override;

private:
    void Initialize();
    Corvane::Bounds Adopt(Corvane::Transform& part, Corvane::Transform& parent) const;
    void PlaceHeaderText(Corvane::Vector2 size) const;
    void PlaceCloseButton(Corvane::Vector2 view, float leftInset, float rightInset) const;

    Corvane::Ref<Corvane::Transform> headerParent; // from the first layout on
    Corvane::Bounds backgroundBounds, headerBounds;
};

/// On a canvas, which lays itself out: only the title moves, to the local position of the header's background.
class FullscreenDialogBackgroundCanvasUI final : public FullscreenDialogBackgroundBase {
    FIELDS(FullscreenDialogBackgroundCanvasUI, BackgroundCanvas)
public:
    Corvane::Ref<Corvane::Canvas> BackgroundCanvas;

    void UpdateLayout(Corvane::Rect cameraRect) override;
    void UpdateSortingOrder(int sortingOrder) override;
};

} // namespace Orvel::ToolKit::StandardMenus
