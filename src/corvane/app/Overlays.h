#pragma once
#include "corvane/app/Overlay.h"
#include "corvane/core/Event.h"

#include <memory>

/// The strips and covers over the running world. They go with it.
namespace Corvane::Overlays {

/// Lays it over the picture and over earlier strips, for as long as somebody else holds it.
void Add(const std::shared_ptr<Strip>& strip);

/// Opens it between two frames: first the world runs on until it has let go of all that fingers and keys hold, mostly
/// for one frame; then it goes into the background. A later cover lies over an earlier one, which waits under it.
void Open(std::shared_ptr<Cover> cover);

/// Whether a cover is open, so that the world stands still.
bool IsCovered();

/// Raised in place of each frame of the world while it is covered, for what stands in for the world outside and so
/// works on. Real time and date have gone on. What is posted to the main thread waits for the world's next frame.
Event<>& CoveredFrame();

// For the application, and for tests that play its part.

/// Hands an event of the window to whom it belongs: a cover, a strip, or else Input and the world.
void Feed(const DeviceEvent& event);

/// One frame: of the world, or else of the topmost cover. `draw` makes the picture.
void Frame(float seconds, const std::function<void()>& draw = {});

/// The world's picture with all that lies over it.
void Draw(Painter& painter);

} // namespace Corvane::Overlays
