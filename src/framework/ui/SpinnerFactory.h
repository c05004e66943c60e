#pragma once
#include "corvane/scene/World.h"
#include "framework/ui/CanvasStorage.h"
#include "framework/ui/SpinnerView.h"

namespace Orvel::Template::Vizu {

class SpinnerFactory {
public:
    SpinnerFactory(Corvane::Ref<SpinnerView> source, Corvane::Ref<CanvasStorage> canvasStorage)
        : source(source),
          canvasStorage(canvasStorage) {}

    /// A new spinner on the pop-up canvas, which stays until it is hidden.
    IView& Instantiate(bool screenLock, float timeoutToShow, float showDuration) {
        Corvane::Transform& canvas = canvasStorage->GetCommonCanvas(CommonCanvasType::PopUp).GetTransform();
        SpinnerView& spinner = *Corvane::world->Copy(source->Owner(), &canvas).Get<SpinnerView>();
        spinner.Configure(screenLock, timeoutToShow, showDuration);
        return spinner;
    }

private:
    Corvane::Ref<SpinnerView> source;
    Corvane::Ref<CanvasStorage> canvasStorage;
};

/// The factory, and the template that it copies.
inline void BindSpinner(Corvane::Container& container, SpinnerView& view) {
    container.Bind<SpinnerFactory>();
    container.Bind<SpinnerView>().FromInstance(view);
}

} // namespace Orvel::Template::Vizu
