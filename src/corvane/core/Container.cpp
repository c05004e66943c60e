/*
 * Answers requests for services and runs those it holds. A request first looks at the caller's
 * extras, then for a binding here, then in the parent. Serve checks that the binding suits the
 * form asked for, Get builds the service or takes the one already made, and Wrapped puts the
 * wrappers around it. Constructors ask for their own arguments while they are being built, so
 * these calls nest and the lists may grow during a walk. Services that can be disposed are noted
 * as they are made, and the destructor goes through them backwards.
 */
#include "corvane/core/Container.h"

#include "corvane/scene/World.h"

namespace Corvane {

// The empty full name matches no `OnlyFor`, so bindings for a single class are passed over when
// the container itself asks.
static Asker Itself() { return {"the container", {}}; }

// A failure is logged and goes no further, so one service can't keep the others from their turn.
template<class Service> static void CallGuarded(Service& service, const char* what, void (Service::*call)()) {
    try {
        (service.*call)();
    } catch (...) {
        LogFailure(WhoIs(AsObject(&service), &typeid(service)), what);
    }
}

Container::Container(Container* parent)
    : parent(parent),
      memory(new ServiceMemory(parent ? parent->memory : nullptr)) {}

Container::~Container() {
    while (!disposables.empty()) { // one may have more built
        Link<IDisposable> last = disposables.back();
        disposables.pop_back();
        if (last) CallGuarded(*last, "Dispose", &IDisposable::Dispose);
    }
    // Comes after the last Dispose, which may still use or build services.
    memory->Close();
}

// ---- The list of bindings ----

Container::Provider& Container::NewProvider(const Contract& type, Object* (*asObject)(void*)) {
    return *providers.emplace_back(new Provider{type, asObject});
}

void Container::Enter(Provider& provider, const std::string& id,
                      const std::vector<std::pair<const Contract*, Cast>>& as) {
    for (const auto& [contract, cast] : as) {
        bindings.push_back({contract, id, &provider, cast});
        if (contract == &contractOf<IDisposable>) provider.asDisposable = cast;
    }
    // An instance that was bound ready-made never gets past the first line of Get, so it is noted
    // here. This has to follow the loop, which finds `asDisposable`.
    if (provider.made) NoteMade(provider, provider.made);
    tickablesKnown = false;
}

std::vector<BindingInfo> Container::Bindings() const {
    std::vector<BindingInfo> all;
    for (const Bound& bound : bindings) all.push_back({bound.contract, &bound.provider->type, bound.id});
    return all;
}

bool Container::Unbind(const Contract& contract, std::string_view id, const Contract* type) {
    // The next Tick gathers its services anew. Only bindings are erased: the providers stay, with
    // what they have made.
    tickablesKnown = false;
    return std::erase_if(bindings, [&](const Bound& bound) {
        return bound.contract == &contract && bound.id == id && (!type || &bound.provider->type == type);
    });
}

bool Container::IsBound(const Contract& contract, std::string_view id, const Asker* asker) const {
    return FindBinding(contract, id, asker) || (parent && parent->IsBound(contract, id, asker));
}

const Container::Bound* Container::FindBinding(const Contract& contract, std::string_view id,
                                               const Asker* asker) const {
    const Bound* forAll = nullptr;
    // Backwards, so that the last binding wins. With A for all, then B only for X, then C for all,
    // X gets B and everyone else gets C.
    for (auto bound = bindings.rbegin(); bound != bindings.rend(); ++bound) {
        if (bound->contract != &contract || bound->id != id) continue;
        std::string_view onlyFor = bound->provider->onlyFor;
        if (onlyFor.empty())
            forAll = forAll ? forAll : &*bound;
        else if (asker && onlyFor == asker->fullName)
            return &*bound;
    }
    return forAll;
}

// ---- Answers ----

static std::string AsksFor(const Contract& contract, std::string_view id = {}) {
    return "asks for " + std::string(contract.name) + (id.empty() ? "" : " \"" + std::string(id) + "\"");
}

void* Container::Require(const Wish& wish, const Asker& asker) {
    if (void* found = Find(wish, asker)) return found;
    // Find gives null in both cases, and this tells them apart for the message.
    bool isBound = IsBound(wish.contract, wish.id, &asker);
    Refuse(asker, AsksFor(wish.contract, wish.id) + (isBound ? ", which was destroyed" : ", which is not bound"));
}

void* Container::Find(const Wish& wish, const Asker& asker) {
    // Extras go before bindings and are never wrapped. They have no identifier and stay the
    // caller's, so a wish with an identifier or for an Owned passes them by.
    if (wish.id.empty() && wish.form != Form::Owned)
        for (const Asker::Extra& extra : asker.extras)
            if (extra.type == &wish.contract) return extra.isTaken = true, extra.value;
    return FindBound(wish, asker);
}

void* Container::FindBound(Wish wish, const Asker& asker) {
    NoteWrapper(wish);
    const Bound* bound = FindBinding(wish.contract, wish.id, &asker);
    // The parent is asked only when there is no binding here; one whose object was destroyed gives
    // null all the same. What the parent finds already has the parent's wrappers, and this
    // container's go around those.
    void* found = bound ? Serve(*bound, wish, asker) : parent ? parent->FindBound(wish, asker) : nullptr;
    return found ? Wrapped(wish.contract, found, asker) : nullptr;
}

std::vector<void*> Container::FindAll(Wish wish, const Asker& asker, bool parentsToo) {
    NoteWrapper(wish);
    // The parent's come first. Identifiers don't matter here: a service counts whatever id it was
    // bound with.
    std::vector<void*> all = parent && parentsToo ? parent->FindAll(wish, asker, true) : std::vector<void*>();
    for (std::size_t i = 0; i < bindings.size(); ++i) { // building one may bind more
        if (bindings[i].contract != &wish.contract) continue;
        std::string_view onlyFor = bindings[i].provider->onlyFor;
        if (!onlyFor.empty() && onlyFor != asker.fullName) continue;
        if (void* found = Serve(bindings[i], wish, asker)) all.push_back(found);
    }
    for (void*& each : all) each = Wrapped(wish.contract, each, asker);
    return all;
}

/// Null for what has been destroyed.
void* Container::Serve(const Bound& bound, const Wish& wish, const Asker& asker) {
    Provider& provider = *bound.provider;
    if (!provider.make && !provider.made)
        Refuse(asker, AsksFor(wish.contract, wish.id) + ", whose binding doesn't say where it comes from");
    if (wish.wrapper && provider.form != Form::Reference)
        Refuse(asker, AsksFor(wish.contract, wish.id) + ", but " + std::string(wish.wrapper->name) + " can't wrap " +
                          std::string(provider.type.name) + ", which is no single service");
    // A Link can lead to a service or to an object, but it can't own anything; the other forms
    // must match exactly.
    if (wish.form == Form::Link ? provider.form == Form::Owned : provider.form != wish.form) {
        static constexpr const char* forms[] = {"T&", "Ref<T>", "Owned<T>"};
        Refuse(asker, "must ask for " + std::string(wish.contract.name) + " as " + forms[int(provider.form)] +
                          ", because of how it is bound");
    }
    Cast cast = bound.cast; // building it may bind more
    // `bound` may dangle after this call if the list has grown. `provider` has its own place on
    // the heap and stays valid.
    void* made = Get(provider, asker);
    return made ? cast(made) : nullptr;
}

void* Container::Get(Provider& provider, const Asker& asker) {
    // Once destroyed, an object isn't built again: the answer stays null.
    if (provider.made) return provider.life.GoesOn() ? provider.made : nullptr;
    // If A's constructor asks for B and B's for A, the second request for A ends here instead of
    // recursing without end.
    if (provider.building)
        throw Error(std::string(provider.type.name) + " needs itself, by way of " + std::string(asker.name));
    if (provider.perAsker)
        if (void* made = provider.madeFor[asker.fullName]) return made;
    if (provider.form == Form::Owned && provider.asDisposable)
        Refuse(asker, AsksFor(provider.type) + ", which is bound per use, so the container can't dispose it");

    provider.building = true;
    // Clears the flag after a failure too, or the next request would be taken for a circle.
    struct Done {
        Provider& provider;
        ~Done() { provider.building = false; }
    } done{provider};
    void* made = provider.make(asker);
    if (provider.form == Form::Owned) return made;
    // A plain reference couldn't notice that its object is gone.
    if (provider.form == Form::Reference && provider.asObject(made))
        Refuse(asker, AsksFor(provider.type) + ", whose factory gives an object that may go first");
    (provider.perAsker ? provider.madeFor[asker.fullName] : provider.made) = made;
    // What the constructor asked for has been noted by now, so it stands before this one in
    // `disposables` and is disposed after it.
    NoteMade(provider, made);
    return made;
}

void Container::NoteMade(Provider& provider, void* made) {
    provider.life = OwnerLife(provider.asObject(made));
    if (!provider.asDisposable) return;
    auto* disposable = static_cast<IDisposable*>(provider.asDisposable(made));
    if (std::ranges::find(disposables, disposable, &Link<IDisposable>::Get) == disposables.end())
        disposables.emplace_back(disposable); // a factory may give the same one to several classes
}

// The mark lets Serve refuse what can't be wrapped before it is built.
void Container::NoteWrapper(Wish& wish) const {
    for (const Wrapping& wrapping : wrappings)
        if (wrapping.contract == &wish.contract) wish.wrapper = wrapping.wrapper;
}

// Each wrapping takes the result of the one before it. Wrap A, then B, and a service S comes out
// as B around A around S; `around` then leads from S to A in the first wrapping and from A to B in
// the second.
void* Container::Wrapped(const Contract& contract, void* service, const Asker& asker) {
    for (std::size_t i = 0; i < wrappings.size(); ++i) {
        if (wrappings[i].contract != &contract) continue;
        void* inner = service;
        // The new entry is null until the wrapper is finished. Meeting that null again means that
        // the wrapper's constructor has asked for what it wraps.
        if (auto [known, isNew] = wrappings[i].around.try_emplace(inner); !isNew) {
            service = known->second;
            if (service) continue;
            throw Error(std::string(wrappings[i].wrapper->name) + " needs itself, by way of " +
                        std::string(asker.name));
        }
        try {
            service = wrappings[i].make(*this, inner, asker);
        } catch (...) {
            // Otherwise the null would stay, and later requests would be told of a circle that
            // isn't there.
            wrappings[i].around.erase(inner);
            throw;
        }
        // Looked up anew, because building the wrapper may have added wrappings or entries and
        // left `known` invalid.
        wrappings[i].around[inner] = service;
    }
    return service;
}

// ---- Refusals ----

void Container::Refuse(const Asker& asker, const std::string& problem) {
    // Reads like "A asks for B, which is not bound, needed by C", from the asker outwards.
    std::string text = std::string(asker.name) + " " + problem;
    for (const Asker* above = asker.above; above; above = above->above)
        text += ", needed by " + std::string(above->name);
    throw Error(text);
}

// Makes sense only after the arguments have been looked up, since Find sets `isTaken`.
void Container::RefuseUntakenExtras(const Asker& self) {
    for (const Asker::Extra& extra : self.extras)
        if (!extra.isTaken) Refuse(self, "is given " + std::string(extra.type->name) + ", which it doesn't ask for");
}

void Container::RefuseSecondWay(const Provider& provider) {
    if (provider.make || provider.made)
        throw Error("the binding of " + std::string(provider.type.name) + " says twice where it comes from");
}

// ---- What the engine calls ----

void Container::BuildEagerServices() {
    // A service under several contracts comes up several times, but is built only once. Wrappers
    // aren't built here, as Serve doesn't add them.
    for (std::size_t i = 0; i < bindings.size(); ++i) // building one may bind more
        if (bindings[i].provider->eager) Serve(bindings[i], {*bindings[i].contract, Form::Link}, Itself());
}

template<class T> Every<T> Container::Own() {
    // Without the parent's, which the parent initializes and ticks itself.
    return Every<T>(Typed<T>(FindAll(WishFor<T>(Form::Link), Itself(), false)));
}

// The whole list is gathered, and so built, before the first Initialize runs.
void Container::Initialize() {
    for (IInitializable* service : Own<IInitializable>())
        CallGuarded(*service, "Initialize", &IInitializable::Initialize);
}

void Container::Tick() {
    // The flag is set before gathering. Whatever is bound meanwhile clears it again and is found
    // in the next frame, and a gathering that fails isn't repeated until the bindings change.
    if (!std::exchange(tickablesKnown, true))
        Guarded("Tick", [this] {
            // Emptied first, so that a failure doesn't leave the old list ticking.
            tickables = {};
            tickables = Own<ITickable>();
        });
    for (ITickable* service : tickables) CallGuarded(*service, "Tick", &ITickable::Tick);
}

// ---- Components ----

void Container::Construct(const TypeInfo& type, void* self) {
    // The base part may lie at another address than the whole, so toBase adjusts the pointer.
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
    // Injection is passed along as a callback because it must happen before the copy wakes.
    return world->Copy(source, under, [this](SceneObject& copy) { Inject(copy); });
}

Component& Container::Add(SceneObject& object, const TypeInfo& type) {
    // Added asleep, so that Construct comes first. If that fails, the component is destroyed again
    // and the caller gets the error.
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
