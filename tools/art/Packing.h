#pragma once
#include <algorithm>
#include <limits>
#include <utility>
#include <vector>

struct Box {
    int width = 0, height = 0;
    int x = 0, y = 0;

    int Right() const { return x + width; }
    int Bottom() const { return y + height; }
    bool Overlaps(const Box& other) const {
        return x < other.Right() && other.x < Right() && y < other.Bottom() && other.y < Bottom();
    }
    bool Contains(const Box& other) const {
        return x <= other.x && y <= other.y && other.Right() <= Right() && other.Bottom() <= Bottom();
    }
};

/// What is left of the gaps around `taken`. Each gap is as large as it can be, so they overlap each other.
inline std::vector<Box> GapsAround(const Box& taken, const std::vector<Box>& gaps) {
    std::vector<Box> left;
    auto keep = [&](const Box& gap) {
        if (gap.width <= 0 || gap.height <= 0) return;
        if (std::ranges::any_of(left, [&](const Box& other) { return other.Contains(gap); })) return;
        std::erase_if(left, [&](const Box& other) { return gap.Contains(other); });
        left.push_back(gap);
    };
    for (const Box& gap : gaps) {
        if (!gap.Overlaps(taken)) {
            keep(gap);
            continue;
        }
        keep({gap.width, taken.y - gap.y, gap.x, gap.y});
        keep({taken.x - gap.x, gap.height, gap.x, gap.y});
        keep({gap.Right() - taken.Right(), gap.height, taken.Right(), gap.y});
        keep({gap.width, gap.Bottom() - taken.Bottom(), gap.x, taken.Bottom()});
    }
    return left;
}

/// Places the boxes on a strip `width` wide, which none may be wider than: the largest first, each in the highest gap
/// that holds it. Returns the height that they take. The same boxes always get the same places.
inline int PlaceOnStrip(std::vector<Box>& boxes, int width) {
    std::vector<Box*> largestFirst;
    for (Box& box : boxes) largestFirst.push_back(&box);
    std::ranges::sort(largestFirst, {}, [](const Box* box) { return std::pair(-box->width - box->height, box); });

    std::vector<Box> gaps{{width, std::numeric_limits<int>::max()}};
    int height = 0;
    for (Box* box : largestFirst) {
        std::ranges::sort(gaps, {}, [](const Box& gap) { return std::pair(gap.y, gap.x); });
        auto holdsIt = [&](const Box& gap) { return gap.width >= box->width && gap.height >= box->height; };
        const Box& gap = *std::ranges::find_if(gaps, holdsIt);
        box->x = gap.x;
        box->y = gap.y;
        height = std::max(height, box->Bottom());
        gaps = GapsAround(*box, gaps);
    }
    return height;
}
