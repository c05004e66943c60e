#pragma once
#include "corvane/core/ServiceMemory.h"
#include "corvane/core/Task.h"
#include "corvane/scene/SceneObject.h"

#include <any>
#include <memory>
#include <unordered_map>

namespace Corvane {

// What a service's constructor, or a component's Construct, can ask for besides `T&`, a service:

/// A text that tells two bindings of one type apart: Named<"Levels", LevelContainer>.
template<std::size_t Length> struct Text {
    char value[Length];
    constexpr Text(const char (&text)[Length]) { std::copy_n(text, Length, value); }
};
template<class T> using Link = std::conditional_t<std::derived_from<T, Object>, Ref<T>, T*>;
template<Text Id, class T> struct Named {
    Link<T> target;
    auto* operator->() const { return &*target; }
    auto& operator*() const { return *target; }
};
/// A service, or a component, that may not be bound.
template<class T> struct Maybe {
    Link<T> service = nullptr;
    explicit operator bool() const { return bool(service); }
    Link<T> operator->() const { return service; }
};
/// A service that is only built when it is first used.
template<class T> struct Lazy {
    std::function<T&()> get;
    T& operator*() const { return get(); }
    T* operator->() const { return &get(); }
};
/// All that is bound under a contract, in the order of binding.
template<class T> struct Every {
    std::vector<T*> services;
    auto begin() const { return services.begin(); }
    auto end() const { return services.end(); }
};
// Also: Ref<T>, for what lives in a scene and may go first; std::unique_ptr<T>, for what is bound "per use".

/// Contracts that the container itself serves, for those services that are bound under them.
struct IInitializable {
    virtual ~IInitializable() = default;
    virtual void Initialize() = 0; // once, after the scene woke
};
struct ITickable {
    virtual ~ITickable() = default;
    virtual void Tick() = 0; // every frame, before the components
};
struct IDisposable {
    virtual ~IDisposable() = default;
    virtual void Dispose() = 0; // when the container ends
};

/// Who asks for a service: a factory may answer each class with its own, and errors name the whole chain.
struct Asker {
    std::string_view name, fullName;
    const Asker* above = nullptr;
    std::vector<std::pair<const void*, void*>> extras{}; // arguments by type that come from the caller
};

template<class T> class Binding;

/// Builds the services and holds them; whoever needs one names it in its constructor.
///
///     container.Bind<AudioManager>().To<IAudioManager>().NonLazy();
///     container.Bind<LevelContainer>().WithId("Levels").FromInstance(levels);
class Container {
public:
    /// A child sees what its parent has bound. The parent outlives it.
    explicit Container(Container* parent = nullptr);
    Container(const Container&) = delete;
    ~Container();

    /// Begins a binding, which counts from the end of the statement. Without more it is one service for all, under its
    /// own type, built at the first use.
    template<class T> Binding<T> Bind() { return Binding<T>(*this); }

    /// The service; throws an Error that says who asked for what. Of two bindings the last one answers.
    template<class T> T& Resolve(std::string_view id = {}) { return Resolve<T>(Asker{"a caller", {}}, id); }
    template<class T> bool IsBound(std::string_view id = {}) const;
    template<class T> std::vector<T*> ResolveAll() { return ResolveAll<T>(Asker{"a caller", {}}); }

    /// Builds an object that isn't bound, with injected arguments; `extras` go where their types are asked for.
    template<class T, class... Extras> std::unique_ptr<T> Make(Extras&... extras);

    /// Hands every component of a tree what its Construct asks for, base classes first. Before the tree wakes.
    void Inject(SceneObject& tree);
    /// World::Copy with injected components.
    SceneObject& Copy(const SceneObject& source, Transform* parent = nullptr);
    /// SceneObject::Add with an injected component.
    template<class T> T& Add(SceneObject& object) { return static_cast<T&>(Add(object, TypeOf<T>())); }
    Component& Add(SceneObject& object, const TypeInfo& type);

    // What the engine calls, in this order, when the installers have run.
    void BuildEagerServices();
    void Initialize();
    void Tick();

private:
    template<class> friend class Binding;
    template<class> friend struct Detail::Injector;
    template<class> friend struct Argument;

    enum class Ownership { Container, Scene, PerUse };
    struct Provider {
        std::string_view name;
        std::function<void*(const Asker&)> make;
        Ownership ownership = Ownership::Container;
        bool eager = false, perAsker = false, building = false;
        std::string_view onlyFor; // empty: for all
        void* made = nullptr;
        Ref<Object> sceneObject; // what `made` lives in, when that may be destroyed
        std::unordered_map<std::string_view, void*> madeFor{};
    };
    struct Bound {
        const void* contract;
        std::string id;
        std::shared_ptr<Provider> provider;
        void* (*cast)(void*);
    };

    template<class T> static constexpr char contract = 0; // its address stands for the type

    template<class T> T& Resolve(const Asker& asker, std::string_view id, Ownership wanted = Ownership::Container);
    template<class T> T* Find(const Asker& asker, std::string_view id, Ownership wanted);
    template<class T> std::vector<T*> ResolveAll(const Asker& asker);
    template<class T> std::vector<T*> ResolveOwn(const Asker& asker);
    template<class T> T* Place(void* at, const Asker& asker);

    const Bound* FindBinding(const void* wanted, std::string_view id, const Asker* asker) const;
    void* Get(Provider& provider, const Asker& asker);
    void RefuseWrongUse(const Provider& provider, const Asker& asker, std::string_view type, Ownership wanted) const;
    [[noreturn]] static void ThrowUnbound(const Asker& asker, std::string_view type, std::string_view id);
    void Construct(const TypeInfo& type, void* self);
    SceneObject& Settle(SceneObject& made) const;
    SceneObject& CreateObject(const std::string& name) const;
    void Inject(Component& component);

    Container* parent;
    ServiceMemory* memory;
    std::vector<Bound> bindings;
    struct Tickable {
        ITickable* service;
        OwnerLife life; // a component may go before the container
    };
    std::vector<Tickable> tickables;
    bool tickablesKnown = false;
};

/// One line of an installer: what T is bound to and how it comes to be. Goes into the container when it ends.
template<class T> class Binding {
public:
    explicit Binding(Container& container) : container(container), provider(std::make_shared<Container::Provider>()) {
        provider->name = NameOf<T>();
    }
    Binding(const Binding&) = delete;
    ~Binding() {
        if (contracts.empty()) ToSelf();
        if (!provider->make && !provider->made) MakeItself();
        for (const auto& [contract, cast] : contracts) container.bindings.push_back({contract, id, provider, cast});
        container.tickablesKnown = false;
    }

    template<class... Interfaces> Binding& To() {
        (contracts.emplace_back(&Container::contract<Interfaces>,
                                [](void* made) -> void* { return static_cast<Interfaces*>(static_cast<T*>(made)); }),
         ...);
        return *this;
    }
    Binding& ToSelf() { return To<T>(); }
    Binding& WithId(std::string text) { return id = std::move(text), *this; }
    /// Answers only this class, and does so before bindings for all.
    template<class Consumer> Binding& OnlyFor() { return provider->onlyFor = FullNameOf<Consumer>(), *this; }

    /// One for all, built with what its constructor asks for; `extras` go where their types are asked for.
    template<class... Extras> Binding& Single(Extras... extras) {
        return Make([&c = container, kept = std::make_shared<std::tuple<Extras...>>(extras...)](const Asker& asker) {
            Asker self = With(*kept, asker);
            return c.memory->template Hold<T>([&](void* at) { return c.template Place<T>(at, self); });
        });
    }
    /// A new one for each who asks, as std::unique_ptr.
    Binding& PerUse() {
        provider->ownership = Container::Ownership::PerUse;
        return Make([&c = container](const Asker&) { return c.template Make<T>().release(); });
    }
    /// Built by BuildEagerServices, not only at the first use.
    Binding& NonLazy() { return provider->eager = true, *this; }

    /// Something that exists and outlives the container, or a scene object or component.
    Binding& FromInstance(T& instance) {
        provider->made = &instance;
        NoteSceneObject(instance);
        return *this;
    }
    /// What a function returns for each class that asks: a reference to something it keeps itself, or a new value that
    /// the container keeps. It is called once a class.
    template<class Function> Binding& FromFactory(Function function) {
        provider->perAsker = true;
        if constexpr (std::is_reference_v<std::invoke_result_t<Function, const Asker&>>)
            return Make([function](const Asker& asker) -> T* { return &function(asker); });
        else
            return Make([&c = container, function](const Asker& asker) {
                return c.memory->template Hold<T>([&](void* at) { return ::new (at) T(function(asker)); });
            });
    }
    /// A component on a new object of this name. What the program's container makes stays across scenes.
    Binding& FromNewComponent(std::string objectName) {
        return Make([this_ = provider.get(), &c = container, objectName](const Asker&) {
            T& made = c.template Add<T>(c.CreateObject(objectName));
            this_->sceneObject = &made;
            return &made;
        });
    }
    /// The component of this type on a new copy of a template, which stays like that of FromNewComponent.
    Binding& FromTemplate(const SceneObject& source) {
        return Make([this_ = provider.get(), &c = container, &source](const Asker&) {
            T* made = c.Settle(c.Copy(source)).template GetInChildren<T>(Search::InactiveToo);
            if (!made) throw Error(source.name + " has no " + std::string(NameOf<T>()));
            this_->sceneObject = made;
            return made;
        });
    }

private:
    template<class Function> Binding& Make(Function function) {
        if constexpr (std::derived_from<T, Object>) provider->ownership = Container::Ownership::Scene;
        provider->make = [function](const Asker& asker) -> void* { return function(asker); };
        return *this;
    }
    void MakeItself() {
        if constexpr (std::is_abstract_v<T>)
            Make([](const Asker&) -> T* { throw Error(std::string(NameOf<T>()) + " is bound to nothing"); });
        else
            Single();
    }
    void NoteSceneObject(T& instance) {
        if constexpr (std::derived_from<T, Object>) {
            provider->sceneObject = &instance;
            provider->ownership = Container::Ownership::Scene;
        }
    }
    template<class... Extras> static Asker With(std::tuple<Extras...>& extras, const Asker& asker) {
        Asker self{NameOf<T>(), FullNameOf<T>(), &asker};
        std::apply([&](Extras&... each) { (self.extras.emplace_back(&Container::contract<Extras>, &each), ...); },
                   extras);
        return self;
    }

    Container& container;
    std::shared_ptr<Container::Provider> provider;
    std::string id;
    std::vector<std::pair<const void*, void* (*)(void*)>> contracts;
};

} // namespace Corvane

#include "corvane/core/ContainerDetail.h"
