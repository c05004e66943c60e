#pragma once
#include "framework/sound_groups/SoundGroupsLoadService.h"

namespace Orvel::Template::Vizu {

/// Whether the groups are there that a loader last asked for; all loaders share it.
class SoundsLoadingStatus {
public:
    bool Loaded() const { return loaded; }
    void ChangeLoadingStatus(bool status) { loaded = status; }
    Corvane::Task<> WaitLoadingGroupsForScene();

private:
    bool loaded = false;
};

/// Lists the sound groups that its scene uses, and loads the localized ones anew when the language changes.
class SoundGroupsLoader final : public Corvane::Component {
    FIELDS(SoundGroupsLoader, Groups, LoadOnAwake, ReleaseOnDestroy)
public:
    std::vector<SoundGroupData> Groups;
    bool LoadOnAwake = true;
    bool ReleaseOnDestroy = true; // also for other loaders that list them

    /// Sets the status, which stays false when a group can't be loaded.
    Corvane::Task<> LoadGroups();

protected:
    void Construct(SoundGroupsLoadService& loadService, ToolKit::App::ILanguageState& language,
                   SoundsLoadingStatus& loadingStatus);
    void Wake() override;
    void OnDestroy() override;

private:
    Corvane::Task<> ReloadLocalized();

    Corvane::Injected<SoundGroupsLoadService> service;
    Corvane::Injected<ToolKit::App::ILanguageState> languageState;
    Corvane::Injected<SoundsLoadingStatus> status;
};

} // namespace Orvel::Template::Vizu
