#pragma once
#include "corvane/core/Event.h"
#include "corvane/math/Rect.h"
#include "corvane/platform/Painter.h"

namespace Corvane {

class Camera;
class DrawList;
class SceneObject;

/// Draws one picture of the world as it stands, of the size that `Screen` says. The world stays the same, however often
/// it is drawn.
void DrawFrame(Painter& painter);
/// The same for who draws on, and then flushes the list.
void DrawFrame(DrawList& list);

/// What the list gets from now on counts in pixels from the lower left of the screen, and stays inside this part of it.
void ViewScreen(DrawList& list, Rect part);

/// Whether a renderer on this object or below it would be in a picture that was drawn now, if only behind others.
bool IsAnythingInView(const SceneObject& root);

/// Raised for each camera just before it draws, while `Camera::Current()` is that camera.
extern Event<Camera&> OnBeforeRender;
/// The same just after it has drawn: the moment to draw into its picture at once (Immediate.h).
extern Event<Camera&> OnAfterRender;

} // namespace Corvane
