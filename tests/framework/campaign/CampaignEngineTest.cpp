/*
 * Executes the placement "Meeting" with various units and checks what is shown, in which order,
 * and what the report says. Execute puts the units on the stage and starts the engine; the views
 * then write to stage.story and the report service keeps a result for each run. Run moves the time
 * on, and the views take a second each, so the seconds in the tests follow from the units.
 */
#include "framework/campaign/CampaignFixture.h"

using namespace Corvane;
using namespace Orvel::Template::Vizu;
using namespace testing;

namespace {

class CampaignEngineTest : public CampaignTest {
protected:
    Task<> Execute(std::vector<ShowUnit> units) {
        stage.units = std::move(units);
        return Services().Resolve<CampaignEngine>().TryExecutePlacement({"Meeting"});
    }
    static const auto& Runs() { return Services().Resolve<MonetizationCampaignReportService>().PlacementResults(); }
    static std::vector<std::string> LastResults() {
        std::vector<std::string> texts;
        // A unit that succeeded appears as its name, a failed one as its name and message.
        for (const ShowUnitResult& result : Runs().at(Runs().size() - 1).UnitResults)
            texts.push_back(result.Unit.Value + (result.Success ? "" : ": " + result.Message));
        return texts;
    }
};

TEST_F(CampaignEngineTest, AnInactiveFlowIsAnEmptyRunAndAnUnknownPlacementNone) {
    stage.isActive = false;
    EXPECT_EQ(Execute({Unit("a")}).Status(), TaskStatus::Done);
    EXPECT_THAT(LastResults(), IsEmpty());
    EXPECT_FALSE(Runs().back().HasError);

    // The failure comes with the task, and the report still holds just the run from before.
    EXPECT_THROW(Services().Resolve<CampaignEngine>().TryExecutePlacement({"Other"}).State()->ThrowUnlessDone(),
                 OutOfRange);
    EXPECT_THAT(Runs(), SizeIs(1));
}

TEST_F(CampaignEngineTest, WhatCannotBeBuiltOrShownIsReportedAndTheRestGoesOn) {
    // "bare", "odd" and "refused" fail before there is a task to wait for, so they are reported
    // ahead of "broken" and "jammed", whose turn comes later. The two units named "a" then show
    // one after the other, which takes 2 s.
    Execute(
        {Unit("broken"), {"bare", {}, 1}, Unit("jammed"), {"odd", {"Odd"}, 1}, Unit("refused"), Unit("a"), Unit("a")})
        .Forget();
    EXPECT_FALSE(Spins()) << "not even for one picture";
    Run(2.1f);
    EXPECT_THAT(LastResults(), ElementsAre("bare: it has no type", R"(odd: no factory builds the type "Odd")",
                                           "refused: no way", "broken: it breaks", "jammed: it jams", "a", "a"));
    EXPECT_TRUE(Runs().back().HasError);
    // "jammed" fails while showing, not while being built. It appears in the results but not among
    // these errors.
    EXPECT_THAT(TakeErrors(),
                ElementsAre(HasSubstr("bare"), HasSubstr("odd"), HasSubstr("refused"), HasSubstr("broken")));
}

TEST_F(CampaignEngineTest, AViewThatComesTooLateIsCleanedUp) {
    Execute({Unit("slow"), Unit("a")}).Forget();
    world.clock.scale = 0;
    Run(5);
    EXPECT_TRUE(Spins()) << "the time-out counts game time";
    world.clock.scale = 1;
    // After 0.6 s of game time the time-out of 0.5 s is over and "a" shows. At 2.1 s in all, the
    // late view has arrived after its 2 s and is cleaned up without being shown.
    Run(0.6f);
    EXPECT_FALSE(Spins());
    EXPECT_THAT(stage.story, ElementsAre("show a"));
    Run(1.5f);
    EXPECT_THAT(stage.story, ElementsAre("show a", "clean slow"));
    EXPECT_THAT(LastResults(), ElementsAre("slow: TimeoutError: Unit load more than timeout", "a"));
}

TEST_F(CampaignEngineTest, LaterViewsLoadWhileEarlierOnesShow) {
    // "slow" needs 2 s but may take 1.5 s. It succeeds because it loads from the start, while its
    // time-out begins when "a" has ended: 1 s has passed by then, and 1 s is left.
    Execute({Unit("a"), Unit("slow", 1.5f)}).Forget();
    Run(3.1f);
    EXPECT_THAT(LastResults(), ElementsAre("a", "slow"));
}

TEST_F(CampaignEngineTest, AfterAStopTheOthersAreLeftAsTheyAre) {
    Execute({Unit("enough"), Unit("a"), Unit("slow")}).Forget();
    // Three seconds are enough for "slow" to arrive, yet after the stop it is neither shown nor
    // cleaned up.
    Run(3);
    EXPECT_THAT(stage.story, ElementsAre("show enough"));
    EXPECT_THAT(LastResults(), ElementsAre("enough"));
}

TEST_F(CampaignEngineTest, NothingIsShownWhileTheProgramEnds) {
    Execute({Unit("a"), Unit("b")}).Forget();
    // "a" is halfway through its second when the world ends, and that must not bring on "b".
    Run(0.5f);
    EndWorld();
    EXPECT_THAT(stage.story, ElementsAre("show a"));
}

TEST_F(CampaignEngineTest, RefusesTwoFactoriesOfATypeAndTwoFlowsOfAPlacement) {
    // Binding a second one is accepted; the conflict shows when the engine, or below the client,
    // is made.
    campaign.BindShowUnitFactory<NamedViewFactory>();
    EXPECT_THROW(Services().Resolve<CampaignEngine>(), InvalidOperation);
    campaign.BindPlacementFlow<StageFlow>();
    EXPECT_THROW(Services().Make<ImmutableFlowCampaignClient>(), InvalidOperation);
}

} // namespace
