#pragma once
#include "services/app_state/AppState.h"
#include "services/app_state/LanguageState.h"

namespace Orvel::ToolKit::App {

struct AppStateInject {
    Corvane::Container& container;

    /// AppState and ILanguageState, which need IAppSettings and are built when the container starts.
    AppStateInject& BindAppState() {
        container.Bind<AppState>().To<Corvane::IInitializable>().ToSelf().NonLazy();
        container.Bind<LanguageState>().To<ILanguageState>().ToSelf().NonLazy();
        return *this;
    }
};
inline AppStateInject DiAppState(Corvane::Container& container) { return {container}; }

} // namespace Orvel::ToolKit::App
