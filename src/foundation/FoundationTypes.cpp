/*
 * Registers the foundation's types with Corvane in two calls, the two serialization types first
 * and then three others; a type named in neither template list isn't registered here.
 */
#include "foundation/FoundationTypes.h"

#include "corvane/core/Register.h"
#include "foundation/serialization/SerializableDateTime.h"
#include "foundation/serialization/StringDictionaryData.h"
#include "foundation/services/InitializationService.h"
#include "foundation/threading/CoroutineHelper.h"
#include "foundation/threading/CorvaneDispatcher.h"

namespace Orvel::ToolKit {

void RegisterFoundationTypes() {
    Corvane::Register<SerializableDateTime, StringDictionaryData>();
    Corvane::Register<CorvaneDispatcher, CoroutineHelper::VoidBehaviour, InitializationService>();
}

} // namespace Orvel::ToolKit
