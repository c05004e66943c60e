#pragma once
#include "corvane/graphics/Mesh.h"
#include "corvane/graphics/RenderTexture.h"

namespace Corvane {
class Camera;
}

/// Drawing at once, without scene objects: into the active render texture, or with none into the picture of the camera
/// for which `OnAfterRender` is being raised. At any other time drawing throws InvalidOperation.
namespace Corvane::Immediate {

/// The active render texture, or none.
Ref<RenderTexture> Target();
/// The viewport is all of the new target, or the camera's part of the screen.
void SetTarget(Ref<RenderTexture> target);
/// The part of the target that is drawn on, in pixels from its lower left.
void SetViewport(Rect pixels);

/// Says which positions the viewport's edges have. Until then positions are the viewport's own pixels from its lower
/// left in a render texture, and those of the world in a camera's picture.
void LoadPixelMatrix(float left, float right, float bottom, float top);
void PushMatrix();
/// Back to the matrix of the last push; throws InvalidOperation when there was none.
void PopMatrix();

/// What follows is tinted by this material and, but for lines and points, shows its main texture. Throws OutOfRange for
/// a pass that it hasn't.
void UsePass(const Material& material, int pass);

/// Lines and points are one pixel wide. Texture coordinates count from the lower left, and end at 0 and 1.
void Draw(MeshTopology shape, std::span<const DrawList::Corner> corners);
/// Throws for a sub-mesh or vertex that the mesh hasn't.
void Draw(const Mesh& mesh, const Matrix& place, int subMesh);

/// While it lives, the camera's picture can be drawn into. No matrix, viewport or pass is carried into or out of it.
class CameraPicture {
public:
    CameraPicture(DrawList& list, const Camera& camera);
    CameraPicture(const CameraPicture&) = delete;
    ~CameraPicture();
};

} // namespace Corvane::Immediate
