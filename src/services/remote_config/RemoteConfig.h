#pragma once
#include "corvane/core/Container.h"
#include "services/remote_config/IRemoteConfiguration.h"

namespace Orvel::ToolKit::Configuration {

/// IRemoteConfiguration for code that nobody injects. It works once the container has initialized its services; who
/// asks before that gets the default, and an error line. Main thread only.
struct RemoteConfig {
    /// Hands it a service to forward to.
    static void Initialize(IRemoteConfiguration& remoteConfiguration);

    static bool IsInitialized();
    /// Raised once; who subscribes later hears nothing.
    static Corvane::Event<>& Initialized();
    /// Never raised.
    static Corvane::Event<Source>& ClientInitialized();

    static bool IsClientAvailableBy(Source clientSource);
    static std::vector<std::string> GetKeys(Source source);
    static bool GetBool(const AnalyticsKey& key, bool defaultValue, Source targetSource = Source::NoSource,
                        Source* source = nullptr);
    static int GetInteger(const AnalyticsKey& key, int defaultValue, Source targetSource = Source::NoSource,
                          Source* source = nullptr);
    static float GetFloat(const AnalyticsKey& key, float defaultValue, Source targetSource = Source::NoSource,
                          Source* source = nullptr);
    static std::string GetString(const AnalyticsKey& key, std::string defaultValue,
                                 Source targetSource = Source::NoSource, Source* source = nullptr);
};

/// Gives RemoteConfig the container's configuration.
class OutdatedSystemInstaller final : public Corvane::IInitializable {
public:
    explicit OutdatedSystemInstaller(IRemoteConfiguration& remoteConfiguration)
        : remoteConfiguration(remoteConfiguration) {}
    void Initialize() override { RemoteConfig::Initialize(remoteConfiguration); }

private:
    IRemoteConfiguration& remoteConfiguration;
};

} // namespace Orvel::ToolKit::Configuration
