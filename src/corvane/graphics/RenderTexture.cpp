#include "corvane/graphics/RenderTexture.h"

#include <algorithm>

namespace Corvane {

RenderTexture& RenderTexture::GetTemporary(int width, int height) {
    std::erase(temporary, nullptr); // somebody may have destroyed one
    auto fits = [&](const Ref<RenderTexture>& t) { return !t->isLent && t->width == width && t->height == height; };
    auto found = std::ranges::find_if(temporary, fits);
    RenderTexture& texture = found == temporary.end() ? *temporary.emplace_back(Build<RenderTexture>()) : **found;
    texture.flags = InternalFlags;
    texture.width = width;
    texture.height = height;
    texture.isLent = true;
    return texture;
}

void RenderTexture::DestroyTemporary() {
    for (const Ref<RenderTexture>& texture : std::exchange(temporary, {})) {
        if (!texture) continue;
        RenderTexture& dying = *texture;
        dying.Kill();
        dying.End();
    }
}

} // namespace Corvane
