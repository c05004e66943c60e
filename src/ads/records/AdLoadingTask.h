#pragma once
#include "foundation/threading/YieldTask.h"

#include <optional>

namespace Orvel::ToolKit::AdvertisementService {

/// What a loader tells an ad about its request.
struct LoaderParameters {
    int RequestNumber = 0; // each loader counts its own, from 1
};

struct AdLoadError {
    static constexpr int NoFill = 3;
    int Code = 0; // the network's
};

/// One request for an ad. The ad ends it, on whatever thread, unless the loader's time-out has come first.
class AdLoadingTask : public LoadingTask {
public:
    /// Of a task that is Faulted, if the network gave one. Write it before the status, and read it after.
    std::optional<AdLoadError> Error;
};

} // namespace Orvel::ToolKit::AdvertisementService
