/*
 * Lays the items out in a row by summing the widths of the ready ones, and finds points and
 * neighbors in it. After Reset, cells are marked ready from outside; RefreshItemDistribution then
 * grows them and rewrites the positions and the total size, on which the conversions between
 * places rely.
 */
#include "cross_promo/views/gallery/GalleryStrip.h"

#include "corvane/core/Clock.h"
#include "corvane/math/Interpolate.h"

#include <cmath>

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;

float FrameShare(float duration) { return duration > 0 ? Time().unscaledDelta / duration : 1; }

void GalleryStrip::Reset(int count) {
    cells.assign(std::size_t(count), {});
    totalSize = 0;
    totalProgress = 0;
    readySince = {};
}

void GalleryStrip::RefreshItemDistribution() {
    // totalProgress counts fully grown cells, so once all of them are, the layout stays as it is
    // until Reset.
    if (totalProgress == Count()) return;
    totalSize = 0;
    totalProgress = 0;
    std::size_t ready = 0;
    for (Cell& cell : cells) {
        if (!cell.isReady) continue;
        cell.Progress = Clamp01(cell.Progress + FrameShare(options->ItemAppearanceDuration));
        cell.Scale = options->AppearanceCurve.Evaluate(cell.Progress);
        cell.Position = totalSize;
        totalSize += cell.Scale;
        totalProgress += cell.Progress >= 1;
        ++ready;
    }
    // Each slot keeps the first time at which that many items were ready; a single ready item
    // stamps slots 0 and 1.
    for (std::size_t count = 0; count < readySince.size() && count <= ready; ++count)
        if (!readySince[count]) readySince[count] = Time().unscaled;
}

float GalleryStrip::ElementTimeFactor(int itemCount) const {
    const float duration = options->ElementAppearanceDuration;
    if (duration <= 0) return 1;
    const std::optional<double> since = readySince[std::size_t(std::clamp(itemCount, 0, 2))];
    return since ? options->AppearanceCurve.Evaluate(Clamp01(float(Time().unscaled - *since) / duration)) : 0;
}

int GalleryStrip::FindInitializedIndex() const {
    // In a plain row half of the ready items are skipped: of 5, two are passed over and the third
    // is returned.
    auto toSkip = options->UseInfiniteScroll ? 0 : std::ranges::count_if(cells, &Cell::isReady) / 2;
    for (int index = 0; index < Count(); ++index)
        if ((*this)[index].isReady && toSkip-- == 0) return index;
    return -1;
}

int GalleryStrip::ShiftInitializedIndex(int index, int shift) const {
    if (index < 0 || index >= Count()) return index;
    const int step = shift < 0 ? -1 : 1;
    // A loop is walked one cell short of a full turn, so the search doesn't come back to `index`.
    const int cellsAhead = options->UseInfiniteScroll ? Count() - 1 : shift < 0 ? index : Count() - 1 - index;
    int found = index;
    for (int walked = 1; walked <= cellsAhead && shift != 0; ++walked) {
        const int at = (index + step * walked + Count()) % Count();
        if (!(*this)[at].isReady) continue;
        found = at;
        shift -= step;
    }
    return found;
}

int GalleryStrip::CalculateAutoDirection(int sourceIndex, int targetIndex) const {
    const int way = targetIndex - sourceIndex, plain = (way > 0) - (way < 0);
    // With 5 cells, going from 0 to 4 gives 8 > 5 and so -1, while 0 to 2 gives 4 and keeps 1.
    return options->UseInfiniteScroll && 2 * std::abs(way) > Count() ? -plain : plain;
}

float GalleryStrip::ClampOffset(int index, float offset) const {
    if (options->UseInfiniteScroll) return offset;
    auto offsetOfEnd = [&](int direction) {
        // A shift by the whole count ends at the last ready item on that side, or at `index`
        // itself, which makes the limit 0.
        return (*this)[ShiftInitializedIndex(index, direction * Count())].Center() - (*this)[index].Center();
    };
    return std::min(std::max(offset, offsetOfEnd(-1)), offsetOfEnd(1));
}

GalleryStrip::Place GalleryStrip::ToNearestIndexOffset(Place place) const {
    if (totalSize <= 0) return place;
    float point = CalculateItemOffset(place);
    // Rounding down brings negative points round as well: in a row of 3 grown items, -0.5 becomes
    // 2.5, the center of the last one.
    point -= totalSize * std::floor(point / totalSize);
    for (int index = Count() - 1; index >= 0; --index)
        if (const Cell& cell = (*this)[index]; cell.Scale > 0 && cell.Position <= point)
            return {index, point - cell.Center()};
    return place;
}

float GalleryStrip::CalculateItemOffset(Place place) const {
    const float offset = ClampOffset(place.index, place.offset);
    return (*this)[place.index].Center() + (options->UseInfiniteScroll ? std::fmod(offset, totalSize) : offset);
}

} // namespace Orvel::ToolKit::CrossPromotion
