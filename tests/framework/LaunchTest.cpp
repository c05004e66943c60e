/*
 * Runs a small application from start to exit: LoadingState runs the startup units and waits for
 * full progress, PlayState executes one placement, and then the state machine exits. Both states
 * write to the performance monitor, while units and views add to stage.story. The test compares
 * that story and the monitor's file with the expected run. Frames last 0.125 s, which binary
 * fractions hold exactly, so the times in the file come out even.
 */
#include "framework/campaign/CampaignFixture.h"
#include "framework/startup/DeterministicStartupEngine.h"
#include "framework/startup/Units.h"
#include "framework/state_machine/GameStateBinder.h"

using namespace Corvane;
using namespace Orvel::Template::Vizu;

namespace {

struct PlayState final : BaseState<EmptyPayload> {
    PlayState(CampaignEngine& campaign, PerformanceMonitorClient& client) : campaign(campaign), client(client) {}
    Task<TransitionPayload> Run(std::shared_ptr<EmptyPayload>) override {
        client.StartMoment("meeting");
        co_await campaign.TryExecutePlacement({"Meeting"});
        client.EndMoment("meeting");
        co_return TransitionPayload::CreateExitPayload<EmptyPayload>();
    }
    CampaignEngine& campaign;
    PerformanceMonitorClient& client;
};

struct LoadingState final : BaseState<EmptyPayload> {
    LoadingState(DeterministicStartupEngine<ITestUnit>& engine, StartupProgressService<ITestUnit>& progress,
                 PerformanceMonitorClient& client)
        : engine(engine),
          progress(progress),
          client(client) {}
    Task<TransitionPayload> Run(std::shared_ptr<EmptyPayload>) override {
        client.StartMoment("loading");
        progress.ProgressUpdated.Add(this,
                                     std::function([this](float now) { client.LogMessage(Format("{0} %", now)); }));
        co_await engine.Process();
        client.LogMessage("processed");
        // Process returns at 0.75 s, while "icons" is still under way. Without this wait the
        // placement would begin before progress reaches 100 at 1.75 s.
        co_await WaitUntil([this] { return progress.Progress() == 100; });
        co_return TransitionPayload::Create<PlayState, EmptyPayload>();
    }
    StartupEngine& engine;
    StartupProgress& progress;
    PerformanceMonitorClient& client;
};

using LaunchTest = CampaignTest;

TEST_F(LaunchTest, ASmallAppComesFromItsFirstUnitToItsExit) {
    // The monitor's file contains a start time, so the clock has to begin at a known moment.
    SetToFixedTime(world.clock);
    stage.units = {Unit("slow"), Unit("hello")};
    // The units run in the order of their numbers 0, 1 and 4, not in that of the list. "services"
    // ends at 0.5 s, "counter" fails 0.25 s later, and "icons" takes a second more. The failure
    // neither stops the startup nor holds back the progress: it is kept in the report of group 1.
    PlannedUnit::Bind(Services(), stage.story,
                      {{"icons", 4, false, StartupableSize::L.Value, 1},
                       {"services", 0, true, StartupableSize::L.Value, 0.5},
                       {"counter", 1, true, StartupableSize::M.Value, 0.25, std::make_exception_ptr(Error("no key"))}});
    BindStartupContext<ITestUnit>(Services());
    BindStateMachine<ApplicationStateMachine>(Services()).BindState<LoadingState>().BindState<PlayState>();
    Services().Initialize();

    auto& machine = Services().Resolve<IGameStateMachine>();
    machine.OnStateMachineExited.Add(this, std::function([&](const ExitPayload&) { stage.story.push_back("exit"); }));
    machine.StartStateMachine(TransitionPayload::Create<LoadingState, EmptyPayload>());
    Run(4, 0.125f);

    // "slow" needs 2 s from 1.75 s on, so its view arrives at 3.75 s, after the exit, and is still
    // cleaned up.
    EXPECT_THAT(stage.story, testing::ElementsAre("services", "counter", "icons", "show hello", "exit", "clean slow"));
    EXPECT_TRUE(Services().Resolve<StartupReportService<ITestUnit>>().GetGroupResults(1).Reports.at(0).HasError);
    // The placement begins at 1.75 s. "slow" is given up after its time-out of 0.5 s, at 2.25 s,
    // and "hello" then shows for a second, until 3.25 s. One failed unit is enough to set HasError
    // for the whole placement, though the other succeeded.
    EXPECT_EQ(ReadData("performance.txt"),
              "   0.000  moment      loading begins\n"
              "   0.500  breadcrumb  45 %\n"
              "   0.750  breadcrumb  54 %\n"
              "   0.750  breadcrumb  processed\n"
              "   1.750  breadcrumb  100 %\n"
              "   1.750  moment      loading ends\n"
              "   1.750  moment      meeting begins\n"
              "   1.750  info        app_mc_startPlacement; Placement: Meeting\n"
              "   2.250  info        app_mc_showUnitError; Placement: Meeting; ShowUnit: slow; "
              "ErrorMessage: TimeoutError: Unit load more than timeout\n"
              "   3.250  info        app_mc_finishPlacement; Placement: Meeting; Result: "
              R"({"Placement":{"Value":"Meeting"},"StartTime":"2024-06-03T10:00:01.75+00:00","UnitResults":[)"
              R"({"Unit":{"Value":"slow","Type":{"Value":"Named"},"Timeout":0.5},"Success":false,)"
              R"("Message":"TimeoutError: Unit load more than timeout"},)"
              R"({"Unit":{"Value":"hello","Type":{"Value":"Named"},"Timeout":0.5},"Success":true,"Message":""}],)"
              R"("HasError":true})"
              "\n"
              "   3.250  moment      meeting ends\n");
}

} // namespace
