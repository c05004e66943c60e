#pragma once
#include "foundation/text/StringExtensions.h"
#include "services/app_config/IAppBrandConfig.h"

/// The names and numbers on which all parts of the toolkit agree.
namespace Orvel::ToolKit::App::AppCommonConfig {

inline constexpr char ToolKitPreferencesPrefix[] = "ztk_";

// Names of scene objects.
inline constexpr char UIContainerName[] = "UIContainer";
inline constexpr char AutoObjectPrefix[] = "_auto_";       // made while the program runs
inline constexpr char AutoFvtObjectPrefix[] = "_fvtAuto_"; // the same, and kept across scenes

// Names of assets.
inline constexpr char UniLanguage[] = "uni"; // of what is the same in all languages
inline constexpr char UniLanguageAssetSuffix[] = "_uni";
inline constexpr char AlphaTextureSuffix[] = "_Alpha";
inline constexpr const char* AlphaTextureShaderProperties[] = {"_MainTex_Alpha", "_AlphaMap"};
inline constexpr char MeshAssetSuffix[] = "_mesh";
inline constexpr char PortraitOrientationAssetSuffix[] = "_P";

// The maker's object storage, and its folders.
inline constexpr char ObjectStorageUrl[] = "https://storage.orvel.example/v1/";
inline constexpr char ObjectStorageContainer[] = "K3D/"; // follows the account
inline constexpr char ObjectStorageToken[] = "";
inline constexpr char AppConfigContainer[] = "app-config";
inline constexpr char AppCommunicationContainer[] = "app-communication";
inline constexpr char AppFilesContainer[] = "app-files";
inline constexpr char BuildModeContainer[] = "release";

inline constexpr float TimeWaitRunServices = 1, TimeWaitFinishing = 0.2f; // seconds
inline constexpr char BundleVersionPattern[] = R"(^([\d{1,2}\.]+)$)";
inline constexpr char DefaultProductName[] = "dummy";
inline constexpr char CustomUrlAppPrefix[] = "id";
using ToolKit::UtcDateTimeFormat;

/// Always throws: an app knows only the brand that its installer has bound.
inline IAppBrandConfig& GetBrandConfig(ZomaAppBrand) {
    throw Corvane::NotSupported("GetBrandConfig is not implemented");
}

} // namespace Orvel::ToolKit::App::AppCommonConfig
