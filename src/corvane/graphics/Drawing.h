#pragma once
#include "corvane/core/Event.h"
#include "corvane/platform/Painter.h"

namespace Corvane {

class Camera;

/// Draws one picture of the world as it stands, of the size that `Screen` says. The world stays the same, however often
/// it is drawn.
void DrawFrame(Painter& painter);

/// Raised for each camera just before it draws, while `Camera::Current()` is that camera.
extern Event<Camera&> OnBeforeRender;

} // namespace Corvane
