#pragma once
#include "corvane/core/Container.h"
#include "foundation/services/IServiceLoader.h"
#include "foundation/singletons/GlobalSingletonBehaviour.h"

namespace Orvel::ToolKit {

/// Begins all of them now, in their order, and gives the task of each.
std::vector<Corvane::Task<>> BeginLoading(Corvane::Every<IServiceLoader> services);

/// Loads all services that are bound as IServiceLoader, at the same time, and logs "Loading Complete" when all have
/// ended well.
class InitializationService final : public GlobalSingletonBehaviourDI<InitializationService> {
    FIELDS(InitializationService)
public:
    void Construct(Corvane::Every<IServiceLoader> loaders) { services = std::move(loaders); }

protected:
    void Start() override { LoadAll().Forget(); }

private:
    Corvane::Task<> LoadAll();
    Corvane::Every<IServiceLoader> services;
};

void ConfigureInitializationService(Corvane::Container& container);

} // namespace Orvel::ToolKit
