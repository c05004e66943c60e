#pragma once
#include "corvane/core/Event.h"

namespace Orvel::ToolKit {

/// For services that have to know when the application goes to the background.
class IApplicationLifetimeEvents {
public:
    virtual ~IApplicationLifetimeEvents() = default;
    /// With true when it pauses and false when it goes on. A subscriber that throws ends the raise.
    Corvane::Event<bool> ApplicationPauseChanged;
};

} // namespace Orvel::ToolKit
