#pragma once
#include "corvane/core/Task.h"
#include "services/analytics/IAnalyticsEvent.h"

namespace Orvel::ToolKit::Analytics {

/// Takes events to one service. Any thread may hand it one.
class IAnalyticsClient {
public:
    virtual ~IAnalyticsClient() = default;

    virtual bool IsInitialized() const = 0;
    /// What a filter knows the client's class by: compare it with MetadataTokenOf.
    virtual std::size_t MetadataToken() const { return typeid(*this).hash_code(); }
    virtual Corvane::Task<> Initialize() = 0;
    virtual void TrackEvent(const AnalyticsKey& event, const Parameters& parameters) = 0;
    virtual void TrackEvent(const IAnalyticsEvent& event) = 0;
};

template<class Client> std::size_t MetadataTokenOf() { return typeid(Client).hash_code(); }

} // namespace Orvel::ToolKit::Analytics
