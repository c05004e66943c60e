#pragma once
#include "corvane/core/Fields.h"
#include "corvane/system/DateTime.h"

namespace Orvel::ToolKit {

/// A date and time that is stored as text, as in 03/05/2024 17:04:09.
struct SerializableDateTime {
    FIELDS(SerializableDateTime, Value)

    SerializableDateTime() = default;
    explicit SerializableDateTime(std::string text) : Value(std::move(text)) {}
    SerializableDateTime(Corvane::DateTime time) : Value(time.ToText()) {}

    /// The beginning of year 1 for a text that is no date.
    operator Corvane::DateTime() const { return Corvane::DateTime::Parse(Value).value_or(Corvane::DateTime()); }

    std::string Value;
};

} // namespace Orvel::ToolKit
