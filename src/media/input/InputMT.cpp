/*
 * Reads the pointer once a frame and turns it into messages to the object under it and to the
 * pressed one. Queries go through ThePointer, where the first to ask for an update in a frame has
 * Refresh do the work and later ones get its result. Refresh reads the devices, lets the menu have
 * its turn, finds the hit object, and reports first the change of highlight, then the press. Menu
 * keys are written into the same reader as the left button, so they take the same way from there
 * on.
 */
#include "media/input/InputMT.h"

#include "corvane/scene/SendMessage.h"
#include "corvane/system/Messenger.h"
#include "media/input/MenuNavigator.h"
#include "media/input/PointerReader.h"
#include "media/input/RaycastUtility.h"

namespace Orvel::ToolKit::LegacyInput {

using namespace Corvane;

namespace {

class Pointer {
public:
    Pointer() {
        menuNavigator.OnInteraction.Add(this, &Pointer::OnMenuInteraction);
        menuNavigator.OnNavigation.Add(this, &Pointer::OnMenuNavigation);
        menuNavigator.Initialize();
    }
    void Refresh();

    InputMT::Settings settings;
    Internal::PointerReader reader;
    MenuNavigator menuNavigator;
    Ref<SceneObject> dragObject;

private:
    Ref<SceneObject> FindObject(InputMTMenu* menu);
    void RefreshHighlight(const Ref<SceneObject>& hit);
    void RefreshPress(const Ref<SceneObject>& hit);
    void OnMenuInteraction(Ref<SceneObject> button, Bounds bounds, bool isPressed, bool isReleased);
    void OnMenuNavigation(Ref<SceneObject> button, int xDirection, int yDirection);

    long lastFrame = -1;
    Ref<SceneObject> previousHitObject;
    Ref<SceneObject> pressedByKey; // a button's own key presses it without selecting it
};

void Pointer::Refresh() {
    // The frame is stored before any message goes out. A receiver that asks for the pointer gets
    // here again, and has to return instead of starting a second round.
    if (std::exchange(lastFrame, Time().frame) == Time().frame) return;
    InputMT::Instance(); // for the frames in which nobody asks
    reader.Read(settings, dragObject.IsAlive());
    InputMTMenu* menu = menuNavigator.FindMenu();
    // This goes before FindObject, because a menu interaction clears mouseActivityDetected and may
    // set pressedByKey, and both decide what is found.
    menuNavigator.RefreshMenu(menu, dragObject);

    Ref<SceneObject> hit = FindObject(menu);
    if (hit && !hit->IsActive()) hit = nullptr;
    RefreshHighlight(hit);
    RefreshPress(hit);
    // Cleared only after RefreshPress: in the frame of the release that button must still be the
    // hit, or it would miss its click.
    if (!reader.IsAnyHeld()) pressedByKey = nullptr;
}

Ref<SceneObject> Pointer::FindObject(InputMTMenu* menu) {
    // While the pointer rests nothing is searched for. A button pressed by its own key goes before
    // the selection, and without a menu the last hit stays.
    if (!reader.mouseActivityDetected) return pressedByKey ? pressedByKey : menu ? menu->Selected : previousHitObject;
    pressedByKey = nullptr;
    SceneObject* found = Internal::RaycastUtility::Raycast(reader.position, settings);
    // A miss clears the selection, too.
    if (menu) menu->Selected = found;
    return found;
}

void Pointer::RefreshHighlight(const Ref<SceneObject>& hit) {
    if (hit == previousHitObject) return;
    const Ref<SceneObject> previous = std::exchange(previousHitObject, hit);
    SendMessage(previous, InputMT::MouseExitName);
    SendMessage(hit, InputMT::MouseEnterName);
    Messenger::Send(InputMT::HighlightChangeNameOld, previous, hit);
    Messenger::Send(InputMT::HighlightChangeName, previous, hit);
}

void Pointer::RefreshPress(const Ref<SceneObject>& hit) {
    SendMessage(hit, InputMT::MouseOverName);
    if (hit && reader.IsFirstDown()) {
        dragObject = hit;
        SendMessage(hit, InputMT::MouseDownName);
    }
    const Ref<SceneObject> pressed = dragObject; // its receivers may change that
    if (!pressed) return;
    if (reader.IsAnyHeld()) {
        SendMessage(pressed, InputMT::MouseDragName);
        return;
    }
    // A click needs the release on the pressed object. If the tracking was reset or all input was
    // lost, the press ends with Up alone.
    if (pressed == hit && !reader.resetTracking && !Input::HasLostAll())
        SendMessage(pressed, InputMT::MouseUpAsButtonName);
    SendMessage(pressed, InputMT::MouseUpName);
    dragObject = nullptr;
}

void Pointer::OnMenuInteraction(Ref<SceneObject> button, Bounds bounds, bool isPressed, bool isReleased) {
    // The keys take over from the pointer: FindObject no longer searches at its position, which is
    // now the middle of the button.
    reader.mouseActivityDetected = false;
    reader.position = bounds.center;
    if (isPressed) pressedByKey = button;
    Internal::MouseButtonState& left = reader.buttons[0];
    // A press and release in one frame still counts as held, so RefreshPress sends Drag now and
    // leaves Up to a frame in which nothing is held.
    if (isPressed && isReleased)
        left = {.IsHeld = true, .IsDown = true, .IsUp = true};
    else if (isPressed)
        left.Press();
    else if (isReleased)
        left.Unpress();
}

void Pointer::OnMenuNavigation(Ref<SceneObject> button, int xDirection, int yDirection) {
    // The axes are independent: a step of (1, -1) sends Right and then Down.
    if (xDirection)
        SendMessage(button, xDirection < 0 ? InputMT::MouseNavigateLeftName : InputMT::MouseNavigateRightName);
    if (yDirection) SendMessage(button, yDirection < 0 ? InputMT::MouseNavigateDownName : InputMT::MouseNavigateUpName);
}

Pointer& ThePointer(bool update) {
    Pointer& pointer = PerWorld<Pointer>();
    if (update) pointer.Refresh();
    return pointer;
}

Internal::MouseButtonState ButtonState(int index) {
    const auto& buttons = ThePointer(true).reader.buttons;
    // A negative index turns into a huge unsigned one, so this one comparison rejects both ends.
    return std::size_t(index) < buttons.size() ? buttons[std::size_t(index)] : Internal::MouseButtonState();
}

} // namespace

InputMT::Settings& InputMT::GetSettings() { return ThePointer(false).settings; }

Vector3 InputMT::mousePosition() { return ThePointer(true).reader.position; }

bool InputMT::GetMouseButton(int buttonIndex) { return ButtonState(buttonIndex).IsHeld; }
bool InputMT::GetMouseButtonDown(int buttonIndex) { return ButtonState(buttonIndex).IsDown; }
bool InputMT::GetMouseButtonUp(int buttonIndex) { return ButtonState(buttonIndex).IsUp; }
bool InputMT::GetMouseButton(bool update) { return ThePointer(update).reader.IsAnyHeld(); }
bool InputMT::GetMouseButtonDown(bool update) { return ThePointer(update).reader.IsFirstDown(); }
bool InputMT::GetMouseButtonUp(bool update) { return ThePointer(update).reader.IsLastUp(); }

Ref<SceneObject> InputMT::DragObject() { return ThePointer(false).dragObject; }
void InputMT::SetDragObject(Ref<SceneObject> object) { ThePointer(false).dragObject = object; }

// The current frame is read before the menu is added, so the key press that opened it can't press
// something in it as well. Removal needs no such reading.
void InputMT::AddMenu(InputMTMenu& menu) { ThePointer(true).menuNavigator.AddMenu(menu); }
void InputMT::RemoveMenu(InputMTMenu& menu) { ThePointer(false).menuNavigator.RemoveMenu(menu); }

void InputMT::Update() { PerWorld<Pointer>().Refresh(); }

} // namespace Orvel::ToolKit::LegacyInput
