#pragma once
#include "corvane/core/JsonText.h"
#include "corvane/core/Log.h"

#include <optional>

// Entries for a settings asset with default values.

namespace Orvel::ToolKit::Configuration {

/// A registered record that can be edited as itself or as its text; each side follows the other only when told to.
template<class T> struct DefaultParameter {
    FIELDS(DefaultParameter, remoteKey, jsonValue, parameterValue)
    std::string remoteKey, jsonValue;
    std::optional<T> parameterValue;

    /// What the text says; a new record when it is empty. Throws when it can't be read.
    T Value() const { return jsonValue.empty() ? T{} : Corvane::FromJson<T>(jsonValue); }
    /// The record, which is taken from the text if there is none yet.
    T& ParameterValue() {
        if (!parameterValue) ApplyJsonChanges();
        return *parameterValue;
    }

    void ApplyJsonChanges() { parameterValue = Value(); }
    void ApplyObjectChanges() { Save(); }
    /// Writes the record into the text, and that into the log.
    void Save() {
        jsonValue = Corvane::ToJson(ParameterValue(), Corvane::JsonForm::Indented);
        Corvane::Log(Corvane::LogLevel::Info, jsonValue);
    }
};

/// A number, a truth value or a text.
template<class T> struct DefaultSimpleTypeParameter {
    FIELDS(DefaultSimpleTypeParameter, remoteKey, parameterValue)
    std::string remoteKey;
    T parameterValue{};

    const T& Value() const { return parameterValue; }
};

} // namespace Orvel::ToolKit::Configuration
