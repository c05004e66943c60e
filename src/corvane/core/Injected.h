#pragma once
#include "corvane/core/TypeName.h"

namespace Corvane {

namespace Detail {
[[noreturn]] void ThrowNotInjected(std::string_view type);
}

/// Where a component keeps a service that its Construct was given. A copy that no container made has none: using it
/// then throws NullReference, and code that expects such copies asks first.
template<class T> class Injected {
public:
    Injected& operator=(T* given) { return service = given, *this; }

    explicit operator bool() const { return service; }
    T* operator->() const {
        if (!service) Detail::ThrowNotInjected(NameOf<T>());
        return service;
    }
    T& operator*() const { return *operator->(); }

private:
    T* service = nullptr;
};

} // namespace Corvane
