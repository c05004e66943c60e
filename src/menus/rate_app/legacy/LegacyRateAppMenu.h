#pragma once
#include "menus/kit/CustomizableMenu.h"
#include "menus/rate_app/views/RateAppUIView.h"

namespace Orvel::ToolKit::StandardMenus {

/// Shows a rate view without the engine and the manifest; a no is a success, too. It tells the rating logic of the
/// application's pauses.
class LegacyRateAppMenu final : public CustomizableMenu<IRateAppUI> {
    std::string BasePrefabPath() const override { return "UI/rateUsUIView"; }
    void Initialize(const std::string& design, Callback success, Callback closed) override;
};

} // namespace Orvel::ToolKit::StandardMenus
