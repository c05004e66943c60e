#pragma once
#include "corvane/math/Color.h"

#include <span>

namespace Orvel::ToolKit::Utilities {

/// Snaps colours to a few given ones, or to those that 16 bits can hold.
template<class C> class Palette {
public:
    /// The colours stay the caller's and must outlive it; it sees when they change.
    explicit Palette(std::span<const C> palette) : palette(palette) {}

    /// The nearest entry, of equally near ones the first. Where there is none, the colour itself.
    C FindRgb(C color) const { return Find(color, false); }
    C FindRgba(C color) const { return Find(color, true); }

    /// Rounded to so many bits in each channel; the first one is opaque.
    static C Rgb565(C color);
    static C Rgba4444(C color);

private:
    C Find(C color, bool withAlpha) const;

    std::span<const C> palette;
};

using ColorPalette = Palette<Corvane::Color>;
using Color32Palette = Palette<Corvane::Color32>;

} // namespace Orvel::ToolKit::Utilities
