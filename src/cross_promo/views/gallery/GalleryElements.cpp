/*
 * Takes the fixed parts of the gallery out of a template copy and keeps them in place.
 * SetupElements settles once per opening what is switched on, while Display sizes everything from
 * the layout and decides anew about the line behind the strip. Backdrops are only stored here, for
 * items to copy.
 */
#include "cross_promo/views/gallery/GalleryElements.h"

#include "foundation/scene/TransformExtensions.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;

GalleryElements::GalleryElements(Transform& instance, Transform& parent)
    : background(FindExact(instance, "Background"), parent),
      closeButton(FindExact(instance, "Close_Button"), parent),
      backLine(FindExact(instance, "Back_Line"), parent),
      backGlow(FindExact(instance, "Back_Glow"), parent),
      leftArrow(FindExact(instance, "Arrow_Left"), parent),
      rightArrow(FindExact(instance, "Arrow_Right"), parent),
      adAlert(FindExact(instance, "AdAlert"), parent),
      backScroll("BackScroll", parent, backLine.Bounds().center.z) {
    // The depth for backScroll is read from backLine, which works because members are built in the
    // order of their declaration: backLine has to stay declared before it.
    const Transform* folder = FindExact(instance, "Backdrops");
    if (!folder) return;
    // Walks over a copy of the list, since taking a child out of the folder would change the list
    // itself. Of two children with the same name the first is kept.
    for (Transform* child : std::vector(folder->Children())) backdrops.try_emplace(child->Owner().name, child, parent);
}

void GalleryElements::SetupElements(const BannerGalleryOptions& options, bool isSingleBanner, bool showAdAlert) {
    background.SetEnabled(true);
    EnableTouch(background.Widget(), isSingleBanner);
    closeButton.SetEnabled(true);
    adAlert.SetEnabled(showAdAlert);
    backGlow.SetEnabled(options.UseIconBackGlow);
    backScroll.SetEnabled(options.UseIcons);
    // The options alone decide here. Beside a single banner the arrows stay enabled, but the
    // layout gives them no width.
    leftArrow.SetEnabled(options.UseScrollArrows);
    rightArrow.SetEnabled(options.UseScrollArrows);
}

void GalleryElements::Display(const GalleryLayout& layout, const BannerGalleryOptions& options,
                              const GalleryStrip& strip, float glowOpacity) {
    using enum ScaleMode;
    // Scales a place about its middle, so parts grow from their centre; margins are taken from the
    // grown rectangle and shrink with it.
    auto grown = [&](Rect rect, int itemCount) { return ScaleRect(rect, strip.ElementTimeFactor(itemCount)); };
    background.Display(layout.camera, StretchToFill);
    closeButton.Display(ApplyMargins(grown(layout.closeButton, 0), options.CloseButtonMargins), ScaleToFit);
    leftArrow.Display(ApplyMargins(grown(layout.leftArrow, 2), options.ArrowMargins), ScaleToFit);
    rightArrow.Display(ApplyMargins(grown(layout.rightArrow, 2), options.ArrowMargins), ScaleToFit);
    adAlert.Display(layout.adAlert, ScaleToFit);

    // With the default gap of 0.125, a strip 100 pixels high has its line only while it begins
    // less than 12.5 pixels above the edge. Without icons the height is 0, and there is none.
    backLine.SetEnabled(options.UseIconBackLine && layout.icons.y < options.BackLineMaxGap * layout.icons.height);
    backLine.Display({0, 0, layout.camera.width, layout.icons.YMax()}, StretchToFill);
    backGlow.Display(layout.icons, ScaleToFit);
    backGlow.SetOpacity(glowOpacity);
    backScroll.Display(layout.icons, ScaleToFit);
}

const BannerGalleryElement* GalleryElements::FindBackdrop(const std::string& name) const {
    const auto found = backdrops.find(name);
    return found == backdrops.end() ? nullptr : &found->second;
}

} // namespace Orvel::ToolKit::CrossPromotion
