/*
 * Registers what the remote configuration needs in the container: its named state, the service, an
 * installer and the options factory.
 */
#include "services/remote_config/ConfigurationDiBuilder.h"

#include "foundation/services/InjectExtensions.h"
#include "services/options/OptionsFactory.h"
#include "services/remote_config/RemoteConfig.h"
#include "services/remote_config/RemoteConfiguration.h"

namespace Orvel::ToolKit::Configuration {

ConfigurationDiBuilder& ConfigurationDiBuilder::ConfigurePreferencesRemoteConfig() {
    BindServiceStateChangeToken<PreferencesRemoteConfigStateChangeToken>(Container, "preferences_remote_state");
    // One binding serves three interfaces and the class itself, so callers can ask for whichever
    // they need.
    Container.Bind<RemoteConfiguration>().To<IRemoteConfiguration, IConfigurationSource, IServiceLoader>().ToSelf();
    Container.Bind<OutdatedSystemInstaller>().To<Corvane::IInitializable>().NonLazy();
    Container.Bind<OptionsFactory>();
    return *this;
}

} // namespace Orvel::ToolKit::Configuration
