#pragma once
#include "corvane/core/Task.h"
#include "foundation/enums/ZomaAppCountryCode.h"

namespace Orvel::ToolKit::Analytics {

/// Knows in which country the user is.
class ICountryAnalyzer {
public:
    virtual ~ICountryAnalyzer() = default;
    /// As far as it is known now.
    virtual ZomaAppCountryCode UserCountry() const = 0;
    virtual Corvane::Task<ZomaAppCountryCode> GetUserCountry() = 0;
};

} // namespace Orvel::ToolKit::Analytics
