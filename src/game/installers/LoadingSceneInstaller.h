#pragma once
#include "corvane/scene/SceneLoader.h"
#include "corvane/ui/Canvas.h"

namespace Orvel::Yumbalo {

/// Binds what lives as long as the first scene, and with that begins the launch.
class LoadingSceneInstaller final : public Corvane::Component, public Corvane::ISceneInstaller {
    FIELDS(LoadingSceneInstaller, SceneCanvas)
public:
    Corvane::Ref<Corvane::Canvas> SceneCanvas;

    void InstallBindings(Corvane::Container& container) override;
};

} // namespace Orvel::Yumbalo
