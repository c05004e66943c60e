#pragma once
#include "corvane/assets/Asset.h"
#include "corvane/core/Container.h"
#include "framework/sound_groups/SoundGroupsLoadService.h"

namespace Orvel::Yumbalo {

/// Binds the game's services that live as long as the program.
struct ProjectInstaller : Corvane::Asset {
    FIELDS(ProjectInstaller, CanvasStorageTemplate, SoundGroupsLoadServiceSettings)
    Corvane::Ref<Corvane::SceneObject> CanvasStorageTemplate;
    Corvane::Ref<Template::Vizu::SoundGroupsLoadServiceSettings> SoundGroupsLoadServiceSettings;

    void InstallServices(Corvane::Container& container) const;
};

} // namespace Orvel::Yumbalo
