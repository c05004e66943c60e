#pragma once
#include "foundation/services/IServiceLoader.h"
#include "services/app_config/AppSettings.h"
#include "services/remote_config/IConfigurationSource.h"
#include "services/remote_config/RemoteState.h"
#include "storage/IFileLoader.h"
#include "storage/audio/AudioVersionsEditor.h"
#include "storage/audio/IAudioLoader.h"
#include "storage/downloads/AssetBundleCache.h"

namespace Orvel::ToolKit::Storage {

/// Goes by the newer of the shipped table and the stored one, and fetches the server's when remote configuration
/// announces a newer one still. Its bundles stay loaded.
class AudioLoaderImpl final : public IAudioLoader, public IServiceLoader {
public:
    AudioLoaderImpl(IFileLoader& fileLoader, Corvane::Ref<App::IAppSettings> appSettings,
                    Corvane::Ref<App::PrjSettings> prjSettings, Configuration::RemoteState remoteServiceStateToken,
                    Configuration::IConfigurationSource& remoteConfig,
                    Corvane::Ref<AudioVersionsEditor> audioVersionsEditor);

    bool IsMandatory() const override { return true; }
    /// Has ended when it returns: it waits for no server. Without any table it is an error line.
    Corvane::Task<> Load() override;
    bool IsInitialized() const { return isInitialized; }
    /// False while a newer table is on its way, and when that didn't come.
    bool IsUpdated() const { return isUpdated; }

    std::shared_ptr<DownloadingProgress> LoadAssetBundle(const std::string& bundleName, int attempts,
                                                         float attemptsDelay) override;

private:
    std::string BasePath() const;
    void ChooseTable();
    void UpdateRemoteSettingsValue();
    void OnLoadedNewConfig(const RestResponse& response);
    void OnBundleDownloaded(DownloadingProgress& progress);

    IFileLoader& fileLoader;
    Corvane::Ref<App::IAppSettings> appSettings;
    Corvane::Ref<App::PrjSettings> prjSettings;
    Configuration::RemoteState remoteServiceStateToken;
    Configuration::IConfigurationSource& remoteConfig;
    Corvane::Ref<AudioVersionsEditor> audioVersionsEditor;

    std::optional<AudioVersions_r1> audioVersions;
    bool isInitialized = false, isUpdated = false;
    std::map<std::string, std::shared_ptr<DownloadingProgress>> allDownloadingProgresses; // by address
    AssetBundleCache assetBundleRAMCache;
};

} // namespace Orvel::ToolKit::Storage
