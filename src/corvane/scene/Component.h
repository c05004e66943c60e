#pragma once
#include "corvane/core/Fields.h"
#include "corvane/core/Injected.h"
#include "corvane/core/Routine.h"

#include <array>

namespace Corvane {

class FrameList;
class SceneObject;
class TimeAllowance;
class Transform;

/// A flag of a component that takes effect when it is set, callbacks included.
class Switch {
public:
    explicit Switch(Component& component) : component(component) {}
    Switch(const Switch&) = delete;
    operator bool() const { return on; }
    Switch& operator=(bool value);
    Switch& operator=(const Switch& other) { return *this = bool(other); }

private:
    Component& component;
    bool on = true;
};

/// What gives a scene object its looks or its behaviour. The engine calls the functions below; a class overrides those
/// that it needs, as protected members, and each failure in them is logged and ends that call only.
class Component : public Object {
    FIELDS(Component, enabled)
public:
    Component() = default;

    Switch enabled{*this};

    /// The object that it sits on; throws once this is destroyed, which a function that goes on later may find.
    SceneObject& Owner() const;
    Transform& GetTransform() const;

    /// Starts a routine; its first step runs at once. It ends when this is destroyed or its object switched off.
    RoutineHandle Run(Routine routine) { return RoutineList::Run(*this, std::move(routine)); }
    void StopRoutines() { RoutineList::StopAll(*this); }

    /// Whether it is alive, on an active object, and may start routines.
    bool CanRun() const;
    bool IsActiveAndEnabled() const { return running; }
    /// That of the bundle that it, or its original, came from. Null for all others, also if they are on such an object.
    TimeAllowance* Allowance() const { return allowance; }
    std::string Title() const override;

protected:
    /// A class may have one of its own, whose parameters say what a container injects before it wakes.
    void Construct() {}

    virtual void Wake() {}       // once, when its object is active for the first time; references are set by then
    virtual void OnEnable() {}   // each time it begins to take part
    virtual void Start() {}      // once, before its first frame
    virtual void Update() {}     // once a frame
    virtual void Animate() {}    // once a frame, after all updates, routines and tasks: for what moves by itself
    virtual void LateUpdate() {} // once a frame, after all animations have moved
    virtual void OnDisable() {}
    virtual void OnDestroy() {}   // only if it ever woke
    virtual void OnPause(bool) {} // the application goes to the background, or comes back
    virtual void OnFocus(bool) {}
    virtual void OnQuit() {}

private:
    friend class Container;
    friend class RoutineList;
    friend class SceneObject;
    friend class SceneReader;
    friend class Switch;
    friend class World;
    friend class FrameList;

    /// Wakes, enables or disables it until it fits its object, however often its own callbacks change that.
    void Follow();
    void Join();
    void Leave();
    void ChangeLists(void (FrameList::*change)(Component&));

    SceneObject* owner = nullptr;
    TimeAllowance* allowance = nullptr;
    bool awake = false, running = false, started = false, dying = false, following = false;
    RoutineState* newestRoutine = nullptr;
    std::uint32_t routineStops = 0;
    std::array<std::uint32_t, 4> places{}; // in the world's lists of what to call each frame
};

} // namespace Corvane
