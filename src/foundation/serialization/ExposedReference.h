#pragma once
#include "corvane/core/Fields.h"

#include <map>

namespace Orvel::ToolKit {

/// The objects that a scene offers to assets, by name. A component can have one as a field.
using ExposedPropertyTable = std::map<std::string, Corvane::Ref<Corvane::Object>>;

/// How an asset, which can't point into a scene, names an object there.
template<class T> struct ExposedReference {
    FIELDS(ExposedReference, exposedName, defaultValue)
    std::string exposedName;
    Corvane::Ref<T> defaultValue;

    /// The living T that the table has under the name, else the default. There needn't be a table.
    Corvane::Ref<T> Resolve(const ExposedPropertyTable* resolver) const {
        if (!resolver || !resolver->contains(exposedName)) return defaultValue;
        T* found = dynamic_cast<T*>(resolver->at(exposedName).Get());
        return found ? found : defaultValue;
    }
};

} // namespace Orvel::ToolKit
