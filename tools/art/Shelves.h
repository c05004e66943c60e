#pragma once
#include <algorithm>
#include <utility>
#include <vector>

struct Box {
    int width = 0, height = 0;
    int x = 0, y = 0;
};

/// Lays the boxes side by side on shelves `width` wide, the tallest on the first one, and returns the height of all
/// shelves. A box wider than a shelf stands out. The same boxes always get the same places.
inline int LayOnShelves(std::vector<Box>& boxes, int width) {
    std::vector<Box*> tallestFirst;
    for (Box& box : boxes) tallestFirst.push_back(&box);
    std::ranges::sort(tallestFirst, {}, [](const Box* box) { return std::pair(-box->height, box); });

    int x = 0, shelf = 0, nextShelf = 0;
    for (Box* box : tallestFirst) {
        if (x > 0 && x + box->width > width) {
            x = 0;
            shelf = nextShelf;
        }
        box->x = x;
        box->y = shelf;
        x += box->width;
        nextShelf = std::max(nextShelf, shelf + box->height);
    }
    return nextShelf;
}
