#pragma once
#include "foundation/services/ServiceStateChangeToken.h"
#include "services/cloud/ICloud.h"

namespace Orvel::ToolKit::Cloud {

/// How the start of the cloud went. It is set once a launch.
struct CloudState {
    ToolKit::ServiceStatus ServiceStatus = ToolKit::ServiceStatus::Undefine;
    Cloud::DependencyStatus DependencyStatus = Cloud::DependencyStatus::Available;

    friend bool operator==(const CloudState&, const CloudState&) = default;
};

/// Who needs the cloud waits for this: Named<"cloud", IServiceStateChangeToken<CloudState>>.
class CloudStateChangeToken final : public ServiceStateChangeToken<CloudState> {
public:
    void SetState(CloudState state) { SetServiceState(state); }

private:
    bool IsInitialized(const CloudState& state) const override {
        return state.ServiceStatus == ServiceStatus::Initialized;
    }
};

} // namespace Orvel::ToolKit::Cloud
