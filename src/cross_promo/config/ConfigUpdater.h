#pragma once
#include "corvane/core/Event.h"
#include "corvane/core/Task.h"
#include "cross_promo/config/ConfigUpdateTimer.h"
#include "services/app_config/AppSettings.h"
#include "services/logging/ILog.h"
#include "services/remote_config/IRemoteConfiguration.h"
#include "storage/IFileLoader.h"

#include <optional>

namespace Orvel::ToolKit::CrossPromotion {

/// Fetches and stores one of the four promotion files when remote configuration announces another version than the
/// stored one. What fails is tried again without end, unless the storage says that it has no such file. It is a service
/// or a member of one, and is made when this app's tag is known.
template<class TConfig> class ConfigUpdater {
public:
    static constexpr float RetryTimeout = 300; // seconds of real time

    ConfigUpdater(Storage::IFileLoader& fileLoader, Configuration::IRemoteConfiguration& remoteConfig,
                  Corvane::Ref<App::IAppSettings> appSettings);

    /// Compares the announced version with that of the record, as soon as there is one. Only the first call counts.
    void Run(const TConfig& config, const AnalyticsKey& configVersionKey);
    /// A new record, which is stored already.
    Corvane::Event<const std::shared_ptr<TConfig>&> Updated;
    /// Also while it waits to try again, and for good after the storage hadn't the file.
    bool ProcessingUpdate() const { return currentlyProcessedVersion.has_value(); }

private:
    void CheckVersion();
    void DownloadFromServer();
    Corvane::Task<> HandleResponse(int version, Storage::RestResponse response);
    void Take(const std::shared_ptr<TConfig>& received, const std::string& url);
    void Retry();
    void FinishServerDownload();

    Storage::IFileLoader& fileLoader;
    Configuration::IRemoteConfiguration& remoteConfig;
    const std::string appTag;
    ILog& log;
    std::optional<AnalyticsKey> versionKey; // none until it runs
    int savedVersion = 0;
    std::optional<int> currentlyProcessedVersion;
    ConfigUpdateTimer updateTimer;
};

} // namespace Orvel::ToolKit::CrossPromotion
