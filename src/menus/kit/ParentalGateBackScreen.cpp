#include "menus/kit/ParentalGateBackScreen.h"

#include "corvane/graphics/Renderer.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

static bool TakesTint(const Material* material) {
    return !material || material->shader.empty() || material->colors.contains("_Color");
}

void ParentalGateBackScreen::Start() {
    auto* renderer = Owner().Get<Renderer>();
    if (renderer && TakesTint(renderer->sharedMaterial.Get()))
        renderer->material.color = effectSettings->parentalGateBackScreen.color;
}

} // namespace Orvel::ToolKit::StandardMenus
