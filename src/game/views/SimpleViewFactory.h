#pragma once
#include "framework/assets/AssetProvider.h"
#include "framework/popups/SimpleViewConfig.h"
#include "framework/ui/IView.h"

namespace Orvel::Yumbalo {

/// Builds views that need no services, each from the template whose address is the name of its type.
class SimpleViewFactory {
public:
    using View = Corvane::Ref<Template::Vizu::IView>;
    explicit SimpleViewFactory(Template::Vizu::AssetFactory& assetFactory) : assetFactory(assetFactory) {}

    /// A copy as it is stored, not injected. What can't be loaded, or is no view, is logged, and the task fails.
    Corvane::Task<View> Instantiate(Template::Vizu::ViewType viewType, Corvane::Ref<Corvane::SceneObject> underParent);
    Corvane::Task<View> Instantiate(const Template::Vizu::SimpleViewConfig& byConfig,
                                    Corvane::Ref<Corvane::SceneObject> underParent) {
        return Instantiate(byConfig.ViewName, underParent);
    }

private:
    Template::Vizu::AssetFactory& assetFactory;
};

} // namespace Orvel::Yumbalo
