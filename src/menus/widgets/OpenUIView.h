#pragma once
#include "menus/widgets/ViewButton.h"

namespace Orvel::ToolKit::StandardMenus {

/// A button that makes a view from a template, unless any view is open already. AMEvents::showUIView tells whether
/// there was such a template; the flag goes with the AMEvents::closeUIView of the same mode, or with the view.
class OpenUIView : public ViewButton {
    FIELDS(OpenUIView, UIContainer, autoBindUIContainer, uriUIView, positionUIView, scaleUIView, rotationUIView,
           handleView)
public:
    Corvane::Ref<Corvane::SceneObject> UIContainer; // the view's parent; without one it is placed as its template is
    bool autoBindUIContainer = true;                // waking without one, it looks for the object "UIContainer"
    std::string uriUIView = "UI/infoUIView";
    Corvane::Vector3 positionUIView, scaleUIView = Corvane::Vector3::One;
    Corvane::Quaternion rotationUIView;
    Corvane::Ref<Corvane::SceneObject> handleView; // the template, once it is loaded

protected:
    void DoAwake() override;
    bool DoBreakTouch() override { return ViewButton::DoBreakTouch() || appState->IsShowUIView(); }
    void DoTouch() override;
    void DoAction() final;

private:
    Corvane::SceneObject* CreateView();
    void OnCloseUIView(ZomaAppUIViewMode mode);
};

} // namespace Orvel::ToolKit::StandardMenus
