/*
 * Tests a token that holds the state of a service, tells subscribers about changes and offers a
 * task that ends once the state counts as initialized. CloudToken decides what counts and lets the
 * tests set the state, and the listeners of the fixture write down what they hear. Subscribers are
 * called up to and including initialization and then dropped, while whoever comes later is called
 * at once. Time passes only in simulated frames, so a test that waits has to run them.
 */
#include "foundation/services/ServiceStateChangeToken.h"

#include "corvane/EngineFixture.h"
#include "foundation/services/InjectExtensions.h"

using namespace Corvane;
using namespace Orvel::ToolKit;
using testing::ElementsAre;

namespace {

class CloudToken final : public ServiceStateChangeToken<ServiceStatus> {
public:
    void Set(ServiceStatus status) { SetServiceState(status); }

protected:
    // Broken doesn't end the waiting: for the token it is a state like Undefine, and subscribers
    // stay.
    bool IsInitialized(const ServiceStatus& state) const override { return state == ServiceStatus::Initialized; }
};

class ServiceStateChangeTokenTest : public EngineTest {
public:
    // Public because the tests are derived classes, and those can't form a pointer to a protected
    // method through the name of the base class.
    void Hear(const std::string& id, const ServiceStatus&) { heard.push_back("method " + id); }

protected:
    void Listen(std::string name) {
        token.Subscribe(this, [this, name](const std::string& id, ServiceStatus state) {
            heard.push_back(name + " " + id + " " + EnumText(state));
        });
    }
    // Empties the list too, so each check sees just the calls since the one before.
    std::vector<std::string> Take() { return std::exchange(heard, {}); }

    CloudToken& token = BindServiceStateChangeToken<CloudToken>(*world.container, "cloud");
    std::vector<std::string> heard;
};

TEST_F(ServiceStateChangeTokenTest, SubscribersHearAllUntilItIsInitialized) {
    Listen("a");
    token.Subscribe(this, [](const std::string&, ServiceStatus) { throw Error("bad listener"); });
    Listen("b");
    token.Set(ServiceStatus::Undefine);
    // The newest subscriber is called first. The one that throws stands between the two and
    // doesn't keep "a" from being called.
    EXPECT_THAT(Take(), ElementsAre("b cloud Undefine", "a cloud Undefine"));
    token.Set(ServiceStatus::Broken);
    EXPECT_THAT(Take(), ElementsAre("b cloud Broken", "a cloud Broken"));
    token.Set(ServiceStatus::Initialized);
    EXPECT_THAT(Take(), ElementsAre("b cloud Initialized", "a cloud Initialized"));
    token.Set(ServiceStatus::Initialized);
    EXPECT_TRUE(Take().empty());
    token.Subscribe(this, &ServiceStateChangeTokenTest::Hear);
    EXPECT_THAT(Take(), ElementsAre("method cloud"));
    token.Set(ServiceStatus::Initialized);
    EXPECT_TRUE(Take().empty());
    // One for each state that reached the bad listener: Undefine, Broken and Initialized.
    EXPECT_THAT(TakeErrors(), testing::SizeIs(3));
}

TEST_F(ServiceStateChangeTokenTest, ASubscriberMayUseTheTokenAndMayBeGone) {
    auto& object = world.Create("listener");
    token.Subscribe(&object, [this](const std::string&, ServiceStatus) {
        // The token has its new state before it calls anybody. Subscribing during a call is
        // allowed, but "new" hears nothing of Broken, just of the next change.
        EXPECT_EQ(token.ServiceState(), ServiceStatus::Broken);
        Listen("new");
    });
    token.Set(ServiceStatus::Broken);
    // The object was given as the owner of the subscription, which ends with it. Another call
    // would fail the check inside, as the state is Initialized by then.
    world.Destroy(&object);
    Run(0.1f);
    token.Set(ServiceStatus::Initialized);
    EXPECT_THAT(Take(), ElementsAre("new cloud Initialized"));
}

TEST_F(ServiceStateChangeTokenTest, TheTaskEndsInTheFrameAfterInitialization) {
    token.Set(ServiceStatus::Initialized);
    Task<> task = token.InitializationTask();
    // The state is reached already, yet the task still takes a frame to end.
    EXPECT_TRUE(task.IsRunning());
    world.Frame(0.1f);
    EXPECT_EQ(task.Status(), TaskStatus::Done);
    EXPECT_EQ(token.WaitInitialization().Status(), TaskStatus::Done);
}

TEST_F(ServiceStateChangeTokenTest, ASlowServiceIsReportedOnce) {
    // The limit for a report lies between these two waits. The second round needs a token of its
    // own, since the first one is initialized by then.
    for (int seconds : {29, 35}) {
        auto& slow = seconds == 29 ? token : BindServiceStateChangeToken<CloudToken>(*world.container, "other");
        Task<> task = slow.InitializationTask();
        Run(float(seconds), 1);
        // Clock and stalled time both move on by an hour, so the pause must not count as waiting.
        // If it did, the round of 29 seconds would be reported too.
        Time().stalled += 3600; // in the background
        Time().utcNow += 3600 * Clock::TicksPerSecond;
        world.Frame(0.1f);
        EXPECT_EQ(TakeErrors().size(), seconds == 29 ? 0u : 1u);
        slow.Set(ServiceStatus::Initialized);
        world.Frame(1);
        EXPECT_FALSE(task.IsRunning());
    }
}

TEST_F(ServiceStateChangeTokenTest, IsBoundByItsTypeAndByItsIdentifier) {
    using IToken = IServiceStateChangeToken<ServiceStatus>;
    EXPECT_EQ(&world.container->Resolve<CloudToken>(), &token);
    EXPECT_EQ(&world.container->Resolve<IToken>("cloud"), &token);
    // The interface is bound with the identifier only, so that many tokens of the same state type
    // can live in one container.
    EXPECT_FALSE(world.container->IsBound<IToken>());
}

TEST_F(ServiceStateChangeTokenTest, WhoStillWaitsAtTheEndIsCancelled) {
    Task<> task = token.InitializationTask();
    // The task is still held here after the world has ended, and must not look as if it were
    // running.
    EndWorld();
    EXPECT_EQ(task.Status(), TaskStatus::Cancelled);
}

} // namespace
