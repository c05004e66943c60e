#pragma once
#include "corvane/core/Members.h"
#include "corvane/core/Sequence.h"
#include "foundation/text/Enum.h"

/// Finds the classes of the libraries' Register lists, in their order, and the methods that their FIELDS name.
namespace Orvel::ToolKit::ReflectionUtils {

using Corvane::Method;
using Corvane::TypeInfo;
using TypePredicate = std::function<bool(const TypeInfo&)>;

/// The first class with this full name, "Corvane::Camera", that a predicate accepts if there is one; or null.
const TypeInfo* FindType(std::string_view name, const TypePredicate& predicate, bool ignoreCase = false);
template<std::same_as<bool> Bool = bool> // or a function's name would count as true
const TypeInfo* FindType(std::string_view name, Bool ignoreCase = false) {
    return ReflectionUtils::FindType(name, nullptr, ignoreCase);
}
Corvane::Sequence<const TypeInfo*> FindTypes(TypePredicate predicate);
/// All that derive from it, however far; not itself.
Corvane::Sequence<const TypeInfo*> GetSubclasses(const TypeInfo& baseType);
template<class T> Corvane::Sequence<const TypeInfo*> GetSubclasses() { return GetSubclasses(Corvane::TypeOf<T>()); }

/// Names and numbers, in the order of the numbers taken as unsigned ones.
template<class TEnum> std::vector<std::pair<std::string_view, std::int64_t>> GetEnumItems() {
    std::vector<std::pair<std::string_view, std::int64_t>> items;
    for (std::string_view name : Enum<TEnum>::Names())
        items.emplace_back(name, std::int64_t(Enum<TEnum>::GetValue(name)));
    return items;
}

/// A name without any namespaces, also in its template arguments: "OrderedMap<string, vector<int>>".
std::string GetReadableName(std::string_view fullName);
inline std::string GetReadableName(const TypeInfo& type) { return GetReadableName(type.fullName); }
template<class T> std::string GetReadableName() { return GetReadableName(Corvane::FullNameOf<T>()); }

/// Which members a search looks at. FIELDS doesn't tell public ones from the others, so a search for just one of these
/// two kinds throws NotSupported when it finds something.
enum class MemberSearch { IgnoreCase = 1, Instance = 4, Static = 8, Public = 16, NonPublic = 32 };
constexpr MemberSearch operator|(MemberSearch a, MemberSearch b) { return MemberSearch(int(a) | int(b)); }
inline constexpr MemberSearch AnyMember =
    MemberSearch::Instance | MemberSearch::Static | MemberSearch::Public | MemberSearch::NonPublic;

// What the flags mean for GetDelegate.
namespace Flags {
Corvane::Subject KindsOf(Corvane::Subject subject, MemberSearch flags);
Corvane::TextComparison ComparisonOf(MemberSearch flags);
bool AdmitsAccess(MemberSearch flags, std::string_view name);
} // namespace Flags

// T is a signature, such as `int(float)`. The result is empty when there is no such method, or T doesn't fit it.

/// A static method.
template<class T> Method<T> GetDelegate(const Corvane::Member* method) {
    return Method<T>::Of({method && method->isStatic ? method : nullptr});
}
/// A method of an object or record.
template<class T> Method<T> GetDelegate(const Corvane::Member* method, Corvane::Subject target) {
    return method ? Method<T>::Of(Corvane::FindMember(target, *method)) : Method<T>();
}
/// By name: the nearest that fits, of an object or record, or a static one of a class.
template<class T> Method<T> GetDelegate(Corvane::Subject subject, std::string_view name, MemberSearch flags) {
    const auto method = Method<T>::Find(Flags::KindsOf(subject, flags), name, Flags::ComparisonOf(flags));
    return method && Flags::AdmitsAccess(flags, name) ? method : Method<T>();
}
template<class T> Method<T> GetDelegate(Corvane::Subject subject, std::string_view name, bool ignoreCase = false) {
    return GetDelegate<T>(subject, name, ignoreCase ? AnyMember | MemberSearch::IgnoreCase : AnyMember);
}

} // namespace Orvel::ToolKit::ReflectionUtils
