#pragma once
#include "corvane/core/Event.h"
#include "services/analytics/ids/IAnalyticsId.h"

namespace Orvel::ToolKit::Analytics {

// Identifiers that no service stands behind. They are as they are from the start, so OnInitialized is never raised.

/// A text of the caller's choice.
struct SimulatedAnalyticsId : IAnalyticsId {
    explicit SimulatedAnalyticsId(std::string id) : id(std::move(id)) {}
    bool Initialized() override { return true; }
    std::string AnalyticsId() override { return id; }

    std::string id;
    Corvane::Event<const std::string&> OnInitialized;
};

/// The iPhone's identifier for the maker, which this build never learns.
struct IdfvAnalyticsId final : SimulatedAnalyticsId {
    IdfvAnalyticsId() : SimulatedAnalyticsId("") {}
};

namespace Identifier {

/// One that may say that it isn't initialized.
class SimulatedAnalyticsId final : public Analytics::SimulatedAnalyticsId {
public:
    SimulatedAnalyticsId() : SimulatedAnalyticsId("", false) {}
    SimulatedAnalyticsId(std::string id, bool initialized)
        : Analytics::SimulatedAnalyticsId(std::move(id)),
          initialized(initialized) {}
    bool Initialized() override { return initialized; }

private:
    const bool initialized;
};

} // namespace Identifier

} // namespace Orvel::ToolKit::Analytics
