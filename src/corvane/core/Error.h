#pragma once
#include <stdexcept>
#include <string>

namespace Corvane {

/// What the engine, and everything that stands on it, throws.
struct Error : std::runtime_error {
    using std::runtime_error::runtime_error;
};

/// Something absent or destroyed was used.
struct NullReference : Error {
    using Error::Error;
};

/// An operation was called at a time, or with a value, that it doesn't allow.
struct InvalidOperation : Error {
    using Error::Error;
};

/// What was awaited has been cancelled, or what it needed was destroyed. No failure: nothing is logged for it.
struct Cancelled : Error {
    Cancelled() : Error("cancelled") {}
};

} // namespace Corvane
