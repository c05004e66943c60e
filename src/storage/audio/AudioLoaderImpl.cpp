/*
 * Chooses the table of sound bundle versions and downloads bundles by it. Load picks the shipped
 * or the stored table, then compares it with the version that remote configuration announces; a
 * newer one is fetched, checked, put in place and stored for the next start. LoadAssetBundle needs
 * that table for a bundle's version, and answers from memory, with the progress already known for
 * the address, or with a new download, whose result goes into memory on completion.
 */
#include "storage/audio/AudioLoaderImpl.h"

#include "foundation/threading/CorvaneDispatcher.h"
#include "services/logging/LogFactory.h"
#include "services/prefs/LocalPrefs.h"

namespace Orvel::ToolKit::Storage {

using namespace Corvane;

// ChooseTable reads this key and OnLoadedNewConfig writes it; under a changed key, tables stored
// earlier are no longer found.
constexpr char StoredTableKey[] = "_AL_VERSION";
static ILog& Logger() { return LogFactory::CreateFor<AudioLoaderImpl>(); }

/// Nothing for a text that is no table.
static std::optional<AudioVersions_r1> ReadTable(const std::string& text) {
    if (text.empty()) return std::nullopt;
    try {
        AudioVersions_r1 table = FromJson<AudioVersions_r1>(text);
        // An empty table counts as none, so it can't take the place of a filled one.
        return table.isEmpty() ? std::nullopt : std::optional(std::move(table));
    } catch (const std::exception&) {
        return std::nullopt;
    }
}

AudioLoaderImpl::AudioLoaderImpl(IFileLoader& fileLoader, Ref<App::IAppSettings> appSettings,
                                 Ref<App::PrjSettings> prjSettings, Configuration::RemoteState remoteServiceStateToken,
                                 Configuration::IConfigurationSource& remoteConfig,
                                 Ref<AudioVersionsEditor> audioVersionsEditor)
    : fileLoader(fileLoader),
      appSettings(appSettings),
      prjSettings(prjSettings),
      remoteServiceStateToken(remoteServiceStateToken),
      remoteConfig(remoteConfig),
      audioVersionsEditor(audioVersionsEditor) {}

std::string AudioLoaderImpl::BasePath() const {
    return Format("app-files/release/{0}/{1}/audio/", appSettings->appInfo.appTag,
                  prjSettings->ActivePlatformSettings().AppStore);
}

// ---- The table ----

Task<> AudioLoaderImpl::Load() {
    // A repeated call must not subscribe twice. Without a table isInitialized stays false, so a
    // later call tries again.
    if (isInitialized) return {};
    ChooseTable();
    if (!audioVersions) {
        Logger().Error("Audio versions not settings");
        return {};
    }
    // Comes after the check for a table, because the handler reads audioVersions without testing
    // it. The direct call that follows deals with what is already announced.
    remoteServiceStateToken->Subscribe(this, Dispatched(this, &AudioLoaderImpl::UpdateRemoteSettingsValue));
    UpdateRemoteSettingsValue();
    isInitialized = true;
    Logger().Info("AudioLoader: Init: Current AL config file version: '{0}'", audioVersions->VersionOfFile);
    ProgressChanged(*this, 1);
    return {};
}

void AudioLoaderImpl::ChooseTable() {
    audioVersions = audioVersionsEditor->audioVersions;
    const auto stored = ReadTable(Prefs::LocalPrefs().GetBy(StoredTableKey).value_or(""));
    // The stored table has to be strictly newer: stored 6 beats shipped 5, but at 5 against 5 the
    // shipped one stays. Without a shipped table, a readable stored one is used whatever its
    // version.
    if (!stored || (audioVersions && stored->VersionOfFile <= audioVersions->VersionOfFile)) return;
    audioVersions = stored;
    Logger().Info("Loaded AL config file from prefs");
}

void AudioLoaderImpl::UpdateRemoteSettingsValue() {
    const ZtkAnalyticsKey key("al", "configVersion", true);
    const std::string announced = remoteConfig.HasValue(key) ? *remoteConfig.GetValue<std::string>(key) : "";
    // With table 5, an announced 7 gives false and starts a download, while 5 or 4 counts as up to
    // date. So does a missing or unreadable announcement, since an empty optional compares as less
    // than any number.
    isUpdated = TryFromText<int>(announced) <= audioVersions->VersionOfFile;
    if (isUpdated) return Logger().Info("AL used newest version of AL config file");

    Logger().Info("Detected new version of AL config file: Start loading...");
    fileLoader.LoadTextBlob(BasePath() + "versioncontrol.json",
                            [this, life = LifeOf(this)](const RestResponse& response) {
                                if (life.GoesOn()) OnLoadedNewConfig(response);
                            });
}

void AudioLoaderImpl::OnLoadedNewConfig(const RestResponse& response) {
    auto refuse = [&](std::string_view why) {
        Logger().Error("AudioLoader: OnLoadedNewConfig(): Load error! {0}\nUrl: '{1}'", why, response.Url);
    };
    if (response.IsError) return refuse(response.ErrorMessage);
    // Drops whatever stands before the first brace, such as a byte order mark. Without a brace
    // find returns npos, at which substr would throw; min turns it into the size, so the text
    // becomes empty and is refused below.
    const std::string text = response.Content.substr(std::min(response.Content.find('{'), response.Content.size()));
    const auto table = ReadTable(text);
    if (!table) return refuse("no data! Check content !");
    // Against table 5 a file of version 4 is refused and one of version 5 is taken. A refusal
    // leaves the table and isUpdated as they were.
    if (table->VersionOfFile < audioVersions->VersionOfFile) return refuse("File loaded but it has older version!");

    audioVersions = table;
    Prefs::LocalPrefs().SetBy(StoredTableKey, text);
    Prefs::LocalPrefs().Save();
    isUpdated = true;
    Logger().Info("AudioLoader: OnLoadedNewConfig(): config was loaded and updated. Now version is: '{0}'",
                  table->VersionOfFile);
}

// ---- The bundles ----

std::shared_ptr<DownloadingProgress> AudioLoaderImpl::LoadAssetBundle(const std::string& bundleName, int attempts,
                                                                      float attemptsDelay) {
    auto refuse = [](std::string_view why) {
        Logger().Error("AudioLoader: GetAssetBundle(): Loading error!!! {0}", why);
        return nullptr;
    };
    if (bundleName.empty()) return refuse("Bundle name is empty.");
    if (!audioVersions) return refuse("Can't init AL version file.");
    const int version = audioVersions->GetBundleVersion(bundleName, appSettings->appInfo.bundleVersion);
    if (version < 0) return refuse("No version for bundle '" + bundleName + "'");

    const BundleVersion identity{{bundleName}, FixedCacheHash.ToText()};
    // The lookup goes by name alone, so a bundle in memory is returned even when the table has
    // since moved to another version.
    if (const AssetBundleRef loaded = assetBundleRAMCache.Get(bundleName)) {
        Logger().Info("AudioLoader: GetAssetBundle: Bundle is in RAM memory: '{0}'", bundleName);
        return std::make_shared<DownloadingProgress>(identity, loaded);
    }

    // Bundle "music" at version 3 gets a path ending in "audio/music_3". The progress is given
    // this function too, so it holds the path by value and returns null once the loader has gone.
    auto createRequest = [this, life = LifeOf(this), path = Format("{0}{1}_{2}", BasePath(), bundleName, version)] {
        return life.GoesOn() ? fileLoader.CreateAssetBundleRequest(path, FixedCacheHash, 0) : nullptr;
    };
    std::unique_ptr<RestRequest> request = createRequest();
    if (!request) {
        Logger().Error("AudioLoader: GetAssetBundle: Can't create request for bundle: '{0}_{1}'", bundleName, version);
        return nullptr;
    }
    // The address comes from the request, so that is created before the lookup. For a new address
    // the map makes an empty entry, and null below means that no download was started for it.
    std::shared_ptr<DownloadingProgress>& progress = allDownloadingProgresses[request->Url()];
    if (progress) {
        Logger().Info("AudioLoader: GetAssetBundle: Bundle is in loading process : '{0}'", bundleName);
        return progress;
    }
    Logger().Info("AudioLoader: GetAssetBundle: Start loading bundle '{0}'", bundleName);
    progress =
        std::make_shared<DownloadingProgress>(std::move(request), identity, createRequest, attempts, attemptsDelay);
    progress->OnComplited.Add(this, &AudioLoaderImpl::OnBundleDownloaded);
    return progress;
}

void AudioLoaderImpl::OnBundleDownloaded(DownloadingProgress& progress) {
    assetBundleRAMCache.Add(progress.name(), progress.result);
}

} // namespace Orvel::ToolKit::Storage
