/*
 * Lets go of an object in the way its kind needs: temporary render textures are released, the rest
 * is destroyed.
 */
#include "foundation/scene/CorvaneExtensions.h"

#include "corvane/graphics/Immediate.h"
#include "corvane/scene/World.h"

using namespace Corvane;

namespace Orvel::ToolKit {

std::nullptr_t Dispose(Ref<Object> object) {
    if (auto* texture = dynamic_cast<RenderTexture*>(object.Get())) {
        // A texture that is still being drawn to is first taken off as the target, whether it is
        // then released or destroyed.
        if (Immediate::Target() == texture) Immediate::SetTarget(nullptr);
        if (IsTemporary(*texture)) {
            RenderTexture::ReleaseTemporary(*texture);
            return nullptr;
        }
    }
    world->Destroy(object.Get());
    return nullptr;
}

} // namespace Orvel::ToolKit
