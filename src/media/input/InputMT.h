#pragma once
#include "foundation/singletons/ComponentSingleton.h"

#include <numbers>

namespace Orvel::ToolKit::LegacyInput {

class InputMTMenu;

/// The one pointer of the program: the mouse, one finger at a time, or the keys in an InputMTMenu. It is read once a
/// frame, by whoever asks first, and tells the object whose collider lies under it what happens.
///
/// A component hears a message by listing a method of that name in its FIELDS:
///
///     FIELDS(Bell, OnMouseUpAsButtonMT)
///     void OnMouseUpAsButtonMT() { Ring(); }
///
/// What is switched off isn't under the pointer any more: it hears Exit and the rest of its press, but is not clicked.
/// The component itself only brings the frames.
class InputMT final : public ComponentSingleton<InputMT> {
    FIELDS(InputMT)
public:
    static constexpr ComponentSingletonAttribute attribute{
        .onlyActive = true, .autoCreate = true, .keepAcrossScenes = true};

    // To the object under the pointer, which stays so after the finger has gone. Over comes in every frame.
    static constexpr auto MouseEnterName = "OnMouseEnterMT", MouseOverName = "OnMouseOverMT",
                          MouseExitName = "OnMouseExitMT", MouseDownName = "OnMouseDownMT";
    // To the pressed object: Drag in every frame, at last Up. Before that UpAsButton, if the player lets go on it.
    static constexpr auto MouseDragName = "OnMouseDragMT", MouseUpAsButtonName = "OnMouseUpAsButtonMT",
                          MouseUpName = "OnMouseUpMT";
    // To a menu's selection, before a step leaves it.
    static constexpr auto MouseNavigateLeftName = "OnMouseNavigateLeftMT",
                          MouseNavigateRightName = "OnMouseNavigateRightMT",
                          MouseNavigateDownName = "OnMouseNavigateDownMT", MouseNavigateUpName = "OnMouseNavigateUpMT";
    // Through the Messenger, one after the other, with two Ref<SceneObject>: what was under the pointer, and what is.
    static constexpr std::string_view HighlightChangeNameOld = "OnHightlightChange",
                                      HighlightChangeName = "OnHighlightChange";

    /// Which finger is followed.
    enum class TrackingMode {
        Corvane, // none: the engine's mouse, which fingers move, too
        Any,     // one that is there already, else a new one
        First,   // a new one, until it lifts
        Last,    // a new one, until the next takes over
    };
    /// When the next one takes over.
    enum class SwitchingCondition { Always, NotWhileDrag, OnCollider };
    /// What counts where a flat collider and a box lie under the pointer; equally close, it is the box.
    enum class RaycastPreference { Closest, Collider2D, Collider3D };

    struct Settings {
        TrackingMode trackingMode = TrackingMode::Last;
        SwitchingCondition switchingCondition = SwitchingCondition::OnCollider;
        RaycastPreference raycastPreference = RaycastPreference::Closest;
        bool IsCheckTouchOverUI = false; // nothing is found while the mouse or any finger is on an interface element
    };
    static Settings& GetSettings();

    /// In pixels from the lower left; at first the middle of the screen.
    static Corvane::Vector3 mousePosition();
    // Those of a finger: the engine knows no stylus.
    static constexpr float touchPressure = 1, touchAltitude = std::numbers::pi_v<float> / 2, touchAzimuth = 0;

    // 0 left, 1 right, 2 middle; fingers and keys press the left one. Any other is never held.
    static bool GetMouseButton(int buttonIndex);
    static bool GetMouseButtonDown(int buttonIndex);
    static bool GetMouseButtonUp(int buttonIndex);
    // All three as one, which goes down with the first and up with the last. Without `update` the answer may be that
    // of the frame before.
    static bool GetMouseButton(bool update);
    static bool GetMouseButtonDown(bool update);
    static bool GetMouseButtonUp(bool update);

    /// The pressed object. Who takes it away keeps the rest of the press from it.
    static Corvane::Ref<Corvane::SceneObject> DragObject();
    static void SetDragObject(Corvane::Ref<Corvane::SceneObject> object);

    // Menus do this themselves.
    static void AddMenu(InputMTMenu& menu);
    static void RemoveMenu(InputMTMenu& menu);

protected:
    void Update() override;
};

} // namespace Orvel::ToolKit::LegacyInput
