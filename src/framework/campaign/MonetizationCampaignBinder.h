#pragma once
#include "corvane/core/Container.h"
#include "framework/campaign/CampaignEngine.h"
#include "framework/campaign/ImmutableFlowCampaignClient.h"
#include "framework/campaign/OrchestratorCampaignClient.h"

namespace Orvel::Template::Vizu {

/// Binds the engine, one of the two clients, and what they work with. The spinner and the performance monitor are bound
/// elsewhere.
///
///     DiMonetizationCampaign(container).BindMainDependencies({}).BindImmutableFlowClient().BindPlacementFlow<Meeting>();
class MonetizationCampaignBinder {
public:
    using Binder = MonetizationCampaignBinder;
    explicit MonetizationCampaignBinder(Corvane::Container& container) : container(container) {}

    Binder& BindMainDependencies(const CampaignEngineActionMap& actionsMap);

    /// The orchestrator is there, too, but the engine doesn't ask it.
    Binder& BindImmutableFlowClient();
    /// Its rules are the option "app_ui_popup".
    Binder& BindOrchestratorClient(PlacementConfigMap defaultValue);

    Binder& BindMainAnalytics();
    Binder& BindOrchestratorAnalytics();

    template<class T> Binder& BindOrchestratorTrigger() { return Bind<T, IOrchestratorTrigger, T>(); }
    template<class T> Binder& BindPlacementFlow() { return Bind<T, IPlacementViewFlow>(); }
    template<class T> Binder& BindShowUnitFactory() { return Bind<T, IShowUnitFactory>(); }

private:
    /// Also under those contracts of the container that it has.
    template<class T, class... Contracts> Binder& Bind() {
        auto binding = container.Bind<T>();
        binding.template To<Contracts...>();
        if constexpr (std::derived_from<T, Corvane::IInitializable>) binding.template To<Corvane::IInitializable>();
        if constexpr (std::derived_from<T, Corvane::ITickable>) binding.template To<Corvane::ITickable>();
        if constexpr (std::derived_from<T, Corvane::IDisposable>) binding.template To<Corvane::IDisposable>();
        return *this;
    }
    Binder& BindOrchestratorOption(PlacementConfigMap defaultValue);

    Corvane::Container& container;
};

inline MonetizationCampaignBinder DiMonetizationCampaign(Corvane::Container& container) {
    return MonetizationCampaignBinder(container);
}

} // namespace Orvel::Template::Vizu
