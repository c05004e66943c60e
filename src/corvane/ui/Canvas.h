#pragma once
#include "corvane/core/EnumNames.h"
#include "corvane/graphics/Camera.h"
#include "corvane/scene/ElementRect.h"
#include "corvane/scene/NearestAbove.h"
#include "corvane/scene/Roster.h"

namespace Corvane {

enum class CanvasSpace {
    Overlay, // on the screen, above everything in the world
    Camera,  // fills what a camera shows, among what that camera draws
    World,   // an object of the world like others
};
enum class ScaleMode {
    ConstantPixelSize,   // a unit of the canvas is a pixel of the screen
    ScaleWithScreenSize, // by the reference size
};
enum class ScreenMatch {
    Expand, // the canvas is never smaller than the reference size
    Shrink, // and never larger
};
ENUM_NAMES(CanvasSpace, Overlay, Camera, World)
ENUM_NAMES(ScaleMode, ConstantPixelSize, ScaleWithScreenSize)
ENUM_NAMES(ScreenMatch, Expand, Shrink)

/// The root of interface elements. Its units are pixels of a screen of the reference size; on others it is scaled.
/// A canvas below another one draws with it, unless it has a sorting order of its own. World positions on an overlay
/// canvas are screen positions in pixels, whatever object it hangs below.
class Canvas final : public Component {
    FIELDS(Canvas, space, worldCamera, planeDistance, sortingOrder, overrideSorting, scaleMode, referenceSize,
           screenMatch, referencePixelsPerUnit)
public:
    static constexpr FieldRange fieldRanges[] = {{"referenceSize", 1, 100'000},
                                                 {"referencePixelsPerUnit", 0.001, 100'000}};

    CanvasSpace space = CanvasSpace::Overlay;
    Ref<Camera> worldCamera;            // for CanvasSpace::Camera; absent: the main camera
    std::optional<float> planeDistance; // how far in front of that camera it lies; absent: it keeps its z
    int sortingOrder = 0;
    bool overrideSorting = false;
    ScaleMode scaleMode = ScaleMode::ScaleWithScreenSize;
    Vector2 referenceSize{1280, 720};
    ScreenMatch screenMatch = ScreenMatch::Expand;
    float referencePixelsPerUnit = 1; // its own units for one of a sprite: how large borders and tiles are

    /// Lets a camera show it from now on, and moves it there at once.
    void ShowThrough(Camera& camera, float distance);

    /// The part of the screen that it fills, in pixels from the lower left: its camera's, or all.
    Rect PixelRect() const;
    /// Screen pixels for one unit of the canvas.
    float ScaleFactor() const;
    /// The outermost canvas around this one, whose space, camera and size count; or itself.
    Canvas& Root();
    const Canvas& Root() const { return const_cast<Canvas*>(this)->Root(); }
    /// The nearest one from here upwards that has its own sorting order.
    Canvas& SortingRoot();
    /// Whether it and all canvases around it are enabled.
    bool IsShown() const;
    /// Who shows it: null for an overlay, and for a world canvas, which all cameras show.
    Camera* ShownBy() const;
    /// The canvas that an element belongs to: the nearest one above it, or itself.
    static Canvas* Of(const Component& element);

    /// A frame's step before its touches: puts back the overlays that what they hang below has carried off.
    static void ReturnOverlays();

protected:
    void OnEnable() override;
    void OnDisable() override;
    void LateUpdate() override; // follows the size of the screen

private:
    Canvas* Outer() const;
    void Arrange();

    friend Roster<Canvas>;
    std::size_t placeInRoster = 0;
    NearestAbove<Canvas> outer;
};

} // namespace Corvane
