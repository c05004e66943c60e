#pragma once
#include "framework/ui/UIButton.h"

namespace Orvel::Yumbalo {

/// The plain button of the game: others listen to it.
class UIButtonBase final : public Template::Vizu::UIButton {
    FIELDS(UIButtonBase, IsEnable)
public:
    bool IsEnable = true; // otherwise it shows its effect and says nothing
    Corvane::Event<> Touched;

protected:
    void OnClick() override {
        if (IsEnable) Touched.RaiseUnguarded();
    }
};

} // namespace Orvel::Yumbalo
