#pragma once
#include "corvane/animation/Tween.h"
#include "corvane/core/Container.h"
#include "framework/ui/LoadingScreenFactory.h"

namespace Orvel::Template::Vizu {

struct LoadingScreenServiceSettings final : Corvane::Asset {
    FIELDS(LoadingScreenServiceSettings, MinLoadDuration, MaxLoadDuration, FastLoadDuration, MaxSimulateProgress)
    static constexpr Corvane::FieldRange fieldRanges[] = {{"MinLoadDuration", 0, 1e6},
                                                          {"MaxLoadDuration", 0, 1e6},
                                                          {"FastLoadDuration", 0, 1e6},
                                                          {"MaxSimulateProgress", 0, 1}};

    // Seconds that the whole way from 0 to 1 would take:
    float MinLoadDuration = 1;   // on the last run, when all is loaded
    float MaxLoadDuration = 120; // while it creeps
    float FastLoadDuration = 10; // after a report

    float MaxSimulateProgress = 0.3f; // how far it creeps without any report
};

/// A screen whose progress follows what the caller reports: smoothly, in real time, and never backwards. After a report
/// it hurries to the one before, and creeps on from there.
class LoadingScreenService {
public:
    LoadingScreenService(Corvane::Ref<LoadingScreenServiceSettings> settings, ILoadingScreenFactory& factory)
        : settings(settings),
          factory(factory) {}

    /// With `autoHide` the screen goes when it is full; else hiding it is up to the caller. It takes the place of one
    /// that is still on its way.
    Corvane::Task<Corvane::Ref<ILoadingScreen>> Show(Corvane::Ref<Corvane::Transform> parent, bool autoHide,
                                                     float startProgress = 0);
    /// From 0 to 1. It counts only while IsShowingNow.
    void UpdateProgress(float progress);
    /// 0 of 0 is all: nobody waits for nothing.
    void UpdateProgress(float currentProgress, float endValue) {
        UpdateProgress(currentProgress == endValue ? 1 : currentProgress / endValue);
    }

    /// The last report.
    float RealProgress() const { return realProgress; }
    /// 0 without a screen.
    float ShownProgress() const { return loadingScreen ? loadingScreen->Progress() : 0; }
    /// There is a screen, and it isn't full.
    bool IsShowingNow() const;

private:
    void BeginSimulation();
    void TweenTo(float target, float secondsPerUnit);
    void CheckCompletion();
    void HideLoadingScreen();

    Corvane::Ref<LoadingScreenServiceSettings> settings;
    ILoadingScreenFactory& factory;
    Corvane::Ref<ILoadingScreen> loadingScreen;
    Corvane::Tween progressTween;
    float realProgress = 0;
    bool hideAfterComplete = false;
};
using ILoadingScreenService = LoadingScreenService;

template<std::derived_from<ILoadingScreenFactory> TFactory = LoadingScreenFactory>
void BindLoadingScreen(Corvane::Container& container, LoadingScreenServiceSettings& serviceSettings,
                       LoadingScreenFactorySettings& factorySettings) {
    container.Bind<LoadingScreenService>();
    container.Bind<TFactory>().template To<ILoadingScreenFactory>().ToSelf();
    container.Bind<LoadingScreenServiceSettings>().FromInstance(serviceSettings);
    container.Bind<LoadingScreenFactorySettings>().FromInstance(factorySettings);
}

} // namespace Orvel::Template::Vizu
