#pragma once
#include "corvane/graphics/Camera.h"
#include "foundation/singletons/ComponentSingleton.h"

namespace Orvel::ToolKit::LegacyInput {

/// A mouse inside the scene: its object goes where the pointer presses with the left or the right button. Without
/// UserInput, code moves and presses it instead. It has the buttons 0 to 2; others are never held.
class MouseEmulator final : public ComponentSingleton<MouseEmulator> {
    FIELDS(MouseEmulator, UserInput, Button0, Button1, Button2, Button0_Delta, Button1_Delta, Button2_Delta,
           cameraForTouch)
public:
    static constexpr ComponentSingletonAttribute attribute{.autoCreate = true};

    bool UserInput = true;
    bool Button0 = false, Button1 = false, Button2 = false;
    int Button0_Delta = 0, Button1_Delta = 0, Button2_Delta = 0; // 1 pressed in this frame, -1 released
    Corvane::Ref<Corvane::Camera> cameraForTouch;

    bool GetButton(int index);
    bool GetButtonDown(int index) { return GetButtonDelta(index) > 0; }
    bool GetButtonUp(int index) { return GetButtonDelta(index) < 0; }
    void SetButton(int index, bool value);
    void ButtonOn(int id) { SetButton(id, true); }
    void ButtonOff(int id) { SetButton(id, false); }
    /// Keeps the sign of the value.
    void SetButtonDelta(int index, int value);

    Corvane::Vector3 GetPos();
    void SetPos(Corvane::Vector3 position) { GetTransform().SetPosition(position); }

    /// Its own, else the main camera, which it then keeps; null when there is neither.
    Corvane::Camera* CameraForTouch();
    /// The pointer in the world; without a camera, where the object is.
    Corvane::Vector3 ActualMousePos3D();

protected:
    void Update() override;

private:
    int GetButtonDelta(int index);

    long frameCount = -1; // of the last update
};

} // namespace Orvel::ToolKit::LegacyInput
