/*
 * Tests that the loaders bound in the container all get to run and that the end of loading is
 * logged after the last of them. Each test binds its loaders first and then calls Load(), which
 * adds the initialization service, has the container build it and runs one second of simulated
 * time. The last test is about the names given to singleton components.
 */
#include "foundation/services/InitializationService.h"

#include "corvane/EngineFixture.h"
#include "corvane/core/Waits.h"
#include "foundation/FoundationTypes.h"
#include "foundation/services/InjectExtensions.h"

using namespace Corvane;
using namespace Orvel::ToolKit;
using testing::ElementsAre;

namespace {

struct Slow : IServiceLoader {
    bool IsMandatory() const override { return true; }
    Task<> Load() override {
        // Shorter than the second that Load() runs, but long enough to show that the service
        // waits.
        co_await Delay(0.5);
        Log(LogLevel::Info, "slow");
    }
};
struct Broken : IServiceLoader {
    bool IsMandatory() const override { return true; }
    // Without co_await this is no coroutine, so the exception leaves the call itself and not a
    // task.
    Task<> Load() override { throw Error("no service"); }
};

class InitializationServiceTest : public EngineTest {
protected:
    InitializationServiceTest() { RegisterFoundationTypes(); }

    /// What is logged while all services load.
    std::vector<std::string> Load() {
        ConfigureInitializationService(*world.container);
        world.container->BuildEagerServices();
        // Throws away what was logged during the building, so that the result holds just the lines
        // of the frames.
        TakeLines();
        Run(1, 0.1f);
        return TakeLines();
    }
};

TEST_F(InitializationServiceTest, CompletesWhenAllHaveLoaded) {
    world.container->Bind<Slow>().To<IServiceLoader>();
    EXPECT_THAT(Load(), ElementsAre("slow", "Loading Complete"));
}

TEST_F(InitializationServiceTest, CompletesWithoutLoaders) { EXPECT_THAT(Load(), ElementsAre("Loading Complete")); }

TEST_F(InitializationServiceTest, AFailureStopsNoOtherLoader) {
    world.container->Bind<Broken>().To<IServiceLoader>();
    world.container->Bind<Slow>().To<IServiceLoader>();
    const char* error = "Broken: a task that nobody awaited failed: no service";
    // The failure is logged after "slow", so the other loader was waited for, and "Loading
    // Complete" is left out.
    EXPECT_THAT(Load(), ElementsAre("slow", error));
    EXPECT_THAT(TakeErrors(), ElementsAre(error));
}

TEST_F(InitializationServiceTest, SingletonComponentsAreNamed) {
    // A name of blanks is replaced by a generated one. Both objects must also outlive the closing
    // of the scenes below.
    BindSingletonComponent<Component>(*world.container, "  ");
    BindSingletonComponent<Component>(*world.container, "Audio");
    world.container->BuildEagerServices();
    world.CloseScenes();
    Run(0.1f);
    EXPECT_TRUE(world.FindByPath("_autoGlobal_T"));
    EXPECT_TRUE(world.FindByPath("Audio"));
}

} // namespace
