#pragma once
#include "corvane/graphics/Camera.h"

#include <optional>

namespace Orvel::ToolKit::CrossPromotion {

/// A box in the world, by which a moving icon finds out whether it is seen. Cameras look along growing z, and nothing
/// is turned.
class PromoBounds {
public:
    virtual ~PromoBounds() = default;

    Corvane::Rect rect;
    float zMin = 0, zMax = 0;

    /// Follows what it stands for, and tells whether it has. Unless forced, it does so only when that has changed.
    virtual bool Refresh(bool forceRefresh = false) = 0;

    /// Whose picture it is drawn into; the main camera's unless one is set.
    void SetRenderCamera(Corvane::Ref<Corvane::Camera> camera) { renderCamera = camera; }
    /// For this frame.
    void DrawBoundingBox(Corvane::Color color) const;

protected:
    /// What it stands for isn't there: it neither follows, nor meets another, nor is drawn.
    virtual bool IsStopped() const = 0;
    /// The area that both rectangles have in common; none if they only touch.
    std::optional<float> SharedArea(const PromoBounds& other) const;

private:
    Corvane::Ref<Corvane::Camera> renderCamera;
};

/// What a camera sees.
class PromoCameraBounds final : public PromoBounds {
public:
    /// How much of it doesn't count on each side, in units of the world.
    struct Margins {
        float left = 0, right = 0, bottom = 0, top = 0, zMin = 0, zMax = 0;
    };

    explicit PromoCameraBounds(Corvane::Ref<Corvane::Camera> camera);

    bool Refresh(bool forceRefresh = false) override;
    void SetMargins(Margins newMargins);
    /// The area of an icon that is in view; none unless all its depth is.
    std::optional<float> Contains(const PromoBounds& icon) const;

private:
    struct View {
        Corvane::Vector3 position;
        float size = 0, aspect = 0, nearClip = 0, farClip = 0;
        friend bool operator==(const View&, const View&) = default;
    };
    bool IsStopped() const override { return !camera; }

    Corvane::Ref<Corvane::Camera> camera;
    Margins margins;
    View last;
};

/// The box of an object. It is measured once, and then follows the object's position and scale unless it is static.
class PromoObjectBounds : public PromoBounds {
public:
    PromoObjectBounds() = default;
    /// A static one, which counts whatever becomes of the scene.
    explicit PromoObjectBounds(Corvane::Bounds bounds);
    /// `bounds` are those that the object has now.
    PromoObjectBounds(Corvane::Bounds bounds, Corvane::Ref<Corvane::SceneObject> gObj);
    /// That of its renderer, or of all here and below.
    PromoObjectBounds(Corvane::Ref<Corvane::SceneObject> gObj, bool isStatic, bool includeChildren);
    /// The same box for a copy of its object.
    PromoObjectBounds(const PromoObjectBounds& promoBounds, Corvane::Ref<Corvane::SceneObject> gObj);

    bool Refresh(bool forceRefresh = false) override;
    /// The area of an icon that it covers; none if it lies wholly behind it.
    std::optional<float> Overlaps(const PromoBounds& icon) const;

private:
    struct Place {
        Corvane::Vector3 position, scale;
        friend bool operator==(const Place&, const Place&) = default;
    };
    bool IsStopped() const override;
    void SetBox(Corvane::Bounds bounds);

    bool isStatic = false;
    Corvane::Ref<Corvane::SceneObject> followed;
    Corvane::Bounds base; // from the object's position, at `baseScale`
    Corvane::Vector3 baseScale = Corvane::Vector3::One;
    std::optional<Place> last;
};

/// How much of an icon has to be in view, and from how much on it counts as covered.
struct PromoRectVisibilityAreas {
    float minVisibleArea = 0, maxOverlappedArea = 0;
};

/// The box of an icon, with one rule for coming into view and one for leaving it.
class PromoIconBounds final : public PromoObjectBounds {
public:
    /// It comes into view when the first share of it is seen, and leaves when the second share isn't.
    PromoIconBounds(Corvane::Bounds bounds, Corvane::Ref<Corvane::SceneObject> gObj, float toVisibleAreaProportion,
                    float toHiddenAreaProportion);
    /// The same box and rules for a copy of its icon.
    PromoIconBounds(const PromoIconBounds& promoBounds, Corvane::Ref<Corvane::SceneObject> gObj);

    PromoRectVisibilityAreas GetAreaForNewState(bool toVisible) const;

private:
    float shareToAppear, shareToStay;
};

} // namespace Orvel::ToolKit::CrossPromotion
