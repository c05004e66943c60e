#pragma once
#include "corvane/assets/Asset.h"
#include "foundation/enums/EnumExtensions.h"
#include "foundation/serialization/SerializableDictionaryBase.h"
#include "services/app_config/IAppBrandConfig.h"

namespace Orvel::ToolKit::App {

/// For build tools: the symbol to define when a field has this value.
struct DefineSettingsAttribute {
    std::string_view field, Define;
    int Value = true;
};

/// The switches of one platform's build. The running program looks at the store only.
struct PrjPlatformSettings {
    FIELDS(PrjPlatformSettings, AppStore, UsingGalleryScreenshot, UsingVisualScript, UsingBones2d, OrvelStore, UsingAds,
           UsingCloudAnalytics, UsingCloudLinks, ZomaDebug, FileStorageDebug, TvDebug, PrefsDebug, AnalyticsDebug)

    ZomaAppStore AppStore = ZomaAppStore::std;
    bool UsingGalleryScreenshot = false, UsingVisualScript = false;
    // Obsolete, but still in the data.
    bool UsingBones2d = false, OrvelStore = false, UsingAds = false;
    bool UsingCloudAnalytics = false, UsingCloudLinks = false;
    bool ZomaDebug = false, FileStorageDebug = false, TvDebug = false, PrefsDebug = false, AnalyticsDebug = false;

    static constexpr DefineSettingsAttribute buildSymbols[] = {
        {"AppStore", "ZTK_AMAZON", int(ZomaAppStore::amazon)},
        {"UsingGalleryScreenshot", "ZOMA_GS"},
        {"UsingVisualScript", "ZOMA_PM"},
        {"UsingBones2d", "ZOMA_BONES2D"},
        {"OrvelStore", "ORVEL_STORE"},
        {"UsingAds", "ZOMA_ADS"},
        {"UsingCloudAnalytics", "ZOMA_CA"},
        {"UsingCloudLinks", "ZOMA_CDL"},
        {"ZomaDebug", "ZOMA_DEBUG"},
        {"FileStorageDebug", "ZOMA_FS_DEBUG"},
        {"TvDebug", "ZOMA_TV_DEBUG"},
        {"PrefsDebug", "ZOMA_PREFS_DEBUG"},
        {"AnalyticsDebug", "ZOMA_A_DEBUG"},
    };
};
using PrjPlatformSettingsDictionary = SerializableDictionaryBase<ZomaAppPlatform, PrjPlatformSettings>;

/// For which brand and which stores the project is built. The installer binds the brand's configuration by itself:
/// nothing checks that the two agree.
class PrjSettings final : public Corvane::Asset {
    FIELDS(PrjSettings, appStore, brand, platformSettings, defaultSettings)
public:
    static constexpr char SubPath[] = "settings/", AssetName[] = "PrjSettings";

    PrjSettings();
    /// The project's own; the defaults, and an error line, when its file is missing.
    static PrjSettings& Load();
    /// Those that were loaded last; throws while there are none.
    static PrjSettings& instance();

    ZomaAppStore appStore{}; // lookups go by the store of the platform
    ZomaAppBrand brand = ZomaAppBrand::ORVEL;
    PrjPlatformSettingsDictionary platformSettings;
    PrjPlatformSettings defaultSettings; // no lookup falls back on it

    static ZomaAppPlatform ActiveRuntimePlatform() { return EnumExtensions::Platform(); }
    /// Throws OutOfRange when the running platform has no entry.
    const PrjPlatformSettings& ActivePlatformSettings() const { return platformSettings.At(ActiveRuntimePlatform()); }
    void SetActivePlatformSettings(PrjPlatformSettings value) { platformSettings[ActiveRuntimePlatform()] = value; }
    /// With the running platform and its store: "EffectSettings_android_google". Throws as above.
    std::string GetAssetNameToActivePlatform(std::string_view assetName) const;
};

/// Tells the brand to who needs no more of the project's settings.
class BrandHolder {
public:
    explicit BrandHolder(Corvane::Ref<PrjSettings> settings) : settings(settings) {}
    ZomaAppBrand Brand() const { return settings->brand; }

private:
    Corvane::Ref<PrjSettings> settings;
};
using IBrandHolder = BrandHolder;

} // namespace Orvel::ToolKit::App
