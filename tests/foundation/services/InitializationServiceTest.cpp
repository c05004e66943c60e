#include "foundation/services/InitializationService.h"

#include "corvane/EngineFixture.h"
#include "corvane/core/Waits.h"
#include "foundation/FoundationTypes.h"
#include "foundation/services/InjectExtensions.h"

using namespace Corvane;
using namespace Orvel::ToolKit;
using testing::ElementsAre;

namespace {

std::vector<std::string> trace;

struct Slow : IServiceLoader {
    bool IsMandatory() const override { return true; }
    Task<> Load() override {
        co_await Delay(0.5);
        trace.push_back("slow");
    }
};
struct Broken : IServiceLoader {
    bool IsMandatory() const override { return true; }
    Task<> Load() override { throw Error("no service"); }
};

class InitializationServiceTest : public EngineTest {
protected:
    InitializationServiceTest() {
        RegisterFoundationTypes();
        trace.clear();
        fixtureHandler = SetLogHandler([this](LogLevel level, const std::string& text) {
            if (text == "Loading Complete") trace.push_back(text);
            fixtureHandler(level, text);
        });
    }
    ~InitializationServiceTest() override { SetLogHandler(fixtureHandler); }
    void Load() {
        ConfigureInitializationService(*world.container);
        world.container->BuildEagerServices();
        Run(1, 0.1f);
    }
    LogHandler fixtureHandler;
};

TEST_F(InitializationServiceTest, CompletesWhenAllHaveLoaded) {
    world.container->Bind<Slow>().To<IServiceLoader>();
    Load();
    EXPECT_THAT(trace, ElementsAre("slow", "Loading Complete"));
}

TEST_F(InitializationServiceTest, CompletesWithoutLoaders) {
    Load();
    EXPECT_THAT(trace, ElementsAre("Loading Complete"));
}

TEST_F(InitializationServiceTest, AFailureStopsNoOtherLoader) {
    world.container->Bind<Broken>().To<IServiceLoader>();
    world.container->Bind<Slow>().To<IServiceLoader>();
    Load();
    EXPECT_THAT(trace, ElementsAre("slow"));
    EXPECT_THAT(TakeErrors(), ElementsAre("a task that nobody awaited failed: no service"));
}

TEST_F(InitializationServiceTest, SingletonComponentsAreNamed) {
    BindSingletonComponent<Component>(*world.container, "  ");
    BindSingletonComponent<Component>(*world.container, "Audio");
    world.container->BuildEagerServices();
    world.CloseScenes();
    Run(0.1f);
    EXPECT_TRUE(world.FindByPath("_autoGlobal_T"));
    EXPECT_TRUE(world.FindByPath("Audio"));
}

} // namespace
