#pragma once
#include "corvane/core/Event.h"

#include <string>

namespace Orvel::ToolKit {

class ISessionInfo {
public:
    virtual ~ISessionInfo() = default;
    /// What analytics knows the present session by.
    virtual std::string GetSessionId() const = 0;
};

class IUserSessionEvents {
public:
    virtual ~IUserSessionEvents() = default;
    /// Another session has begun.
    Corvane::Event<const ISessionInfo&> OnUpdateSession;
};

} // namespace Orvel::ToolKit
