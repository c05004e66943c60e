#pragma once
#include "corvane/math/Rect.h"
#include "corvane/scene/NearestAbove.h"

#include <optional>

namespace Corvane {

/// Keeps what isn't trusted in its place. All on its object and below stands together among the rest of the world: at
/// the height of this object, whatever sorting orders, depths and canvases it has itself. It is seen and touched only
/// inside the area, and what would paint that over more often than `Layers` times, or with more than `Triangles`, isn't
/// drawn.
class Enclosure final : public Component {
    FIELDS(Enclosure, area)
public:
    static constexpr float Layers = 12;
    static constexpr int Triangles = 4000;
    static constexpr int NewLetters = 100, NewSizes = 40; // of letters, in a frame; the others come a little later

    std::optional<Rect> area; // in the object's own space; absent: all that a camera shows

    Enclosure() { ++count; }
    ~Enclosure() override { --count; }

    /// The upright box around its area in the world.
    std::optional<Rect> AreaInWorld() const;
    /// A warning, once, that something wasn't drawn.
    void ReportLeftOut() const;

    /// The nearest one from an object upwards, or null.
    static const Enclosure* Around(const Transform& object) {
        return count > 0 ? object.Owner().GetInParents<Enclosure>() : nullptr;
    }
    /// The same for who asks again and again.
    class Finder {
    public:
        const Enclosure* Around(const Transform& object) const { return count > 0 ? nearest.Of(object) : nullptr; }

    private:
        NearestAbove<Enclosure> nearest;
    };

private:
    static inline int count = 0; // most worlds have none, and need not look for it
    mutable bool isReported = false;
};

} // namespace Corvane
