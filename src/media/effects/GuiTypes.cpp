/*
 * Registers the types of the interface effects with the engine in one call: rounded rectangles,
 * effect settings, and the screen fader with its controller.
 */
#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "media/MediaTypes.h"
#include "media/effects/RoundRectGraphic.h"
#include "media/effects/RoundRectMesh.h"
#include "media/effects/VexoScreenFader.h"
#include "media/effects/VexoScreenFaderController.h"

namespace Orvel::ToolKit {

void RegisterGuiTypes() {
    using namespace Effects;
    Corvane::Register<RoundRectGraphic, RoundRectMesh, EffectSettings, VexoScreenFader, VexoScreenFaderController>();
}

} // namespace Orvel::ToolKit
