/*
 * Tests the monitors for the network, for deep links and for performance, by feeding them a
 * made-up device, links and moments. Links() and Client() bind the service that a test needs and
 * resolve it, so a test sets up the device or the data folder before it calls them. What comes out
 * is read from the monitor's own list, from performance.txt or from the lines of the log. Times in
 * the results come from the world's clock, which moves when a test calls Run.
 */
#include "corvane/app/OtherApps.h"
#include "framework/FrameworkTypes.h"
#include "framework/vizu_services/DeepLinkingMonitor.h"
#include "framework/vizu_services/InternetConnectionService.h"
#include "framework/vizu_services/PerformanceMonitorClient.h"
#include "services/DataFolderFixture.h"
#include "services/logging/LoggerInject.h"

using namespace Corvane;
using namespace Orvel::Template::Vizu;
using namespace testing;

namespace {

class MonitorsTest : public DataFolderTest {
protected:
    MonitorsTest() { RegisterFrameworkTypes(); }
    ~MonitorsTest() override {
        // The bound services were given a reference to the settings, so the world has to end
        // before these go.
        EndWorld();
        settings->Kill();
        settings->End();
    }
    IDeepLinkMonitor& Links() {
        // The order counts: the first scheme that fits an address is the one noted.
        settings->urlSchemes = {{"cake://", ""}, {"tea://", ""}};
        BindDeepLinking(Services(), *settings);
        Services().Initialize();
        return Services().Resolve<IDeepLinkMonitor>();
    }
    static PerformanceMonitorClient& Client() {
        BindPerformanceMonitor(Services());
        return Services().Resolve<PerformanceMonitorClient>();
    }
    DeepLinkingSettings* settings = Build<DeepLinkingSettings>();
};

TEST_F(MonitorsTest, AnyNetworkIsAConnection) {
    using enum Reachability;
    for (Reachability way : {None, Carrier, LocalNetwork}) {
        ThisDevice().reachability = way;
        EXPECT_EQ(InternetConnectionService().State() == ConnectionState::Disabled, way == None);
    }
}

TEST_F(MonitorsTest, LinksAreNotedWithTheFirstSchemeThatFits) {
    // Set before the monitor starts, as the link that opened the program. It is noted at time 0,
    // before a listener could be added, and so isn't among those raised.
    ThisDevice().link = "tea://open?next=cake://x";
    IDeepLinkMonitor& monitor = Links();
    int raised = 0;
    monitor.OnDeepLinkOpened.Add(this, std::function([&](const DeepLinkEventArgs&) { ++raised; }));
    Run(1, 0.5f);
    for (const char* link : {"TEA://x", "/no/scheme", "\xff"}) LinkArrived()(link);

    EXPECT_THAT(monitor.ReceivedDeepLinks(), ElementsAre(FieldsAre("cake://", "tea://open?next=cake://x", 0),
                                                         FieldsAre(std::nullopt, "TEA://x", 1)));
    EXPECT_EQ(raised, 1);
    EXPECT_THAT(TakeLines(), ElementsAre(HasSubstr(R"("/no/scheme" is no absolute address)"), HasSubstr("skipped")));
}

TEST_F(MonitorsTest, ClearingForgetsAllLinksUpToThatTime) {
    IDeepLinkMonitor& monitor = Links();
    for (int link = 0; link < 4; ++link) {
        Run(1, 0.5f);
        LinkArrived()("tea://x");
    }
    // The links came at 1, 2, 3 and 4 seconds. A link at exactly the given time goes too, which is
    // why 3 leaves one, and a negative time clears the list.
    for (auto [time, left] : {std::pair{0.5f, 4}, {2.5f, 2}, {3, 1}, {-1, 0}}) {
        monitor.ClearEventsBeforeTimestamp(time);
        EXPECT_THAT(monitor.ReceivedDeepLinks(), SizeIs(left)) << time;
    }
}

TEST_F(MonitorsTest, EachLaunchRecordsItsOwnLinesAndOneMomentAtATime) {
    // These words must be gone at the end, since a launch begins the file anew.
    WriteData("performance.txt", "the launch before\n");
    PerformanceMonitorClient& client = Client();
    Services().Add<PerformanceMonitorInitializer>(world.Create("monitor"));
    Run(0.5f, 0.5f);
    client.StartMoment("a");
    // Starting the active moment again writes nothing, ending one that isn't active is refused
    // with a log line, and starting another ends the active one first.
    client.StartMoment("a");
    client.EndMoment("b");
    client.StartMoment("b");
    // A null value is written as nothing, and a line break as a space, so that an event keeps to
    // one line.
    client.TrackEvent({"app", "x", "y"}, {{"none", nullptr}, {"text", "two\nlines"}});
    client.EndActiveMoment();
    // No moment is active any more, and nothing is written.
    client.EndActiveMoment();

    EXPECT_EQ(ReadData("performance.txt"),
              "   0.000  monitor     started\n"
              "   0.000  breadcrumb  PerformanceMonitorInitializer::Wake the monitor is started\n"
              "   0.500  breadcrumb  PerformanceMonitorInitializer::Start\n"
              "   0.500  moment      a begins\n"
              "   0.500  moment      a ends\n"
              "   0.500  moment      b begins\n"
              "   0.500  info        app_x_y; none: ; text: two lines\n"
              "   0.500  moment      b ends\n");
    EXPECT_THAT(TakeLines(), Contains(R"([PerformanceMonitorClient] EndMoment: Failed to end moment "b" )"
                                      "due to it is not an active moment."));
}

TEST_F(MonitorsTest, AFileThatCannotBeWrittenCostsOneWarning) {
    // Writing a file below that name makes performance.txt a folder, so it can't be opened as a
    // file.
    WriteData("performance.txt/in the way", "");
    PerformanceMonitorClient& client = Client();
    client.LogMessage("one");
    client.LogMessage("two");
    EXPECT_THAT(TakeLines(), ElementsAre(HasSubstr("performance isn't recorded")));
}

TEST_F(MonitorsTest, AnEventIsADebugLineToo) {
    Orvel::ToolKit::DiLogger(Services()).BindLogger().BindFilter<Orvel::ToolKit::AllowAllFilter>();
    Services().BuildEagerServices();
    Services().Initialize();
    PerformanceMonitorClient& client = Client();
    client.TrackEvent({"app", "x", "y"}, {});
    client.TrackEvent({"app", "x", "y"}, {{"n", 1}});
    EXPECT_THAT(TakeLines(),
                ElementsAre(HasSubstr("PerformanceMonitorClient |Event|: \"app_x_y\n|Parameter(s)|:  --- "),
                            HasSubstr("|Parameter(s)|: n : 1;\n")));
}

} // namespace
