#pragma once
#include "corvane/RunUntil.h"
#include "corvane/assets/Assets.h"
#include "corvane/assets/Content.h"
#include "corvane/graphics/Atlas.h"
#include "corvane/graphics/Camera.h"
#include "corvane/input/Input.h"
#include "corvane/platform/Opener.h"
#include "cross_promo/CrossPromoTypes.h"
#include "cross_promo/config/AppsIdentifiersInject.h"
#include "cross_promo/service/CrossPromoState.h"
#include "cross_promo/service/CrossPromotionInject.h"
#include "cross_promo/service/ICrossPromoLoader.h"
#include "foundation/threading/CorvaneDispatcher.h"
#include "framework/FrameworkTypes.h"
#include "media/MediaTypes.h"
#include "media/effects/GuiInject.h"
#include "media/input/LegacyInputWirebox.h"
#include "menus/MenusTypes.h"
#include "menus/kit/StandardMenusInject.h"
#include "scenario/ScenarioTypes.h"
#include "services/analytics/AnalyticsFixture.h"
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

/// All of cross-promotion over the sample storage, with the services that an app has around it. Its games are splish,
/// moonpaws, peepahoo and tumtum, in this order.
///
///     Launch(R"({"ztk_cp_positionScroll": 0})");
///     LoadPromos();
///     Loader().ShowCrossPromoAd("splish");
class PromoTest : public AnalyticsTest {
protected:
    PromoTest() {
        RegisterStorageTypes();
        RegisterMediaTypes();
        RegisterScenarioTypes();
        RegisterMenusTypes();
        Template::Vizu::RegisterFrameworkTypes();
        RegisterCrossPromoTypes();
        Resize(1280, 720);
        Corvane::ThisDevice().version = "1.0.0";
    }
    ~PromoTest() override {
        End();
        Corvane::WorkerThreads::WaitEachFrame(false);
        Resize(1280, 720);
    }

    /// Binds and starts everything; no frame has run yet. `values` are announced on top of those of the samples. A
    /// second call is the next launch on the same data.
    void Launch(const std::string& values = "{}") {
        if (server) End(), Relaunch();
        Corvane::WorkerThreads::WaitEachFrame(true);
        for (const char* content : {ORVEL_CONTENT, ORVEL_ASSETS}) Corvane::Content::AddFolder(content);
        atlas.emplace();
        server = &Storage::ServeSamples("samples");
        Corvane::Content::AddFolder(folder); // what a test writes there comes first
        Cloud::ServerFile::Announce(Corvane::ParseJson(values));

        camera = &Make<Corvane::Camera>("Main Camera");
        camera->Owner().tag = "MainCamera";
        camera->orthographicSize = 6.8f;
        camera->GetTransform().SetPosition({0, 0, -10});

        BindServices();
        BindMore();
        client = &AddClient();
        Start();
        client->SetInitialized();
        Load();
    }
    /// For bindings of a test's own, which come last.
    virtual void BindMore() {}

    /// Until all that can come has come, and is ready.
    void LoadPromos() {
        Loader().LoadPromoForCurrentLanguage();
        RunUntil([] { return !Loader().ArePromosDownloadingForCurrentLanguage(); });
    }

    /// A service, component or asset that is bound.
    template<class T> static T& Get() { return *Services().Make<Asking<T>>()->answer; }
    static ICrossPromoLoader& Loader() { return Get<ICrossPromoLoader>(); }
    /// The events of the topic "cp" since the last call, without their beginning: "icon action=touch tag=splish …".
    std::vector<std::string> Reported() {
        std::vector<std::string> events;
        for (const std::string& line : std::exchange(client->sent, {}))
            if (line.substr(3).starts_with("_cp_")) events.push_back(line.substr(7));
        return events;
    }

    static void Resize(int width, int height) {
        Corvane::Screen::width = width, Corvane::Screen::height = height;
        Corvane::ThisDevice().safeArea = {0, 0, float(width), float(height)};
    }
    using TouchKind = Corvane::DeviceEvent::Kind;
    /// The finger does this at a place of the world, and a frame passes.
    void Touch(TouchKind kind, Corvane::Vector3 place) {
        const Corvane::Vector2 onScreen = camera->WorldToViewportPoint(place);
        Corvane::Input::Feed({kind, 1, {onScreen.x, 1 - onScreen.y}, {}});
        world.Frame(1 / 60.0f);
    }
    void Tap(Corvane::Vector3 place) { Touch(TouchKind::TouchBegan, place), Touch(TouchKind::TouchEnded, place); }
    void GoAwayAndComeBack() { world.SetPaused(true), world.SetPaused(false); }

    Storage::StorageServer* server = nullptr;
    Corvane::Ref<Corvane::Camera> camera;
    Corvane::Opener opener{""};

private:
    template<class T> struct Asking {
        explicit Asking(Corvane::Maybe<T> answer) : answer(answer) {}
        Corvane::Maybe<T> answer;
    };
    struct Norway final : Analytics::ICountryAnalyzer {
        ZomaAppCountryCode UserCountry() const override { return ZomaAppCountryCode::NO; }
        Corvane::Task<ZomaAppCountryCode> GetUserCountry() override { co_return UserCountry(); }
    };

    void BindServices() {
        Corvane::Container& services = Services();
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
    void End() {
        EndWorld();
        atlas.reset();
    }

    std::optional<Corvane::Atlas> atlas;
    NotingClient<>* client = nullptr;
};

} // namespace Orvel::ToolKit::CrossPromotion
