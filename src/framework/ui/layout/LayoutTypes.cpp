/*
 * Registers the six layout types of this folder with the engine, in two calls that differ only in
 * the types they name.
 */
#include "framework/FrameworkTypes.h"

#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "framework/ui/layout/CanvasSafeArea.h"
#include "framework/ui/layout/CanvasScalers.h"
#include "framework/ui/layout/GridLayoutGroups.h"
#include "framework/ui/layout/LinkedTextButton.h"

namespace Orvel::Template::Vizu {

void RegisterLayoutTypes() {
    Corvane::Register<CanvasSafeArea, CanvasScalerModeUpdater, CanvasScalerSetter>();
    Corvane::Register<AdaptiveGridLayoutGroup, CenterGridLayoutGroup, LinkedTextButton>();
}

} // namespace Orvel::Template::Vizu
