#pragma once
#include "corvane/scene/World.h"
#include "corvane/ui/Canvas.h"

namespace Orvel::Template::Vizu {

/// Keeps its object when scenes change.
class DontDestroyableCanvas final : public Corvane::Component {
    FIELDS(DontDestroyableCanvas)
protected:
    void Wake() override { Corvane::world->KeepAcrossScenes(Owner()); }
};

/// Puts a canvas before the main camera of the scene in which it starts.
class CanvasRenderModeChanger final : public Corvane::Component {
    FIELDS(CanvasRenderModeChanger, Canvas)
public:
    Corvane::Ref<Corvane::Canvas> Canvas;

protected:
    void Start() override {
        Canvas->space = Corvane::CanvasSpace::Camera;
        Canvas->worldCamera = Corvane::Camera::Main();
    }
};

} // namespace Orvel::Template::Vizu
