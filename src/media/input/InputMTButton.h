#pragma once
#include "corvane/graphics/Camera.h"
#include "corvane/scene/SceneObject.h"

namespace Orvel::ToolKit::LegacyInput {

class InputMTMenu;

/// What the keys can select in an InputMTMenu. It is as large as its renderers; with interface graphics alone, no step
/// finds it.
class InputMTButton final : public Corvane::Component {
    FIELDS(InputMTButton, ButtonName, Selectable, ReactToDefault, ReactToSelection, OwnerCamera, BoundsObject,
           HorizontalConnections, VerticalConnections, TransitionLeft, TransitionRight, TransitionUp, TransitionDown)
    using Target = Corvane::Ref<Corvane::SceneObject>;

public:
    std::string ButtonName; // presses it, too: while it is selected or, if it isn't Selectable, at any time
    bool Selectable = true;
    bool ReactToDefault = true;                                           // the menu's ButtonName presses it
    bool ReactToSelection = false;                                        // a step onto it is a click
    Corvane::Ref<Corvane::Camera> OwnerCamera;                            // else the main one
    Target BoundsObject;                                                  // is measured in place of its own object
    std::vector<Target> HorizontalConnections, VerticalConnections;       // if any: the only ones to step to, or from
    Target TransitionLeft, TransitionRight, TransitionUp, TransitionDown; // where a step goes, while that is active

    /// On the screen, as last measured: pixels, and the distance from the camera as z.
    Corvane::Bounds bounds;
    /// Whether that measurement has found a renderer.
    bool bounds_initialized() const { return hasBounds; }

    /// The nearest from here upwards, or null.
    InputMTMenu* Menu() const;
    /// Whether its connections allow a step along one of these axes; they do when there is no `other`.
    bool CanConnect(const Target& other, bool canGoX, bool canGoY) const;
    /// Sideways goes before up and down.
    Target GetTransition(int moveX, int moveY) const;

    /// Measures it, and tells whether there was a renderer.
    bool CalcBounds();
    /// The same, and if there was, lets `total` hold it, too.
    void UpdateBounds(std::optional<Corvane::Bounds>& total);
    /// Any object as the main camera shows it; for none, an empty box.
    static Corvane::Bounds CalcBounds(const Target& object);

private:
    bool hasBounds = false;
};

} // namespace Orvel::ToolKit::LegacyInput
