/*
 * Loads the template named in the settings, then copies it through the container, which injects
 * the copy.
 */
#include "framework/ui/LoadingScreenFactory.h"

#include "corvane/assets/Assets.h"
#include "corvane/core/Container.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

Task<Ref<ILoadingScreen>> LoadingScreenFactory::Create(Ref<Transform> parent) {
    const AssetHandle<ILoadingScreen> source = co_await Assets::Load<ILoadingScreen>(settings->LoadingScreenAsset);
    // A parent lost during the load cancels; one absent from the start just means no parent.
    if (!parent && !parent.IsAbsent()) throw Cancelled();
    co_return world->container->Copy(dynamic_cast<Component&>(*source).Owner(), parent.Get()).Get<ILoadingScreen>();
}

} // namespace Orvel::Template::Vizu
