#pragma once

namespace Orvel::Yumbalo {

/// The strip of advertisement beside the game, if there is one.
class IAdvertisementProvider {
public:
    virtual ~IAdvertisementProvider() = default;
    virtual void ShowBanner() = 0;
    virtual void HideBanner() = 0;
};

} // namespace Orvel::Yumbalo
