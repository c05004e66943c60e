#pragma once
#include "corvane/app/Splash.h"
#include "corvane/core/Container.h"
#include "corvane/core/Log.h"

namespace Orvel::Yumbalo {

namespace SplashScreenService {

using Corvane::Splash::Hide;

/// For a phone whose own splash moves, and says when it has ended.
inline void SplashAnimationEndEvent(std::string_view) {
    Corvane::Log(Corvane::LogLevel::Info, "the splash has ended its animation");
}

} // namespace SplashScreenService

/// Hides the splash as soon as the container starts. This game leaves that to GameplayState.
struct SplashScreenDisabler final : Corvane::IInitializable {
    void Initialize() override { SplashScreenService::Hide(); }
};

inline void BindSplashScreen(Corvane::Container& container) {
    container.Bind<SplashScreenDisabler>().To<Corvane::IInitializable>();
}

} // namespace Orvel::Yumbalo
