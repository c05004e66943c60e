/*
 * Runs the cloud configuration provider against a scripted FakeCloud and checks what options and
 * direct getters answer around a launch or a new session. The fixture binds the network service,
 * the provider and its source in one container and counts the provider's Updated events. A test
 * edits cloud.server or cloud.trouble, starts the loaders, a session or Initialize, and then moves
 * simulated time on with Run before it looks at values, updates and errors.
 */
#include "services/remote_config/CloudRemoteConfigProvider.h"

#include "corvane/core/Register.h"
#include "foundation/services/InitializationService.h"
#include "services/cloud/FakeCloudFixture.h"
#include "services/options/OptionsFactory.h"
#include "services/reachability/NetworkService.h"

using namespace Corvane;
using namespace Orvel::ToolKit;
using namespace Orvel::ToolKit::Configuration;
using namespace testing;
using Cloud::FakeCloud;

namespace {

struct Offer {
    FIELDS(Offer, coins)
    int coins = 0;
};

class CloudProviderTest : public Cloud::FakeCloudTest {
protected:
    CloudProviderTest() {
        Register<Offer>();
        Network::BindNetworkService(Services());
        BindCloudRemoteProvider(BindConfigurationSource(Services()).ConfigurePreferencesRemoteConfig());
        provider = &Services().Resolve<IRemoteConfigProvider>();
        provider->Updated.Add(this, [this](IRemoteConfigProvider&) { ++updates; });
        // The two values differ so that a result tells how far a launch came: "stored" means that
        // the fetched values never took effect, "fresh" that they did.
        cloud.active = {{"app_a_b", "stored"}};
        cloud.server = {{"app_a_b", "fresh"}};
    }
    static Task<> Launch() { return AllSettled(BeginLoading(Every(Services().ResolveAll<IServiceLoader>()))); }
    // The first part of the key is fixed, so the action "b" reads "app_a_b", the same entry as the
    // member key.
    template<class T> static IOptions<T>& Option(const char* action, T defaultValue) {
        return Services().Resolve<OptionsFactory>().Create(AppAnalyticsKey("a", action), defaultValue);
    }
    // The id is raised first, so that it is already new when the app comes back.
    void BeginSession() {
        ++cloud.sessionId;
        LeaveAndComeBack();
    }

    const AppAnalyticsKey key{"a", "b"};
    IRemoteConfigProvider* provider;
    int updates = 0;
};

// One row: the trouble that strikes the named operation, and the option value, error text and
// launch time that must follow. An empty error means that the row checks no errors.
struct Mishap {
    std::string operation;
    FakeCloud::Trouble trouble;
    std::string value;
    std::string error{};
    float seconds = 0; // that the launch takes
};
void PrintTo(const Mishap& mishap, std::ostream* out) { *out << mishap.operation; }

class CloudMishapTest : public CloudProviderTest, public WithParamInterface<Mishap> {};

TEST_P(CloudMishapTest, TheLaunchGoesOnWithWhatThereIs) {
    const Mishap& mishap = GetParam();
    cloud.trouble[mishap.operation] = mishap.trouble;
    const Task<> launch = Launch();
    while (launch.IsRunning() && Time().unscaled < 5) Run(1 / 60.0f);
    EXPECT_NEAR(Time().unscaled, mishap.seconds, 0.06);
    // Long enough for the slowest answers, 6 and 8 seconds, to arrive after the launch has ended;
    // they must not raise a second update.
    Run(10);
    EXPECT_EQ(updates, 1);
    EXPECT_EQ(Option<std::string>("b", "default").Value(), mishap.value);
    EXPECT_THAT(TakeLines(), Not(Contains(HasSubstr("secret"))));
    if (!mishap.error.empty()) EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr(mishap.error)));
}
using enum FakeCloud::End;
// The rows with 3.9 and 4.1 seconds enclose the limit: the launch waits 4 seconds for a fetch and
// then goes on with the stored values. A fetch that fails after 6 seconds is still reported, with
// its full duration. Trouble with the token doesn't hinder the fetch, while unreadable active keys
// leave only the option's default.
const Mishap mishaps[] = {
    {"Fetch", {3.9, Well}, "fresh", "", 3.9f},
    {"Fetch", {4.1, Well}, "stored", "", 4},
    {"Fetch", {6, Fails}, "stored", "encountered an error. HasInternetConnection: True. Fetch duration 00:00:06", 4},
    {"Fetch", {0, Throws}, "stored", "encountered an error"},
    {"Fetch", {1, FakeCloud::End::Cancelled}, "stored", "", 1},
    {"GetInstallationToken", {0, Throws}, "fresh"},
    {"GetInstallationToken", {8, Fails}, "fresh"},
    {"LastFetch", {0, Throws}, "stored", "LastFetch has thrown"},
    {"Activate", {0, Throws}, "stored", "Activate has thrown"},
    {"Activate", {1, Fails}, "stored", "Activate has failed", 1},
    {"ActiveKeys", {0, Throws}, "default", "ActiveKeys has thrown"},
};
INSTANTIATE_TEST_SUITE_P(Cloud, CloudMishapTest, ValuesIn(mishaps));

TEST_F(CloudProviderTest, OptionsOfEachKindBeforeAnAnswerAfterItAndWithOneThatCantBeRead) {
    auto& flag = Option("flag", true);
    auto& whole = Option("whole", 7);
    auto& large = Option<std::int64_t>("large", 7);
    auto& share = Option("share", 7.0f);
    auto& offer = Option("offer", Offer{7});
    const auto values = [&] {
        return Format("{0} {1} {2} {3} {4}", flag.Value(), whole.Value(), large.Value(), share.Value(),
                      offer.Value().coins);
    };
    // Spaces around a number are ignored, the large value doesn't fit into 32 bits, and the comma
    // in "1,5" is skipped rather than read as a decimal point, which gives 15.
    cloud.server = {{"app_a_flag", "false"},
                    {"app_a_whole", " 42 "},
                    {"app_a_large", "5000000000"},
                    {"app_a_share", "1,5"},
                    {"app_a_offer", R"({"coins": 3})"}};
    EXPECT_THROW(provider->HasValue(key), InvalidOperation);
    EXPECT_THROW(provider->GetInteger(key), InvalidOperation);
    EXPECT_THAT(provider->GetKeys(), IsEmpty());
    Launch().Forget();
    EXPECT_EQ(values(), "True 7 7 7 7");
    Run(0.1f);
    EXPECT_EQ(values(), "False 42 5000000000 15 3");

    // No kind can read this text. The flag becomes False and the numbers 0, not their defaults,
    // but the record returns to its default of 7 coins; there is one error for each of the five.
    for (auto& [name, value] : cloud.server) value = "1.5,0";
    BeginSession(); // this cloud answers at once, which mustn't be too soon for the options
    Run(0.1f);
    EXPECT_EQ(values(), "False 0 0 0 7");
    EXPECT_THAT(TakeErrors(), AllOf(SizeIs(5), Each(HasSubstr("with value '1.5,0' cannot be casted to type"))));
}

TEST_F(CloudProviderTest, WhileTheGameStandsStillOnlyTheFetchEndsARun) {
    Launch().Forget();
    Run(0.1f);
    Time().scale = 0;
    cloud.server = {{"app_a_b", "later"}};
    cloud.trouble["Fetch"] = {.seconds = 8};
    BeginSession();
    // These 7 seconds are beyond the usual limit of 4, yet no update comes, because the limit
    // doesn't advance while the time scale is 0. The fetch ends at 8.
    Run(7);
    EXPECT_EQ(updates, 1);
    Run(2);
    EXPECT_EQ(provider->GetString(key), "later");
    Time().scale = 1;
    // Gives a limit left over from the finished run time to expire; the count must stay at 2.
    Run(5);
    EXPECT_EQ(updates, 2);
}

TEST_F(CloudProviderTest, ItStaysAsItWasWhenTheCloudThrowsAndBreaksWhenTheServerHasNothing) {
    provider->Updated.Add(this, [](IRemoteConfigProvider&) { throw Error("a listener's fault"); });
    provider->Initialize().Forget();
    // Initialize and the loader's Load share one run, so the faulty listener is heard only once.
    Services().ResolveAll<IServiceLoader>().front()->Load().Forget();
    Run(0.1f);
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("a listener's fault")));

    cloud.trouble["ActiveKeys"] = {.end = Throws};
    provider->Initialize().Forget();
    // The values of the earlier run survive a run in which the keys can't be read.
    EXPECT_TRUE(provider->HasValue(key));

    cloud.trouble.clear();
    cloud.server.clear();
    provider->Initialize().Forget();
    EXPECT_EQ(provider->GetProviderState(), ProviderState::Broken);
    // All three runs announce themselves, including the one that throws and the one that ends as
    // Broken.
    EXPECT_EQ(updates, 3);
    EXPECT_THAT(TakeErrors(), Contains(HasSubstr("Toolkit cloud keys is empty.")));
}

} // namespace
