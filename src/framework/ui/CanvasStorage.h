#pragma once
#include "corvane/ui/Canvas.h"

namespace Orvel::Template::Vizu {

/// The canvases that stay while scenes come and go. Views belong below one of them.
class CanvasStorage final : public Corvane::Component {
    FIELDS(CanvasStorage, popUpCanvas, inAppCanvas)
public:
    Corvane::Ref<Corvane::Canvas> popUpCanvas, inAppCanvas;

protected:
    void Wake() override;
};

} // namespace Orvel::Template::Vizu
