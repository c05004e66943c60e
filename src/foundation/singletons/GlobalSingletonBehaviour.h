#pragma once
#include "corvane/core/PerWorld.h"
#include "corvane/scene/World.h"
#include "corvane/system/Format.h"
#include "foundation/scene/SceneObjects.h"

namespace Orvel::ToolKit {

/// What both kinds of global singleton have in common. Main thread only.
template<class T> class GlobalSingleton : public Corvane::Component {
public:
    static void SetInstance(Corvane::Ref<T> instance) { State().instance = instance; }

    /// Whether there is an instance; one that is switched off is switched on first, if asked.
    static bool Run(bool forceActivateObject) {
        Corvane::Ref<T> instance = T::Instance();
        if (!instance) return false;
        if (forceActivateObject && !instance->Owner().IsActive()) instance->Owner().SetActive(true);
        return true;
    }
    using Component::Run;

protected:
    virtual void DoAwake() {}   // in place of Wake: only for the one that became the instance
    virtual void DoDestroy() {} // in place of OnDestroy

    struct Global {
        Corvane::Ref<T> instance;
        bool destroyed = false;
    };
    static Global& State() { return Corvane::PerWorld<Global>(); }
    bool HasOther() const { return State().instance && State().instance.Get() != this; }

    void OnDestroy() override {
        if (State().instance.Get() != this || State().destroyed) return;
        State().destroyed = true;
        Corvane::Guarded(*this, "DoDestroy", [this] { DoDestroy(); });
        State().instance = nullptr;
    }
};

/// A component that the container makes; everybody reaches it by its class. The first one is it, others do nothing.
template<class T> class GlobalSingletonBehaviourDI : public GlobalSingleton<T> {
public:
    /// Throws before the container has made it; null for good once it has been destroyed.
    static Corvane::Ref<T> Instance() {
        const auto& state = GlobalSingleton<T>::State();
        if (!state.instance && !state.destroyed)
            throw Corvane::NullReference(
                Corvane::Format("Type {0} not installed in Wirebox", Corvane::FullNameOf<T>()));
        return state.instance;
    }

protected:
    void Wake() override {
        using namespace Corvane;
        const std::string type(FullNameOf<T>());
        Log(Corvane::LogLevel::Info, type + " :awake");
        if (this->HasOther()) return;
        this->State().instance = static_cast<T*>(this);
        world->KeepAcrossScenes(this->Owner());
        try {
            this->DoAwake();
            Log(Corvane::LogLevel::Info, Format("instance of {0} {1}", type, this->Owner().name));
        } catch (...) {
            Log(Corvane::LogLevel::Error, "error DoAwake at " + type);
            Log(Corvane::LogLevel::Error, Describe(std::current_exception()));
        }
    }
};

/// A component that the scene has, or else that is made when somebody asks for it. The object of a second one is
/// destroyed.
template<class T> class GlobalSingletonBehaviour : public GlobalSingleton<T> {
public:
    /// Never null, except while it is being destroyed.
    static Corvane::Ref<T> Instance() {
        const auto& state = GlobalSingleton<T>::State();
        return state.instance || state.destroyed ? state.instance : Load();
    }

    /// Destroys it, alone or with its object. The next who asks gets another one.
    static void Release(bool justComponent) {
        const auto& [instance, destroyed] = GlobalSingleton<T>::State();
        if (!instance || destroyed) return;
        Corvane::world->Destroy(justComponent ? instance.Get() : static_cast<Corvane::Object*>(&instance->Owner()));
    }

protected:
    void Wake() override {
        if (std::exchange(awaken, true)) return;
        if (this->HasOther()) return Corvane::world->Destroy(&this->Owner());
        this->State().instance = static_cast<T*>(this);
        this->DoAwake();
    }
    void OnDestroy() override {
        GlobalSingleton<T>::OnDestroy();
        this->State().destroyed = false;
    }

private:
    static Corvane::Ref<T> Load() {
        T* found = Corvane::world->Find<T>();
        if (!found) {
            std::string name = "_autoGlobal_" + std::string(Corvane::NameOf<T>());
            found = &Corvane::world->Create(name, &Parent()).template Add<T>();
        }
        static_cast<GlobalSingletonBehaviour*>(found)->Wake(); // its object may be about to wake, but others ask now
        return found;
    }
    static Corvane::Transform& Parent() {
        constexpr const char* name = "_autoGlobal_Singleton";
        Corvane::SceneObject* parent = SceneObjects::OwnByName(name);
        if (!parent) {
            parent = &Corvane::world->Create(name);
            Corvane::world->KeepAcrossScenes(*parent);
        }
        return parent->GetTransform();
    }

    bool awaken = false;
};

} // namespace Orvel::ToolKit
