#pragma once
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
    /// stays then.
    static Task<Scene*> Load(std::string name, Mode mode = Mode::InPlaceOfOthers);

private:
    static void Begin(Scene& scene, const std::vector<SceneObject*>& roots);
};

} // namespace Corvane
