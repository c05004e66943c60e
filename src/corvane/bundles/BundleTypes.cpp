#include "corvane/bundles/BundleTypes.h"

#include "corvane/scene/Component.h"

#include <set>

namespace Corvane {

// Like the classes that they name, these are the same in every world.
static std::set<const TypeInfo*> allowedComponents, refusedRecords;

void Detail::AllowInBundles(const TypeInfo& component) { allowedComponents.insert(&component); }
void Detail::RefuseInBundles(const TypeInfo& record) { refusedRecords.insert(&record); }

void RequireAllowedInBundles(const TypeInfo& type) {
    if (refusedRecords.contains(&type)) throw Error("a bundle may not call methods by name");
    if (type.Is(TypeOf<Component>()) && !allowedComponents.contains(&type))
        throw Error("a bundle may not make the component " + std::string(type.name));
}

} // namespace Corvane
