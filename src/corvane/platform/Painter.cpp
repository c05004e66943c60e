/*
 * Builds the levels on the calling thread, then leaves the rest to AdoptTexture.
 */
#include "corvane/platform/Painter.h"

#include "corvane/platform/Texels.h"

namespace Corvane {

std::unique_ptr<Texture> Painter::CreateTexture(const Image& image) { return AdoptTexture(TexelLevels(image)); }

} // namespace Corvane
