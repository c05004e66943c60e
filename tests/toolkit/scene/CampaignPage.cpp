/*
 * Runs a small monetization campaign of three cards inside a container that belongs to the page.
 * The flow lists the units, the factory makes a card for each, and a card's task ends when it is
 * closed. The reports of the campaign become the story, and the factory holds the second card back
 * so that its time runs out.
 */
#include "corvane/assets/Assets.h"
#include "corvane/scene/World.h"
#include "corvane/text/TextGraphic.h"
#include "corvane/ui/Button.h"
#include "framework/campaign/MonetizationCampaignBinder.h"
#include "toolkit/scene/Toolkit.h"

namespace Toolkit {
namespace {

using namespace Corvane;
using namespace Orvel::Template::Vizu;

// The flow and the Run button meet in this placement, as the units and the factory do in Card.
const Placement Trial{"Trial"};
const ShowUnitType Card{"Card"};

class CampaignCard final : public Component, public IView {
    FIELDS(CampaignCard, title, close)
public:
    Ref<TextGraphic> title;
    Ref<Button> close;

    // The result stays open until Hide sets it, so whoever awaits it waits for the close button.
    Task<ViewResult> Show() override {
        close->onClick.Add(this, [this] { Hide(ViewAction::Close).Forget(); });
        Owner().SetActive(true);
        return closed.Get();
    }
    Task<> Hide(ViewAction action) override {
        world->Destroy(&Owner());
        closed.TrySet(ViewResult{action});
        return {};
    }
    // For a card that was ready only after its unit had run out of time. It goes without having
    // been shown, and the name it tells is the one that the factory gave it.
    void CleanUpBeforeShow() override {
        Tell(Owner().name + " came too late");
        world->Destroy(&Owner());
    }

private:
    TaskSource<ViewResult> closed;
};

/// The second card is ready only when the third one is on the screen.
class CardFactory final : public IShowUnitFactory {
public:
    explicit CardFactory(Ref<Transform> page) : page(page) {}
    ShowUnitType Type() const override { return Card; }
    Task<ViewHandle> Create(ShowUnit unit) override {
        // Third gets its turn only after Second has failed, so Second can't be in time. The wait
        // also ends when the page goes, or it would last for ever.
        if (unit.Value == "Second") co_await WaitUntil([this] { return !page || IsShown("Third"); });
        // The page may have gone during the wait, and then there is no parent for a copy.
        if (!page) throw Cancelled();
        auto& card = *world->Copy(Assets::Get<SceneObject>("toolkit/CampaignCard"), page.Get()).Get<CampaignCard>();
        // IsShown finds a card by this name, so it must be that of the unit.
        card.Owner().name = unit.Value;
        card.title->SetText(unit.Value);
        co_return card;
    }

private:
    static bool IsShown(std::string_view name) { return world->FindByPath(name); }
    Ref<Transform> page;
};

struct TrialFlow final : IPlacementViewFlow {
    Orvel::Template::Vizu::Placement Placement() const override { return Trial; }
    bool IsActive() override { return true; }
    // The 2 is the time each unit has to load, and the order is the one in which they are tried.
    std::vector<ShowUnit> GetUnits() override { return {{"First", Card, 2}, {"Second", Card, 2}, {"Third", Card, 2}}; }
};

/// A campaign of its own, which goes with the page.
class CampaignPage final : public Component {
    FIELDS(CampaignPage)
protected:
    void Start() override {
        // Built on the world's container, so that the campaign can use its services while its own
        // bindings go with the page. All bindings come before Initialize, and Resolve after it.
        services.emplace(world->container.get());
        services->Bind<Transform>().FromInstance(GetTransform());
        auto campaign = DiMonetizationCampaign(*services);
        campaign.BindMainDependencies({}).BindImmutableFlowClient().BindMainAnalytics();
        campaign.BindPlacementFlow<TrialFlow>().BindShowUnitFactory<CardFactory>();
        services->Initialize();

        auto& reports = services->Resolve<MonetizationCampaignReportService>();
        reports.OnShowUnitSuccessResultAdded.Add(this, &CampaignPage::TellResult);
        reports.OnShowUnitErrorResultAdded.Add(this, &CampaignPage::TellResult);
        AddAction("Run", [this] {
            // A tap during a run starts no second one.
            if (!run.IsRunning()) run = services->Resolve<CampaignEngine>().TryExecutePlacement(Trial);
        });
    }
    void OnDestroy() override { services.reset(); }

private:
    void TellResult(const ShowUnitResult& result, const Placement&) {
        // Gives "First: shown" for a success, and for a failure the unit's name with the message.
        Tell(result.Unit.Value + ": " + (result.Success ? "shown" : result.Message));
    }
    std::optional<Container> services;
    Task<> run;
};

PageTypes<CampaignPage, CampaignCard> types;

} // namespace
} // namespace Toolkit
