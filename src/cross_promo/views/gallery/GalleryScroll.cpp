/*
 * Moves the point in the middle of the gallery by running one routine at a time, a step per
 * Advance. A scroll eases the offset from its target item to 0; a press waits to become a drag,
 * follows the pointer, then hands over to a routine that coasts or settles. The result is kept in
 * `middle`, whose index also decides which banner comes next. SetStartingItem must have found a
 * ready item first: with an index of -1, Advance, scrolls and touches have no effect.
 */
#include "cross_promo/views/gallery/GalleryScroll.h"

#include "corvane/math/Interpolate.h"
#include "media/input/InputMT.h"

#include <cmath>

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;
using LegacyInput::InputMT;

static bool IsPointerHeld() { return InputMT::GetMouseButton(0); }

/// Towards 0, by this frame's share of an amount a second.
static float ReduceMagnitude(float value, float amount) {
    // Stops at 0 instead of crossing it: with an amount of 2 and a frame of 0.1 s, -0.5 becomes
    // -0.3 and 0.1 becomes 0. A negative amount counts as 0.
    return std::copysign(std::max(std::abs(value) - Time().unscaledDelta * std::max(amount, 0.f), 0.f), value);
}

void GalleryScroll::ResetScroll() {
    middle = {};
    banners = {};
    glowOpacity = 0;
    routine.reset();
    isSwipeScrolling = forceBannerSynchronization = false;
}

void GalleryScroll::SetStartingItem(int index) {
    if (middle.index >= 0) return;
    if (index < 0 || !strip[index].isReady) index = strip.FindInitializedIndex();
    if (index < 0) return;
    middle.index = index;
    banners = {index, index, 1};
}

void GalleryScroll::Advance() {
    if (middle.index < 0) return;
    // The member is empty while its routine runs, so one that ends can leave its successor there.
    // One that goes on is put back.
    if (auto running = std::exchange(routine, std::nullopt); running && running->Advance()) routine = running;
    if (!routine) UpdateNonDrivenIcons();
    UpdateIndependentBanners();
}

void GalleryScroll::ScrollBy(int shift) { StartScrolling(strip.ShiftInitializedIndex(middle.index, shift), shift); }
void GalleryScroll::ScrollTo(int index) { StartScrolling(index, strip.CalculateAutoDirection(middle.index, index)); }

void GalleryScroll::StartScrolling(int index, int direction) {
    if (routine || middle.index < 0 || index == middle.index) return;
    routine = Scroll(index, options->UseInfiniteScroll ? direction : index - middle.index);
    isSwipeScrolling = forceBannerSynchronization = false;
}

Routine GalleryScroll::Scroll(int index, int direction) {
    const int from = std::exchange(middle.index, index);
    // The same point, now counted from the target, so nothing jumps. In a loop of 5 grown items,
    // going forward from 4 to 0 gives 4, and taking off the total size leaves -1: one item to
    // travel.
    float start = middle.offset + strip[from].Center() - strip[index].Center();
    if (direction < 0 && from < index) start += strip.TotalSize(); // over the loop's seam
    if (direction > 0 && index < from) start -= strip.TotalSize();

    const float glowAtStart = glowOpacity;
    for (float t = 0; t < 1;) {
        t = Clamp01(t + FrameShare(options->ScrollDuration));
        middle.offset = start * (1 - Clamp01(options->ScrollCurve.Evaluate(t)));
        glowOpacity = Lerp(glowAtStart, 1.f, t) * EvaluateOpacityCurve(t);
        co_yield OneFrame();
    }
}

void GalleryScroll::OnTouchScreen(Vector2 point, const GalleryLayout& layout) {
    if (middle.index < 0 || strip.GrownCount() < 2 || !layout.camera.Contains(point)) return;
    // Without an icon row a press counts as one on the banners, which also keeps the division by
    // the row's height below from meeting 0.
    const bool isOnBanners = point.y >= layout.icons.YMax() || layout.icons.height <= 0;
    const bool swipesBanners = isOnBanners && !options->SynchronizeBannersToIcons;
    if (swipesBanners && routine) return;

    forceBannerSynchronization = swipesBanners && AreBannersAtRest();
    // Dragging across the camera's width, or by the height of the icon row, moves the strip by one
    // item. A scroll that no press began is kept for a tap to resume; a running swipe is not, so a
    // tap stops it.
    routine = ScrollDrag({.origin = InputMT::mousePosition(),
                          .itemsPerPixel = 1 / (isOnBanners ? layout.camera.width : layout.icons.height),
                          .isOnBanners = isOnBanners,
                          .isIgnored = swipesBanners && !forceBannerSynchronization,
                          .interrupted = isSwipeScrolling ? std::nullopt : routine});
    isSwipeScrolling = true;
}

Routine GalleryScroll::ScrollDrag(Press press) {
    bool isDrag = false;
    while (!isDrag && IsPointerHeld()) {
        isDrag = Distance(Vector2(InputMT::mousePosition()), press.origin) > options->ScrollDragThreshold;
        if (isDrag) InputMT::SetDragObject(nullptr); // at once, or a short flick would be a tap on what it began on
        co_yield OneFrame();
    }
    if (!isDrag) {
        routine = press.interrupted;
        // Otherwise the next tap would take the resumed scroll for a swipe and drop it.
        isSwipeScrolling = false;
        co_return;
    }
    // A held scroll already counts from its target. Among grown items {3, -2.8} becomes {0, 0.2},
    // so the swipe goes on from the item that is in the middle now.
    middle = strip.ToNearestIndexOffset(middle);
    TakeBannersAlong();
    if (press.isIgnored) co_return;

    // The way is measured from here and not from the press, so the strip doesn't jump by the drag
    // threshold.
    const float start = middle.offset, originX = InputMT::mousePosition().x;
    float speed = 0, measuredAt = start;
    co_yield OneFrame();
    while (IsPointerHeld()) {
        MoveTo(strip.ClampOffset(middle.index, start - press.itemsPerPixel * (InputMT::mousePosition().x - originX)));
        if (const float seconds = Time().unscaledDelta; seconds > 0) {
            const float way = middle.offset - std::exchange(measuredAt, middle.offset);
            speed = Lerp(way / seconds, speed, options->SwipeSpeedSmoothing);
        }
        co_yield OneFrame();
    }
    if (press.isOnBanners)
        SwipeToNeighbor(speed);
    else
        routine = SwipeDecelerate(speed);
}

void GalleryScroll::SwipeToNeighbor(float speed) {
    auto signBeyond = [](float value, float threshold) { return (value > threshold) - (value < -threshold); };
    int direction = signBeyond(speed, options->SwipeSpeedThreshold);
    if (direction == 0) direction = signBeyond(middle.offset, options->SwipeShiftThreshold / 2);

    const int neighbor = strip.ShiftInitializedIndex(middle.index, direction);
    // The neighbor is taken only if the strip isn't displaced to the other side; a flick back
    // merely returns to the current item. Grown neighbors lie one unit apart, so 0.3 past one is
    // -0.7 from the next.
    if (neighbor != middle.index && middle.offset * float(direction) >= 0)
        middle = {neighbor, middle.offset - float(direction)};
    routine = SwipeFinish(speed);
}

Routine GalleryScroll::SwipeDecelerate(float speed) {
    speed = std::copysign(std::min(std::abs(speed), options->SwipeSpeedLimit), speed);
    while (std::abs(speed) > options->SwipeSpeedThreshold) {
        const float target = middle.offset + speed * Time().unscaledDelta;
        MoveTo(strip.ClampOffset(middle.index, target));
        // The clamp has cut the target, so an end of the row is reached and the rest of the speed
        // is dropped.
        if (middle.offset != target) break;
        middle = strip.ToNearestIndexOffset(middle); // so that a tap stops it here, and not where it began
        speed = ReduceMagnitude(speed, options->SwipeDeceleration);
        co_yield OneFrame();
    }
    middle = strip.ToNearestIndexOffset(middle);
    routine = SwipeFinish(0);
}

Routine GalleryScroll::SwipeFinish(float speed) {
    TakeBannersAlong();
    const float start = middle.offset, power = 1 / (std::abs(speed) + 1); // the faster, the quicker its beginning
    for (float t = 0; t < 1;) {
        t = Clamp01(t + FrameShare(options->ScrollDuration));
        // At a speed of 3 the power is 1/4, and a curve value of 0.0625 already counts as 0.5.
        // Clamping first keeps a curve that dips below 0 from giving pow a negative base.
        MoveTo(start * (1 - std::pow(Clamp01(options->ScrollCurve.Evaluate(t)), power)));
        co_yield OneFrame();
    }
}

void GalleryScroll::UpdateNonDrivenIcons() {
    MoveTo(ReduceMagnitude(middle.offset, options->IconRelaxationCurve.Evaluate(std::abs(middle.offset))));
}

void GalleryScroll::UpdateIndependentBanners() {
    const bool isSwiped = routine && isSwipeScrolling;
    if (!isSwiped) forceBannerSynchronization = false;
    banners.time = Clamp01(banners.time + FrameShare(options->ScrollDuration));
    if (banners.time < 1 || isSwiped) return;
    // A new change starts from the last target and goes straight to the present item: if the
    // middle moves on to 5 while 2 gives way to 3, the next change is 3 to 5. With equal ends the
    // time stays at 1, which means rest.
    banners = {banners.targetIndex, middle.index, banners.targetIndex == middle.index ? 1.f : 0.f};
}

bool GalleryScroll::AreBannersAtRest() const {
    // The offset matters because synchronized banners are placed by it; starting that away from 0
    // would make them jump.
    return banners.time >= 1 && banners.targetIndex == middle.index && std::abs(middle.offset) <= 0.001f;
}

void GalleryScroll::TakeBannersAlong() {
    if (forceBannerSynchronization) banners.sourceIndex = banners.targetIndex = middle.index;
}

void GalleryScroll::MoveTo(float offset) {
    middle.offset = offset;
    const GalleryStrip::Place nearest = strip.ToNearestIndexOffset(middle);
    const float width = strip[nearest.index].Scale;
    glowOpacity = width > 0 ? EvaluateOpacityCurve(std::abs(nearest.offset) / width) : 0;
}

float GalleryScroll::EvaluateOpacityCurve(float shareOfItem) const {
    const float nearness = std::min(std::abs(shareOfItem - 0.5f) * 2, 1.f);
    return std::pow(nearness, options->BackGlowOpacityPower) * strip.ElementTimeFactor(1);
}

} // namespace Orvel::ToolKit::CrossPromotion
