#pragma once
#include "corvane/core/Event.h"
#include "corvane/core/Task.h"
#include "corvane/scene/Scene.h"

#include <string>

namespace Corvane {

class SceneObject;

/// A component that binds a scene's own services. It runs before anything of the scene is injected or wakes, so it may
/// use only its authored fields.
class ISceneInstaller {
public:
    virtual ~ISceneInstaller() = default;
    virtual void InstallBindings(Container& container) = 0;
};

class SceneLoader {
public:
    enum class Mode { InPlaceOfOthers, BesideOthers };

    /// Opens `assets/scenes/NAME.json`. Its objects are made, its installers run, its eager services are built, all
    /// components are injected, and then the active ones wake. The others' objects are gone before that. A file that
    /// can't be read fails the task, and the open scenes stay. One that holds wrong data fails it later; nothing of it
    /// stays then. A load in place of others also takes the place of the loads that are still on their way: those end
    /// as cancelled.
    static Task<Scene*> Load(std::string name, Mode mode = Mode::InPlaceOfOthers);
    /// The same for the scene that has this place, from 0 on, in the list of names `assets/scenes.json`.
    static Task<Scene*> Load(int number, Mode mode = Mode::InPlaceOfOthers);

    /// A scene has been loaded: its objects are awake, so they may have subscribed, and none has had its first frame.
    static inline Event<Scene&, Mode> OnOpened;
    /// A scene has gone with its objects and services; also one that failed to load, but none at the world's end.
    static inline Event<Scene&> OnClosed;

private:
    static void Begin(Scene& scene, const std::vector<SceneObject*>& roots);
};

} // namespace Corvane
