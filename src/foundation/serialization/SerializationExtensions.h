#pragma once
#include "corvane/core/Sequence.h"
#include "foundation/serialization/ExposedChildReference.h"

namespace Orvel::ToolKit {

/// Resolves each of a list or sequence of exposed references when the walk reaches it, in a table that outlives the
/// walk; what isn't found keeps its place as an absent one. Child references may be given a root: a transform or
/// object.
template<class Range, class... Root> auto Resolve(Range references, ExposedPropertyTable* resolver, Root... root) {
    using namespace Corvane;
    using Found = decltype(references.begin()->Resolve(resolver));
    return Sequence<Found>([references, resolver, ... root = Ref(root)]() -> Walk<Found> {
        for (const auto& reference : references) co_yield reference.Resolve(resolver, root...);
    });
}

} // namespace Orvel::ToolKit
