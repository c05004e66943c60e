#include "foundation/services/InitializationService.h"

#include "foundation/services/InjectExtensions.h"

using namespace Corvane;

namespace Orvel::ToolKit {

/// So that one that fails while it begins doesn't keep the others from beginning.
static Task<> Load(IServiceLoader& service) { co_await service.Load(); }

std::vector<Task<>> BeginLoading(Every<IServiceLoader> services) {
    std::vector<Task<>> loading;
    for (IServiceLoader* service : services) loading.push_back(Load(*service));
    return loading;
}

Task<> InitializationService::LoadAll() {
    co_await AllSettled(BeginLoading(services));
    Log(LogLevel::Info, "Loading Complete");
}

void ConfigureInitializationService(Container& container) { BindSingletonComponent<InitializationService>(container); }

} // namespace Orvel::ToolKit
