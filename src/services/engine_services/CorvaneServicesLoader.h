#pragma once
#include "corvane/core/Container.h"
#include "foundation/services/IServiceLoader.h"
#include "foundation/services/ServiceStateChangeToken.h"
#include "services/engine_services/IOnlineServices.h"

namespace Orvel::ToolKit::EngineServices {

struct CorvaneServicesConfiguration {
    std::string ProductionEnvironmentName = "production";
    std::string DevelopmentsEnvironmentName = "development"; // for a development build
};

/// Who needs the online services waits for this: Named<"corvane_services", IServiceStateChangeToken<…>>.
class CorvaneServicesStateChangeToken final : public ServiceStateChangeToken<OnlineServicesState> {
    friend class CorvaneServicesLoader;
    bool IsInitialized(const OnlineServicesState& state) const override {
        return state == OnlineServicesState::Initialized;
    }
};

/// Starts the engine's online services at launch, and signs the player in without a name.
class CorvaneServicesLoader final : public IServiceLoader {
public:
    CorvaneServicesLoader(CorvaneServicesStateChangeToken& stateChangeToken,
                          CorvaneServicesConfiguration& configuration, IOnlineServices& services)
        : stateChangeToken(stateChangeToken),
          configuration(configuration),
          services(services) {}

    /// Never fails: what goes wrong is logged, and the token tells how far the services have come.
    Corvane::Task<> Load() override;
    bool IsMandatory() const override { return true; }

private:
    Corvane::Task<> RunCorvaneServices();

    CorvaneServicesStateChangeToken& stateChangeToken;
    const CorvaneServicesConfiguration& configuration;
    IOnlineServices& services;
};

struct CorvaneServicesInject {
    Corvane::Container& container;

    /// Binds the configuration, the token and the loader. Unless IOnlineServices are bound already, it binds some that
    /// are ready at once and talk to nobody.
    CorvaneServicesInject& BindState(CorvaneServicesConfiguration configuration);
};
inline CorvaneServicesInject DiCorvaneServices(Corvane::Container& container) { return {container}; }

} // namespace Orvel::ToolKit::EngineServices
