/*
 * Runs the analytics clients for the cloud, for attribution and for the engine against a diary of
 * what they send, and checks which events each one gets, in what order and with what value types.
 * Events tracked early are stashed until a client is ready, which SlowStep lets a test delay or
 * make fail. InstallWithCloud prepares the stored values and bindings that the tests share, and
 * Diary gives the lines written since it was last called. Analytics ids, real and simulated, are
 * checked along the way.
 */
#include "foundation/threading/CorvaneDispatcher.h"
#include "services/analytics/AnalyticsFixture.h"
#include "services/analytics/BuiltinAnalyticsClient.h"
#include "services/analytics/attribution/AttributionAnalyticsClient.h"
#include "services/analytics/ids/SimulatedAnalyticsId.h"
#include "services/cloud/CloudAppService.h"
#include "services/cloud/DiaryLines.h"
#include "services/prefs/LocalPrefs.h"

using namespace Orvel::ToolKit;
using namespace Orvel::ToolKit::Analytics;
using Corvane::Task;
using Prefs::LocalPrefs;
using testing::Contains;
using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

/// Ends when, and how, the test says.
struct SlowStep final : ICloudAnalyticsConfigurator, IAttributionAnalyticsInitialize {
    // The task stays open until the test calls TrySet or TryFail on end, which holds back the
    // client that waits for it.
    Task<> InitializeCloudAnalytics(Cloud::CloudState) override { return end.Get(); }
    Task<> Initialize() override { return end.Get(); }
    Corvane::TaskSource<> end;
};

// Implementing the attribution interface is what marks this event. The values cover a decimal
// comma, a comma in plain text, a number and null.
struct Purchase final : IAttributionAnalyticsEvent {
    AnalyticsKey Key() const override { return AppAnalyticsKey("shop", "buy"); }
    Parameters ToDictionary() const override {
        return {{"revenue", "1,5"}, {"what", "a,b"}, {"n", 2}, {"no", nullptr}};
    }
};

class ClientsTest : public AnalyticsTest {
protected:
    // The id and the first open time are stored before the services are built, so that the diary
    // shows known values: "me", and the time as 1700000000 seconds. Tests add their clients to the
    // result.
    AnalyticsInject InstallWithCloud() {
        WriteData("cloud/server.json", "{}");
        LocalPrefs().SetBy("ztk_sa_userId", "me");
        LocalPrefs().SetBy("tk_first_open_time", "11/14/2023 22:13:20");
        BindCorvaneDispatcher(Services());
        Cloud::BindCloudService(Services());
        return Install().BindOrvelAnalyticsId().BindFirstOpenTime();
    }
    // Binds the step under the contract the client asks for and under its own type, by which the
    // test gets hold of it.
    template<class Contract> static SlowStep& AddSlow() {
        Services().Bind<SlowStep>().To<Contract>().ToSelf();
        return Services().Resolve<SlowStep>();
    }
    static IAnalyticsId& Id(const char* name) { return Services().Resolve<IAnalyticsId>(name); }
    std::vector<std::string> Diary() { return TakeDiaryLines(folder); }
};

TEST_F(ClientsTest, TheCloudGetsPropertiesThenTheStashWithItsOwnTypes) {
    Corvane::ThisDevice().isDevelopmentBuild = true;
    InstallWithCloud().BindCloudAnalytics();
    SlowStep& configurator = AddSlow<ICloudAnalyticsConfigurator>();
    IAnalyticsService& analytics = Start();
    // Sent before the loaders run, so it has to wait in the stash. Its values show the types:
    // whole numbers and fractions keep theirs, while bool and null become text, and an empty name
    // becomes "value".
    analytics.TrackEvent(ZtkAnalyticsKey("an", "x"),
                         {{"z", 5'000'000'000}, {"f", 0.5f}, {"yes", true}, {"", "nameless"}, {"no", nullptr}});
    Load();
    analytics.TrackEvent(Key("int"), 5);
    Run(0.1f);
    // Properties go out while the configurator is still open, but neither of the two events
    // tracked so far does.
    EXPECT_THAT(Diary(), ElementsAre("cloud property is_development_build value=text:true",
                                     "cloud property firstOpenTimestamp value=text:1700000000",
                                     "cloud property orvel_id value=text:me"));
    // Frees the stash, whose two events come first; the four tracked from here on follow without
    // another frame. A number given with a name, as in "n", 5, arrives as text, unlike one given
    // alone.
    configurator.end.TrySet();
    analytics.TrackEvent(Key("float"), 0.25f);
    analytics.TrackEvent(Key("other"), false);
    analytics.TrackEvent(Key("named"), "n", 5);
    analytics.TrackEvent(Key("bare"), {});
    EXPECT_THAT(Diary(),
                ElementsAre("cloud event app_an_x z=integer:5000000000 f=double:0.5 yes=text:True "
                            "value=text:nameless no=text:null",
                            "cloud event int value=integer:5", "cloud event float value=double:0.25",
                            "cloud event other value=text:False", "cloud event named n=text:5", "cloud event bare"));
}

TEST_F(ClientsTest, AfterAConfiguratorsFailureNoEventGoesOut) {
    InstallWithCloud().BindCloudAnalytics();
    SlowStep& configurator = AddSlow<ICloudAnalyticsConfigurator>();
    Start().TrackEvent(Key("x"), {});
    Load();
    configurator.end.TryFail(std::make_exception_ptr(Corvane::Error("broken")));
    Run(0.1f);
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("broken")));
    // The properties were written before the failure; the stashed event must not follow them.
    EXPECT_THAT(Diary(), Each(HasSubstr("property")));
}

TEST_F(ClientsTest, ACloudThatCannotStartGetsNothingAndTheOthersAll) {
    InstallWithCloud().BindCloudAnalytics().BindSimulated();
    Start().TrackEvent(Key("x"), {});
    // Runs the last loader alone and then sets the cloud's state by hand, so the failure does not
    // depend on a real start. The simulated client must get its event all the same.
    Services().ResolveAll<IServiceLoader>().back()->Load().Forget();
    Services().Resolve<Cloud::CloudStateChangeToken>().SetState(
        {ServiceStatus::Broken, Cloud::DependencyStatus::TooOld});
    Run(0.1f);
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Could not resolve all Cloud dependencies: TooOld")));
    EXPECT_THAT(TakeLines(), Contains(HasSubstr("SimulatedAnalyticsClient |Event|")));
    EXPECT_THAT(Diary(), IsEmpty());
}

TEST_F(ClientsTest, TheCloudIsAskedForItsIdUntilOneIsStored) {
    InstallWithCloud().BindCloudAnalytics();
    Start();
    EXPECT_FALSE(Id("analytics_id_cloud").Initialized());
    Load();
    Run(0.1f);
    EXPECT_TRUE(Id("analytics_id_cloud").Initialized());
    const std::string id = Id("analytics_id_cloud").AnalyticsId();
    EXPECT_NE(id, "");
    // The id has to be in the folder before the next launch, which starts from those files.
    LocalPrefs().Save();

    Relaunch();
    InstallWithCloud().BindCloudAnalytics();
    Start();
    // True without Load or a frame: the stored id is enough, and the cloud need not be asked
    // again.
    EXPECT_TRUE(Id("analytics_id_cloud").Initialized());
    EXPECT_EQ(Id("analytics_id_cloud").AnalyticsId(), id);
}

TEST_F(ClientsTest, AttributionGetsTheMarkedEventsAndTheEngineAllOthers) {
    InstallWithCloud().BindAttribution().BindAttributionId().BindClient<BuiltinAnalyticsClient>();
    IAnalyticsService& analytics = Start();
    EXPECT_FALSE(Id("analytics_id_attribution").Initialized());
    // Marked, so it goes to attribution and not to the engine; the two events after it go the
    // other way.
    analytics.TrackEvent(Purchase());
    analytics.TrackEvent(ZtkAnalyticsKey("an", "pair"), {{"", 1}, {"no", nullptr}});
    analytics.TrackEvent(KeptEvent(Key("object"), {}));
    Load();
    EXPECT_THAT(Diary(),
                ElementsAre("attribution call disableAdvertisingIdentifiers",
                            "attribution property customerUserId value=text:me", "attribution call start",
                            "attribution event app_shop_buy revenue=text:1.5 what=text:a,b n=text:2 no=null:null",
                            "engine event ztk_an_pair =integer:1 no=null:null", "engine event object"));
    EXPECT_TRUE(Id("analytics_id_attribution").Initialized());
}

TEST_F(ClientsTest, AnAppsOwnInitializerTakesThePlaceOfTheStart) {
    Corvane::ThisDevice().platform = Corvane::Platform::IPhone;
    // With this bound, the client waits for the step instead of calling start itself: the diary
    // has the user id but no start, and the purchase goes out once the step ends.
    SlowStep& initializer = AddSlow<IAttributionAnalyticsInitialize>();
    InstallWithCloud().BindAttribution();
    Start().TrackEvent(Purchase());
    Load();
    EXPECT_THAT(Diary(), ElementsAre(HasSubstr("customerUserId")));
    initializer.end.TrySet();
    EXPECT_THAT(Diary(), ElementsAre(HasSubstr("app_shop_buy")));
}

TEST_F(ClientsTest, ASimulatedIdIsReadyEvenWithoutATextUnlessItSaysOtherwise) {
    Install().BindAnalyticsId<IdfvAnalyticsId>("phone");
    EXPECT_TRUE(Id("phone").Initialized());
    EXPECT_EQ(Id("phone").ToString(), "");

    // By default an id needs a text to count as initialized. The flag overrides nothing here but
    // "waiting", which has a text and is still not ready, though ToString gives it.
    Identifier::SimulatedAnalyticsId empty, waiting("a", false), ready("b", true);
    EXPECT_FALSE(empty.Initialized() || waiting.Initialized());
    EXPECT_TRUE(ready.Initialized());
    EXPECT_EQ(empty.ToString() + waiting.ToString() + ready.ToString(), "ab");
}

} // namespace
