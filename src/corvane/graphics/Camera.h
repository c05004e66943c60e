#pragma once
#include "corvane/core/EnumNames.h"
#include "corvane/graphics/Screen.h"
#include "corvane/math/Color.h"
#include "corvane/math/Matrix.h"
#include "corvane/math/Rect.h"
#include "corvane/scene/Component.h"

namespace Corvane {

class DrawList;

enum class ClearMode { Color, Nothing };
ENUM_NAMES(ClearMode, Color, Nothing)

struct Ray {
    Vector3 origin, direction;
};

/// Shows a part of the world on a part of the screen. Screen positions count in pixels, viewport positions from 0 to 1,
/// both from the lower left of the screen and of the camera's own part of it.
class Camera final : public Component {
    FIELDS(Camera, orthographicSize, nearClip, farClip, rect, depth, clearMode, backgroundColor, cullingMask)
public:
    static constexpr FieldRange fieldRanges[] = {{"orthographicSize", 0.001, 100'000}, {"rect", -10, 10}};

    float orthographicSize = 5; // half the height that it shows, in world units
    /// How far in front of it its view begins and ends: for rays, and for what places itself before it. Drawing cuts
    /// nothing off by depth.
    float nearClip = 0.3f, farClip = 1000;
    Rect rect{0, 0, 1, 1}; // its part of the screen, from 0 to 1
    float depth = 0;       // those with larger ones draw later
    ClearMode clearMode = ClearMode::Color;
    Color backgroundColor{0, 0, 0, 1};
    std::uint32_t cullingMask = ~0u; // one bit for each layer that it shows

    /// The active camera with the tag "MainCamera", or null.
    static Camera* Main();
    /// The same for who can't do without it: throws when there is none.
    static Camera& RequireMain();
    /// The one that is drawing right now, or null.
    static Camera* Current() { return current; }
    /// All active ones in the order in which they draw. The list holds until one is switched on or off.
    static const std::vector<Camera*>& All();

    /// Its part of the screen in pixels, from the lower left.
    Rect PixelRect() const;
    float Aspect() const;
    bool Shows(int layer) const { return cullingMask >> layer & 1; }
    /// What it shows of the world.
    Bounds View() const;

    /// From the world to pixels of the screen, with the distance in front of the camera as z.
    Matrix WorldToScreen() const;
    Vector3 ScreenToWorldPoint(Vector3 screen) const; // screen.z: how far in front of the camera
    Vector3 WorldToScreenPoint(Vector3 world) const;
    Vector3 ViewportToWorldPoint(Vector3 viewport) const;
    Vector3 WorldToViewportPoint(Vector3 world) const;
    Ray ScreenPointToRay(Vector2 screen) const; // begins at nearClip

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    friend void DrawCamera(DrawList& list, Camera& camera);
    static inline Camera* current = nullptr;
};

} // namespace Corvane
