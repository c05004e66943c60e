/*
 * Gives pointer tests a screen on which one world unit is one pixel, objects that note what
 * happens to them, and frames with chosen device events. Frame feeds the events and then runs the
 * world for a sixtieth of a second; the messages that result are joined in one static text, which
 * Heard takes away.
 */
#pragma once
#include "corvane/ContentFixture.h"
#include "corvane/core/Register.h"
#include "corvane/graphics/Camera.h"
#include "corvane/input/Input.h"
#include "corvane/physics/Collider2D.h"
#include "media/MediaTypes.h"
#include "media/input/InputMT.h"

/// Notes the messages that come to its object, except those of every frame.
struct Listener : Corvane::Component {
    FIELDS(Listener, OnMouseEnterMT, OnMouseExitMT, OnMouseDownMT, OnMouseUpAsButtonMT, OnMouseUpMT, OnMouseOverMT,
           OnMouseDragMT, OnMouseNavigateLeftMT, OnMouseNavigateDownMT)
    static inline std::string heard;
    // Counted instead of noted, so the text doesn't depend on how many frames a test runs.
    int overs = 0, drags = 0;
    // Starts with a function that does nothing, since calling an empty std::function would throw.
    std::function<void()> onLeft = [] {};

    // The comma goes between entries only, so two notes read "enter A, down A".
    void Note(const char* what) { heard += (heard.empty() ? "" : ", ") + (what + (" " + Owner().name)); }
    void OnMouseEnterMT() { Note("enter"); }
    void OnMouseExitMT() { Note("exit"); }
    void OnMouseDownMT() { Note("down"); }
    void OnMouseUpAsButtonMT() { Note("click"); }
    void OnMouseUpMT() { Note("up"); }
    void OnMouseOverMT() { ++overs; }
    void OnMouseDragMT() { ++drags; }
    void OnMouseNavigateLeftMT() { onLeft(); }
    void OnMouseNavigateDownMT() { Note("downwards from"); }
};

/// The pointer, and a main camera whose units are pixels from the middle of the screen.
class PointerFixture : public ContentTest {
protected:
    using Kind = Corvane::DeviceEvent::Kind;

    PointerFixture() {
        Orvel::ToolKit::RegisterMediaTypes();
        Corvane::Register<Listener>();
        // The text is static and outlives a test, so what an earlier one left has to go.
        Listener::heard.clear();
        camera = &MakeCamera();
        camera->Owner().tag = "MainCamera";
        Orvel::ToolKit::LegacyInput::InputMT::Instance();
    }

    Corvane::Camera& MakeCamera() {
        auto& made = Make<Corvane::Camera>("camera");
        // Half the height of the view: 720 units for 720 pixels.
        made.orthographicSize = 360;
        made.GetTransform().SetPosition({0, 0, -10});
        return made;
    }
    /// A listener that is 80 pixels wide and high.
    Corvane::SceneObject& Place(const std::string& name, Corvane::Vector3 at, Corvane::Transform* parent = nullptr) {
        Corvane::SceneObject& object = world.Create(name, parent);
        object.GetTransform().SetPosition(at);
        object.Add<Corvane::BoxCollider2D>().size = {80, 80};
        object.Add<Listener>();
        return object;
    }
    static Corvane::DeviceEvent At(Kind kind, int id, Corvane::Vector2 at) {
        // Devices report fractions of the screen with y growing downwards, so (320, 180) becomes
        // (0.75, 0.25).
        return {kind, id, {0.5f + at.x / 1280, 0.5f - at.y / 720}, {}};
    }
    /// One frame, in which these happen.
    void Frame(const std::vector<Corvane::DeviceEvent>& events = {}) {
        for (const auto& event : events) Corvane::Input::Feed(event);
        world.Frame(1 / 60.f);
    }
    // The exchange leaves an empty text, so each call returns what came since the last one.
    static std::string Heard() { return std::exchange(Listener::heard, {}); }

    Corvane::Camera* camera;
};
