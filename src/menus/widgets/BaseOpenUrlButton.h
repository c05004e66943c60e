#pragma once
#include "menus/parental_gate/IParentalGateMenu.h"
#include "menus/widgets/ButtonWidget.h"

namespace Orvel::ToolKit::StandardMenus {

/// A button that opens a link, behind the parental gate unless its settings do without. Each opening counts in the
/// preference "ztk_" + its class. One that goes while the gate is open opens nothing.
class BaseOpenUrlButton : public ButtonWidget {
    FIELDS(BaseOpenUrlButton, ignoreLockWidget, camera, useMainCamera)
public:
    bool ignoreLockWidget = false;        // it takes touches while the AppState locks the widgets
    Corvane::Ref<Corvane::Camera> camera; // for the gate,
    bool useMainCamera = false;           // unless that shall take the main one

    Corvane::Event<BaseOpenUrlButton&> UrlOpened;

protected:
    void Construct(IParentalGateMenu& parentalGateMenu) { ParentalGate = &parentalGateMenu; }

    /// Asked at the touch. With an empty one nothing happens.
    virtual std::string GetUri() { return {}; }
    void FireUrlOpened() { UrlOpened(*this); }

    void DoAwake() override;
    bool DoBreakTouch() override;
    void DoTouch() override;

    Corvane::Injected<IParentalGateMenu> ParentalGate;

private:
    void OpenUrl(const std::string& uri);
};

} // namespace Orvel::ToolKit::StandardMenus
