/*
 * Runs the start of the cloud service over a scripted cloud and watches it from three sides: the
 * loader's progress, the state token and the session listener. The constructor subscribes before a
 * test calls Load, so that no early report is missed, and the list of calls in the fake shows how
 * far the start has got.
 */
#include "services/cloud/FakeCloudFixture.h"

using namespace Corvane;
using namespace Orvel::ToolKit;
using namespace Orvel::ToolKit::Cloud;
using namespace testing;

namespace {

class CloudStartTest : public FakeCloudTest {
protected:
    CloudStartTest() {
        loader.ProgressChanged.Add(this, [this](IGameServiceLoader&, float value) { progress.push_back(value); });
        SessionEventsListener::Instance()->OnUpdateSession.Add(
            this, [this](const ISessionInfo& info) { sessions.push_back(info.GetSessionId()); });
    }

    IServiceLoader& loader = Services().Resolve<IServiceLoader>();
    IServiceStateChangeToken<CloudState>& token = Services().Resolve<IServiceStateChangeToken<CloudState>>("cloud");
    std::vector<float> progress;
    std::vector<std::string> sessions;
};

TEST_F(CloudStartTest, NobodyTouchesTheCloudBeforeItsCheckHasEnded) {
    // The check takes one second of game time: after 0.9 s it is still open, and the further 0.2 s
    // brings the total to 1.1 s and past its end.
    cloud.trouble["CheckAndFixDependencies"] = {.seconds = 1};
    const Task<> load = loader.Load();
    Run(0.9f);
    EXPECT_THAT(progress, ElementsAre(0.1f));
    EXPECT_EQ(token.ServiceState(), CloudState());
    Run(0.2f);
    EXPECT_EQ(load.Status(), TaskStatus::Done);
    EXPECT_THAT(progress, ElementsAre(0.1f, 0.9f, 1));
    EXPECT_EQ(token.ServiceState().ServiceStatus, ServiceStatus::Initialized);
    EXPECT_THAT(cloud.calls, ElementsAre("CheckAndFixDependencies", "CreateDefaultApp", "GetSessionId"));
}

TEST_F(CloudStartTest, ADeviceThatLacksSomethingBreaksTheCloudButNotTheLaunch) {
    cloud.dependencies = DependencyStatus::Missing;
    EXPECT_EQ(loader.Load().Status(), TaskStatus::Done);
    EXPECT_THAT(progress, ElementsAre(0.1f, 0.9f, 1));
    EXPECT_EQ(token.ServiceState(), CloudState(ServiceStatus::Broken, DependencyStatus::Missing));
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Could not resolve all Cloud dependencies: Missing")));
    // The start stops after the check: no default app is created and no session id is asked for,
    // though the load itself still ends as Done.
    EXPECT_THAT(cloud.calls, ElementsAre("CheckAndFixDependencies"));
}

TEST_F(CloudStartTest, ACheckThatFailsFailsTheLoad) {
    cloud.trouble["CheckAndFixDependencies"] = {.end = End::Fails};
    EXPECT_THROW(loader.Load().State()->ThrowUnlessDone(), Error);
    // The final 1 is missing because the failure leaves the load before its last report.
    EXPECT_THAT(progress, ElementsAre(0.1f, 0.9f));
    EXPECT_EQ(token.ServiceState(), CloudState());
}

TEST_F(CloudStartTest, ANewSessionIsAnnouncedOnceAndOnlyWhenTheCloudTellsIt) {
    loader.Load().Forget();
    // The id is still 1 here, so coming back to an unchanged session announces nothing.
    LeaveAndComeBack();
    // Too large for 32 bits, so an id that was narrowed on its way would show in the announced
    // text.
    cloud.sessionId = 5'000'000'000;
    for (End end : {End::Fails, End::Cancelled, End::Throws}) {
        cloud.trouble["GetSessionId"] = {.end = end};
        LeaveAndComeBack();
    }
    EXPECT_THAT(sessions, IsEmpty());

    cloud.trouble["GetSessionId"] = {.seconds = 1};
    LeaveAndComeBack();
    // This return comes while the first answer is still a second away, yet the new id may be
    // announced only once.
    LeaveAndComeBack();
    Run(2);
    EXPECT_THAT(sessions, ElementsAre("5000000000"));
}

} // namespace
