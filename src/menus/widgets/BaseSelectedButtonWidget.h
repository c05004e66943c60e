#pragma once
#include "corvane/graphics/Renderer.h"

namespace Orvel::ToolKit::StandardMenus {

/// The simplest button: tinted while it is pressed, it clicks and acts when it is let go. It refuses nothing, and waits
/// for nothing. Its object needs a collider; without a renderer that takes a tint it acts all the same.
class BaseSelectedButtonWidget : public Corvane::Component {
    FIELDS(BaseSelectedButtonWidget, renderObject, selectingColor, waitFrameBeforeInit, OnMouseDownMT, OnMouseExitMT,
           OnMouseUpAsButtonMT)
public:
    Corvane::Ref<Corvane::Renderer> renderObject; // else that of its own object
    Corvane::Color selectingColor{0.5f, 0.5f, 0.5f, 1};
    int waitFrameBeforeInit = 0; // until it looks for the renderer and its colour

protected:
    /// What it throws is logged.
    virtual void DoAction() {}
    void SetSelectedState(bool isLeaveMouse);

    /// Whoever overrides it calls it, too.
    void Wake() override;

private:
    void Initialize();
    void OnMouseDownMT() { SetSelectedState(true); }
    void OnMouseExitMT() { SetSelectedState(false); }
    void OnMouseUpAsButtonMT();

    Corvane::Ref<Corvane::Renderer> tinted;
    Corvane::Color baseColor;
    bool isPressed = false;
};

} // namespace Orvel::ToolKit::StandardMenus
