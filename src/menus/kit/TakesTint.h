#pragma once
#include "corvane/graphics/Renderer.h"

namespace Orvel::ToolKit::StandardMenus {

/// Whether a renderer's `material.color` may be set: a material that names a shader needs the colour "_Color".
inline bool TakesTint(const Corvane::Renderer& renderer) {
    const Corvane::Material* material = renderer.sharedMaterial.Get();
    return !material || material->shader.empty() || material->colors.contains("_Color");
}

} // namespace Orvel::ToolKit::StandardMenus
