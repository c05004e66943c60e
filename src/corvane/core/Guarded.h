#pragma once
#include "corvane/core/Log.h"
#include "corvane/core/detail/ServiceMemory.h"

#include <typeinfo>

namespace Corvane {

/// How error lines call an owner: by the title of the object that it lives in, "Customer on Room/Bear(Clone)", or else,
/// like a service, by its class. Either may be null; empty when neither tells anything.
std::string WhoIs(const Object* home, const std::type_info* type = nullptr);

/// Logs the exception that is being handled as "who: what: its text". Being cancelled is no failure.
void LogFailure(const std::string& who, const char* what);

/// Guarded of Log.h for code that belongs to somebody, whom the error line then names. It costs no more until it fails.
template<class Call> void Guarded(const Object& owner, const char* what, Call&& call) noexcept {
    try {
        call();
    } catch (...) {
        LogFailure(WhoIs(&owner), what);
    }
}
template<class Call> void Guarded(const OwnerLife& owner, const char* what, Call&& call) noexcept {
    try {
        call();
    } catch (...) {
        LogFailure(WhoIs(owner.Home(), owner.Class()), what);
    }
}

} // namespace Corvane
