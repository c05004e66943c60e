/*
 * Installs the real settings into a container and checks that the launch can be built from them
 * and runs in the expected order. The toolkit's installer goes first and the project's second, and
 * the services are then resolved, listed or started. The engine's run is followed through the
 * percentages it reports.
 */
#include "game/installers/ProjectInstaller.h"

#include "foundation/services/IServiceLoader.h"
#include "framework/campaign/CampaignEngine.h"
#include "framework/startup/DeterministicStartupEngine.h"
#include "framework/state_machine/IGameStateMachine.h"
#include "game/GameFixture.h"
#include "game/app_flow/IProjectStartupable.h"
#include "game/installers/ToolKitInstaller.h"
#include "services/analytics/attribution/IAttributionAnalyticsInitialize.h"
#include "storage/IFileLoader.h"

namespace Orvel::Yumbalo {
namespace {

using namespace Template::Vizu;
using ProjectInstallerTest = GameTest;

/// They are only built when somebody asks, so a missing binding wouldn't show in a game.
TEST_F(ProjectInstallerTest, TheEnginesOfTheLaunchHaveAllTheyNeed) {
    Container& services = *world.container;
    // Both installers are assets, so the bindings under test are the ones made with the stored
    // settings.
    Assets::Get<ToolKitInstaller>("settings/ToolKitInstaller").InstallServices(services);
    Assets::Get<ProjectInstaller>("settings/ProjectInstaller").InstallServices(services);
    // Resolving builds the whole chain of dependencies, and a missing one throws.
    EXPECT_NO_THROW(services.Resolve<DeterministicStartupEngine<IProjectStartupable>>());
    EXPECT_NO_THROW(services.Resolve<IGameStateMachine>());
    EXPECT_NO_THROW(services.Resolve<CampaignEngine>());
    EXPECT_NO_THROW(services.Resolve<ToolKit::Storage::IFileLoader>());
}

TEST_F(ProjectInstallerTest, TheLoadersOfTheLaunchBeginWithTheCloudAndItsConfiguration) {
    Container& services = *world.container;
    Assets::Get<ToolKitInstaller>("settings/ToolKitInstaller").InstallServices(services);
    Assets::Get<ProjectInstaller>("settings/ProjectInstaller").InstallServices(services);
    std::vector<std::string_view> loaders;
    for (const BindingInfo& binding : services.Bindings())
        if (binding.contract->name == NameOf<ToolKit::IServiceLoader>()) loaders.push_back(binding.type->name);
    EXPECT_THAT(loaders, testing::ElementsAre("CloudAppService", "RemoteConfiguration", "AnalyticsDistributionHub",
                                              "AudioLoaderImpl", "CorvaneServicesLoader"));
}

TEST_F(ProjectInstallerTest, TheLaunchHasThreeUnitsAndTheLastIsNotAwaited) {
    Container& services = *world.container;
    Assets::Get<ToolKitInstaller>("settings/ToolKitInstaller").InstallServices(services);
    Assets::Get<ProjectInstaller>("settings/ProjectInstaller").InstallServices(services);
    // Eager services are built and initialized before the launch, as its units may rely on them.
    services.BuildEagerServices();
    services.Initialize();
    std::vector<float> percents;
    // Listens before Process starts, because the first percentages could come at once.
    services.Resolve<StartupProgressService<IProjectStartupable>>().ProgressUpdated.Add(
        this, std::function([&](float percent) { percents.push_back(percent); }));

    const auto process = services.Resolve<DeterministicStartupEngine<IProjectStartupable>>().Process();
    Run(0.5f);
    // The process counts as done while the progress still stands at 54: the last unit runs on by
    // itself.
    EXPECT_EQ(process.Status(), TaskStatus::Done);
    EXPECT_THAT(percents, testing::ElementsAre(45, 54));
    Run(1);
    // The unit that wasn't awaited still reports, and brings the progress to 100.
    EXPECT_THAT(percents, testing::ElementsAre(45, 54, 100));
}

TEST_F(ProjectInstallerTest, TheToolkitNeedNotWaitForAnAttributionThatTheGameStartsItself) {
    // Only the toolkit is installed, so its own binding is the one that answers.
    Assets::Get<ToolKitInstaller>("settings/ToolKitInstaller").InstallServices(*world.container);
    // No time passes between the call and the check, so the task has to be complete on return; a
    // toolkit that awaits it is not held up.
    EXPECT_EQ(world.container->Resolve<ToolKit::Analytics::IAttributionAnalyticsInitialize>().Initialize().Status(),
              TaskStatus::Done);
}

} // namespace
} // namespace Orvel::Yumbalo
