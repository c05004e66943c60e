/*
 * Declares one loader for each full-screen format; they differ from the common base only in what
 * their constructors pass to it, and the services given must outlive them.
 */
#pragma once
#include "ads/loaders/AdvertisementLoaderBase.h"

namespace Orvel::ToolKit::AdvertisementService {

struct InterstitialAdLoader final : AdvertisementLoaderBase {
    explicit InterstitialAdLoader(const LoaderServices& services);
};

struct RewardAdLoader final : AdvertisementLoaderBase {
    explicit RewardAdLoader(const LoaderServices& services);
};

struct RewardedInterstitialAdLoader final : AdvertisementLoaderBase {
    explicit RewardedInterstitialAdLoader(const LoaderServices& services);
};

} // namespace Orvel::ToolKit::AdvertisementService
