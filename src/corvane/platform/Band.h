#pragma once
#include "corvane/platform/Texels.h"

#include <array>
#include <functional>

namespace Corvane {

/// A shape as it was asked for. Equal outlines give equal pixels.
struct Outline {
    std::array<Vertex, 4> corners; // a triangle repeats its last
    PixelRect clip;
    std::uint64_t look = 0; // another number for each texture and after each change of it; 0 for none

    bool operator==(const Outline& other) const;
};

/// Some rows of a picture that is drawn again and again, with the memory that spares most of that work: what has
/// stayed the same isn't drawn at all, the shapes below the first changed one come from a kept copy, and those under
/// one that hides all these rows are left out. The pixels are the same as if all had been drawn.
class Band {
public:
    /// Blends the rows from `top` to before `bottom` of the shape with this number into the picture.
    using DrawRows = std::function<void(std::size_t shape, int top, int bottom)>;

    /// `area` is as wide as the picture.
    explicit Band(PixelRect area) : area(area) {}
    PixelRect Area() const { return area; }

    /// Starts a new picture. Without it, what is added goes on top of the finished one.
    void Begin(Texel color);
    void Add(std::size_t shape, const Outline& outline);

    /// Whether the picture shows already what has been asked for; `Finish` then costs nothing.
    bool IsUpToDate() const;
    /// Makes it show that. Nobody else may have changed these rows since the last time.
    void Finish(std::span<Texel> picture, const DrawRows& draw);

private:
    struct Layers {
        std::optional<Texel> clear; // none: whatever was there
        std::vector<Outline> outlines;

        bool operator==(const Layers&) const = default;
    };

    void Redraw(std::span<Texel> pixels, const DrawRows& draw);
    std::size_t CountUnchanged() const;
    std::size_t CountToKeep(std::size_t unchanged);
    bool StartFromCover(std::span<Texel> pixels, const DrawRows& draw);
    bool DrawsOpaque(std::size_t layer, std::span<Texel> pixels, const DrawRows& draw) const;
    void LeaveOutBelow(std::size_t layer);

    PixelRect area;
    Layers asked, shown;
    std::vector<std::size_t> shapes; // the numbers of those asked for
    std::optional<Outline> cover;    // the last one that was found to hide all below it

    std::vector<Texel> kept; // how the rows look with the first `keptCount` of the shapes shown
    std::size_t keptCount = 0;
    std::size_t steadyCount = 0; // more than those, which have stayed the same for the last `steadyFor` changes
    int steadyFor = 0;
};

} // namespace Corvane
