#include "corvane/core/Container.h"

#include "corvane/scene/World.h"

namespace Corvane {

Container::Container(Container* parent)
    : parent(parent),
      memory(new ServiceMemory(parent ? parent->memory : nullptr)) {}

Container::~Container() {
    for (std::size_t i = 0; i < bindings.size(); ++i) {
        const Bound bound = bindings[i];
        if (bound.contract != &contract<IDisposable> || !bound.provider->made) continue; // nobody used it
        if (void* made = Get(*bound.provider, {}))
            Guarded("Dispose", [&] { static_cast<IDisposable*>(bound.cast(made))->Dispose(); });
    }
    memory->Close();
}

const Container::Bound* Container::FindBinding(const void* wanted, std::string_view id, const Asker* asker) const {
    const Bound* forAll = nullptr;
    for (auto bound = bindings.rbegin(); bound != bindings.rend(); ++bound) {
        if (bound->contract != wanted || bound->id != id) continue;
        std::string_view onlyFor = bound->provider->onlyFor;
        if (onlyFor.empty())
            forAll = forAll ? forAll : &*bound;
        else if (asker && onlyFor == asker->fullName)
            return &*bound;
    }
    return forAll;
}

void* Container::Get(Provider& provider, const Asker& asker) {
    if (provider.made) {
        bool gone = provider.ownership == Ownership::Scene && !provider.sceneObject;
        return gone ? nullptr : provider.made;
    }
    if (provider.building)
        throw Error(std::string(provider.name) + " needs itself, by way of " + std::string(asker.name));
    if (provider.perAsker)
        if (void* made = provider.madeFor[asker.fullName]) return made;

    provider.building = true;
    struct Done {
        Provider& provider;
        ~Done() { provider.building = false; }
    } done{provider};
    void* made = provider.make(asker);
    if (provider.perAsker)
        provider.madeFor[asker.fullName] = made;
    else if (provider.ownership != Ownership::PerUse)
        provider.made = made;
    return made;
}

void Container::RefuseWrongUse(const Provider& provider, const Asker& asker, std::string_view type,
                               Ownership wanted) const {
    if (provider.ownership == wanted) return;
    static constexpr const char* forms[] = {"T&", "Ref<T>", "std::unique_ptr<T>"};
    throw Error(std::string(asker.name) + " must ask for " + std::string(type) + " as " +
                forms[int(provider.ownership)] + ", because of how it is bound");
}

void Container::ThrowUnbound(const Asker& asker, std::string_view type, std::string_view id) {
    std::string text = std::string(asker.name) + " asks for " + std::string(type);
    if (!id.empty()) text += " \"" + std::string(id) + "\"";
    text += ", which is not bound";
    for (const Asker* above = asker.above; above; above = above->above)
        text += ", needed by " + std::string(above->name);
    throw Error(text);
}

void Container::BuildEagerServices() {
    for (std::size_t i = 0; i < bindings.size(); ++i) {
        auto provider = bindings[i].provider; // building it may bind more
        if (provider->eager) Get(*provider, Asker{"the container", {}});
    }
}

void Container::Initialize() {
    for (IInitializable* service : ResolveOwn<IInitializable>(Asker{"the container", {}}))
        Guarded("Initialize", [&] { service->Initialize(); });
}

void Container::Tick() {
    if (!std::exchange(tickablesKnown, true))
        Guarded("Tick", [this] {
            tickables.clear();
            for (ITickable* service : ResolveOwn<ITickable>(Asker{"the container", {}}))
                tickables.push_back({service, LifeOf(service)});
        });
    for (const Tickable& each : tickables)
        if (each.life.GoesOn()) Guarded("Tick", [&] { each.service->Tick(); });
}

void Container::Construct(const TypeInfo& type, void* self) {
    if (type.base) Construct(*type.base, type.toBase(self));
    if (type.construct) type.construct(self, *this);
}

void Container::Inject(Component& component) {
    Construct(*component.Type(), component.Type()->fromObject(&component));
    component.KeepInMemory(memory);
}

void Container::Inject(SceneObject& tree) {
    tree.Visit(Search::InactiveToo, [this](SceneObject& object) {
        for (std::size_t i = 0; i < object.components.size(); ++i) Inject(*object.components[i]);
    });
}

/// What the program's own container makes outlives every scene; what a scene's makes goes with the scene.
SceneObject& Container::Settle(SceneObject& made) const {
    if (!parent) world->KeepAcrossScenes(made);
    return made;
}

SceneObject& Container::CreateObject(const std::string& name) const { return Settle(world->Create(name)); }

SceneObject& Container::Copy(const SceneObject& source, Transform* under) {
    return world->Copy(source, under, [this](SceneObject& copy) { Inject(copy); });
}

Component& Container::Add(SceneObject& object, const TypeInfo& type) {
    Component& added = object.AddAsleep(type);
    try {
        Inject(added);
    } catch (...) {
        world->Destroy(&added);
        throw;
    }
    added.Follow();
    return added;
}

} // namespace Corvane
