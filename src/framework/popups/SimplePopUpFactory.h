#pragma once
#include "framework/assets/AssetProvider.h"
#include "framework/popups/SimplePopUpConfig.h"
#include "framework/ui/IView.h"

namespace Orvel::Template::Vizu {

/// Makes popups:
///
///     SimplePopUpConfigDto settings = co_await converter.ConvertFrom(json);
///     Ref<IView> view = co_await factory.Instantiate(settings);
///     dynamic_cast<PopUpView&>(*view).Customize(settings);
///     ViewResult result = co_await view->Show();
class SimplePopUpFactory {
public:
    SimplePopUpFactory(AssetProviderService& assetLoader, Corvane::Container& container)
        : assetLoader(assetLoader),
          container(container) {}

    /// The first view in a new, injected copy of the type's template, which has no parent. When there is no such
    /// template, or no view in it, the task fails and nothing is made.
    Corvane::Task<Corvane::Ref<IView>> InstantiateAsCanvas(ViewType viewType);
    auto Instantiate(const ViewType& viewType) { return InstantiateAsCanvas(viewType); }
    auto Instantiate(const SimplePopUpConfigDto& byConfig) { return InstantiateAsCanvas(byConfig.ViewName); }

private:
    AssetProviderService& assetLoader;
    Corvane::Container& container;
    Corvane::OwnerLife life = Corvane::LifeOf(this); // and that of the container
};

/// The factory, the converter and their asset context.
void BindSimplePopUp(Corvane::Container& container);

} // namespace Orvel::Template::Vizu
