#pragma once
#include "corvane/assets/Asset.h"
#include "corvane/core/Task.h"
#include "framework/ui/LoadingScreen.h"

namespace Orvel::Template::Vizu {

struct LoadingScreenFactorySettings final : Corvane::Asset {
    FIELDS(LoadingScreenFactorySettings, LoadingScreenAsset)
    std::string LoadingScreenAsset; // the address of a template
};

class ILoadingScreenFactory {
public:
    virtual ~ILoadingScreenFactory() = default;
    /// A new, injected screen. Fails when there is none to load; cancelled when the parent goes meanwhile.
    virtual Corvane::Task<Corvane::Ref<ILoadingScreen>> Create(Corvane::Ref<Corvane::Transform> parent) = 0;
};

class LoadingScreenFactory final : public ILoadingScreenFactory {
public:
    explicit LoadingScreenFactory(Corvane::Ref<LoadingScreenFactorySettings> settings) : settings(settings) {}
    Corvane::Task<Corvane::Ref<ILoadingScreen>> Create(Corvane::Ref<Corvane::Transform> parent) override;

private:
    Corvane::Ref<LoadingScreenFactorySettings> settings;
};

} // namespace Orvel::Template::Vizu
