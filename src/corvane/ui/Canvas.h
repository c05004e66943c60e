#pragma once
#include "corvane/graphics/DrawList.h"
#include "corvane/scene/RectTransform.h"

namespace Corvane {

class Camera;

enum class CanvasSpace {
    Overlay, // on the screen, above everything in the world
    Camera,  // fills what a camera shows, among what that camera draws
    World,   // an object of the world like others
};
enum class ScreenMatch {
    Expand, // the canvas is never smaller than the reference size
    Shrink, // and never larger
};

/// The root of interface elements. Its units are pixels of a screen of the reference size; on others it is scaled.
/// A canvas below another one draws with it, unless it has a sorting order of its own.
class Canvas final : public Component {
    FIELDS(Canvas, space, worldCamera, sortingOrder, overrideSorting, referenceSize, screenMatch)
public:
    CanvasSpace space = CanvasSpace::Overlay;
    Ref<Camera> worldCamera; // for CanvasSpace::Camera; absent: the main camera
    int sortingOrder = 0;
    bool overrideSorting = false;
    Vector2 referenceSize{1280, 720};
    ScreenMatch screenMatch = ScreenMatch::Expand;

    /// Screen pixels for one unit of the canvas.
    float ScaleFactor() const;
    /// The canvas that an element belongs to: the nearest one above it, or itself.
    static Canvas* Of(const Component& element);

protected:
    void OnEnable() override;
    void OnDisable() override;
    void LateUpdate() override; // follows the size of the screen
};

} // namespace Corvane
