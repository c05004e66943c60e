#pragma once
#include "corvane/assets/Asset.h"
#include "corvane/core/Injected.h"
#include "foundation/enums/EnumExtensions.h"
#include "services/app_config/AppInformation.h"
#include "services/app_config/IAppBrandConfig.h"
#include "services/app_config/UISettings.h"

namespace Orvel::ToolKit::App {

/// Who this app is on one platform, and how its interface behaves. Ask for it as Ref<IAppSettings>.
class AppSettings final : public Corvane::Asset {
    FIELDS(AppSettings, ui, appInfo)
public:
    static constexpr char SubPath[] = "settings/", AssetName[] = "AppSettings";

    UISettings ui;
    AppInformation appInfo;
    Corvane::Injected<IAppBrandConfig> brandInfo;

    static ZomaAppPlatform ActivePlatform() { return EnumExtensions::Platform(); }

    /// BindAppSettings sees to this when the container starts.
    void Construct(IAppBrandConfig& brandConfig);
    /// The first ones that got their brand; none until then.
    static Corvane::Ref<AppSettings> instance();
};
using IAppSettings = AppSettings;

} // namespace Orvel::ToolKit::App
