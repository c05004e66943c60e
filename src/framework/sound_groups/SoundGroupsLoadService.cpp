/*
 * Loads sound group templates and keeps one live copy of each by name. LoadGroup makes an entry in
 * groupsInstances and starts Load, which fetches the template and has the factory copy it. The map
 * alone owns the entries, and Load holds only a weak pointer, so taking an entry out of the map
 * also calls off a load under way.
 */
#include "framework/sound_groups/SoundGroupsLoadService.h"

#include "corvane/assets/Assets.h"
#include "corvane/scene/World.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

SceneObject& SoundGroupFactory::Create(const SceneObject& groupTemplate) {
    // The callback sets the name and injects before the copy wakes, so its components find both
    // done.
    SceneObject& instance = world->Copy(groupTemplate, nullptr, [&](SceneObject& copy) {
        copy.name = groupTemplate.name; // its sounds are registered under it
        container.Inject(copy);
    });
    world->KeepAcrossScenes(instance);
    return instance;
}

std::string SoundGroupsLoadService::KeyOf(const SoundGroupData& groupData) const {
    if (!groupData.Localized) return groupData.Name;
    return groupData.Name + settings->LanguageDelimiter + EnumText(languageState.CurrentLanguage());
}

// The entry may be released during the wait, and even be made anew under the same name. The weak
// pointer knows the old entry only, so a late load can't put its copy into the new one.
Task<> SoundGroupsLoadService::Load(std::string key, std::weak_ptr<Entry> wanted) {
    const AssetHandle<SceneObject> groupTemplate = co_await Assets::Load<SceneObject>(std::move(key));
    if (const std::shared_ptr<Entry> entry = wanted.lock()) entry->instance = &factory.Create(*groupTemplate);
}

Task<> SoundGroupsLoadService::LoadGroup(const SoundGroupData& groupData) {
    // The key is the plain name, without the language. While an entry has its instance, a call in
    // another language loads nothing, so a localized group has to be released first.
    std::shared_ptr<Entry>& entry = groupsInstances[groupData.Name];
    if (!entry) entry = std::make_shared<Entry>();
    // After a failed load there is neither an instance nor a running task, so the next call tries
    // again.
    if (!entry->instance && !entry->loading.IsRunning()) entry->loading = Load(KeyOf(groupData), entry);
    return entry->loading;
}

Task<> SoundGroupsLoadService::LoadGroups(const std::vector<SoundGroupData>& groups) {
    std::vector<Task<>> loads;
    for (const SoundGroupData& group : groups) loads.push_back(LoadGroup(group));
    return AllSettled(std::move(loads));
}

void SoundGroupsLoadService::ReleaseGroup(const SoundGroupData& groupData) {
    if (auto released = groupsInstances.extract(groupData.Name)) world->Destroy(released.mapped()->instance.Get());
}

void SoundGroupsLoadService::ReleaseGroups(const std::vector<SoundGroupData>& groups) {
    for (const SoundGroupData& group : groups) ReleaseGroup(group);
}

} // namespace Orvel::Template::Vizu
