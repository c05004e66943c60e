#pragma once
#include <exception>
#include <stdexcept>
#include <string>
#include <vector>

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

/// An operation that is there by its name only: this build, or this kind of object, can't do it.
struct NotSupported : Error {
    using Error::Error;
};

/// An index, a key or a number beyond what there is.
struct OutOfRange : Error {
    using Error::Error;
};

/// What was awaited has been cancelled, or what it needed was destroyed. No failure: nothing is logged for it.
struct Cancelled : Error {
    Cancelled() : Error("cancelled") {}
};

/// Something was asked for after its end.
struct ObjectDisposed : InvalidOperation {
    ObjectDisposed(std::string objectName, const std::string& text)
        : InvalidOperation(text),
          objectName(std::move(objectName)) {}
    std::string objectName;
};

/// Several failures, or none yet, handed on as one.
struct AggregateError : Error {
    explicit AggregateError(std::vector<std::exception_ptr> errors)
        : Error(std::to_string(errors.size()) + " errors"),
          errors(std::move(errors)) {}
    std::vector<std::exception_ptr> errors;
};

} // namespace Corvane
