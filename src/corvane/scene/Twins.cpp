/*
 * Fills each copy from its source, whose `twin` must still be set; sources without a type are
 * skipped.
 */
#include "corvane/scene/Twins.h"

#include "corvane/core/Fields.h"

namespace Corvane {

void Twins::CopyFields() const {
    for (Object* source : sources)
        if (const TypeInfo* type = source->Type())
            Corvane::CopyFields(*type, type->fromObject(source->twin), type->fromObject(source));
}

} // namespace Corvane
