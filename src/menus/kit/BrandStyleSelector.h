#pragma once
#include "corvane/scene/Transform.h"
#include "services/app_config/PrjSettings.h"

namespace Orvel::ToolKit::StandardMenus {

/// The parts of a dialog that only some brands show.
struct BrandStyle {
    FIELDS(BrandStyle, Brands, Targets)
    std::vector<App::ZomaAppBrand> Brands;
    std::vector<Corvane::Ref<Corvane::Transform>> Targets;
};

/// Before its first frame it shows the first style that lists the project's brand, and hides the others; for a target
/// of several the last one decides. Without such a style all stays as it is.
class BrandStyleSelector final : public Corvane::Component {
    FIELDS(BrandStyleSelector, BrandStyles)
public:
    std::vector<BrandStyle> BrandStyles;

protected:
    void Construct(Corvane::Ref<App::PrjSettings> settings) { prjSettings = settings; }
    void Start() override;

private:
    Corvane::Ref<App::PrjSettings> prjSettings;
};

/// Throws OutOfRange for a number that is no brand.
void RequireKnown(App::ZomaAppBrand brand);

} // namespace Orvel::ToolKit::StandardMenus
