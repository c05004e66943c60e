/*
 * Sets up a campaign whose units, views and flow are all steered by one Stage. StageFlow offers
 * the stage's units, NamedViewFactory builds a view for each according to its name, and the views
 * write to the story what happens to them. CampaignTest binds these together with a canvas, a
 * spinner and the performance monitor. Tests change the stage before they execute the placement
 * and read the story afterwards.
 */
#pragma once
#include "corvane/core/Waits.h"
#include "framework/FrameworkTypes.h"
#include "framework/campaign/MonetizationCampaignBinder.h"
#include "framework/ui/SpinnerFactory.h"
#include "framework/vizu_services/PerformanceMonitorClient.h"
#include "services/DataFolderFixture.h"

namespace Orvel::Template::Vizu {

/// What the flow offers, and what becomes of the views.
struct Stage {
    std::vector<ShowUnit> units;
    bool isActive = true;
    std::vector<std::string> story;
};

/// Ends after a second, with its name as the action.
struct NamedView final : IView {
    NamedView(std::string name, Stage& stage) : name(std::move(name)), stage(stage) {}
    Corvane::Task<ViewResult> Show() override {
        stage.story.push_back("show " + name);
        // Show is a coroutine, so this fails its task and isn't thrown at the caller. The story
        // has the view as shown by then.
        if (name == "jammed") throw Corvane::Error("it jams");
        co_await Corvane::Delay(1);
        // The name goes back as the action, which lets a view named "enough" match the stop bound
        // in CampaignTest.
        co_return ViewResult{{name}};
    }
    Corvane::Task<> Hide(ViewAction) override { throw Corvane::NotSupported("views hide themselves"); }
    void CleanUpBeforeShow() override { stage.story.push_back("clean " + name); }

    std::string name;
    Stage& stage;
};

/// The unit's name says how it goes.
struct NamedViewFactory final : IShowUnitFactory {
    explicit NamedViewFactory(Stage& stage) : stage(stage) {}
    ShowUnitType Type() const override { return {"Named"}; }
    Corvane::Task<ViewHandle> Create(ShowUnit unit) override {
        // Create is no coroutine: "refused" throws before there is a task, while "broken" fails
        // inside the task that Build returns. Build takes the name by value because it must
        // outlast this call's unit when "slow" waits.
        return unit.Value == "refused" ? throw Corvane::Error("no way") : Build(unit.Value);
    }
    Corvane::Task<ViewHandle> Build(std::string name) {
        // This is longer than the default time-out of 0.5 s, so such a view comes too late unless
        // a test allows it more.
        if (name == "slow") co_await Corvane::Delay(2);
        if (name == "broken") throw Corvane::Error("it breaks");
        co_return std::make_shared<NamedView>(name, stage);
    }
    Stage& stage;
};

struct StageFlow final : IPlacementViewFlow {
    explicit StageFlow(Stage& stage) : stage(stage) {}
    Vizu::Placement Placement() const override { return {"Meeting"}; }
    bool IsActive() override { return stage.isActive; }
    std::vector<ShowUnit> GetUnits() override { return stage.units; }
    Stage& stage;
};

/// A campaign with the placement "Meeting", which a view named "enough" stops.
class CampaignTest : public DataFolderTest {
protected:
    CampaignTest() {
        RegisterFrameworkTypes();
        auto& canvases = Make<CanvasStorage>();
        canvases.PopUpCanvas =
            Read(R"({"name": "PopUp", "rect": {}, "components": [{"type": "Canvas"}]})").Get<Corvane::Canvas>();
        // Kept so that Spins can look for the spinner beneath this canvas.
        popUp = &canvases.PopUpCanvas->Owner();
        Services().Bind<CanvasStorage>().FromInstance(canvases);
        // The container hands out this very object, so what a test puts on the stage later reaches
        // the flow, the factory and the views.
        Services().Bind<Stage>().FromInstance(stage);
        BindSpinner(Services(), Make<SpinnerView>());
        BindPerformanceMonitor(Services());
        campaign.BindMainDependencies({{{"enough"}, CampaignEngineAction::Stop}}).BindImmutableFlowClient();
        campaign.BindMainAnalytics().BindPlacementFlow<StageFlow>().BindShowUnitFactory<NamedViewFactory>();
    }
    // Views and factories refer to stage, a member of this class, which is gone before the base
    // class is destroyed. The world therefore has to end here.
    ~CampaignTest() override { EndWorld(); }

    static ShowUnit Unit(std::string name, float timeout = 0.5f) { return {std::move(name), {"Named"}, timeout}; }
    bool Spins() const { return popUp->GetInChildren<SpinnerView>(); }

    Stage stage;
    Corvane::Ref<Corvane::SceneObject> popUp;
    MonetizationCampaignBinder campaign = DiMonetizationCampaign(Services());
};

} // namespace Orvel::Template::Vizu
