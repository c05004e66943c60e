#pragma once
#include "corvane/core/EnumNames.h"
#include "corvane/system/Device.h"

namespace Orvel::ToolKit::Network {

enum class StreamBandwidthKbps { None, GSM, GPRS, EDGE, UMTS, HSPA, HSPA_Plus, LTE, LTE_A, Wi_Fi };
ENUM_NAMES(StreamBandwidthKbps, None, GSM, GPRS, EDGE, UMTS, HSPA, HSPA_Plus, LTE, LTE_A, Wi_Fi)

/// What the device knows about its network. Any thread may ask.
class INetworkService {
public:
    virtual ~INetworkService() = default;

    virtual int GetPingValue() const = 0;
    virtual StreamBandwidthKbps GetLinkDownstreamBandwidthKbps() const = 0;
    /// Kilobits a second; 0 without a network.
    virtual int GetNetworkSpeed() const = 0;
    virtual Corvane::Reachability GetInternetReachability() const = 0;
};

} // namespace Orvel::ToolKit::Network
