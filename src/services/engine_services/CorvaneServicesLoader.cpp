/*
 * Brings the online services up in a fixed order: initialize, sign in if needed, then publish
 * their state through the token. Load wraps these steps so that an exception ends in the log, and
 * progress is reported either way. BindState puts the configuration, the token and the loader into
 * the container, from which the loader gets them.
 */
#include "services/engine_services/CorvaneServicesLoader.h"

#include "corvane/system/Device.h"
#include "foundation/services/InjectExtensions.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::EngineServices {

using namespace Corvane;

namespace {
// Both calls change their field before they return, so nobody has to wait for the new state.
class LocalOnlineServices final : public IOnlineServices {
    Task<> Initialize(std::string) override {
        state = OnlineServicesState::Initialized;
        return {};
    }
    OnlineServicesState State() const override { return state; }
    bool IsSignedIn() const override { return isSignedIn; }
    Task<> SignInAnonymously() override {
        isSignedIn = true;
        return {};
    }

    OnlineServicesState state = OnlineServicesState::Uninitialized;
    bool isSignedIn = false;
};
} // namespace

static ILog& Logger() { return LogFactory::CreateFor<CorvaneServicesLoader>(); }

Task<> CorvaneServicesLoader::Load() {
    try {
        co_await RunCorvaneServices();
    } catch (...) {
        Logger().Error(std::current_exception());
        // The exception skipped the same step in RunCorvaneServices, so it is made up for here. If
        // only the sign-in failed, the services may still report Initialized, and the token then
        // says so too.
        stateChangeToken.SetServiceState(services.State());
    }
    ProgressChanged(*this, 1);
}

Task<> CorvaneServicesLoader::RunCorvaneServices() {
    co_await services.Initialize(ThisDevice().isDevelopmentBuild ? configuration.DevelopmentsEnvironmentName
                                                                 : configuration.ProductionEnvironmentName);
    if (!services.IsSignedIn()) co_await services.SignInAnonymously();
    stateChangeToken.SetServiceState(services.State());
    Logger().Debug("Corvane services initialized: status {0}", stateChangeToken.ServiceState());
}

CorvaneServicesInject& CorvaneServicesInject::BindState(CorvaneServicesConfiguration configuration) {
    // Services bound earlier win, so a program with its own must bind them before this call.
    if (!container.IsBound<IOnlineServices>()) container.Bind<LocalOnlineServices>().To<IOnlineServices>();
    container.Bind<CorvaneServicesConfiguration>().FromFactory([configuration](const Asker&) { return configuration; });
    BindServiceStateChangeToken<CorvaneServicesStateChangeToken>(container, "corvane_services");
    container.Bind<CorvaneServicesLoader>().To<IServiceLoader>();
    return *this;
}

} // namespace Orvel::ToolKit::EngineServices
