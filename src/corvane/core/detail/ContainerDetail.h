/*
 * Constructs a class by passing it arguments that convert themselves to whatever each parameter
 * asks for. CountArguments finds how many are needed and Place passes that many; each conversion
 * turns the parameter's type into a Wish, which the container answers with untyped pointers. Hold
 * puts the result into the container's own memory, HoldApart into a new one with that as its
 * parent. Arguments only refer to their Asker, so it has to stay in place until the constructor
 * returns.
 */
#pragma once
#include "corvane/core/Container.h"

// How the container reads constructors. Container.h is all that its users need.

namespace Corvane {

/// The kinds of argument that aren't a plain `T&`.
template<class T> constexpr bool isSpecial = false;
template<class T> constexpr bool isSpecial<Ref<T>> = true;
template<Text Id, class T> constexpr bool isSpecial<Named<Id, T>> = true;
template<class T> constexpr bool isSpecial<Maybe<T>> = true;
template<class T> constexpr bool isSpecial<Lazy<T>> = true;
template<class T> constexpr bool isSpecial<Every<T>> = true;
template<class T> constexpr bool isSpecial<Owned<T>> = true;

// Const is dropped, so `const T&` and `T&` ask for the same contract. Maybe and Lazy unwrap a
// Named before they come here; an `Every<Lazy<T>>` arrives still wrapped and stops at the
// assertion.
template<class T> Container::Wish Container::WishFor(Form form, std::string_view id) {
    static_assert(!isSpecial<std::remove_const_t<T>>,
                  "the container can't serve this form here: only a Named goes inside a Maybe or a Lazy");
    return {contractOf<std::remove_const_t<T>>, form, id};
}

// Each pointer must have been a `T*` when it became a `void*`: the cast back adjusts nothing, so
// one that came from a derived class could miss its base.
template<class T> std::vector<T*> Container::Typed(const std::vector<void*>& all) {
    std::vector<T*> typed;
    for (void* each : all) typed.push_back(static_cast<T*>(each));
    return typed;
}

template<class T> std::vector<T*> Container::ResolveAll(const Asker& asker) {
    return Typed<T>(FindAll(WishFor<T>(Form::Link), asker, true));
}

/// Becomes whatever the constructor of `Owner` asks for at its place.
template<class Owner> struct Argument {
    Container& container;
    const Asker& asker;

    // Owner is left out, or a single Argument would satisfy the copy constructor: for `Owner(A&,
    // B&)` CountArguments would stop at 1 instead of 2.
    template<class T>
        requires(!std::same_as<std::remove_const_t<T>, Owner> && !isSpecial<std::remove_const_t<T>>)
    operator T&() const {
        static_assert(!std::derived_from<T, Object>, "a scene object may go first: ask for it as Ref<T>");
        return *Require<T>(Form::Reference);
    }
    template<class T>
        requires(isSpecial<T>)
    operator T() const {
        return Answer(static_cast<T*>(nullptr));
    }

private:
    using Form = Container::Form;

    template<class T> T* Require(Form form, std::string_view id = {}) const {
        return static_cast<T*>(container.Require(Container::WishFor<T>(form, id), asker));
    }
    template<class T> Ref<T> Answer(Ref<T>*) const { return Require<T>(Form::Ref); }
    template<class T> Owned<T> Answer(Owned<T>*) const { return {{}, Require<T>(Form::Owned)}; }
    template<class T> Every<T> Answer(Every<T>*) const { return Every<T>(container.ResolveAll<T>(asker)); }
    template<Text Id, class T> Named<Id, T> Answer(Named<Id, T>*) const { return Require<T>(Form::Link, Id.value); }
    template<class T> Maybe<T> Answer(Maybe<T>*) const {
        using Target = Detail::Unnamed<T>;
        return static_cast<Target*>(
            container.Find(Container::WishFor<Target>(Form::Link, Detail::Wanted<T>::id), asker));
    }
    template<class T> Lazy<T> Answer(Lazy<T>*) const {
        using Target = Detail::Unnamed<T>;
        // The asker is copied with its names only, as its `above` and extras may be gone when the
        // Lazy is first used. An answer is kept once found; if Require throws, `found` stays empty
        // and the next use asks again.
        return {[&c = container, life = OwnerLife(container.memory), later = Asker{asker.name, asker.fullName},
                 found = std::optional<Link<Target>>()]() mutable -> Target& {
            if (found) return **found;
            // `c` is a mere reference, so this has to be checked before it is used.
            if (!life.GoesOn())
                throw InvalidOperation(std::string(later.name) + " outlived the container that it asks");
            return *found.emplace(Argument{c, later}.template Require<Target>(Form::Link, Detail::Wanted<T>::id));
        }};
    }
};

/// Finds the member of a plain struct that is meant for the container, though the struct can be built without it.
struct AnyOptionalForm {
    template<class T> operator Maybe<T>() const;
    template<class T> operator Lazy<T>() const;
    template<class T> operator Every<T>() const;
    template<class T> operator Owned<T>() const;
    template<Text Id, class T> operator Named<Id, T>() const;
};

/// How many arguments the constructor takes: as many as are needed until one fits.
template<class T, class... Arguments> consteval std::size_t CountArguments() {
    if constexpr (std::is_constructible_v<T, Arguments...>)
        return sizeof...(Arguments);
    else {
        // When 19 arguments don't fit, this still lets 20 be tried, which is the largest count.
        static_assert(sizeof...(Arguments) < 20, "no constructor that the container can call");
        return CountArguments<T, Arguments..., Argument<T>>();
    }
}

template<class T, class... Extras> Asker Container::AskerFor(const Asker* above, Extras&... extras) {
    return {NameOf<T>(), FullNameOf<T>(), above, {{&contractOf<Extras>, static_cast<void*>(&extras)}...}};
}

template<class T> T* Container::Place(void* at, const Asker& self) {
    static_assert(!std::derived_from<T, Object>, "a component needs an object: use FromNewComponent, Add or Copy");
    return [&]<std::size_t... I>(std::index_sequence<I...>) {
        using OneMore = std::conditional_t<std::is_aggregate_v<T>, AnyOptionalForm, Argument<T>>;
        // A struct of `A& a; Maybe<B> b;` can be built from one argument, so the count is 1 and
        // `b` would silently stay empty. Trying one AnyOptionalForm more fits `b` and reveals it.
        // For other classes, a further Argument finds a defaulted parameter or a longer overload.
        if (std::is_constructible_v<T, decltype(static_cast<void>(I), Argument<T>{*this, self})..., OneMore>)
            Refuse(self, "can be built with fewer arguments than it takes, and would never get the others");
        return ::new (at) T((static_cast<void>(I), Argument<T>{*this, self})...);
    }(std::make_index_sequence<CountArguments<T>()>());
}

template<class T> T* Container::Hold(const Asker& self) {
    T* made = memory->Hold<T>([&](void* at) { return Place<T>(at, self); });
    RefuseUntakenExtras(self);
    return made;
}

/// With a life of its own, for an Owned to take over.
template<class T> T* Container::HoldApart(const Asker& self) {
    auto* own = new ServiceMemory(memory);
    try {
        T* made = own->Hold<T>([&](void* at) { return Place<T>(at, self); });
        RefuseUntakenExtras(self);
        return made;
    } catch (...) {
        // Close instead of delete: a coroutine that the constructor started may still hold the
        // memory, which then goes when that one ends.
        own->Close();
        throw;
    }
}

template<class T, class... Extras> Owned<T> Container::Make(Extras&... extras) {
    return {{}, HoldApart<T>(AskerFor<T>(nullptr, extras...))};
}

template<class T, std::derived_from<T> Wrapper> void Container::Wrap() {
    wrappings.push_back(
        {&contractOf<T>, &contractOf<Wrapper>, [](Container& c, void* inner, const Asker& asker) -> void* {
             // The inner object goes in as an extra under the contract of `T`, for the wrapper's
             // constructor to take. The result is cast to `T*` before it becomes a `void*`, as the
             // casts back go straight to `T*`.
             return static_cast<T*>(c.Hold<Wrapper>(AskerFor<Wrapper>(&asker, *static_cast<T*>(inner))));
         }});
    tickablesKnown = false;
}

/// Calls a component's Construct with what its parameters ask for.
template<class S> struct Detail::Injector {
    template<class R, class... Parameters>
    static void Call(S& self, R (S::*construct)(Parameters...), Container& from) {
        // Exactly one of the two may hold: `A&` and `Maybe<A>` pass, while `A` and `Maybe<A>&`
        // don't.
        static_assert(((std::is_lvalue_reference_v<Parameters> != isSpecial<std::remove_cvref_t<Parameters>>) && ...),
                      "Construct takes a service as T&, and the other forms of Arguments.h by value");
        Asker asker{NameOf<S>(), FullNameOf<S>()};
        (self.*construct)(std::conditional_t<true, Argument<S>, Parameters>{from, asker}...);
    }
};

} // namespace Corvane
