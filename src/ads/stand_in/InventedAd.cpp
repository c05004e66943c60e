/*
 * Chooses an ad by turn and lays it out, as a moving scene or as a still strip. Both find the safe
 * part of their area first, then set up an easel whose units count from the middle of its lower
 * edge, and let the subclass paint in those units. The mark is drawn here and not by the
 * subclasses, after their painting, so that no scene can leave it out or cover it.
 */
#include "ads/stand_in/InventedAd.h"

#include "corvane/math/Intersection.h"
#include "corvane/system/Device.h"

namespace Orvel::ToolKit::AdvertisementService::StandIn {

using namespace Corvane;

Rect SafePartOf(Rect area) {
    const Rect both = Intersection(area, ThisDevice().safeArea);
    // Both sides must keep more than a quarter. If 20 pixels of a strip 100 high are safe, the
    // whole strip is used instead.
    return both.width > area.width / 4 && both.height > area.height / 4 ? both : area;
}

/// Counted from the middle of the lower edge of what is safe.
static Rect InUnits(Rect area, Rect safe, float unit) {
    const Vector2 origin{safe.Center().x, safe.y};
    return Rect::Between((area.Min() - origin) / unit, (area.Max() - origin) / unit);
}

// The order of the members in Stage matters, as each is worked out from earlier ones. A safe part
// of 1920 by 1080 is wide, its unit is the smaller of 1.63 and 1.5, and its height is 720 units.
Stage::Stage(Easel pixels, Rect area, Rect safe)
    : isWide(safe.width > safe.height),
      unit(isWide ? std::min(safe.width / 1180, safe.height / 720) : std::min(safe.width / 720, safe.height / 1200)),
      easel(pixels.At({safe.Center().x, safe.y}).Scaled(unit)),
      height(safe.height / unit),
      whole(InUnits(area, safe, unit)) {}

const InventedAd& InventedAd::InTurn(int turn) {
    // Functions rather than ads, so that an ad is made only when its turn comes. Turn 4 gives 4 %
    // 3 = 1, the picture book.
    constexpr const InventedAd& (*all[])() = {KiteAd, PictureBookAd, WoodenTrainAd};
    return all[std::size_t(turn) % std::size(all)]();
}

InventedAd::InventedAd(const std::string& name)
    : title(AdPicture(name + "_title")),
      slogan(AdPicture(name + "_slogan")) {}

void InventedAd::PaintWords(Easel easel) const {
    easel.At({0, 30}).Draw(title);
    easel.At({0, -76}).Draw(slogan);
}

void InventedAd::DrawScene(Easel easel, Rect area, float time) const {
    const Rect safe = SafePartOf(area);
    const Stage stage(easel, area, safe);
    PaintScene(stage, time);
    constexpr float smallestMark = 0.45f; // that can be read
    easel.At(safe.Max()).Scaled(std::max(stage.unit, smallestMark)).At({-72, -56}).Draw(mark);
}

void InventedAd::DrawStrip(Easel easel, Rect area) const {
    const Rect safe = SafePartOf(area);
    // Too narrow for a row, as 300 by 250 is, so it gets the scene, held still at time 0.
    if (safe.width < 3 * safe.height) return DrawScene(easel, area, 0);

    const float unit = safe.height / 100, width = safe.width / unit;
    const Easel strip = easel.At({safe.Center().x, safe.y}).Scaled(unit);
    const Rect whole = InUnits(area, safe, unit);
    PaintBackdrop(strip, whole);

    constexpr float markRoom = 96, emblemRoom = 220, titleRoom = 330, sloganRoom = 520;
    const bool hasSlogan = width >= 2 * markRoom + emblemRoom + titleRoom + sloganRoom;
    const float wanted = emblemRoom + titleRoom + (hasSlogan ? sloganRoom : 0);
    // The row shrinks to fit beside the mark and is centred unless it would run into it. A strip
    // of 320 by 50 is 640 units wide and has no room for the slogan: 550 units are wanted, the
    // scale is 536 / 550, and the row runs from -224 to 312, 8 short of the edge.
    const float scale = std::min(1.0f, (width - markRoom - 8) / wanted);
    const float left = std::max(-wanted * scale / 2, -width / 2 + markRoom);
    const Easel row = strip.At({left, 50}).Scaled(scale);
    PaintEmblem(row.At({emblemRoom / 2, 0}));
    row.At({emblemRoom + titleRoom / 2, 0}).Scaled(0.56f).Draw(title);
    if (hasSlogan) row.At({wanted - sloganRoom / 2, 0}).Scaled(0.92f).Draw(slogan);

    constexpr float ornamentRoom = 140;
    // Ornaments go in pairs into what is left on both sides. At 1280 by 72 the strip is about 1778
    // units wide and the row 1070, which leaves 258 a side: enough for one step of 140, not for
    // two.
    for (int number = 0; float(number + 1) * ornamentRoom < (width - wanted) / 2 - markRoom; ++number) {
        const float x = wanted / 2 + (float(number) + 0.6f) * ornamentRoom;
        PaintOrnament(strip.At({-x, 50}), number);
        PaintOrnament(strip.At({x, 50}), number + 1);
    }
    strip.At({-width / 2 + 52, 50}).Scaled(0.85f).Draw(mark);
    strip.Shade({whole.x, whole.YMax() - 4, whole.width, 4}, Color::White, Color::White); // here the game ends
}

} // namespace Orvel::ToolKit::AdvertisementService::StandIn
