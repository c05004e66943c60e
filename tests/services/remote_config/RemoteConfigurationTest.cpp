/*
 * Checks how the remote configuration chooses among several providers: who decides when it is
 * ready, who answers for a key, and what a provider that comes late can still change. Two
 * providers are bound for all tests, and their states change only when a test reports or sets
 * them. Reads go through IRemoteConfiguration, with a default and, where it matters, a target
 * source.
 */
#include "services/remote_config/ConfigurationFixture.h"

using namespace Orvel::ToolKit;
using namespace Orvel::ToolKit::Configuration;
using enum ProviderState;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

const ZtkAnalyticsKey key("ad", "x", true);

class RemoteConfigurationTest : public ConfigurationTest {
protected:
    // Declared before cloud and therefore bound before it, which gives local the higher rank in
    // all tests here.
    ProviderByHand& local = AddProvider(Source::DebugClient, ProviderType::DefaultSettingsRepository);
    ProviderByHand& cloud = AddProvider();
};

TEST_F(RemoteConfigurationTest, TheFirstThatIsNotBrokenDecidesWhenItIsReady) {
    int calls = 0;
    Remote().Initialized(this, [&] { ++calls; });
    Corvane::Task<> load = Load();
    cloud.values["ztk_ad_x"] = "1";
    cloud.Report(Initialized);
    Run(0.1f);
    // The cloud is ready, but local ranks higher and hasn't reported yet, so the load goes on and
    // the cloud's value stays hidden.
    EXPECT_TRUE(load.IsRunning());
    EXPECT_FALSE(Remote().HasValue(key));
    EXPECT_FALSE(Remote().IsClientAvailableBy(Source::CloudRemoteConfig));

    // A broken provider no longer holds the others up; the cloud, ready since before, now
    // completes the load.
    local.Report(Broken);
    Run(0.1f);
    EXPECT_EQ(load.Status(), Corvane::TaskStatus::Done);
    EXPECT_EQ(Remote().GetInteger(key, 0), 1);
    EXPECT_EQ(Remote().ConfigurationVersion(), 2);

    ChangeSession();
    cloud.Report(Initialized);
    EXPECT_EQ(calls, 1);
    // A callback that is added after the initialization is called at once, whereas the new session
    // above didn't repeat the first.
    Remote().Initialized(this, [&] { ++calls; });
    EXPECT_EQ(calls, 2);
}

TEST_F(RemoteConfigurationTest, TheFirstThatHasAKeyAnswers) {
    ProviderByHand& secondRemote = AddProvider(Source::CorvaneConfig);
    local.values = {{"ztk_ad_x", "1"}, {"ztk_ad_local", "1"}};
    cloud.values = {{"ztk_ad_x", "2"}, {"ztk_ad_cloud", "2"}};
    secondRemote.values = {{"ztk_ad_second", "3"}};
    Load().Forget();
    // Reported in the reverse of their rank, to show that the order of binding decides and not who
    // was ready first.
    for (ProviderByHand* provider : {&secondRemote, &cloud, &local}) provider->Report(Initialized);

    // A target limits the search to that source, so "local" isn't found in the cloud. The second
    // provider of type Remote is left out altogether: its key gives -1, its source has no keys,
    // and one error is logged.
    const struct {
        const char* action;
        Source target, source;
        int value;
    } cases[] = {{"x", Source::NoSource, Source::DebugClient, 1},
                 {"x", Source::CloudRemoteConfig, Source::CloudRemoteConfig, 2},
                 {"cloud", Source::NoSource, Source::CloudRemoteConfig, 2},
                 {"local", Source::CloudRemoteConfig, Source::NoSource, -1},
                 {"second", Source::NoSource, Source::NoSource, -1}};
    for (const auto& each : cases) {
        Source source = Source::DefaultConfig;
        EXPECT_EQ(Remote().GetInteger(ZtkAnalyticsKey("ad", each.action), -1, each.target, &source), each.value);
        EXPECT_EQ(source, each.source) << each.action;
    }
    EXPECT_THAT(Remote().GetKeys(Source::CloudRemoteConfig), ElementsAre("ztk_ad_cloud", "ztk_ad_x"));
    EXPECT_THAT(Remote().GetKeys(Source::CorvaneConfig), IsEmpty());
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Service configuration incomplete")));

    // Set without a report, so the state must be looked at on reading: the answer changes from
    // local's 1 to the cloud's 2.
    local.state = Broken;
    EXPECT_EQ(Remote().GetInteger(key, -1), 2);
}

TEST_F(RemoteConfigurationTest, WhoIsReadyLateCountsAfterTheNextSession) {
    int fetches = 0;
    Remote().SourceFetched.Add(this, [&] { ++fetches; });
    Load().Forget();
    local.Report(Broken);
    cloud.Report(Broken);
    EXPECT_TRUE(Remote().IsInitialized());
    EXPECT_THAT(TakeLines(), testing::Contains(HasSubstr("at least one of registered IRemoteConfig clients")));

    cloud.values["ztk_ad_x"] = "server";
    // With all providers broken the session runs on defaults, and this late report doesn't change
    // that. Even the new session isn't enough by itself; only a report after it brings the value
    // and raises SourceFetched.
    cloud.Report(Initialized);
    ChangeSession();
    EXPECT_EQ(Remote().GetString(key, "default"), "default");
    EXPECT_EQ(fetches, 0);
    cloud.Report(Initialized);
    EXPECT_EQ(Remote().GetString(key, "default"), "server");
    EXPECT_EQ(fetches, 1);
}

TEST_F(RemoteConfigurationTest, WithoutADefaultOnlyTheZeroKeyMayBeMissing) {
    EXPECT_EQ(Remote().GetValue<int>(AnalyticsKey("zero", "zero", "zero")), 0);
    EXPECT_THAT([] { Remote().GetValue<int>(key); },
                testing::ThrowsMessage<Corvane::Error>("Configuration key: ztk_ad_x not found from config providers"));
}

} // namespace
