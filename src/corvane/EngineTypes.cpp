#include "corvane/EngineTypes.h"

#include "corvane/assets/Asset.h"
#include "corvane/core/Register.h"
#include "corvane/scene/RectTransform.h"

namespace Corvane {

void RegisterEngineTypes() { Register<Component, Transform, RectTransform, Asset>(); }

} // namespace Corvane
