#pragma once
#include "corvane/ContentFixture.h"
#include "services/ServicesTypes.h"
#include "services/app_config/AppConfigInject.h"
#include "services/app_state/AppStateInject.h"

namespace Orvel::ToolKit::App {

/// An app of the brand LUMORA on a device as it comes from the shop.
class AppTest : public ContentTest {
protected:
    AppTest() { RegisterServicesTypes(); }

    /// A new world whose services start with these application settings.
    void Launch(const std::string& settings = "{}") {
        EndWorld();
        ownWorld.emplace();
        WriteContent("settings/AppSettings.json", settings);
        DiAppConfig(Services())
            .BindAppConfig()
            .BindBrandLumora()
            .BindConfigIosLumora()
            .BindAppSettings("settings/AppSettings");
        DiAppState(Services()).BindAppState();
        Services().BuildEagerServices();
        Services().Initialize();
    }
    static Corvane::Container& Services() { return *Corvane::world->container; }
};

} // namespace Orvel::ToolKit::App
