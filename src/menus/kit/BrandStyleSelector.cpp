/*
 * Switches the parts of a dialog on or off by the project's brand, once at the start. An unknown
 * brand throws before any target is touched.
 */
#include "menus/kit/BrandStyleSelector.h"

#include "corvane/scene/SceneObject.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

void RequireKnown(App::ZomaAppBrand brand) {
    if (std::ranges::count(NamesOf<App::ZomaAppBrand>(), long(brand), &EnumName::value) == 0)
        throw OutOfRange("brand is out of range: " + EnumText(brand));
}

void BrandStyleSelector::Start() {
    const App::ZomaAppBrand brand = prjSettings->brand;
    RequireKnown(brand);
    // With two styles that list the same brand, the earlier one is chosen.
    const auto chosen = std::ranges::find_if(
        BrandStyles, [&](const BrandStyle& style) { return std::ranges::count(style.Brands, brand); });
    if (chosen == BrandStyles.end()) return;
    // Styles are told apart by address, so exactly one counts as chosen even if another has equal
    // contents. Empty targets are skipped.
    for (const BrandStyle& style : BrandStyles)
        for (const Ref<Transform>& target : style.Targets)
            if (target) target->Owner().SetActive(&style == &*chosen);
}

} // namespace Orvel::ToolKit::StandardMenus
