/*
 * Runs the download of one promo bundle from request to final outcome. LoadAsync picks the cache
 * or the server, Download sends the request, and OnResponse either completes or goes through
 * BundleDownloadFailed to a timed repeat, which enters Download again. Both ends meet in Complete,
 * which tells the listeners and then destroys the owner. The attempt counter, the origin and the
 * clock fields are shared by these steps, so each new attempt resets the clock but keeps the
 * chosen url.
 */
#include "cross_promo/loading/CrossBundleLoader.h"

#include "corvane/bundles/BundleCache.h"
#include "corvane/scene/World.h"
#include "cross_promo/config/AppsIdentifiersController.h"
#include "cross_promo/loading/CrossStorageUtils.h"
#include "cross_promo/loading/StringUtils.h"
#include "cross_promo/service/CrossConstants.h"
#include "cross_promo/service/LogConstants.h"
#include "services/logging/LogFactory.h"
#include "storage/rest/HttpStatus.h"

#include <cmath>

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;

static ILog& Logger() { return LogFactory::CreateFor<CrossBundleLoader>(LogConstants::LoadingBundlesLog); }

static double Rounded(double number) { return std::round(number * 100) / 100; }

static std::string FileOf(const std::string& bundleName) { return bundleName + CrossConstants::AssetBundleSuffix; }

static bool IsCached(const std::string& bundleName) { return !BundleCache::Versions(bundleName).empty(); }

// Without a registry, or for a tag it doesn't know, the list is empty and the search for aliases
// simply finds nothing.
static std::vector<std::string> AliasesOf(const std::string& appTag) {
    AppsIdentifiersController* registry = AppsIdentifiersController::instance();
    const auto app = registry ? registry->TryGetAppInfoByTag(appTag) : std::nullopt;
    return app ? app->Aliases() : std::vector<std::string>();
}

static const char* SpeedRangeOf(double kilobytesPerSecond) {
    static constexpr std::pair<double, const char*> speedRanges[] = {
        {128, "<=128 KB/sec"},   {256, "(128, 256] KB/sec"}, {512, "(256, 512] KB/sec"}, {1024, "(512, 1024] KB/sec"},
        {2048, "(1, 2] MB/sec"}, {10240, "(2, 10] MB/sec"},  {51200, "(10, 50] MB/sec"}, {102400, "(50, 100] MB/sec"}};
    // The limits rise and include their own value, so the first match is the narrowest range: 256
    // gives "(128, 256] KB/sec", 256.5 gives "(256, 512] KB/sec".
    for (auto [limit, label] : speedRanges)
        if (kilobytesPerSecond <= limit) return label;
    return ">100 MB/sec";
}

void CrossBundleLoader::LoadAsync(const std::string& bundleName) {
    // Completed isn't Idle either, so a loader serves one bundle and can't be used again.
    if (state != LoadState::Idle)
        return Logger().Error("{0} - loader is already running, new download request is useless!", bundleName);
    currentBundleName = actualBundleName = bundleName;
    if (bundleName.empty()) {
        Logger().Error("received empty bundle name, download will be cancelled!");
        // This completes before LoadAsync returns, so listeners must be added before the call.
        return BundleDownloadFailed("", "wrong bundle name", false);
    }
    // Waiting and repeating may outlast the scene in which the request was made.
    world->KeepAcrossScenes(Owner());
    ChooseOrigin();
    Logger().Info("{0} - starting download from {1}.", FileOf(bundleName), loadBundleFromCache ? "cache" : "server");
    Download();
}

void CrossBundleLoader::ChooseOrigin() {
    const std::string appTag = StringUtils::GetAppTag(currentBundleName);
    url = StringUtils::GetBundlePath(appTag, currentBundleName);
    // The bundle's own name goes before the aliases, and these are tried in their given order
    // until one is cached. If none is, url still points to the bundle under its own name, for the
    // server.
    loadBundleFromCache = IsCached(currentBundleName);
    if (loadBundleFromCache) return;
    for (const std::string& alias : AliasesOf(appTag)) {
        const std::string aliasName = StringUtils::GetBundleNameWithAppTag(currentBundleName, alias);
        if (!IsCached(aliasName)) continue;
        // currentBundleName stays as it was asked for, because the provider finds its entry by it;
        // the name of what is really loaded travels separately.
        actualBundleName = FileOf(aliasName);
        url = StringUtils::GetBundlePath(alias, aliasName);
        loadBundleFromCache = true;
        return;
    }
}

void CrossBundleLoader::Download() {
    ++attempt;
    state = LoadState::Downloading;
    // The clock starts anew for each attempt, so neither earlier attempts nor the delay between
    // them lower the measured speed.
    savedTime = 0;
    startTime = Time().RealTime();
    Logger().Info(Stage("requesting download." + (loadBundleFromCache ? "" : " Folder hierarchy = " + url + ".")));
    // The answer may come after this loader is gone. Then nobody would take the bundle over, so
    // the callback unloads it itself.
    fileLoader->LoadAssetBundle(url, Storage::FixedCacheHash, 0, [self = Ref(this)](const Answer& answer) {
        if (self) return self->OnResponse(answer);
        if (answer.Data) answer.Data->Unload(AssetBundle::Loaded::Destroy);
    });
}

void CrossBundleLoader::OnPause(bool paused) {
    if (state != LoadState::Downloading) return;
    // Time spent paused isn't counted. Started at 10, paused at 14, resumed at 60 and answered at
    // 63: savedTime is 4, startTime is 60, and OnResponse gets 63 - 60 + 4 = 7 seconds.
    if (paused) savedTime += Time().RealTime() - startTime;
    startTime = Time().RealTime();
}

void CrossBundleLoader::OnResponse(const Answer& answer) {
    const std::string storage = CrossStorageUtils::GetStorageTypeFromUrl(answer.Url);
    if (answer.IsError) {
        const std::string reason =
            CrossStorageUtils::ParseErrorFromServerResponse(answer.StatusCode, answer.ErrorMessage);
        Logger().Error(
            Stage("received server response with error. Response error status = " + reason + ". Url = " + answer.Url));
        // NotFound is final, since asking again wouldn't bring the bundle; other errors are
        // repeated.
        return BundleDownloadFailed(storage, reason, answer.StatusCode != Storage::HttpStatus::NotFound);
    }
    if (!answer.Data) {
        Logger().Error(Stage("failed to process responce content (empty data). Url = " + answer.Url));
        return BundleDownloadFailed(storage, "emptyContent", true);
    }

    const float elapsed = Time().RealTime() - startTime + savedTime;
    // An empty storage marks a bundle from the cache; the provider turns it into "cache".
    PromoBundleLoadEventArgs outcome = Outcome(loadBundleFromCache ? "" : storage);
    outcome.Bundle = answer.Data;
    if (loadBundleFromCache)
        Logger().Info(
            Stage(Format("cache download finished successfully! Download time = {0} sec.", Rounded(elapsed))));
    else
        outcome.DownloadSpeed = GetDownloadSpeedRange(answer, elapsed);
    Complete(outcome);
}

std::string CrossBundleLoader::GetDownloadSpeedRange(const Storage::RestResponse& response, float downloadTime) const {
    auto warn = [&](const std::string& what) {
        Logger().Warning(Stage("download finished successfully, but " + what +
                               ", so no download speed data available. Url = " + response.Url));
    };
    // Time and size are checked separately, so both warnings can appear for one answer. The
    // division below is reached only with a time above 0.
    const bool hasTime = downloadTime > 0;
    if (!hasTime) warn("download timer failed to follow bundle loading process");
    if (response.Size == 0) {
        warn("bundle size is 0");
        return hasTime ? "zeroSize" : "zeroTimeAndSize";
    }
    if (!hasTime) return "zeroTime";

    // For example, 512000 bytes in 2 seconds are 500 KB at 250 KB/sec, which is reported as "(128,
    // 256] KB/sec".
    const double kilobytes = response.Size / 1024.0, speed = kilobytes / downloadTime;
    Logger().Info(Stage(Format("server download finished successfully! Bundle size = {0} KB; download time = {1} sec; "
                               "download speed = {2} KB/sec. Url = {3}",
                               Rounded(kilobytes), Rounded(downloadTime), Rounded(speed), response.Url)));
    return SpeedRangeOf(speed);
}

void CrossBundleLoader::BundleDownloadFailed(const std::string& storage, const std::string& reason, bool retry) {
    PromoBundleLoadEventArgs outcome = Outcome(storage);
    outcome.Error = reason;
    if (!retry) return Complete(outcome);
    // Listeners hear of the first failure only; later ones show in the log until the final
    // outcome.
    if (attempt == 1) FirstLoadFailed(outcome);
    state = LoadState::WaitingToRepeatRequest;
    Run(RepeatRequest());
}

Routine CrossBundleLoader::RepeatRequest() {
    Logger().Info(Stage(Format("waiting {0} seconds to repeat request.", RepeatFailedRequestDelay)));
    co_yield RealSeconds(RepeatFailedRequestDelay);
    Download();
}

PromoBundleLoadEventArgs CrossBundleLoader::Outcome(const std::string& storage) const {
    return {
        .BundleName = currentBundleName, .ActualBundleName = actualBundleName, .Storage = storage, .Attempt = attempt};
}

void CrossBundleLoader::Complete(const PromoBundleLoadEventArgs& outcome) {
    state = LoadState::Completed;
    Logger().Info("{0} - loading finished {1}.", currentBundleName, outcome.Bundle ? "successfully" : "with failure");
    // The listeners run while the loader still exists and its state is already Completed;
    // destruction has to come last.
    LoadCompleted(outcome);
    world->Destroy(&Owner());
}

std::string CrossBundleLoader::Stage(const std::string& message) const {
    return Format("{0} (attempt #{1}) - {2}", currentBundleName, attempt, message);
}

} // namespace Orvel::ToolKit::CrossPromotion
