#pragma once
#include "corvane/assets/Asset.h"
#include "corvane/core/Container.h"

namespace Orvel::Yumbalo {

/// Binds the game's services that live as long as the program.
struct ProjectInstaller : Corvane::Asset {
    FIELDS(ProjectInstaller, CanvasStorageTemplate)
    Corvane::Ref<Corvane::SceneObject> CanvasStorageTemplate;

    void InstallServices(Corvane::Container& container) const;
};

} // namespace Orvel::Yumbalo
