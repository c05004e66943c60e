#pragma once
#include "corvane/scene/Component.h"
#include "foundation/enums/ZomaAppUIView.h"

namespace Orvel::ToolKit::StandardMenus {

/// What a button puts on the view that it shows: the view's flag in AppState goes when the view is destroyed, as with
/// its scene.
class ViewFlag final : public Corvane::Component {
    FIELDS(ViewFlag)
public:
    /// Takes over flags that are set. They come off at once if the view can't be seen: one that never wakes would never
    /// hear of its end.
    static void HandOver(Corvane::SceneObject& view, ZomaAppUIViewMode flags);

protected:
    void Wake() override;
    void OnDestroy() override;

private:
    /// A flag that somebody has taken off meanwhile may be another view's when this one goes.
    void OnViewMode(ZomaAppUIViewMode mode) { held = held & mode; }

    ZomaAppUIViewMode held{};
};

} // namespace Orvel::ToolKit::StandardMenus
