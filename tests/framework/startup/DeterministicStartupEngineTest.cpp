/*
 * Checks how a launch runs its units group by group: which begin when, what percentages are
 * announced, and which reports and errors remain. With binds the planned units and listens to the
 * progress, Process starts the launch, and Run lets time pass. The units append their names to
 * begun and the listener its values to percents, so the order of events can be read from these two
 * vectors. With has to come before Process, as it makes the bindings the engine is resolved from.
 */
#include "framework/startup/DeterministicStartupEngine.h"

#include "corvane/EngineFixture.h"
#include "framework/startup/Units.h"

using namespace Corvane;
using namespace Orvel::Template::Vizu;
using namespace testing;

namespace {

class StartupEngineTest : public EngineTest {
protected:
    // The units hold a reference to begun and the listener captures this, so the world ends here,
    // before the members are destroyed. A test may have called EndWorld already, so a second call
    // must do no harm.
    ~StartupEngineTest() override { EndWorld(); }
    StartupEngine& With(std::initializer_list<UnitPlan> plans) {
        BindStartupContext<ITestUnit>(*world.container);
        PlannedUnit::Bind(*world.container, begun, plans);
        Progress().ProgressUpdated.Add(this, std::function([this](float now) { percents.push_back(now); }));
        return world.container->Resolve<DeterministicStartupEngine<ITestUnit>>();
    }
    StartupProgress& Progress() { return world.container->Resolve<StartupProgressService<ITestUnit>>(); }
    StartupReports& Reports() { return world.container->Resolve<StartupReportService<ITestUnit>>(); }

    std::vector<std::string> begun;
    std::vector<float> percents;
};

TEST_F(StartupEngineTest, WithoutUnitsItEndsAtOnce) {
    EXPECT_EQ(With({}).Process().Status(), TaskStatus::Done);
    EXPECT_EQ(Progress().Progress(), 0);
    EXPECT_TRUE(Progress().IsComplete());
    EXPECT_THAT(percents, IsEmpty());
    EXPECT_EQ(Reports().GetResult(typeid(PlannedUnit)), nullptr);
    EXPECT_THAT([&] { Reports().GetGroupResults(3); },
                ThrowsMessage<DeterministicStartupException>(StrEq("Dont contains order 3 in results")));
}

TEST_F(StartupEngineTest, GroupsWaitForTheirMandatoryUnitsOnly) {
    // Listed out of order: group 0 begins first, then 1, then 4, and the gap between 1 and 4 does
    // not matter.
    StartupEngine& engine = With({{"last", 4, false, 500, 1, {}, std::chrono::milliseconds(20)},
                                  {"slow", 0, true, 500, 1},
                                  {"second", 1, true, 100},
                                  {"optional", 0, false, 0, 0.5}});
    std::vector<std::size_t> groups;
    engine.OnGroupStartuped.Add(
        this, std::function([&](const GroupStartupReport& group) { groups.push_back(group.Reports.size()); }));
    const auto process = engine.Process();
    Run(0.9f);
    EXPECT_THAT(begun, ElementsAre("optional", "slow"));
    Run(0.2f);
    EXPECT_THAT(begun, ElementsAre("optional", "slow", "second", "last"));
    EXPECT_EQ(process.Status(), TaskStatus::Done);
    // A group is announced once its mandatory units are done, with the reports it has by then.
    // optional ended after 0.5 s and is counted; last is still running, so its group is empty.
    EXPECT_THAT(groups, ElementsAre(2, 1, 0));
    // The sizes add up to 1100 and fractions are dropped: optional adds 0, slow makes 500 / 1100 =
    // 45, second makes 600 / 1100 = 54.
    EXPECT_THAT(percents, ElementsAre(0, 45, 54));
    EXPECT_THROW(Reports().GetGroupResults(4), DeterministicStartupException);

    Run(1);
    EXPECT_EQ(percents.back(), 100);
    EXPECT_GE(Reports().GetGroupResults(4).Reports.at(0).Time, 20);
    // The units share one class, and the lookup by type gives the report of optional, the first to
    // end.
    EXPECT_EQ(Reports().GetResult(typeid(PlannedUnit))->Message, "optional");
    EXPECT_FALSE(Reports().HasError());
}

TEST_F(StartupEngineTest, AUnitThatFailsOrIsCancelledHoldsNobodyUp) {
    world.clock.scale = 0;
    const auto process = With({{.name = "a", .failure = std::make_exception_ptr(OutOfRange("no oven"))},
                               {.name = "b", .order = 1, .failure = std::make_exception_ptr(Cancelled())},
                               {"c", 2}})
                             .Process();
    Run(0.1f);
    EXPECT_EQ(process.Status(), TaskStatus::Done);
    // Three equal sizes give 33, 66 and 100, so a failed or cancelled unit counts as fully as a
    // successful one.
    EXPECT_THAT(percents, ElementsAre(33, 66, 100));
    EXPECT_EQ(Reports().GetGroupResults(0).Reports.at(0).Message,
              "Got exception 'OutOfRange' with message: no oven \nStackTrace: PlannedUnit::Startup");
    EXPECT_TRUE(Reports().GetGroupResults(1).Reports.at(0).HasError);
    EXPECT_TRUE(Reports().HasError());
}

TEST_F(StartupEngineTest, AListenersFailureEndsTheLaunchOnlyAfterAMandatoryUnit) {
    StartupEngine& engine = With({{"optional", 0, false}, {"mandatory", 1}, {"never", 2}});
    engine.OnOneEntityStartuped.Add(this,
                                    std::function([](const StartupReport& report) { throw Error(report.Message); }));
    const auto process = engine.Process();
    // After the optional unit the listener's error is only logged and the launch goes on. After
    // the mandatory one it fails the task of the launch instead, and the next group does not
    // begin.
    EXPECT_THAT([&] { process.State()->ThrowUnlessDone(); }, ThrowsMessage<Error>(StrEq("mandatory")));
    EXPECT_THAT(TakeErrors(), ElementsAre(EndsWith("optional")));
    EXPECT_THAT(begun, ElementsAre("optional", "mandatory"));
}

TEST_F(StartupEngineTest, NothingBeginsWhileTheProgramEnds) {
    With({{"slow", 0, true, 1, 10}, {"never", 1}}).Process().Forget();
    Run(0.1f);
    // slow still has most of its 10 s to go; its end along with the world must not start the next
    // group.
    EndWorld();
    EXPECT_THAT(begun, ElementsAre("slow"));
}

} // namespace
