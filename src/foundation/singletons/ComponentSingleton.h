#pragma once
#include "corvane/core/PerWorld.h"
#include "corvane/scene/World.h"
#include "corvane/system/Format.h"
#include "foundation/scene/TransformExtensions.h"

#include <mutex>

namespace Orvel::ToolKit {

struct ComponentSingletonAttribute {
    bool onlyActive = false;       // don't look for it on inactive objects
    bool autoCreate = false;       // make one when the scenes have none
    bool keepAcrossScenes = false; // the one that was made stays
};

/// A component that registers itself when it wakes; the first one stays. Its class chooses with
/// `static constexpr ComponentSingletonAttribute attribute{...};`.
template<class T> class ComponentSingleton : public Corvane::Component {
public:
    static constexpr ComponentSingletonAttribute attribute{};

    /// May be null: when there is none and none may be made, and once the application quits. Cheap while there is one.
    static Corvane::Ref<T> Instance() {
        std::lock_guard hold(lockObject);
        Global& global = Corvane::PerWorld<Global>();
        if (global.applicationIsQuitting) return nullptr;
        if (!global.instance) InitializeInstance(global);
        return global.instance;
    }

protected:
    static void SetInstance(Corvane::Ref<T> value) {
        std::lock_guard hold(lockObject);
        Global& global = Corvane::PerWorld<Global>();
        if (global.applicationIsQuitting) return;
        global.wasSearched = false;
        if (!global.instance || !value)
            global.instance = value;
        else if (global.instance != value)
            Corvane::Log(Corvane::LogLevel::Error,
                         Corvane::Format("{0} instance already exists!\nCurrent: {1}\nNew: {2}",
                                         Corvane::FullNameOf<T>(), ObjectInfo(*global.instance), ObjectInfo(*value)));
    }

    void Wake() override { SetInstance(this->Owner().template Get<T>()); }
    void OnEnable() override { SetInstance(this->Owner().template Get<T>()); }
    void OnQuit() override { Corvane::PerWorld<Global>().applicationIsQuitting = true; }

private:
    struct Global {
        Corvane::Ref<T> instance;
        bool wasSearched = false; // since an instance was last set
        bool applicationIsQuitting = false;
    };
    /// One that is made registers itself inside this call, hence the kind of lock.
    static inline std::recursive_mutex lockObject;

    static void InitializeInstance(Global& global) {
        using namespace Corvane;
        if (!std::exchange(global.wasSearched, true)) {
            global.instance = world->Find<T>();
            if (!global.instance && !T::attribute.onlyActive) global.instance = world->Find<T>(Search::InactiveToo);
        }
        if (global.instance || !T::attribute.autoCreate) return;
        global.wasSearched = false;
        SceneObject& object = world->Create(std::string(FullNameOf<T>()));
        global.instance = &object.Add<T>();
        if (T::attribute.keepAcrossScenes) world->KeepAcrossScenes(object);
    }
    static std::string ObjectInfo(T& component) {
        return component.Owner().scene->path + "/" + *GetHierarchyPath(component.GetTransform());
    }
};

} // namespace Orvel::ToolKit
