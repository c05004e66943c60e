#pragma once
#include "services/analytics/usage/ICountryAnalyzer.h"

namespace Orvel::Yumbalo {

/// The game doesn't find out where a child lives: it is the same country for all.
class NullCountryAnalyzer final : public ToolKit::Analytics::ICountryAnalyzer {
public:
    ToolKit::ZomaAppCountryCode UserCountry() const override { return ToolKit::ZomaAppCountryCode::UA; }
    Corvane::Task<ToolKit::ZomaAppCountryCode> GetUserCountry() override { co_return UserCountry(); }
};

} // namespace Orvel::Yumbalo
