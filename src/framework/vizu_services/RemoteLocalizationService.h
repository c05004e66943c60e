#pragma once
#include "corvane/assets/Assets.h"
#include "corvane/core/Container.h"
#include "corvane/text/Translation.h"

#include <filesystem>

namespace Orvel::Template::Vizu {

struct RemoteLocalizationException : Corvane::Error {
    using Error::Error;
};

/// One table of translations, in the form that LanguageSource::ImportCsv takes.
struct LocalizationTableAsset final : Corvane::Asset {
    FIELDS(LocalizationTableAsset, ParsedCSVTable)
    std::string ParsedCSVTable;

    /// Takes the text of a file. Throws for an empty path, and for a file that can't be read.
    void FromCSVFile(const std::filesystem::path& path);
};

struct RemoteLocalizationServiceSettings final : Corvane::Asset {
    FIELDS(RemoteLocalizationServiceSettings, TranslationSource, Category, LocalizationAssetsNames)
    Corvane::Ref<Corvane::LanguageSource> TranslationSource;
    std::string Category = "RemoteLocalization";
    std::vector<std::string> LocalizationAssetsNames; // the addresses of the tables
};

/// Adds translations while the program runs.
class RemoteLocalizationService {
public:
    explicit RemoteLocalizationService(Corvane::Ref<RemoteLocalizationServiceSettings> settings) : Settings(settings) {}

    const Corvane::Ref<RemoteLocalizationServiceSettings> Settings;
    bool LocalizationIsLoaded() const { return isLoaded; }

    /// Imports the tables one after the other, up to the first that can't be loaded or has a broken line. The latter
    /// fails the task with a RemoteLocalizationException that names table and line. The tables before it still count.
    Corvane::Task<> LoadRemoteLocalization();
    static Corvane::Task<Corvane::AssetHandle<LocalizationTableAsset>> LoadAssetAsync(std::string asset);

private:
    bool isLoaded = false;
};

/// The service and its settings.
Corvane::Container& BindRemoteLocalization(Corvane::Container& container, RemoteLocalizationServiceSettings& settings);

} // namespace Orvel::Template::Vizu
