/*
 * Keeps one set of declared names for the whole program; a lookup succeeds only after the
 * declaration.
 */
#include "framework/ui/ViewType.h"

#include <set>

namespace Orvel::Template::Vizu {

// Built on first use, so static initializers elsewhere can declare names too.
static std::set<std::string, std::less<>>& Declared() {
    static std::set<std::string, std::less<>> names;
    return names;
}

void DeclareViewTypes(std::initializer_list<ViewType> viewTypes) {
    for (const ViewType& viewType : viewTypes) Declared().insert(viewType.value);
}

ViewType FindViewType(std::string_view name) {
    return Declared().contains(name) ? ViewType{std::string(name)} : ViewType::Empty;
}

} // namespace Orvel::Template::Vizu
