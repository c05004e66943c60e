#include "foundation/FoundationTypes.h"

#include "corvane/core/Register.h"
#include "foundation/serialization/SerializableDateTime.h"
#include "foundation/serialization/StringDictionaryData.h"

namespace Orvel::ToolKit {

void RegisterFoundationTypes() { Corvane::Register<SerializableDateTime, StringDictionaryData>(); }

} // namespace Orvel::ToolKit
