/*
 * Finds out whether an app is installed by turning its identifier into a local URI and asking the
 * system about it, and binds either this or the simulated answer as IApplicationInstallInfo.
 */
#include "services/app_config/ApplicationInstallInfo.h"

#include "foundation/device/SystemUtilitiesProxy.h"
#include "services/app_config/UriUtilities.h"

namespace Orvel::ToolKit::App {

bool ApplicationInstallInfo::IsInstalled(const std::string& applicationId) const {
    // An empty identifier is answered with false before any URI is made.
    return !applicationId.empty() && SystemUtilitiesProxy::AppIsInstalled(UriUtilities::GetAppLocalUri(applicationId));
}

UtilitiesSystemInject& UtilitiesSystemInject::BindApplicationInstallInfo() {
    container.Bind<ApplicationInstallInfo>().To<IApplicationInstallInfo>().ToSelf();
    return *this;
}

UtilitiesSystemInject& UtilitiesSystemInject::BindSimulatedApplicationInfo() {
    container.Bind<SimulatedApplicationInfo>().To<IApplicationInstallInfo>().ToSelf();
    return *this;
}

} // namespace Orvel::ToolKit::App
