#pragma once
#include "services/app_config/BrandData.h"
#include "services/app_config/CommonBrandConfig.h"

namespace Orvel::ToolKit::App {

// The accounts in the object storage. They are parts of public addresses, and no secrets.
inline constexpr char OrvelStorageAccount[] = "5d1c7a90e34b4f628a07c9b2f16e8d43"; // of all brands but QUISTARO
inline constexpr char QuistaroStorageAccount[] = "b82f04c6971d4e35a6c1d07e59f3a248";

/// The main brand, and the only one that listens to the server.
struct ConfigOrvel final : CommonBrandConfig {
    explicit ConfigOrvel(Configuration::IRemoteConfiguration& remote);
};
struct ConfigLumora final : BrandData {
    ConfigLumora();
};
struct ConfigDrumlo final : BrandData {
    ConfigDrumlo();
};
struct ConfigQuistaro final : BrandData {
    ConfigQuistaro();
};

struct ConfigIosOrvel final : BrandDataIos {
    ConfigIosOrvel() : BrandDataIos("4170263", "R7V2L9QK4M") {}
};
struct ConfigIosLumora final : BrandDataIos {
    ConfigIosLumora() : BrandDataIos("118350942", "L3M8RA5T2X") {}
};
struct ConfigIosDrumlo final : BrandDataIos {
    ConfigIosDrumlo() : BrandDataIos("120764518", "D6R4M1W8ZP") {}
};
struct ConfigIosQuistaro final : BrandDataIos {
    ConfigIosQuistaro() : BrandDataIos("93215807", "Q5S9T3H7NB") {}
};

} // namespace Orvel::ToolKit::App
