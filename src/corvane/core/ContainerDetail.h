#pragma once
#include "corvane/core/Container.h"

// How the container reads constructors. Container.h is all that its users need.

namespace Corvane {

template<class T> T& Container::Resolve(const Asker& asker, std::string_view id, Ownership wanted) {
    if (id.empty())
        for (const auto& [type, extra] : asker.extras)
            if (type == &contract<T>) return *static_cast<T*>(extra);
    if (T* found = Find<T>(asker, id, wanted)) return *found;
    ThrowUnbound(asker, NameOf<T>(), id);
}

template<class T> T* Container::Find(const Asker& asker, std::string_view id, Ownership wanted) {
    for (Container* at = this; at; at = at->parent) {
        const Bound* bound = at->FindBinding(&contract<T>, id, &asker);
        if (!bound) continue;
        auto provider = bound->provider; // building it may bind more
        auto cast = bound->cast;
        RefuseWrongUse(*provider, asker, NameOf<T>(), wanted);
        void* made = at->Get(*provider, asker);
        return made ? static_cast<T*>(cast(made)) : nullptr;
    }
    return nullptr;
}

template<class T> bool Container::IsBound(std::string_view id) const {
    for (const Container* at = this; at; at = at->parent)
        if (at->FindBinding(&contract<T>, id, nullptr)) return true;
    return false;
}

template<class T> std::vector<T*> Container::ResolveAll(const Asker& asker) {
    std::vector<T*> all = parent ? parent->ResolveAll<T>(asker) : std::vector<T*>();
    for (T* own : ResolveOwn<T>(asker)) all.push_back(own);
    return all;
}

template<class T> std::vector<T*> Container::ResolveOwn(const Asker& asker) {
    std::vector<T*> own;
    for (std::size_t i = 0; i < bindings.size(); ++i) {
        if (bindings[i].contract != &contract<T>) continue;
        Bound bound = bindings[i];
        std::string_view onlyFor = bound.provider->onlyFor;
        if (!onlyFor.empty() && onlyFor != asker.fullName) continue;
        if (void* made = Get(*bound.provider, asker)) own.push_back(static_cast<T*>(bound.cast(made)));
    }
    return own;
}

template<class T, class... Extras> std::unique_ptr<T> Container::Make(Extras&... extras) {
    Asker self{NameOf<T>(), FullNameOf<T>(), nullptr, {{&contract<Extras>, static_cast<void*>(&extras)}...}};
    return std::unique_ptr<T>(Build<T>(memory, [&](void* at) { return Place<T>(at, self); }));
}

/// The kinds of argument that aren't a plain `T&`, and how each is answered.
template<class T> struct Special : std::false_type {};
template<class T> struct Special<Ref<T>> : std::true_type {};
template<Text Id, class T> struct Special<Named<Id, T>> : std::true_type {};
template<class T> struct Special<Maybe<T>> : std::true_type {};
template<class T> struct Special<Lazy<T>> : std::true_type {};
template<class T> struct Special<Every<T>> : std::true_type {};
template<class T> struct Special<std::unique_ptr<T>> : std::true_type {};

/// Becomes whatever the constructor of `Owner` asks for at its place.
template<class Owner> struct Argument {
    Container& container;
    const Asker& asker;

    template<class T>
        requires(!std::same_as<std::remove_const_t<T>, Owner> && !Special<std::remove_const_t<T>>::value)
    operator T&() const {
        static_assert(!std::derived_from<T, Object>, "a scene object may go first: ask for it as Ref<T>");
        return container.Resolve<std::remove_const_t<T>>(asker, {});
    }
    template<class T>
        requires(Special<T>::value)
    operator T() const {
        return Answer(static_cast<T*>(nullptr));
    }

private:
    template<class T> static constexpr Container::Ownership OwnershipOf() {
        return std::derived_from<T, Object> ? Container::Ownership::Scene : Container::Ownership::Container;
    }
    template<class T> Ref<T> Answer(Ref<T>*) const {
        return &container.Resolve<T>(asker, {}, Container::Ownership::Scene);
    }
    template<Text Id, class T> Named<Id, T> Answer(Named<Id, T>*) const {
        return {&container.Resolve<T>(asker, Id.value, OwnershipOf<T>())};
    }
    template<class T> Maybe<T> Answer(Maybe<T>*) const { return {container.Find<T>(asker, {}, OwnershipOf<T>())}; }
    template<class T> Lazy<T> Answer(Lazy<T>*) const {
        return {[&c = container, life = Ref<Object>(container.memory), made = static_cast<T*>(nullptr),
                 name = asker.name, fullName = asker.fullName]() mutable -> T& {
            if (made) return *made;
            if (!life) throw InvalidOperation(std::string(name) + " outlived the container that it asks");
            return *(made = &c.Resolve<T>(Asker{name, fullName}, {}));
        }};
    }
    template<class T> Every<T> Answer(Every<T>*) const { return {container.ResolveAll<T>(asker)}; }
    template<class T> std::unique_ptr<T> Answer(std::unique_ptr<T>*) const {
        return std::unique_ptr<T>(&container.Resolve<T>(asker, {}, Container::Ownership::PerUse));
    }
};

/// How many arguments the constructor takes: as many as are needed until one fits.
template<class T, class... Arguments> consteval std::size_t CountArguments() {
    if constexpr (std::is_constructible_v<T, Arguments...>)
        return sizeof...(Arguments);
    else {
        static_assert(sizeof...(Arguments) < 20, "no constructor that the container can call");
        return CountArguments<T, Arguments..., Argument<T>>();
    }
}

template<class T> T* Container::Place(void* at, const Asker& asker) {
    return [&]<std::size_t... I>(std::index_sequence<I...>) {
        return ::new (at) T((static_cast<void>(I), Argument<T>{*this, asker})...);
    }(std::make_index_sequence<CountArguments<T>()>());
}

/// Calls a component's Construct with what its parameters ask for.
template<class S> struct Detail::Injector {
    template<class R, class... Parameters>
    static void Call(S& self, R (S::*construct)(Parameters...), Container& from) {
        Asker asker{NameOf<S>(), FullNameOf<S>()};
        (self.*construct)(static_cast<Parameters>(Argument<S>{from, asker})...);
    }
};

} // namespace Corvane
