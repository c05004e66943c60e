#pragma once
#include "corvane/scene/World.h"

namespace Orvel::Template::Vizu {

/// A component that shows a progress from 0 to 1.
class ILoadingScreen {
public:
    virtual ~ILoadingScreen() = default;
    virtual float Progress() const = 0;
    virtual void SetProgress(float progress) = 0;
    /// Disappears for good.
    virtual void Hide() = 0;
};

/// One way to show it: a bar, a number.
class ProgressingComponent : public Corvane::Component {
    FIELDS(ProgressingComponent)
public:
    virtual void UpdateProgress(float progress) = 0;
};

class LoadingScreen final : public Corvane::Component, public ILoadingScreen {
    FIELDS(LoadingScreen, ProgressingComponents)
public:
    std::vector<Corvane::Ref<ProgressingComponent>> ProgressingComponents; // those that are missing are passed over

    float Progress() const override { return progress; }
    void SetProgress(float value) override {
        progress = value;
        for (const auto& component : ProgressingComponents)
            if (component) component->UpdateProgress(progress);
    }
    void Hide() override { Corvane::world->Destroy(&Owner()); }

private:
    float progress = 0;
};

} // namespace Orvel::Template::Vizu
