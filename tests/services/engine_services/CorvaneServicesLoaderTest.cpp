/*
 * Runs the loader once for each row of a table, with the fixture itself bound as the
 * IOnlineServices it talks to. Calls that arrive are joined into one string, and the call named in
 * the row throws. A row can thus state which calls were made, which state was left and that the
 * load still ends as Done, with a failure only logged.
 */
#include "services/engine_services/CorvaneServicesLoader.h"

#include "services/DataFolderFixture.h"

using namespace Corvane;
using namespace Orvel::ToolKit;
using namespace Orvel::ToolKit::EngineServices;
using enum OnlineServicesState;

namespace {

struct Start {
    bool isDevelopmentBuild, isSignedIn;
    std::string failingCall, calls;
    OnlineServicesState state;
};
void PrintTo(const Start& start, std::ostream* out) { *out << start.failingCall; }

class CorvaneServicesLoaderTest : public DataFolderTest,
                                  public testing::WithParamInterface<Start>,
                                  public IOnlineServices {
protected:
    Task<> Initialize(std::string environmentName) override {
        // The state is set before the call that may throw, so a failure there leaves Initializing
        // behind, as the last row expects.
        state = Initializing;
        Call(environmentName);
        state = Initialized;
        co_return;
    }
    OnlineServicesState State() const override { return state; }
    bool IsSignedIn() const override { return GetParam().isSignedIn; }
    Task<> SignInAnonymously() override { co_return Call("sign-in"); }
    void Call(const std::string& name) {
        // Noted before the throw, so a failing call is part of the expected text, too.
        calls += name + ";";
        if (name == GetParam().failingCall) throw Error("no answer");
    }

    OnlineServicesState state = Uninitialized;
    std::string calls;
};

TEST_P(CorvaneServicesLoaderTest, EndsWellAndTellsHowFarItCame) {
    const Start& start = GetParam();
    ThisDevice().isDevelopmentBuild = start.isDevelopmentBuild;
    Services().Bind<IOnlineServices>().FromInstance(*this);
    DiCorvaneServices(Services()).BindState({});
    IServiceLoader& loader = Services().Resolve<IServiceLoader>();
    std::vector<float> progress;
    loader.ProgressChanged.Add(this, [&](IGameServiceLoader&, float value) { progress.push_back(value); });

    EXPECT_EQ(loader.Load().Status(), TaskStatus::Done);
    EXPECT_EQ(calls, start.calls);
    EXPECT_EQ(Services().Resolve<IServiceStateChangeToken<OnlineServicesState>>("corvane_services").ServiceState(),
              start.state);
    // Progress is reported once, as 1, in the failing rows as well.
    EXPECT_THAT(progress, testing::ElementsAre(1));
    EXPECT_EQ(TakeErrors().size(), start.failingCall.empty() ? 0u : 1u);
}
// A failed sign-in still ends as Initialized, since only Initialize changes the state; a failed
// Initialize ends the calls before the sign-in.
const Start starts[] = {{false, false, "", "production;sign-in;", Initialized},
                        {true, true, "", "development;", Initialized},
                        {false, false, "sign-in", "production;sign-in;", Initialized},
                        {false, false, "production", "production;", Initializing}};
INSTANTIATE_TEST_SUITE_P(Starts, CorvaneServicesLoaderTest, testing::ValuesIn(starts));

} // namespace
