#pragma once
#include "framework/ui/CanvasStorage.h"
#include "framework/ui/IView.h"

namespace Orvel::Yumbalo {

/// Builds the views that cover the game, from the templates of their names. They come injected but inactive: a view
/// wakes when it is shown, and it takes itself away. What can't be built throws an Error.
class DefaultViewFactory {
public:
    explicit DefaultViewFactory(Corvane::Ref<Template::Vizu::CanvasStorage> canvasStorage)
        : canvasStorage(canvasStorage) {}

    /// A view on the pop-up canvas.
    Template::Vizu::IView& Instantiate(const Template::Vizu::ViewType& viewType);
    /// A view with a canvas of its own, for the camera with the tag "PopupCamera".
    Template::Vizu::IView& InstantiateMeshView(const Template::Vizu::ViewType& viewType);

private:
    Corvane::Ref<Template::Vizu::CanvasStorage> canvasStorage;
};

} // namespace Orvel::Yumbalo
