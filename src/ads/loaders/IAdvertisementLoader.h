#pragma once
#include "ads/network/IAd.h"

namespace Orvel::ToolKit::AdvertisementService {

/// Holds an ad of one format. Main thread only.
class IAdvertisementLoader {
public:
    virtual ~IAdvertisementLoader() = default;

    /// Whether it holds one that isn't destroyed, however old.
    virtual bool HasAdvertisement() const = 0;
    /// The last one that it got, which may be destroyed by now; or null.
    virtual IAd* AdvertisementItem() const = 0;
    /// Its whole work, for the caller to run once.
    virtual Corvane::Routine StartLoader() = 0;
};

class NullLoader final : public IAdvertisementLoader {
public:
    bool HasAdvertisement() const override { return false; }
    IAd* AdvertisementItem() const override { return nullptr; }
    Corvane::Routine StartLoader() override { co_return; }
};

} // namespace Orvel::ToolKit::AdvertisementService
