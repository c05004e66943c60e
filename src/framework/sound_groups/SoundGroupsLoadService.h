#pragma once
#include "corvane/assets/Asset.h"
#include "corvane/core/Container.h"
#include "services/app_state/ILanguageState.h"

#include <map>

namespace Orvel::Template::Vizu {

struct SoundGroupData {
    FIELDS(SoundGroupData, Name, Localized)
    std::string Name;       // also the address of its template
    bool Localized = false; // the address goes on with the delimiter and the language: "Voice_de"
};

struct SoundGroupsLoadServiceSettings : Corvane::Asset {
    FIELDS(SoundGroupsLoadServiceSettings, LanguageDelimiter)
    std::string LanguageDelimiter = "_";
};

class SoundGroupFactory {
public:
    explicit SoundGroupFactory(Corvane::Container& container) : container(container) {}

    /// An injected copy that has the template's name when it wakes, and stays across scenes.
    Corvane::SceneObject& Create(const Corvane::SceneObject& groupTemplate);

private:
    Corvane::Container& container;
};

/// Keeps one copy of each sound group that somebody has loaded, until anybody releases it.
class SoundGroupsLoadService {
public:
    SoundGroupsLoadService(SoundGroupFactory& factory, ToolKit::App::ILanguageState& languageState,
                           Corvane::Ref<SoundGroupsLoadServiceSettings> settings)
        : factory(factory),
          languageState(languageState),
          settings(settings) {}

    /// Ends when the group is there, also if somebody else began to load it, and fails when it can't be loaded.
    Corvane::Task<> LoadGroup(const SoundGroupData& groupData);
    /// Side by side.
    Corvane::Task<> LoadGroups(const std::vector<SoundGroupData>& groups);

    /// Destroys the copy. Of a group that is still loading none is made.
    void ReleaseGroup(const SoundGroupData& groupData);
    void ReleaseGroups(const std::vector<SoundGroupData>& groups);

private:
    struct Entry {
        Corvane::Task<> loading;
        Corvane::Ref<Corvane::SceneObject> instance;
    };
    std::string KeyOf(const SoundGroupData& groupData) const;
    Corvane::Task<> Load(std::string key, std::weak_ptr<Entry> wanted);

    SoundGroupFactory& factory;
    ToolKit::App::ILanguageState& languageState;
    Corvane::Ref<SoundGroupsLoadServiceSettings> settings;
    std::map<std::string, std::shared_ptr<Entry>> groupsInstances;
};

} // namespace Orvel::Template::Vizu
