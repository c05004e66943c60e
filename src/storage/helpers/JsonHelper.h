#pragma once
#include "corvane/core/JsonText.h"

#include <vector>

namespace Orvel::ToolKit::Storage {

/// One page of a list, as servers send it. Register it for each T.
template<class T> struct NestedResults {
    FIELDS(NestedResults, count, results)
    std::uint32_t count = 0;
    std::vector<T> results;
};

namespace JsonHelper {

namespace Detail {
void LogArrayFailure(std::string_view type, const std::exception& error);
std::string WithoutSystemProperties(const std::string& json);
} // namespace Detail

// Both throw for a text that can't be read.
template<class T> T FromJson(const std::string& json) { return Corvane::FromJson<T>(json); }
/// Needs corvane/core/ValueTypes.h.
template<class T> std::vector<T> FromJsonArray(const std::string& json) try {
    return Corvane::FromJson<std::vector<T>>(json);
} catch (const std::exception& error) {
    Detail::LogArrayFailure(Corvane::FullNameOf<T>(), error);
    throw;
}

/// Without the fields that a server fills in by itself: an empty "id", "createdAt", "updatedAt", "version", "deleted"
/// and "ROW_NUMBER". One that is the last of its record stays.
template<class T> std::string ToJsonExcludingSystemProperties(const T& record) {
    return Detail::WithoutSystemProperties(Corvane::ToJson(record));
}

} // namespace JsonHelper

} // namespace Orvel::ToolKit::Storage
