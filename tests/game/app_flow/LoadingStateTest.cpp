/*
 * Tests when LoadingState hands over to GameplayState while start-up loaders succeed, fail or take
 * their time. The fixture installs the game's services and removes their start-up units and
 * loaders, so a test binds just what it needs through BindLoaders. That has to come before Begin,
 * which builds and initialises the services and then starts the state. Run moves time on, and
 * HasLedOn tells whether the state's task has ended with the gameplay as its destination.
 */
#include "game/app_flow/LoadingState.h"

#include "corvane/core/Waits.h"
#include "game/GameFixture.h"
#include "game/app_flow/GameplayState.h"
#include "game/app_flow/ToolkitVizuServicesStartup.h"
#include "game/installers/ProjectInstaller.h"
#include "game/installers/ToolKitInstaller.h"
#include "game/meeting/MeetingFlowState.h"

namespace Orvel::Yumbalo {
namespace {

using namespace Template::Vizu;
using testing::ElementsAre, testing::HasSubstr;

struct LoaderPlan {
    double seconds;
    std::string failure{};
};
struct PlannedLoader final : ToolKit::IServiceLoader {
    explicit PlannedLoader(const LoaderPlan& plan) : plan(plan) {}
    bool IsMandatory() const override { return false; }
    Task<> Load() override {
        // With 0 seconds there is no wait, so the loader ends or fails without suspending.
        if (plan.seconds > 0) co_await Delay(plan.seconds);
        // Set before the throw, so a loader that fails counts as ended too.
        hasEnded = true;
        if (!plan.failure.empty()) throw Error(plan.failure);
    }
    LoaderPlan plan;
    bool hasEnded = false;
};

/// The game's services, but no start-up unit and no loader unless the test binds one.
class LoadingStateTest : public GameTest {
protected:
    LoadingStateTest() {
        Assets::Get<ToolKitInstaller>("settings/ToolKitInstaller").InstallServices(services);
        Assets::Get<ProjectInstaller>("settings/ProjectInstaller").InstallServices(services);
        services.Unbind<IProjectStartupable>();
        services.Unbind<ToolKit::IServiceLoader>();
    }
    void BindLoaders(std::initializer_list<LoaderPlan> plans) {
        // An empty list still binds this unit, which then has no loaders to wait for.
        services.Bind<ToolkitVizuServicesStartup>().To<IProjectStartupable>();
        for (const LoaderPlan& plan : plans)
            services.Bind<PlannedLoader>().To<ToolKit::IServiceLoader>().ToSelf().Single(plan);
    }
    void Begin() {
        services.BuildEagerServices();
        services.Initialize();
        run = services.Resolve<LoadingState>().RunState(nullptr);
    }
    bool HasLedOn() const {
        // The status is checked first because only a finished task has a payload to read.
        return run.Status() == TaskStatus::Done && *run.State()->value->destinationState == typeid(GameplayState);
    }
    StartupState CoreState() { return services.Resolve<IProjectStartupable>().State(); }

    Container& services = *world.container;
    Task<TransitionPayload> run;
};

TEST_F(LoadingStateTest, WithoutUnitsNobodyWaits) {
    Begin();
    Run(0.1f);
    EXPECT_TRUE(HasLedOn());
}

TEST_F(LoadingStateTest, TheMeetingsStateLeadsToTheSamePlace) {
    // Begin isn't called here, and the task has to be finished without a single frame.
    run = services.Resolve<MeetingFlowState>().RunState(nullptr);
    EXPECT_TRUE(HasLedOn());
}

TEST_F(LoadingStateTest, ItLastsAsLongAsTheSlowestLoader) {
    // Being done between 1.9 and 2.1 seconds shows that the loaders run side by side: one after
    // another they would need 3.
    BindLoaders({{2}, {0}, {1}});
    Begin();
    Run(1.9f);
    EXPECT_FALSE(HasLedOn());
    Run(0.2f);
    EXPECT_TRUE(HasLedOn());
    EXPECT_EQ(CoreState(), StartupState::Startuped);
}

TEST_F(LoadingStateTest, TheFirstLoaderThatFailsEndsTheWaitAndNoFailureIsLost) {
    BindLoaders({{0, "no oven"}, {1, "no flour"}, {1}});
    Begin();
    Run(0.1f);
    EXPECT_TRUE(HasLedOn());
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("no oven")));

    Run(1);
    EXPECT_TRUE(services.Resolve<PlannedLoader>().hasEnded);
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("no flour")));
    // The game has gone on, but the unit isn't counted as started: after a failure it stays at
    // Startuping even when the other loaders have ended.
    EXPECT_EQ(CoreState(), StartupState::Startuping);
}

TEST_F(LoadingStateTest, ListenersThatFailHoldNobodyUp) {
    BindLoaders({});
    services.Resolve<ToolKit::App::ILanguageState>().AppLanguageChanged.Add(
        this, std::function([](ToolKit::App::LanguageChangedEventArgs) { throw Error("deaf"); }));
    services.Resolve<StartupProgressService<IProjectStartupable>>().ProgressUpdated.Add(
        this, std::function([](float) { throw Error("blind"); }));
    Begin();
    Run(0.1f);
    EXPECT_TRUE(HasLedOn());
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("deaf"), HasSubstr("blind")));
}

} // namespace
} // namespace Orvel::Yumbalo
