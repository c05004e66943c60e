/*
 * Loads a copy of a template through the asset factory and hands out the view on it. A copy
 * without a view is disposed of before the error leaves.
 */
#include "game/views/SimpleViewFactory.h"

#include "corvane/scene/Transform.h"
#include "corvane/system/Format.h"

namespace Orvel::Yumbalo {

using namespace Corvane;
using namespace Template::Vizu;

Task<Ref<IView>> SimpleViewFactory::Instantiate(ViewType viewType, Ref<SceneObject> underParent) {
    try {
        const EntityPtr<SceneObject> copy =
            co_await assetFactory.Instantiate(viewType.value, &underParent->GetTransform());
        if (IView* view = copy->Value()->Get<IView>()) co_return view;
        copy->Dispose();
        // Caught below as well, so it is logged just like a failed load.
        throw Error(Format(R"(the template "{0}" is no view)", viewType.value));
    } catch (const Cancelled&) {
        // Being cancelled is no failure, so it passes on without a log entry.
        throw;
    } catch (...) {
        Log(LogLevel::Error, Format("There no SimpleViewType. {0}", Describe(std::current_exception())));
        throw;
    }
}

} // namespace Orvel::Yumbalo
