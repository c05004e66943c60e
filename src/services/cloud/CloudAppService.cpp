/*
 * Checks at launch whether the cloud can run, creates its default app if so, and publishes the
 * outcome through the token. Progress ends at 1 for Broken as well as for Initialized.
 */
#include "services/cloud/CloudAppService.h"

#include "foundation/services/InjectExtensions.h"
#include "services/cloud/LocalCloud.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::Cloud {

using namespace Corvane;

Task<> CloudAppService::Load() {
    ILog& logger = LogFactory::CreateFor<CloudAppService>();
    logger.Debug("Start task for Check And Fix Dependencies");
    ProgressChanged(*this, 0.1f);
    const Task<DependencyStatus> check = cloud.CheckAndFixDependencies();
    // Waits for the end without taking the result, so 0.9 is reported first. A failed check throws
    // at the next co_await, before the token is touched.
    co_await check.Settled();
    ProgressChanged(*this, 0.9f);

    const DependencyStatus status = co_await check;
    if (status == DependencyStatus::Available) {
        logger.Debug("DependencyStatus.Available");
        // Comes before SetState, so that whoever hears Initialized finds the app created.
        cloud.CreateDefaultApp();
        token.SetState({ServiceStatus::Initialized, status});
    } else {
        logger.Error("Could not resolve all Cloud dependencies: {0}", status);
        token.SetState({ServiceStatus::Broken, status});
    }
    ProgressChanged(*this, 1);
}

Container& BindCloudService(Container& container) {
    container.Bind<Diary>();
    if (!container.IsBound<ICloud>()) container.Bind<LocalCloud>().To<ICloud>();
    BindServiceStateChangeToken<CloudStateChangeToken>(container, "cloud");
    container.Bind<CloudAppService>().To<IServiceLoader>();
    return container;
}

} // namespace Orvel::ToolKit::Cloud
