/*
 * Rebinds shaders in a single pass and then destroys just the component; switched-off renderers
 * are included, since nothing would rebind them once it is gone.
 */
#include "cross_promo/views/ReApplyShadersBehaviour.h"

#include "corvane/graphics/Renderer.h"
#include "corvane/scene/World.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;

void ReApplyShadersBehaviour::Start() {
    for (Renderer* renderer : Owner().GetAllInChildren<Renderer>(Search::InactiveToo))
        if (Material* material = renderer->sharedMaterial.Get())
            material->boundShader = &Shader::Find(material->shader);
    world->Destroy(this);
}

} // namespace Orvel::ToolKit::CrossPromotion
