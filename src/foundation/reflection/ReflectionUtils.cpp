/*
 * Searches the registered classes, shortens their names and turns search flags into what a member
 * lookup needs. The class searches all run through FindTypes, which walks the list lazily, so a
 * caller that stops early leaves the rest untested.
 */
#include "foundation/reflection/ReflectionUtils.h"

using namespace Corvane;

namespace Orvel::ToolKit::ReflectionUtils {

static TextComparison Comparison(bool ignoreCase) {
    return ignoreCase ? TextComparison::IgnoreCase : TextComparison::Exact;
}

const TypeInfo* FindType(std::string_view name, const TypePredicate& predicate, bool ignoreCase) {
    auto isNamed = [&](const TypeInfo& type) { return IsSameName(type.fullName, name, Comparison(ignoreCase)); };
    // The predicate is asked only about classes whose name fits, and the first accepted one ends
    // the walk.
    for (const TypeInfo* type : FindTypes(isNamed))
        if (!predicate || predicate(*type)) return type;
    return nullptr;
}

Sequence<const TypeInfo*> FindTypes(TypePredicate predicate) {
    return Sequence<const TypeInfo*>([predicate = std::move(predicate)]() -> Walk<const TypeInfo*> {
        for (std::size_t i = 0; i < ListedTypes().size(); ++i) // the list may grow during the walk
            if (const TypeInfo* type = ListedTypes()[i]; predicate(*type)) co_yield type;
    });
}

Sequence<const TypeInfo*> GetSubclasses(const TypeInfo& baseType) {
    // The base type is held by reference and must outlive the sequence.
    return FindTypes([&baseType](const TypeInfo& type) { return &type != &baseType && type.Is(baseType); });
}

std::string GetReadableName(std::string_view fullName) {
    constexpr std::pair<std::string_view, std::string_view> simpler[] = {{"(anonymous namespace)::", ""},
                                                                         {"basic_string<char>", "string"}};
    std::string name;
    for (char letter : fullName) {
        name += letter;
        // This must come before namespaces are cut. The cut below would stop at the space in
        // "(anonymous namespace)::" and leave "(anonymous " behind.
        for (auto [text, replacement] : simpler)
            if (name.ends_with(text)) name.replace(name.size() - text.size(), text.size(), replacement);
        // Cuts back to the last bracket or space: "vector<Corvane::" becomes "vector<", and
        // without one everything goes. After ">::" nothing is cut, since a class template stands
        // there and not a namespace: "Outer<int>::Inner" stays whole.
        if (name.ends_with("::") && !name.ends_with(">::")) name.erase(name.find_last_of("<( >") + 1);
    }
    return name;
}

static bool Has(MemberSearch flags, MemberSearch flag) { return (int(flags) & int(flag)) != 0; }

Subject Flags::KindsOf(Subject subject, MemberSearch flags) {
    // Without an instance to work on, the methods of objects are out of reach and just static ones
    // can be found.
    if (!Has(flags, MemberSearch::Instance)) subject.self = nullptr;
    subject.withStatics = Has(flags, MemberSearch::Static);
    return subject;
}

TextComparison Flags::ComparisonOf(MemberSearch flags) { return Comparison(Has(flags, MemberSearch::IgnoreCase)); }

bool Flags::AdmitsAccess(MemberSearch flags, std::string_view name) {
    // Both flags admit whatever was found and neither admits nothing, so access needn't be known.
    // With only one of them it would decide, and that can't be answered.
    if (Has(flags, MemberSearch::Public) != Has(flags, MemberSearch::NonPublic))
        throw NotSupported("can't tell whether " + std::string(name) + " is public");
    return Has(flags, MemberSearch::Public);
}

} // namespace Orvel::ToolKit::ReflectionUtils
