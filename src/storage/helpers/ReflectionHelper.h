#pragma once
#include "corvane/core/Members.h"

/// What FIELDS lists of an object or record, by name; null when it has none such. A property is a function here.
namespace Orvel::ToolKit::Storage::ReflectionHelper {

inline const Corvane::Member* GetField(Corvane::Subject obj, std::string_view name) {
    const Corvane::Member* member = Corvane::FindMember(obj, name).member;
    return member && member->at ? member : nullptr;
}
inline const Corvane::Member* GetProperty(Corvane::Subject obj, std::string_view name) {
    const Corvane::Member* member = Corvane::FindMember(obj, name).member;
    return member && !member->at ? member : nullptr;
}
inline bool HasField(Corvane::Subject obj, std::string_view name) { return GetField(obj, name); }
inline bool HasProperty(Corvane::Subject obj, std::string_view name) { return GetProperty(obj, name); }

} // namespace Orvel::ToolKit::Storage::ReflectionHelper
