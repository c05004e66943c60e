/*
 * Offers a chain of calls that registers settings, scenes and a brand in one container. The public
 * methods bind something and return the same object, so that the next call can follow. Overloads
 * for an address load the asset first, those for an instance bind the caller's object, and the
 * templates leave it to the container to build the class.
 */
#pragma once
#include "corvane/assets/Assets.h"
#include "corvane/core/Container.h"
#include "services/app_config/AppSceneManager.h"
#include "services/app_config/AppSettings.h"
#include "services/app_config/Brands.h"
#include "services/remote_config/IRemoteConfiguration.h"

namespace Orvel::ToolKit::App {

/// Tells the program's container whose app this is:
///
///     DiAppConfig(container).BindPrjSettings().BindAppConfig().BindBrandLumora().BindConfigIosLumora()
///         .BindAppSettings(settings);
///
/// What is given as an instance outlives the container. An address that leads nowhere throws.
class AppConfigInject {
public:
    explicit AppConfigInject(Corvane::Container& container) : container(container) {}

    /// PrjSettings, IBrandHolder and AppSceneManager.
    AppConfigInject& BindPrjSettings();
    /// UriUtilities, and the brand for AppConfig.
    AppConfigInject& BindAppConfig();

    AppConfigInject& BindAppSettings(IAppSettings& instance);
    // Goes through the overload above, so that loaded settings get their brand injected as well.
    AppConfigInject& BindAppSettings(const std::string& address) { return BindAppSettings(Get<AppSettings>(address)); }

    AppConfigInject& BindSceneSettings(ISceneSettings& instance) { return Given(instance); }
    // No injector is needed here: the settings are plain numbers, which AppSceneManager reads
    // through its Ref.
    AppConfigInject& BindSceneSettings(const std::string& address) { return Given(Get<SceneSettings>(address)); }

    // A brand is an instance, a class to be built, or what a BrandConfigAsset (BrandConfigIosAsset) holds.
    AppConfigInject& BindBrandConfig(IAppBrandConfig& instance) { return Given(instance); }
    // T must implement IAppBrandConfig, and the container must be able to supply what its
    // constructor takes: ConfigOrvel, for one, needs an IRemoteConfiguration.
    template<class T> AppConfigInject& BindBrandConfig() { return Built<T, IAppBrandConfig>(); }
    AppConfigInject& BindBrandConfig(const std::string& address);
    AppConfigInject& BindBrandOrvel() { return BindBrandConfig<ConfigOrvel>(); }
    AppConfigInject& BindBrandLumora() { return BindBrandConfig<ConfigLumora>(); }
    AppConfigInject& BindBrandDrumlo() { return BindBrandConfig<ConfigDrumlo>(); }
    AppConfigInject& BindBrandQuistaro() { return BindBrandConfig<ConfigQuistaro>(); }

    AppConfigInject& BindBrandConfigIos(IAppBrandConfigIos& instance) { return Given(instance); }
    template<class T> AppConfigInject& BindBrandConfigIos() { return Built<T, IAppBrandConfigIos>(); }
    AppConfigInject& BindBrandConfigIos(const std::string& address);
    AppConfigInject& BindConfigIosOrvel() { return BindBrandConfigIos<ConfigIosOrvel>(); }
    AppConfigInject& BindConfigIosLumora() { return BindBrandConfigIos<ConfigIosLumora>(); }
    AppConfigInject& BindConfigIosDrumlo() { return BindBrandConfigIos<ConfigIosDrumlo>(); }
    AppConfigInject& BindConfigIosQuistaro() { return BindBrandConfigIos<ConfigIosQuistaro>(); }

private:
    template<class T> static T& Get(const std::string& address) { return Corvane::Assets::Get<T>(address); }
    // T follows the static type of the argument, and the binding is made under that type: a
    // ConfigLumora passed as IAppBrandConfig& is bound as IAppBrandConfig, not as ConfigLumora.
    template<class T> AppConfigInject& Given(T& instance) { return container.Bind<T>().FromInstance(instance), *this; }
    // Binds the class under the interface and under its own type, so it can be asked for by
    // either.
    template<class T, class Interface> AppConfigInject& Built() {
        return container.Bind<T>().template To<Interface>().ToSelf(), *this;
    }

    Corvane::Container& container;
};

// Returned by value. The references in a chain point to this temporary, which ends with the full
// expression; to spread the calls over several statements, keep the object itself.
inline AppConfigInject DiAppConfig(Corvane::Container& container) { return AppConfigInject(container); }

} // namespace Orvel::ToolKit::App
