/*
 * Brings one stored promotion record to the version that remote configuration announces. Run notes
 * the stored version, and CheckVersion then ignores the announcement, cancels a download or starts
 * one. An answer passes through DownloadFromServer, HandleResponse and Take, which saves the
 * record before it tells the listeners. The steps share currentlyProcessedVersion: an answer for
 * another version than this is dropped, and a failure leaves it set for the next attempt.
 */
#include "cross_promo/config/ConfigUpdater.h"

#include "cross_promo/config/AppTransferBundlesConfig.h"
#include "cross_promo/config/AppTransferConfig.h"
#include "cross_promo/config/CrossPromoConfig.h"
#include "cross_promo/service/TypeExtensions.h"
#include "foundation/threading/CorvaneDispatcher.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::CrossPromotion {

using Configuration::Source;

template<class TConfig> ConfigUpdater<TConfig>::ConfigUpdater(Storage::IFileLoader& fileLoader,
                                                              Configuration::IRemoteConfiguration& remoteConfig,
                                                              Corvane::Ref<App::IAppSettings> appSettings)
    : fileLoader(fileLoader),
      remoteConfig(remoteConfig),
      appTag(appSettings->appInfo.appTag),
      log(LogFactory::CreateFor<ConfigUpdater>(TypeExtensions::GetNiceName<ConfigUpdater>())) {}

template<class TConfig> void ConfigUpdater<TConfig>::Run(const TConfig& config, const AnalyticsKey& configVersionKey) {
    // The key doubles as the mark of a first call. It is set together with savedVersion before any
    // check, since CheckVersion reads both.
    if (versionKey) return;
    versionKey = configVersionKey;
    savedVersion = config.codeVersion;

    // The values may be there already, so this check doesn't wait for the event. With the
    // subscription below CheckVersion can run again, and has to cope with a version it has seen.
    if (remoteConfig.IsInitialized()) CheckVersion();
    remoteConfig.Initialized(this, Dispatched(this, &ConfigUpdater::CheckVersion));
}

template<class TConfig> void ConfigUpdater<TConfig>::CheckVersion() {
    const std::string key = versionKey->ToString();
    Source source = Source::NoSource;
    const int version = remoteConfig.GetInteger(*versionKey, 0, Source::NoSource, &source);
    if (source == Source::NoSource)
        return log.Warning("Remote Config update failed; can not find key {0}. No further actions required. Remote "
                           "Config Client = {1}",
                           key, source);

    log.Info("Received remote update from Remote Config. Key = {0}, Client = {1}", key, source);
    if (version < 1)
        return log.Warning("Remote Config update failed; inappropriate codeVersion. Key = {0}, CodeVersion = {1}. No "
                           "further actions required.",
                           key, version);
    // A repeated announcement neither restarts a running download nor cuts short the wait for a
    // retry. After a 404 the number stays set, so the same version isn't requested again either.
    if (version == currentlyProcessedVersion)
        return log.Info("Received Remote Config update. Key = {0}, CodeVersion = {1}. CodeVersion value is the same as "
                        "the currently processed, no further actions required.",
                        key, version);
    // The announcement may go back: with 3 stored and 5 in progress, a new announcement of 3
    // cancels the download of 5.
    if (version == savedVersion) {
        log.Info("Received Remote Config update. Key = {0}, CodeVersion = {1}. CodeVersion value is the same as the "
                 "one saved previously, no further actions required.",
                 key, version);
        return FinishServerDownload();
    }

    log.Info("Received Remote Config update. Key = {0}, value = {1}. Saved instance is of v {2}, so we'll proceed with "
             "config file update.",
             key, version, savedVersion);
    // Any other number leads here, a lower one too: with 7 stored, an announced 5 is downloaded.
    // The former download and its timer go first, so that one version at a time is in progress.
    FinishServerDownload();
    currentlyProcessedVersion = version;
    DownloadFromServer();
}

template<class TConfig> void ConfigUpdater<TConfig>::DownloadFromServer() {
    // Throws when no version is in progress, so FinishServerDownload stops the timer before it
    // resets the number.
    const int version = currentlyProcessedVersion.value();
    const std::string path = TConfig::PathProvider.BuildRemoteABUri(version, appTag);
    log.Info("Requesting config from server at {0}", path);
    fileLoader.LoadTextBlob(path, [this, version, life = Corvane::LifeOf(this)](const auto& response) {
        // The owner's life is tested first, because currentlyProcessedVersion is its member. An
        // empty optional equals no number, so the answer to a cancelled download is dropped too.
        if (life.GoesOn() && version == currentlyProcessedVersion) HandleResponse(version, response).Forget();
    });
}

template<class TConfig>
Corvane::Task<> ConfigUpdater<TConfig>::HandleResponse(int version, Storage::RestResponse response) {
    if (response.IsError) {
        log.Error("Received server response with error. {0}. Url: {1}", response.ErrorMessage, response.Url);
        if (response.StatusCode != 404) Retry();
        co_return;
    }
    // Taken before the co_await, since the updater may be gone when the coroutine resumes. The
    // response was passed by value, so its Url is still there in the frame.
    const Corvane::OwnerLife life = Corvane::LifeOf(this);
    const auto setVersion = [version](TConfig& record) { record.codeVersion = version; };
    const auto received = co_await TConfig::CreateFromServerResponse(std::move(response.Content), setVersion);
    if (life.GoesOn() && version == currentlyProcessedVersion) Take(received, response.Url);
}

template<class TConfig>
void ConfigUpdater<TConfig>::Take(const std::shared_ptr<TConfig>& received, const std::string& url) {
    if (!received) {
        log.Error("Received server response. Can not process file content. Url: {0}", url);
        return Retry();
    }
    if (!received->SaveToFile()) {
        log.Error("Failed to save new data to the device. Url: {0}", url);
        return Retry();
    }

    savedVersion = received->codeVersion; // a quick answer may come before the second check
    // Listeners run while the version still counts as in progress, so ProcessingUpdate is true for
    // them.
    Updated(received);
    log.Info("Successfully updated from server (new version is {0})", savedVersion);
    currentlyProcessedVersion.reset();
}

template<class TConfig> void ConfigUpdater<TConfig>::Retry() {
    log.Info("Waiting {0} seconds to repeat download.", RetryTimeout);
    updateTimer.Schedule([this] { DownloadFromServer(); }, RetryTimeout);
}

template<class TConfig> void ConfigUpdater<TConfig>::FinishServerDownload() {
    updateTimer.Stop();
    if (!currentlyProcessedVersion) return;
    log.Info("Cancelled server download of config with version {0}", *currentlyProcessedVersion);
    currentlyProcessedVersion.reset();
}

// The member functions are defined in this source file, so a further record type needs its own
// line here, or its users fail to link.
template class ConfigUpdater<CrossPromoConfig>;
template class ConfigUpdater<BundlesConfig>;
template class ConfigUpdater<AppTransferConfig>;
template class ConfigUpdater<AppTransferBundlesConfig>;

} // namespace Orvel::ToolKit::CrossPromotion
