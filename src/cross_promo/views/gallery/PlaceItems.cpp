/*
 * Turns the unit-based strip and the scroll's state into pixel rectangles and hands them to the
 * items. Icons are placed by their cells in the icon row; banners get a page each, which follows
 * the strip while synchronized and otherwise the current banner change. Nothing is stored between
 * calls, so the result depends on the strip and scroll as they are at that moment.
 */
#include "cross_promo/views/gallery/PlaceItems.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;

namespace {
struct Placing {
    const GalleryStrip& strip;
    const GalleryScroll& scroll;
    const GalleryLayout& layout;
    const BannerGalleryOptions& options;

    /// The cell of an item, when the strip runs through `row` and a grown item is so many pixels wide.
    Rect CellIn(Rect row, float itemWidth, int index) const {
        const float center = layout.camera.Center().x, scale = strip[index].Scale;
        // The middle point of the strip falls on the camera's center. With items 100 wide, a
        // center of 500 and the strip at 1.5, item 1 spans 450 to 550. A growing cell is also
        // centered in the row's height.
        const Rect cell{center + itemWidth * (strip[index].Position - strip.CalculateItemOffset(scroll.Middle())),
                        row.y + row.height * (1 - scale) / 2, itemWidth * scale, row.height * scale};
        // In a loop a cell recurs after each full turn; the width of that turn is passed on, and
        // there is none without an item width.
        if (!options.UseInfiniteScroll || itemWidth <= 0) return cell;
        return PlaceClosestForInfiniteScroll(cell, itemWidth * strip.TotalSize(), center);
    }

    /// Each banner has a page of the camera's size, which lies above the view while it has no part to play.
    Rect PageOf(int index) const {
        Rect page = layout.camera;
        if (scroll.AreBannersSynchronized()) return CellIn(page, page.width, index);

        const auto [source, target, time] = scroll.Banners();
        const float way = page.width * float(strip.CalculateAutoDirection(source, target));
        const float done = options.ScrollCurve.Evaluate(time);
        // Both pages move together: with a width of 1000, a forward change and a quarter done, the
        // source is at -250 and the target at 750. At rest both are the same item and the way is
        // 0, so this branch leaves it in place.
        if (index == source)
            page.x -= way * done;
        else if (index == target)
            page.x += way * (1 - done);
        else
            page.y += 2 * page.height;
        return page;
    }
};
} // namespace

void PlaceItems(const GalleryItems& items, const GalleryStrip& strip, const GalleryScroll& scroll,
                const GalleryLayout& layout, const BannerGalleryOptions& options) {
    if (scroll.Middle().index < 0 || strip.TotalSize() <= 0) return;
    const Placing placing{strip, scroll, layout, options};
    // Taken once against the resting camera, so that the banner area keeps the same inset on a
    // page that has moved.
    const Rect bannerMargins = GetMargins(layout.camera, ApplyMargins(layout.banners, options.BannerMargins));
    for (int index = 0; index < strip.Count(); ++index) {
        if (!strip[index].isReady) continue;
        BannerGalleryItem& item = *items[std::size_t(index)];
        const Rect cell = placing.CellIn(layout.icons, layout.icons.height, index);
        item.DisplayIcon(layout.camera, ApplyMargins(cell, options.IconMargins));
        const Rect fit = ApplyMargins(placing.PageOf(index), bannerMargins);
        item.DisplayBanner(layout.camera, fit, {0, layout.camera.Center().y - fit.Center().y});
    }
}

} // namespace Orvel::ToolKit::CrossPromotion
