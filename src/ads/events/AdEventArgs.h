#pragma once
#include "corvane/system/DateTime.h"

#include <optional>
#include <string>

namespace Orvel::ToolKit::AdvertisementService {

/// What an ad tells with each event. All who hear of one occurrence get the same record.
struct AdEventArgs {
    explicit AdEventArgs(std::string message = {}) : Message(std::move(message)) {}
    AdEventArgs(std::string adId, std::string networkName, std::string uniqueId, std::string message)
        : AdId(std::move(adId)),
          Message(std::move(message)),
          UniqueId(std::move(uniqueId)),
          NetworkName(std::move(networkName)) {}
    virtual ~AdEventArgs() = default;

    std::string AdId;     // of the ad's unit
    std::string Message;  // "success" for a load, the reason for a failure, else empty
    std::string UniqueId; // of this one loaded ad
    std::string NetworkName;
    Corvane::DateTime TimeFromRequest;                                    // when the ad was asked for
    Corvane::DateTime RealtimeSinceStartup = Corvane::DateTime::UtcNow(); // when this happened
};

struct AdLoadingEventArgs : AdEventArgs {
    using AdEventArgs::AdEventArgs;
    int NumberRequest = 0; // the loader's count of its requests
};

struct RevenueAdEventArgs : AdEventArgs {
    using AdEventArgs::AdEventArgs;
    std::string CurrencyCode;
    double Revenue = 0; // in whole units of the currency
    std::optional<std::string> CountryCode;
    int Precision = 0; // 0 unknown, 1 estimated, 2 given by the publisher, 3 precise
};

struct RewardedEventArgs : AdEventArgs {
    using AdEventArgs::AdEventArgs;
    std::string Type;
    double Amount = 0;
};

} // namespace Orvel::ToolKit::AdvertisementService
