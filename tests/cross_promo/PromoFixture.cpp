/*
 * Builds a whole app around cross-promotion for a test and takes it down again. The constructor
 * registers the types and sets up the screen. Launch then adds the content folders, serves the
 * samples, binds the services and starts the world; a second Launch ends the old world first.
 * Loader, Touch and Reported work on what Launch has made, so they need it to have run. Screen,
 * device and worker settings outlive the fixture, which is why the destructor sets the screen and
 * the waiting again.
 */
#include "cross_promo/PromoFixture.h"

#include "corvane/assets/Content.h"
#include "corvane/core/JsonText.h"
#include "cross_promo/CrossPromoTypes.h"
#include "cross_promo/config/AppsIdentifiersInject.h"
#include "cross_promo/service/CrossPromotionInject.h"
#include "foundation/threading/CorvaneDispatcher.h"
#include "framework/FrameworkTypes.h"
#include "media/MediaTypes.h"
#include "media/effects/GuiInject.h"
#include "media/input/LegacyInputWirebox.h"
#include "menus/MenusTypes.h"
#include "menus/kit/StandardMenusInject.h"
#include "scenario/ScenarioTypes.h"
#include "services/analytics/usage/ICountryAnalyzer.h"
#include "services/app_config/AppConfigInject.h"
#include "services/app_state/AppStateInject.h"
#include "services/cloud/CloudAppService.h"
#include "services/cloud/ServerFile.h"
#include "services/cloud/SessionEventsListener.h"
#include "services/logging/LoggerInject.h"
#include "services/reachability/NetworkService.h"
#include "services/remote_config/CloudRemoteConfigProvider.h"
#include "storage/StorageServicesInject.h"
#include "storage/StorageTypes.h"
#include "storage/server/SampleStorage.h"

#include <nlohmann/json.hpp>

namespace Orvel::ToolKit::CrossPromotion {

namespace {

// Answers at once with a fixed country, so that nothing has to be looked up and the results don't
// depend on where the tests run.
struct Norway final : Analytics::ICountryAnalyzer {
    ZomaAppCountryCode UserCountry() const override { return ZomaAppCountryCode::NO; }
    Corvane::Task<ZomaAppCountryCode> GetUserCountry() override { co_return UserCountry(); }
};

} // namespace

PromoTest::PromoTest() {
    // All types are registered before Launch loads any content that may name them.
    RegisterStorageTypes();
    RegisterMediaTypes();
    RegisterScenarioTypes();
    RegisterMenusTypes();
    Template::Vizu::RegisterFrameworkTypes();
    RegisterCrossPromoTypes();
    Resize(1280, 720);
    Corvane::ThisDevice().version = "1.0.0";
}

PromoTest::~PromoTest() {
    // The world ends while the settings are still those it ran with. Only then are they set for
    // the next test, as this one may have resized the screen.
    End();
    Corvane::WorkerThreads::WaitEachFrame(false);
    Resize(1280, 720);
}

void PromoTest::Launch(const std::string& values) {
    // The server is set by the first Launch and stays set, so it tells a later launch from the
    // first.
    if (server) End(), Relaunch();
    // Frames wait for the workers from here on, so that what a test sees after a frame doesn't
    // depend on their speed.
    Corvane::WorkerThreads::WaitEachFrame(true);
    for (const char* content : {ORVEL_CONTENT, ORVEL_ASSETS}) Corvane::Content::AddFolder(content);
    atlas.emplace();
    server = &Storage::ServeSamples("samples");
    Corvane::Content::AddFolder(folder); // what a test writes there comes first
    // These values go on top of those of the samples, so they are announced once the samples are
    // served.
    Cloud::ServerFile::Announce(Corvane::ParseJson(values));

    camera = &Make<Corvane::Camera>("Main Camera");
    camera->Owner().tag = "MainCamera";
    camera->orthographicSize = 6.8f;
    camera->GetTransform().SetPosition({0, 0, -10});

    BindServices();
    // Runs after all other bindings but before Start, so that a test's own bindings are in place
    // when the world starts.
    BindMore();
    client = &AddClient();
    Start();
    // The client counts as initialized only after the start, so anything sent during the start
    // meets a client that isn't ready yet.
    client->SetInitialized();
    Load();
}

void PromoTest::LoadPromos() {
    Loader().LoadPromoForCurrentLanguage();
    // The call above returns before the promos are there; frames have to run for the download to
    // go on.
    RunUntil([] { return !Loader().ArePromosDownloadingForCurrentLanguage(); });
}

ICrossPromoLoader& PromoTest::Loader() { return Get<ICrossPromoLoader>(); }

std::vector<std::string> PromoTest::Reported() {
    std::vector<std::string> events;
    // Takes the list away from the client, so the next call sees only later events. Three
    // characters stand before "_cp_", so 3 + 4 = 7 are cut off: "abc_cp_icon action=touch" becomes
    // "icon action=touch". A line of fewer than three characters would make substr throw.
    for (const std::string& line : std::exchange(client->sent, {}))
        if (line.substr(3).starts_with("_cp_")) events.push_back(line.substr(7));
    return events;
}

void PromoTest::Resize(int width, int height) {
    Corvane::Screen::width = width, Corvane::Screen::height = height;
    // The area is set along with the size, so that the two don't disagree.
    Corvane::ThisDevice().safeArea = {0, 0, float(width), float(height)};
}

void PromoTest::Touch(TouchKind kind, Corvane::Vector3 place) {
    const Corvane::Vector2 onScreen = camera->WorldToViewportPoint(place);
    // The camera counts from the bottom and the input from the top, so a place at 0.75 of the
    // height is fed as 0.25. The frame after it puts the two touches of a Tap into different
    // frames.
    Corvane::Input::Feed({kind, 1, {onScreen.x, 1 - onScreen.y}, {}});
    world.Frame(1 / 60.0f);
}

void PromoTest::BindServices() {
    Corvane::Container& services = Services();
    // Binds the fixture's own instance, so a test can look at the very opener that the services
    // use.
    services.Bind<Corvane::Opener>().FromInstance(opener);
    services.Bind<Norway>().To<Analytics::ICountryAnalyzer>();
    BindCorvaneDispatcher(services);
    DiLogger(services).BindReleaseFilter().BindLogger().BindDebugConsoleFormatLog();
    Cloud::BindCloudService(services);
    Cloud::BindCloudSessionListener(services);
    auto configuration = Configuration::BindConfigurationSource(services).ConfigurePreferencesRemoteConfig();
    BindCloudRemoteProvider(configuration);
    Analytics::BindSomeAnalytics(services);
    Install();
    DiCrossPromotion(services).BindCrossPromotion().BindPromosettings("settings/PromoSettings");
    Effects::DiGui(services).BindGui();
    StandardMenus::DiStandardMenus(services).BindStandardMenus().UseCanvasUI();
    App::DiAppConfig(services)
        .BindPrjSettings()
        .BindAppConfig()
        .BindBrandLumora()
        .BindBrandConfigIos<App::ConfigIosLumora>()
        .BindAppSettings("settings/AppSettings");
    BindAppsIdentifiers(services);
    App::DiAppState(services).BindAppState();
    Network::BindNetworkService(services);
    LegacyInput::DiLegacyInput(services).BindLegacyInputInstaller();
    Storage::DiStorageServices(services).BindObjectStorageAccountProvider().BindFileLoader().BindLogFilter();
}

void PromoTest::End() {
    // The world goes first, so that the atlas outlives what is in it. Resetting an empty atlas
    // does nothing, so this also works for a test that never launched.
    EndWorld();
    atlas.reset();
}

} // namespace Orvel::ToolKit::CrossPromotion
