#pragma once
#include "corvane/core/PerWorld.h"
#include "corvane/scene/World.h"

#include <mutex>

namespace Orvel::ToolKit {

/// A component that the scene has, or else that is made, and kept across scenes, when somebody first asks for it. Once
/// it has been destroyed it can't be had again.
template<class T> class SingletonComponent : public Corvane::Component {
public:
    /// Throws ObjectDisposed after its end.
    static T& Instance() {
        std::lock_guard hold(lock);
        Global& global = Corvane::PerWorld<Global>();
        if (global.wasDestroyed)
            throw Corvane::ObjectDisposed(std::string(Corvane::FullNameOf<T>()), "Attempt to get destroyed object.");
        if (!global.instance) global.instance = FindOrCreate();
        return *global.instance;
    }

protected:
    void OnDestroy() override {
        std::lock_guard hold(lock);
        Global& global = Corvane::PerWorld<Global>();
        if (global.instance.Get() == this) global.wasDestroyed = true;
    }

private:
    struct Global {
        Corvane::Ref<T> instance;
        bool wasDestroyed = false;
    };
    /// One that is made may ask for the instance inside this call, hence the kind of lock.
    static inline std::recursive_mutex lock;

    static T* FindOrCreate() {
        using namespace Corvane;
        const std::string type(FullNameOf<T>());
        if (T* found = world->Find<T>()) {
            Log(LogLevel::Warning, "Object of type " + type + "was found and used as instance.");
            return found;
        }
        SceneObject& object = world->Create("(singleton) " + type);
        world->KeepAcrossScenes(object);
        return &object.Add<T>();
    }
};

} // namespace Orvel::ToolKit
