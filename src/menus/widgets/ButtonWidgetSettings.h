#pragma once
#include "corvane/physics/Collider.h"

namespace Orvel::ToolKit::StandardMenus {

/// How a button answers a finger. Scales are factors for the one at which it rests.
struct TouchEffectParameters {
    FIELDS(TouchEffectParameters, duration, cycles, powerDecay, amplitude, extraScale, speed, selectedScale,
           initialScale)
    static constexpr Corvane::FieldRange fieldRanges[] = {{"powerDecay", 0, 100}};

    float duration = 0.3f; // of the wobble, in seconds of game time
    int cycles = 1;
    float powerDecay = 1; // the larger, the later it dies down
    float amplitude = 0.05f;
    Corvane::Vector3 extraScale = Corvane::Vector3::One; // while it wobbles
    float speed = 1;                                     // of the swirl, in degrees a second
    Corvane::Vector3 selectedScale{1.01f, 1.01f, 1};     // while it is pressed
    Corvane::Vector3 initialScale;                       // the scale at which it rests, unless this is zero

    // `t` goes from 0 to 1. From there on they are false, and change nothing.
    /// Makes a scale wider and lower, or the other way round.
    bool WobbleReaction(float t, Corvane::Vector3& scale) const;
    /// Turns on about z by what this frame adds.
    bool SwirlReaction(float t, Corvane::Vector3& eulerAngles) const;
};

class ButtonWidgetSettings {
    FIELDS(ButtonWidgetSettings, widget, parentalGate, isAudioEffect, useMouseDown, _canExecute, isTouchEffect,
           touchEffect, showAdvncedMode, afterTouchSkipFrames, ignoreMultiTouch, asyncTouch, asyncFrameRunTouch)
public:
    static constexpr Corvane::StoredName storedNames[] = {{"_canExecute", "canExecute"}};

    Corvane::Ref<Corvane::SceneObject> widget;      // what is scaled; the button's own object when it wakes without one
    Corvane::Ref<Corvane::Collider> widgetCollider; // that of the button's object, once it is awake
    bool parentalGate = true;                       // for buttons that lead out of the app: they ask the gate first
    bool isAudioEffect = true;                      // it clicks, whatever an app's own sound switch says
    bool useMouseDown = false;                      // the press is the touch, not the release
    /// It wobbles, and acts when that is over. While game time stands still it is never over.
    bool isTouchEffect = true;
    TouchEffectParameters touchEffect;
    bool showAdvncedMode = false; // for an editor
    int afterTouchSkipFrames = 0; // in which it glides back after the wobble
    bool ignoreMultiTouch = true; // it refuses touches while another button is busy with one
    bool asyncTouch = false;      // it acts while it wobbles,
    int asyncFrameRunTouch = 2;   // so many frames after the touch

    bool canExecute() const { return _canExecute; }
    /// Switches its collider, too, so that a finger reaches what lies below.
    void SetCanExecute(bool value);

private:
    bool _canExecute = true;
};

} // namespace Orvel::ToolKit::StandardMenus
