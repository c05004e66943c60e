#pragma once
#include "corvane/graphics/DrawList.h"

#include <functional>

namespace Corvane {

/// A picture that code computes, with one texel for each pixel that it has on the screen. It is computed when it is
/// first drawn and when that size has come to rest. While it grows or shrinks the last one is stretched, though to no
/// more than twice its size. Once drawn, it must go before the painter does.
class ComputedPicture {
public:
    /// The colour at a place. `pixel` is how wide and high one is in the same units: so wide are smooth edges.
    using ColorAt = std::function<Color(Vector2 place, Vector2 pixel)>;

    /// `area`, in the space of `place`, holds all that can be seen but the pixel that smooths its edge. What `colorAt`
    /// throws comes out here, once: nothing is drawn until the picture is due again.
    void Draw(DrawList& list, const Matrix& place, Rect area, Color32 tint, const ColorAt& colorAt);

    /// Its look has changed: the next Draw computes it, at rest or not.
    void Forget() { computedFor.reset(); }

private:
    /// How large it is, in its own units and in pixels of the screen.
    struct Size {
        Vector2 own, onScreen;
        bool IsNear(Size other, float pixels) const;
    };
    bool IsDue(Size size);
    void Compute(DrawList& list, const Matrix& toPixels, Rect area, Size size, const ColorAt& colorAt);

    std::unique_ptr<Texture> texture;
    Rect covered; // by the texture, where the area goes from 0 to 1
    std::optional<Size> computedFor;
    Size drawnAt;
    long drawnIn = -2, resizedIn = -2; // frames
};

} // namespace Corvane
