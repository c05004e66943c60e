#pragma once
#include "corvane/core/Container.h"
#include "services/analytics/Parameters.h"
#include "services/cloud/Diary.h"

namespace Orvel::ToolKit::Analytics {

/// Stands in for the service that finds out where an installation came from. What it is told goes into the diary, under
/// the name "attribution". Any thread may use it.
class AttributionService {
public:
    /// The parameter in which it looks for an amount of money, written with a point.
    static constexpr std::string_view RevenueParameter = "revenue";

    explicit AttributionService(Cloud::Diary& diary) : diary(diary) {}

    void DisableAdvertisingIdentifiers();
    void SetCustomerUserId(const std::string& id);
    /// The key is a secret, and is written nowhere.
    void Initialize(const std::string& devKey, const std::string& appId);
    void Start();
    /// Empty until it has been started for the first time in this installation.
    std::string DeviceId() const;
    /// The values are texts, or null.
    void SendEvent(const std::string& name, const Parameters& values);

private:
    void Write(std::string_view kind, std::string_view name, const Parameters& values = {});
    Cloud::Diary& diary;
};

/// Unless it is bound already. It needs the diary.
void BindAttributionService(Corvane::Container& container);

} // namespace Orvel::ToolKit::Analytics
