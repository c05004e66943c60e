#pragma once
#include "ads/network/IAdSdk.h"
#include "ads/records/ICommonAdSettings.h"

namespace Orvel::ToolKit::AdvertisementService {

class IRequestFactory {
public:
    virtual ~IRequestFactory() = default;
    virtual Sdk::AdRequest BuildRequest(const ICommonAdSettings& adSettings, AdType adType) = 0;
};

/// Tells the network nothing but what content is fit for the user.
class Request final : public IRequestFactory {
public:
    Sdk::AdRequest BuildRequest(const ICommonAdSettings& adSettings, AdType) override {
        return {.extras = {{"max_ad_content_rating", adSettings.ContentRating()}}};
    }
};

} // namespace Orvel::ToolKit::AdvertisementService
