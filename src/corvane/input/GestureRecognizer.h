#pragma once
#include "corvane/core/Event.h"
#include "corvane/math/Vector.h"
#include "corvane/scene/Component.h"

namespace Corvane {

struct Touch;

/// Watches the fingers on the whole screen for one kind of gesture; the mouse counts as one finger. A gesture goes from
/// the first finger's touch until the last one lifts. A finger that was there before it listened is no part of any, and
/// one that is cancelled, like being switched off, ends the gesture without a word.
///
/// Distances are centimetres; a screen that doesn't tell has 160 dots per inch.
class GestureRecognizer : public Component {
    FIELDS(GestureRecognizer, ignoresSwitch)
public:
    bool ignoresSwitch = false; // it listens while Gestures are off: for the view that has switched them off

protected:
    struct Contact {
        int id;
        Vector2 start, position, delta{}; // in pixels
        bool hasLifted = false;           // in this frame
    };
    /// Each frame of a gesture. `down` of the fingers stay on the screen; with none, this is its last frame.
    virtual void Follow(const std::vector<Contact>& fingers, int down) = 0;
    /// The gesture is over, one way or another.
    virtual void Forget() = 0;
    static float Centimetres(Vector2 pixels);

    void Update() final;
    void OnDisable() final { End(); }

private:
    void Take(const Touch& touch);
    void End();

    std::vector<Contact> contacts;
};

/// A short touch, with any number of fingers.
class TapRecognizer final : public GestureRecognizer {
    FIELDS(TapRecognizer, maxSeconds, maxMovement)
public:
    float maxSeconds = 0.5f; // whatever the time scale is
    float maxMovement = 1;   // of each finger from where it began

    /// The pixel at which the last finger has lifted, and the most that were there at once.
    Event<Vector2, int> Recognized;

private:
    void Follow(const std::vector<Contact>& fingers, int down) override;
    void Forget() override { mostFingers = 0, hasStrayed = false; }

    double began = 0;
    int mostFingers = 0;
    bool hasStrayed = false;
};

/// Fingers that move together.
class PanRecognizer final : public GestureRecognizer {
    FIELDS(PanRecognizer, minDistance, minTouches)
public:
    float minDistance = 0.5f; // that their middle has to move
    int minTouches = 1;

    /// They have moved far enough.
    Event<> Recognized;
    /// After that, too few of them are left. With the pixels that their middle has moved since; a finger that comes or
    /// goes moves nothing.
    Event<Vector2> Completed;

private:
    void Follow(const std::vector<Contact>& fingers, int down) override;
    void Forget() override { travel = {}, isPanning = false; }

    Vector2 travel; // since there are enough fingers, and then since it was recognized
    bool isPanning = false;
};

} // namespace Corvane
