#pragma once
#include "framework/ui/UIButton.h"

namespace Orvel::Yumbalo {

// The maker's settings screens have these two. In this game they clear nothing: a click only shows its effect.

class AppGalleryClearButton final : public Template::Vizu::UIButton {
    FIELDS(AppGalleryClearButton)
protected:
    void OnClick() override {}
};

class AppProgressClearButton final : public Template::Vizu::UIButton {
    FIELDS(AppProgressClearButton)
protected:
    void OnClick() override {}
};

} // namespace Orvel::Yumbalo
