#pragma once
#include "corvane/core/Owned.h"

#include <algorithm>
#include <functional>
#include <iterator>
#include <vector>

// What a service's constructor, or a component's Construct, can ask a container for:
//
//     T&         a service
//     Ref<T>     a component or an asset, which may go first
//     Owned<T>   what is bound "per use"
//
// and the forms below, which take services, components and assets alike. Maybe and Lazy also take a Named; no other
// form goes inside another.

namespace Corvane {

/// Leads to a service, a component or an asset. Using it throws NullReference when there is none, or none any more.
template<class T> class Link {
public:
    Link() = default;
    Link(T* target) : target(target), life(AsObject(target)) {}

    /// The target, or null.
    T* Get() const { return life.GoesOn() ? target : nullptr; }
    explicit operator bool() const { return Get(); }
    T* operator->() const {
        if (!Get()) Detail::ThrowNullReference(NameOf<T>(), target);
        return target;
    }
    T& operator*() const { return *operator->(); }

private:
    T* target = nullptr;
    OwnerLife life;
};

template<std::size_t Length> struct Text {
    char value[Length];
    constexpr Text(const char (&text)[Length]) { std::copy_n(text, Length, value); }
};
/// What is bound with an identifier: Named<"Levels", LevelContainer>.
template<Text Id, class T> struct Named : Link<T> {
    using Link<T>::Link;
};

namespace Detail {
/// Takes the identifier off a type.
template<class T> struct Wanted {
    using Type = T;
    static constexpr std::string_view id{};
};
template<Text Id, class T> struct Wanted<Named<Id, T>> {
    using Type = T;
    static constexpr std::string_view id = Id.value;
};
template<class T> using Unnamed = typename Wanted<T>::Type;
} // namespace Detail

/// What may not be bound: Maybe<IFilter>, Maybe<Named<"cloud", IFilter>>.
template<class T> struct Maybe : Link<Detail::Unnamed<T>> {
    using Link<Detail::Unnamed<T>>::Link;
};

/// What is only looked for, and built, when it is first used: Lazy<IEngine>, Lazy<Named<"rating", IEngine>>.
template<class T> struct Lazy {
    std::function<Detail::Unnamed<T>&()> get;
    auto& operator*() const { return get(); }
    auto* operator->() const { return &get(); }
};

/// All that is bound under a contract, as pointers in the order of binding. A walk skips what has been destroyed, even
/// while it goes on.
template<class T> class Every {
public:
    Every() = default;
    explicit Every(const std::vector<T*>& all) : links(all.begin(), all.end()) {}

    struct Iterator {
        using iterator_category = std::forward_iterator_tag;
        using value_type = T*;
        using reference = T*;
        using pointer = void;
        using difference_type = std::ptrdiff_t;

        const Link<T>*at = nullptr, *end = nullptr;

        T* operator*() const { return at->Get(); }
        Iterator& operator++() { return *this = From(at + 1, end); }
        Iterator operator++(int) { return std::exchange(*this, From(at + 1, end)); }
        bool operator==(const Iterator&) const = default;
    };
    Iterator begin() const { return From(links.data(), links.data() + links.size()); }
    Iterator end() const { return From(links.data() + links.size(), links.data() + links.size()); }

private:
    static Iterator From(const Link<T>* at, const Link<T>* end) {
        while (at != end && !*at) ++at;
        return {at, end};
    }
    std::vector<Link<T>> links;
};

} // namespace Corvane
