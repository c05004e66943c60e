#pragma once
#include "corvane/core/EnumNames.h"
#include "corvane/core/Task.h"

#include <string>

namespace Orvel::ToolKit::EngineServices {

enum class OnlineServicesState { Uninitialized, Initializing, Initialized };
ENUM_NAMES(OnlineServicesState, Uninitialized, Initializing, Initialized)

/// The engine's online services, as far as their start needs them. They may be slow, or fail.
class IOnlineServices {
public:
    virtual ~IOnlineServices() = default;

    virtual Corvane::Task<> Initialize(std::string environmentName) = 0;
    virtual OnlineServicesState State() const = 0;
    virtual bool IsSignedIn() const = 0;
    virtual Corvane::Task<> SignInAnonymously() = 0;
};

} // namespace Orvel::ToolKit::EngineServices
