#pragma once
#include "corvane/assets/Assets.h"
#include "foundation/enums/EnumExtensions.h"

namespace Orvel::ToolKit::App {

/// Finds settings, also those that differ by platform and store.
class ConfigSettingsAssetCreator {
public:
    static constexpr char RootConfigDirectory[] = "AppConfig/Resources";

    /// The settings at the address `relativePath` + `assetName`. When there is no such file, that is an error line, and
    /// the caller goes on with the defaults. Either stays as long as the world.
    template<class T> static T& CreateFromResources(const std::string& relativePath, const std::string& assetName) {
        const std::string address = relativePath + assetName;
        if (Corvane::Assets::Has(address)) return Corvane::Assets::Get<T>(address);
        T* defaults = Corvane::Build<T>();
        KeepInPlaceOf(address, Corvane::NameOf<T>(), *defaults);
        return *defaults;
    }

    /// Such as "EffectSettings_android_google".
    static std::string GetAssetPath(std::string_view assetName, ZomaAppPlatform platform, ZomaAppStore store);
    static std::string GetAssetNameForActivePlatform(std::string_view assetName, ZomaAppStore store) {
        return GetAssetPath(assetName, EnumExtensions::Platform(), store);
    }

private:
    static void KeepInPlaceOf(const std::string& address, std::string_view type, Corvane::Asset& defaults);
};

} // namespace Orvel::ToolKit::App
