/*
 * Sets up a parental gate with its real services, a challenge that the test answers by hand and a
 * configuration server that the test feeds. Messages, analytics events and the caller's callbacks
 * all land in one list, so a test can check their order across the three channels. A test first
 * calls Install to write a manifest and bind the gate, may call Serve to change the remote
 * settings, then calls Show, works on View() and compares TakeHeard().
 */
#pragma once
#include "corvane/assets/Assets.h"
#include "corvane/assets/Content.h"
#include "corvane/graphics/Atlas.h"
#include "corvane/system/Messenger.h"
#include "menus/MenusTypes.h"
#include "menus/kit/StandardMenusInject.h"
#include "menus/parental_gate/IParentalGate.h"
#include "menus/parental_gate/ParentalGateUIView.h"
#include "services/analytics/AnalyticsDistributionHub.h"
#include "services/analytics/AnalyticsService.h"
#include "services/app_config/AMEvents.h"
#include "services/app_config/AppConfigInject.h"
#include "services/app_state/AppStateInject.h"
#include "services/options/OptionsFactory.h"
#include "services/remote_config/ConfigurationFixture.h"

namespace Orvel::ToolKit::StandardMenus {

/// A challenge that the test answers.
struct Riddle final : ParentalGateUIView {
    FIELDS(Riddle, canvasFitting, meshFitting, isBroken)

    void Answer(bool isCorrect, std::optional<int> value = {}) {
        // The verdict is stored first because ProcessAnswer judges the answer through
        // ValidateAnswer, which just returns it.
        verdict = {isCorrect, value};
        ProcessAnswer();
    }
    using ParentalGateUIView::Close, ParentalGateUIView::Reject, ParentalGateUIView::Succeed;

    // Fails only after the base has been set up, which leaves the gate with a half-started
    // challenge to clear away.
    void Initialize(const ParentalGateConfig& config) override {
        ParentalGateUIView::Initialize(config);
        if (isBroken) throw Corvane::Error("a broken riddle");
    }
    // One class serves canvas and mesh templates, so the options follow from whether a canvas is
    // there. The cast gives both branches of the condition a common type.
    DialogFittingOptionsBase* GetDialogFittingOptions() override {
        return viewCanvas ? static_cast<DialogFittingOptionsBase*>(&canvasFitting) : &meshFitting;
    }
    Verdict ValidateAnswer() override { return verdict; }
    // Writes to the same string as RestartAfterFailedAttempt, so one wrong answer that may be
    // repeated reads "off again on ".
    void EnableCustomButtons(bool value) override { steps += value ? "on " : "off "; }
    void RestartAfterFailedAttempt() override { steps += "again "; }

    DialogFittingOptionsCanvasUI canvasFitting;
    DialogFittingOptions meshFitting;
    bool isBroken = false;
    Verdict verdict;
    std::string steps;
};

/// The gate with its real services, and the templates of tests/content/gate.
class GateTest : public Configuration::ConfigurationTest, protected Analytics::IAnalyticsDistributionHub {
protected:
    GateTest() {
        RegisterMenusTypes();
        Corvane::Register<Riddle>();
        for (const char* content : {ORVEL_CONTENT, ORVEL_ASSETS, ORVEL_TEST_CONTENT})
            Corvane::Content::AddFolder(content);
        Corvane::Content::AddFolder(folder);
        // The atlas is optional so that it can be made here, after the content folders have been
        // added, and not with the other members.
        atlas.emplace();
        App::DiAppConfig(Services()).BindAppSettings("settings/AppSettings");
        App::DiAppState(Services()).BindAppState();
        Services().Resolve<App::AppState>();
        Load().Forget();
        Analytics::AnalyticsService::SetInstance(this);
        Corvane::Messenger::Add(App::AMEvents::pgShowUIView, this, &GateTest::HearShow);
        Corvane::Messenger::Add(App::AMEvents::pgSuccess, this, &GateTest::HearSuccess);
        Corvane::Messenger::Add(App::AMEvents::pgReject, this, &GateTest::HearReject);
        Corvane::Messenger::Add(App::AMEvents::pgClose, this, &GateTest::HearClose);
        camera.Owner().tag = "MainCamera";
        camera.GetTransform().SetPosition({0, 0, -10});
    }
    // Ends the world while the list of heard events still exists; in a base destructor the members
    // here would be gone already, and objects that report on their way out would write into a dead
    // list.
    ~GateTest() override { EndWorld(); }

    /// An entry of the manifest for a challenge, and one for a background.
    static std::string Menu(const std::string& logic, const std::string& design = "",
                            const std::string& prefab = "Riddle") {
        // Menu("Sum") gives {"Logic": "Sum", "Design": "", "Prefab": "gate/Riddle"}. Several
        // entries are joined by the caller with commas.
        return R"({"Logic": ")" + logic + R"(", "Design": ")" + design + R"(", "Prefab": "gate/)" + prefab + "\"}";
    }
    // The name decides the kind: "MeshFullscreen" counts as fullscreen, "Plain" does not.
    static std::string Back(const std::string& prefab) {
        return R"({"Prefab": "gate/)" + prefab + R"(", "IsFullscreen": )" +
               (prefab.ends_with("Fullscreen") ? "true}" : "false}");
    }
    /// `group` are further members of the challenges' group, each with a comma behind it.
    StandardMenusInject Install(const std::string& menus = Menu("Sum"), const std::string& backgrounds = Back("Plain"),
                                const std::string& group = "", bool ofMeshes = false) {
        // The manifest is written before the services are bound, so that they load this one. The
        // file name has to match the kind of UI chosen at the end.
        WriteData(std::string("settings/StandardMenus/") + (ofMeshes ? "Mesh" : "Canvas") + "UIManifest.json",
                  R"({"ParentalGate": {)" + group + R"("MenuList": [)" + menus +
                      R"(]}, "ParentalGateBackground": {"MenuList": [)" + backgrounds + "]}}");
        StandardMenusInject inject = DiStandardMenus(Services()).BindParentalGate();
        return ofMeshes ? inject.UseMeshUI() : inject.UseCanvasUI();
    }
    void Serve(const std::string& settings) { Serve("ztk_sk_parentalGate", settings); }
    // Replaces all the server's values, so a second call drops what the first one set. The report
    // then tells the configuration that there is something to read.
    void Serve(const std::string& key, const std::string& value) {
        server.values = {{key, value}};
        server.Report(Configuration::ProviderState::Initialized);
    }

    static IParentalGateMenu& Gate() { return Services().Resolve<IParentalGateMenu>(); }
    ParentalGateEvents Noting() {
        return {.Closed = [this](auto& end) { heard.push_back("Closed " + Corvane::EnumText(end.CloseAction)); },
                .Succeed = [this](auto&) { heard.push_back("Succeed"); }};
    }
    bool Show(const ParentalGateConfig& config = ParentalGateConfig(ParentalGateSource::Site)) {
        return Gate().Show(config, Noting());
    }
    // For use while a challenge is open; after the gate has gone, a test looks at IsAllGone or
    // TakeHeard instead.
    Riddle& View() const { return *Corvane::Ref(world.Find<Riddle>()); }
    /// Reports, messages and callbacks since the last call.
    std::vector<std::string> TakeHeard() { return std::exchange(heard, {}); }

    // Made as a member, and so before the constructor's body gives it the tag and the place.
    Corvane::Camera& camera = Make<Corvane::Camera>("Camera");

private:
    void HearShow(bool isShown) { heard.push_back(isShown ? "shown" : "not shown"); }
    void HearSuccess() { heard.push_back("success"); }
    void HearReject() { heard.push_back("reject"); }
    void HearClose() { heard.push_back("close"); }
    void TrackEventInClients(const Analytics::IAnalyticsEvent&) override {}
    // Turns an event into one line, its name followed by " key=value" for each parameter in the
    // order given.
    void TrackEventInClients(const AnalyticsKey& event, const Analytics::Parameters& parameters) override {
        heard.push_back(event.ToString());
        for (const auto& [name, value] : parameters) heard.back() += " " + name + "=" + value.ToText();
    }

    // The provider has to be there before the constructor's body starts loading the configuration,
    // and a member initializer sees to that.
    Configuration::ProviderByHand& server = AddProvider();
    std::vector<std::string> heard;
    std::optional<Corvane::Atlas> atlas;
};

} // namespace Orvel::ToolKit::StandardMenus
