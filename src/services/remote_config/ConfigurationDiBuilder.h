#pragma once
#include "corvane/core/Container.h"

namespace Orvel::ToolKit::Configuration {

/// Sets up the remote configuration in a container. Its providers are asked in the order of their binding:
///
///     auto builder = BindConfigurationSource(container).ConfigurePreferencesRemoteConfig();
///     BindCloudRemoteProvider(builder);
struct ConfigurationDiBuilder {
    Corvane::Container& Container;

    /// The configuration, which loads at launch, and the factory of options. It needs an IUserSessionEvents.
    ConfigurationDiBuilder& ConfigurePreferencesRemoteConfig();
};

inline ConfigurationDiBuilder BindConfigurationSource(Corvane::Container& container) { return {container}; }

} // namespace Orvel::ToolKit::Configuration
