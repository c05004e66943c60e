#pragma once
#include "corvane/core/Arguments.h"
#include "corvane/core/Task.h"
#include "corvane/scene/SceneObject.h"

#include <memory>
#include <unordered_map>

namespace Corvane {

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
    virtual void Dispose() = 0; // when the container ends; the last one made comes first, so what it needs still works
};

/// A type as the container knows it; the address of its `contractOf` stands for it.
struct Contract {
    std::string_view name, fullName;
};
template<class T> inline constexpr Contract contractOf{NameOf<T>(), FullNameOf<T>()};

/// Who asks for a service: a factory may answer each class with its own, and errors name the whole chain.
struct Asker {
    /// An argument that comes from the caller, and goes where its type is asked for.
    struct Extra {
        const Contract* type;
        void* value;
        mutable bool isTaken = false;
    };
    std::string_view name, fullName;
    const Asker* above = nullptr;
    std::vector<Extra> extras{};
};

/// One binding in a container's list: who asks for `contract` with `id` gets a `type`.
struct BindingInfo {
    const Contract *contract, *type;
    std::string id;
    bool operator==(const BindingInfo&) const = default;
};

template<class T> class Binding;

/// Builds the services and holds them; whoever needs one names it in its constructor, in one of the forms of
/// Arguments.h. What can't be served doesn't compile, or throws an Error that says who asked for what.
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

    /// From now on, who asks this container or its children for a T gets a Wrapper around it: one for each service,
    /// whether that is bound before or after this call. The wrapper's constructor takes it as `T&`, beside whatever
    /// else it needs. Only services can be wrapped, neither components nor what is bound "per use".
    template<class T, std::derived_from<T> Wrapper> void Wrap();

    /// Its own bindings, without the parent's, in their order.
    std::vector<BindingInfo> Bindings() const;
    /// Removes those of its own bindings that fit, and tells whether there were any. What they have built stays until
    /// the container ends.
    template<class T> bool Unbind(std::string_view id = {}) { return Unbind(contractOf<T>, id, nullptr); }
    bool Unbind(const BindingInfo& binding) { return Unbind(*binding.contract, binding.id, binding.type); }

    /// The service. Of two bindings the last one answers.
    template<class T> T& Resolve(std::string_view id = {}) {
        return *static_cast<T*>(Require(WishFor<T>(Form::Reference, id), Asker{"a caller", {}}));
    }
    template<class T> bool IsBound(std::string_view id = {}) const { return IsBound(contractOf<T>, id, nullptr); }
    template<class T> std::vector<T*> ResolveAll() { return ResolveAll<T>(Asker{"a caller", {}}); }

    /// Builds an object that isn't bound, with injected arguments; `extras` go where their types are asked for.
    template<class T, class... Extras> Owned<T> Make(Extras&... extras);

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

    /// How something is handed over. A Link takes what is bound for either of the first two.
    enum class Form { Reference, Ref, Owned, Link };
    struct Wish {
        const Contract& contract;
        Form form;
        std::string_view id{};
        const Contract* wrapper = nullptr; // one that waits for the answer
    };
    using Cast = void* (*)(void*);
    struct Provider {
        const Contract& type;
        Object* (*asObject)(void* made);
        std::function<void*(const Asker&)> make{};
        Form form = Form::Reference;
        bool eager = false, perAsker = false, building = false;
        std::string_view onlyFor{}; // empty: for all
        Cast asDisposable = nullptr;
        void* made = nullptr;
        OwnerLife life{}; // of `made`, when that may be destroyed
        std::unordered_map<std::string_view, void*> madeFor{};
    };
    struct Bound {
        const Contract* contract;
        std::string id;
        Provider* provider;
        Cast cast;
    };
    struct Wrapping {
        const Contract *contract, *wrapper;
        void* (*make)(Container&, void* inner, const Asker&);
        std::unordered_map<void*, void*> around{}; // null while it is being built
    };

    template<class T> static Wish WishFor(Form form, std::string_view id = {});
    template<class T, class... Extras> static Asker AskerFor(const Asker* above, Extras&... extras);
    template<class T> std::vector<T*> ResolveAll(const Asker& asker);
    template<class T> Every<T> Own();
    template<class T> static std::vector<T*> Typed(const std::vector<void*>& all);
    template<class T> T* Place(void* at, const Asker& self);
    template<class T> T* Hold(const Asker& self);
    template<class T> T* HoldApart(const Asker& self);

    Provider& NewProvider(const Contract& type, Object* (*asObject)(void*));
    void Enter(Provider& provider, const std::string& id, const std::vector<std::pair<const Contract*, Cast>>& as);
    bool Unbind(const Contract& contract, std::string_view id, const Contract* type);
    bool IsBound(const Contract& contract, std::string_view id, const Asker* asker) const;
    const Bound* FindBinding(const Contract& contract, std::string_view id, const Asker* asker) const;

    void* Require(const Wish& wish, const Asker& asker);
    void* Find(const Wish& wish, const Asker& asker);
    void* FindBound(Wish wish, const Asker& asker);
    std::vector<void*> FindAll(Wish wish, const Asker& asker, bool parentsToo);
    void* Serve(const Bound& bound, const Wish& wish, const Asker& asker);
    void* Get(Provider& provider, const Asker& asker);
    void NoteMade(Provider& provider, void* made);
    void NoteWrapper(Wish& wish) const;
    void* Wrapped(const Contract& contract, void* service, const Asker& asker);

    [[noreturn]] static void Refuse(const Asker& asker, const std::string& problem);
    static void RefuseUntakenExtras(const Asker& self);
    static void RefuseSecondWay(const Provider& provider);

    void Construct(const TypeInfo& type, void* self);
    static AssetHold HoldOn(const SceneObject& object) { return AssetHold(object.origin); }
    SceneObject& Settle(SceneObject& made) const;
    SceneObject& CreateObject(const std::string& name) const;
    void Inject(Component& component);

    Container* parent;
    ServiceMemory* memory;
    std::vector<std::unique_ptr<Provider>> providers;
    std::vector<Bound> bindings;
    std::vector<Wrapping> wrappings;
    std::vector<Link<IDisposable>> disposables; // in the order of their making
    Every<ITickable> tickables;
    bool tickablesKnown = false;
};

/// One line of an installer: what T is bound to and how it comes to be. Goes into the container when it ends.
template<class T> class Binding {
public:
    explicit Binding(Container& container)
        : container(container),
          provider(container.NewProvider(contractOf<T>, [](void* made) { return AsObject(static_cast<T*>(made)); })) {}
    Binding(const Binding&) = delete;
    ~Binding() {
        if (contracts.empty()) ToSelf();
        if constexpr (!std::is_abstract_v<T> && !std::derived_from<T, Object>)
            if (!provider.make && !provider.made) Single();
        container.Enter(provider, id, contracts);
    }

    template<class... Interfaces> Binding& To() {
        (contracts.emplace_back(&contractOf<Interfaces>,
                                [](void* made) -> void* { return static_cast<Interfaces*>(static_cast<T*>(made)); }),
         ...);
        return *this;
    }
    Binding& ToSelf() { return To<T>(); }
    Binding& WithId(std::string text) { return id = std::move(text), *this; }
    /// Answers only this class, and does so before bindings for all.
    template<class Consumer> Binding& OnlyFor() { return provider.onlyFor = FullNameOf<Consumer>(), *this; }
    /// Built by BuildEagerServices, not only at the first use.
    Binding& NonLazy() { return provider.eager = true, *this; }

    // How it comes to be: one of these at most.

    /// One for all, built with what its constructor asks for; `extras` go where their types are asked for.
    template<class... Extras> Binding& Single(Extras... extras) {
        return MadeBy(Form::Reference, [&c = container, extras...](const Asker& asker) mutable {
            return c.Hold<T>(Container::AskerFor<T>(&asker, extras...));
        });
    }
    /// A new one for each who asks, as Owned<T>. The container neither initializes, ticks nor disposes it.
    Binding& PerUse() {
        return MadeBy(Form::Owned,
                      [&c = container](const Asker& asker) { return c.HoldApart<T>(Container::AskerFor<T>(&asker)); });
    }
    /// Something that exists and outlives the container, or a scene object, component or asset.
    Binding& FromInstance(T& instance) {
        Container::RefuseSecondWay(provider);
        provider.made = &instance;
        provider.form = AsObject(&instance) ? Form::Ref : Form::Reference;
        return *this;
    }
    /// What a function returns for each class that asks: a reference to something it keeps itself, or a new value that
    /// the container keeps. It is called once a class.
    template<class Function> Binding& FromFactory(Function function) {
        static_assert(!std::derived_from<T, Object>, "a factory makes services: bind an object with FromInstance");
        if constexpr (std::is_reference_v<std::invoke_result_t<Function, const Asker&>>)
            MadeBy(Form::Reference, [function](const Asker& asker) -> T* { return &function(asker); });
        else
            MadeBy(Form::Reference, [&c = container, function](const Asker& asker) {
                return c.memory->template Hold<T>([&](void* at) { return ::new (at) T(function(asker)); });
            });
        return provider.perAsker = true, *this;
    }
    /// A component on a new object of this name. What the program's container makes stays across scenes.
    Binding& FromNewComponent(std::string objectName) {
        return MadeBy(Form::Ref, [&c = container, objectName](const Asker&) {
            return &c.template Add<T>(c.CreateObject(objectName));
        });
    }
    /// The component of this type on a new copy of a template, which stays like that of FromNewComponent. The binding
    /// keeps the template loaded.
    Binding& FromTemplate(const SceneObject& original) {
        return MadeBy(Form::Ref, [&c = container, source = Ref(&original),
                                  hold = Container::HoldOn(original)](const Asker& asker) {
            T* made = c.Settle(c.Copy(*source)).template GetInChildren<T>(Search::InactiveToo);
            if (!made)
                Container::Refuse(asker,
                                  "asks for " + std::string(NameOf<T>()) + ", which " + source->name + " hasn't");
            return made;
        });
    }

private:
    using Form = Container::Form;

    template<class Function> Binding& MadeBy(Form form, Function function) {
        Container::RefuseSecondWay(provider);
        provider.form = form;
        provider.make = std::move(function);
        return *this;
    }

    Container& container;
    Container::Provider& provider;
    std::string id;
    std::vector<std::pair<const Contract*, Container::Cast>> contracts;
};

} // namespace Corvane

#include "corvane/core/detail/ContainerDetail.h"
