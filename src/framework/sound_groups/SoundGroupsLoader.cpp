/*
 * Ties sound groups to the life of a component. Wake subscribes to language changes and may start
 * the first load, LoadGroups brackets the loading with the shared status, and OnDestroy gives the
 * groups back. Both loading coroutines can outlast the component, so they ask IsAlive after their
 * waits.
 */
#include "framework/sound_groups/SoundGroupsLoader.h"

#include "corvane/core/Waits.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;
using namespace ToolKit::App;

Task<> SoundsLoadingStatus::WaitLoadingGroupsForScene() {
    while (!loaded) co_await NextFrame();
}

void SoundGroupsLoader::Construct(SoundGroupsLoadService& loadService, ILanguageState& language,
                                  SoundsLoadingStatus& loadingStatus) {
    service = &loadService;
    languageState = &language;
    status = &loadingStatus;
}

void SoundGroupsLoader::Wake() {
    languageState->AppLanguageChanged.Add(this, [this](LanguageChangedEventArgs) { ReloadLocalized().Forget(); });
    if (LoadOnAwake) LoadGroups().Forget();
}

Task<> SoundGroupsLoader::LoadGroups() {
    status->ChangeLoadingStatus(false);
    // A failure leaves the coroutine here, so the status is not set to true.
    co_await service->LoadGroups(Groups);
    if (IsAlive() || !ReleaseOnDestroy) status->ChangeLoadingStatus(true); // else they were released meanwhile
}

Task<> SoundGroupsLoader::ReloadLocalized() {
    // A copy, so that the same groups are released and loaded although a frame passes in between.
    std::vector<SoundGroupData> localized = Groups;
    std::erase_if(localized, [](const SoundGroupData& group) { return !group.Localized; });
    service->ReleaseGroups(localized);
    co_await NextFrame(); // the old ones take their sounds' names with them when they go
    // Once the component is destroyed, its OnDestroy has already run and would not release what is
    // loaded now.
    if (IsAlive()) co_await service->LoadGroups(localized);
}

void SoundGroupsLoader::OnDestroy() {
    if (ReleaseOnDestroy && service) service->ReleaseGroups(Groups);
}

} // namespace Orvel::Template::Vizu
