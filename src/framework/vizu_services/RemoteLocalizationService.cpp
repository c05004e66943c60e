/*
 * Loads translation tables as assets and imports them into the translation source. The names in
 * the settings are taken in order, each table being loaded and imported before the next is asked
 * for. The first failure ends the run: isLoaded isn't set then, and the tables before it stay
 * imported.
 */
#include "framework/vizu_services/RemoteLocalizationService.h"

#include "corvane/platform/Files.h"
#include "corvane/text/Csv.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

void LocalizationTableAsset::FromCSVFile(const std::filesystem::path& path) {
    if (path.empty()) throw RemoteLocalizationException("Path to localization table is empty");
    ParsedCSVTable = ReadFile(path);
}

Task<> RemoteLocalizationService::LoadRemoteLocalization() {
    // The loop runs over a copy, so a change to the settings' list during an awaited load can't
    // invalidate its iterators.
    for (const std::string& address : std::vector(Settings->LocalizationAssetsNames)) {
        const AssetHandle<LocalizationTableAsset> table = co_await LoadAssetAsync(address);
        // Only a CsvError is rethrown with the address in front; an error from the load itself
        // passes on unchanged.
        try {
            Settings->TranslationSource->ImportCsv(Settings->Category, table->ParsedCSVTable);
        } catch (const CsvError& error) {
            throw RemoteLocalizationException(address + ", " + error.what());
        }
    }
    isLoaded = true;
}

Task<AssetHandle<LocalizationTableAsset>> RemoteLocalizationService::LoadAssetAsync(std::string asset) {
    return Assets::Load<LocalizationTableAsset>(std::move(asset));
}

Container& BindRemoteLocalization(Container& container, RemoteLocalizationServiceSettings& settings) {
    container.Bind<RemoteLocalizationServiceSettings>().FromInstance(settings);
    container.Bind<RemoteLocalizationService>();
    return container;
}

} // namespace Orvel::Template::Vizu
