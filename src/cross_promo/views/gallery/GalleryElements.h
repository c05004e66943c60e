#pragma once
#include "cross_promo/views/gallery/BannerGalleryElement.h"
#include "cross_promo/views/gallery/GalleryStrip.h"

#include <map>

namespace Orvel::ToolKit::CrossPromotion {

/// What the gallery shows whatever its games are.
///
/// In its template, depth alone decides what lies on top: banners are at 0.5 and icons before them, so "Background",
/// "Back_Line" and "Back_Glow" lie deeper than 1, and "Close_Button", "Arrow_Left", "Arrow_Right" and "AdAlert" between
/// -1 and -15. Each is scaled to its place, so what wobbles is a child. Arrows and the children of "Backdrops" have to
/// act after the frame of the release, in which their press still counts as the beginning of a drag.
/// "Background" needs a second collider behind its button's, which is off beside several games: it keeps touches from
/// the game, and lets a finger take over from a palm.
struct GalleryElements {
    /// Takes the children of those names out of a copy of the template; any may be missing.
    GalleryElements(Corvane::Transform& instance, Corvane::Transform& parent);

    /// Switches on what an opening needs. Only behind a single banner is the background a button.
    void SetupElements(const BannerGalleryOptions& options, bool isSingleBanner, bool showAdAlert);
    /// The close button grows in from the start, the arrows with the strip's second item.
    void Display(const GalleryLayout& layout, const BannerGalleryOptions& options, const GalleryStrip& strip,
                 float glowOpacity);
    /// What items copy to lie behind their icons; or null.
    const BannerGalleryElement* FindBackdrop(const std::string& name) const;

    BannerGalleryElement background, closeButton, backLine, backGlow, leftArrow, rightArrow, adAlert;
    BannerGalleryElement backScroll; // takes the presses between the icons
    std::map<std::string, BannerGalleryElement> backdrops;
};

} // namespace Orvel::ToolKit::CrossPromotion
