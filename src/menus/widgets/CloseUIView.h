#pragma once
#include "menus/widgets/ButtonWidget.h"
#include "services/app_state/AppState.h"

namespace Orvel::ToolKit::StandardMenus {

/// A button that destroys a view, between the messages AMEvents::closeUIView and afterCloseUIView; a touch that it
/// refuses is breakCloseUIView. The view's flag is the business of who hears them.
class CloseUIView : public ButtonWidget {
    FIELDS(CloseUIView, UIView, UIViewMode, callUnloadAssets, isHookEsc, fading, fadingOutTime, fadingInTime)
public:
    Corvane::Ref<Corvane::SceneObject> UIView; // the object above it, if it wakes without one
    ZomaAppUIViewMode UIViewMode{};            // what the messages bring
    bool isHookEsc = false;                    // Escape touches it, unless a gate is open
    /// It covers the screen first, with all widgets locked, and leaves it covered. If it is switched off meanwhile, the
    /// view stays and the screen is uncovered.
    bool fading = false;
    float fadingOutTime = 0.5f;
    // Only data names these: it never fades in, and what nobody holds is unloaded at each frame's end anyway.
    float fadingInTime = 0.5f;
    bool callUnloadAssets = false;

    /// Before the first message.
    Corvane::Event<Corvane::Component&> beforePrefabCloseEvent;

protected:
    void Construct(App::AppState& state) { appState = &state; }

    /// Destroys the view, and forgets it.
    virtual void OnAction();

    void DoAwake() override;
    bool DoBreakTouch() override;
    void DoTouch() override;
    void DoDestroy() override;
    void Update() override;
    void OnDisable() override;

private:
    Corvane::Routine FadeAndClose(ZomaAppUIViewMode mode);
    void EndFade();
    void Close(ZomaAppUIViewMode mode);

    Corvane::Injected<App::AppState> appState;
    Corvane::RoutineHandle fade;
    bool isFading = false, hasLocked = false;
};

} // namespace Orvel::ToolKit::StandardMenus
