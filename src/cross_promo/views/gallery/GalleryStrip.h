#pragma once
#include "cross_promo/views/gallery/BannerGalleryOptions.h"

#include <array>

namespace Orvel::ToolKit::CrossPromotion {

/// How much of something that takes `duration` this frame does, in real time; all of it when it takes none.
float FrameShare(float duration);

/// The row in which the gallery's items lie, as numbers only: one unit is the width of a grown item. An item takes no
/// room until it is ready; then it grows in, and pushes those after it aside.
class GalleryStrip {
public:
    struct Cell {
        bool isReady = false;
        float Progress = 0;            // of its growing, from 0 to 1
        float Scale = 0, Position = 0; // its width, and where that begins
        float Center() const { return Position + Scale / 2; }
    };
    /// A point of the row: so far from the middle of an item, towards the later ones.
    struct Place {
        int index = -1;
        float offset = 0;
    };

    /// Follows the options also when they are replaced.
    explicit GalleryStrip(const Corvane::Ref<BannerGalleryOptions>& options) : options(options) {}

    /// Begins anew, with so many items of which none is ready.
    void Reset(int count);
    int Count() const { return int(cells.size()); }
    Cell& operator[](int index) { return cells.at(std::size_t(index)); }
    const Cell& operator[](int index) const { return cells.at(std::size_t(index)); }

    /// Once a frame: lets those grow that are ready.
    void RefreshItemDistribution();
    float TotalSize() const { return totalSize; }
    int GrownCount() const { return totalProgress; }
    /// From 0 to 1: how far an element has appeared that comes when so many items are ready, two at most.
    float ElementTimeFactor(int itemCount) const;

    /// The ready item to begin with when none is asked for: the first of a loop, else the middle one; or -1.
    int FindInitializedIndex() const;
    /// The item so many ready ones further, or the last ready one on the way there; `index` when there is none.
    int ShiftInitializedIndex(int index, int shift) const;
    /// -1, 0 or 1: the shorter way, and of two equal ones that which doesn't cross the loop's seam.
    int CalculateAutoDirection(int sourceIndex, int targetIndex) const;

    /// An offset from an item that doesn't lead beyond the first or last ready one. A loop has no ends.
    float ClampOffset(int index, float offset) const;
    /// The same point, counted from the item in whose cell it lies.
    Place ToNearestIndexOffset(Place place) const;
    /// The same point, counted from the beginning of the row.
    float CalculateItemOffset(Place place) const;

private:
    const Corvane::Ref<BannerGalleryOptions>& options;
    std::vector<Cell> cells;
    float totalSize = 0;
    int totalProgress = 0;
    std::array<std::optional<double>, 3> readySince; // when at least so many items were
};

} // namespace Orvel::ToolKit::CrossPromotion
