#pragma once
#include "corvane/system/Device.h"

namespace Orvel::Template::Vizu {

enum class ConnectionState { Undefined = 0, Enabled = 1, Disabled = 2 };

class InternetConnectionService {
public:
    /// Whether the device has a network of any kind now; never Undefined.
    ConnectionState State() const {
        const bool isReachable = Corvane::ThisDevice().reachability != Corvane::Reachability::None;
        return isReachable ? ConnectionState::Enabled : ConnectionState::Disabled;
    }
};

} // namespace Orvel::Template::Vizu
