/*
 * Checks where values come from when no server has answered: the caller's default, a default
 * record, or an asset shipped with the game. The first tests go through the static RemoteConfig
 * and RemoteData and watch the default give way once a provider reports. The others write JSON
 * assets into a temporary content folder, bind asset providers through the builder and read them
 * after Load, or use a DefaultParameter directly.
 */
#include "corvane/assets/Content.h"
#include "services/remote_config/AssetConfigProvider.h"
#include "services/remote_config/ConfigurationFixture.h"
#include "services/remote_config/DefaultParameter.h"
#include "services/remote_config/RemoteConfig.h"
#include "services/remote_config/RemoteData.h"

using namespace Corvane;
using namespace testing;

namespace Orvel::ToolKit::Configuration {
namespace {

const AppAnalyticsKey key("a", "b");

TEST_F(ConfigurationTest, RemoteConfigGivesDefaultsUntilThereIsSomethingToAsk) {
    ProviderByHand& cloud = AddProvider();
    cloud.values = {{"app_a_b", "12"}};
    int early = 0, late = 0;
    RemoteConfig::Initialized().Add(this, [&] { ++early; });
    // Starts with a value that isn't expected, to prove that the call overwrites it even when it
    // returns the default.
    Source source = Source::DebugClient;
    EXPECT_EQ(RemoteConfig::GetInteger(key, 7, Source::NoSource, &source), 7);
    EXPECT_EQ(source, Source::NoSource);
    EXPECT_EQ(TakeErrors().size(), 1u);

    Services().Initialize();
    // The services exist now, but nothing has been loaded, so the cloud's "12" is still out of
    // reach.
    EXPECT_EQ(RemoteConfig::GetString(key, "default"), "default");
    EXPECT_FALSE(RemoteConfig::IsInitialized());

    Load().Forget();
    cloud.Report(ProviderState::Initialized);
    EXPECT_EQ(RemoteConfig::GetInteger(key, 7, Source::NoSource, &source), 12);
    EXPECT_EQ(source, Source::CloudRemoteConfig);
    // A named source is binding: no DebugClient is bound, so the default 7 comes back although the
    // cloud has 12.
    EXPECT_EQ(RemoteConfig::GetFloat(key, 7, Source::DebugClient), 7);

    // Added after the initialization, this listener is not called for it afterwards, nor does the
    // next session repeat the event for the early one.
    RemoteConfig::Initialized().Add(this, [&] { ++late; });
    ChangeSession();
    cloud.Report(ProviderState::Initialized);
    EXPECT_EQ(early, 1);
    EXPECT_EQ(late, 0);
}

TEST_F(ConfigurationTest, CrossPromoPositionsAreNoneThenTheDefaultThenTheServers) {
    ProviderByHand& cloud = AddProvider();
    cloud.values = {{"ztk_cp_Position", R"({"Positions": {"Platform": {"Zoo": "3"}}})"}};
    EXPECT_EQ(RemoteData::GetCrossPromo(), nullptr);
    RemoteData::SetUp(Services().Resolve<OptionsFactory>());
    EXPECT_EQ(RemoteData::GetCrossPromo()->Positions.At(Project(2)).Size(), 18u);

    Load().Forget();
    cloud.Report(ProviderState::Initialized);
    // The server's record replaces the default as a whole; none of the default's 18 positions are
    // merged into it.
    EXPECT_EQ(ToJson(*RemoteData::GetCrossPromo()), R"({"Positions":{"Platform":{"Zoo":"3"}}})");
}

struct Tuning {
    FIELDS(Tuning, speed)
    int speed = 1;
};

// An asset with one JSON record and a list of plain texts. Storage passes on entries without a
// value as empty optionals; leaving them out is the provider's task.
struct Defaults final : Asset, IDefaultRemoteStorage {
    FIELDS(Defaults, texts, tuning)
    std::vector<DefaultSimpleTypeParameter<std::optional<std::string>>> texts;
    DefaultParameter<Tuning> tuning;

    OrderedMap<std::string, std::optional<std::string>> Storage() const override {
        OrderedMap<std::string, std::optional<std::string>> all{{tuning.remoteKey, tuning.jsonValue}};
        for (const auto& entry : texts) all[entry.remoteKey] = entry.Value();
        return all;
    }
};

class AssetProviderTest : public ConfigurationTest {
protected:
    AssetProviderTest() {
        Register<Defaults, Tuning>();
        Content::AddFolder(folder);
    }
};

// "half" has no parameterValue: it is missing from the keys, throws OutOfRange when read, and is
// the only thing the errors complain about.
TEST_F(AssetProviderTest, ItServesTheAssetsValuesAndSkipsIncompleteOnes) {
    WriteData("Defaults.json", R"({"tuning": {"remoteKey": "record", "jsonValue": "{\"speed\": 3}"}, "texts": [
        {"remoteKey": "app_a_b", "parameterValue": "12"}, {"remoteKey": "day", "parameterValue": "2030-01-02"},
        {"remoteKey": "letter", "parameterValue": "x"}, {"remoteKey": "half"}]})");
    BindAssetProvider<Defaults>(builder, {"Defaults"});
    Load().Forget();
    EXPECT_THAT(Remote().GetKeys(Source::DefaultConfig), ElementsAre("record", "app_a_b", "day", "letter"));
    EXPECT_EQ(Remote().GetInteger(AppAnalyticsKey("a", "b", true), 0), 12);
    EXPECT_EQ(Remote().GetValue<Tuning>(LegacyAnalyticsKey("record"))->speed, 3);
    EXPECT_EQ(Remote().GetValue<DateTime>(LegacyAnalyticsKey("day")), DateTime::From({2030, 1, 2}));
    EXPECT_EQ(Remote().GetValue<char>(LegacyAnalyticsKey("letter")), 'x');
    // The default is no help for a value that exists but can't be converted: "12" is not a bool,
    // so this throws.
    EXPECT_THROW(Remote().GetBool(key, false), Error);
    EXPECT_THROW(Services().Resolve<IRemoteConfigProvider>().GetString(LegacyAnalyticsKey("half")), OutOfRange);

    // A provider that is switched off reports no keys and no values, and reading from it throws
    // InvalidOperation instead of OutOfRange.
    struct Disabled final : AssetConfigProvider<Defaults> {
        Disabled() : AssetConfigProvider({"Defaults"}) {}
        bool IsEnabled() const override { return false; }
    };
    const Owned<Disabled> disabled = Services().Make<Disabled>();
    EXPECT_FALSE(disabled->HasValue(key));
    EXPECT_THAT(disabled->GetKeys(), IsEmpty());
    EXPECT_THROW(disabled->GetString(key), InvalidOperation);
    EXPECT_THAT(TakeErrors(), AllOf(Not(IsEmpty()), Each(EndsWith("Parameter incorrect [half, ]"))));
}

TEST_F(AssetProviderTest, AMissingOrDamagedAssetHoldsNobodyUp) {
    WriteData("Damaged.json", "{");
    BindAssetProvider<Defaults>(builder, {"Missing"});
    BindAssetProvider<Defaults>(builder, {"Damaged"});
    Load().Forget();
    // The source counts as available even though neither asset could be read. It just has no
    // values, so nothing waits for it.
    EXPECT_TRUE(Remote().IsClientAvailableBy(Source::DefaultConfig));
    EXPECT_FALSE(Remote().HasValue(key));
    EXPECT_THAT(TakeErrors(),
                IsSupersetOf({HasSubstr("Default config asset 'Missing.asset' not found"), HasSubstr("Damaged")}));
}

// A parameter holds its value twice, as JSON text and as a record. Value() follows the text and
// ParameterValue() is the editable record; a change to one reaches the other only through the
// matching Apply call. Here the record goes from 1 to 2 while Value() still gives 1.
TEST_F(AssetProviderTest, AParametersTextAndRecordFollowEachOtherWhenToldTo) {
    DefaultParameter<Tuning> parameter;
    parameter.ParameterValue().speed += 1;
    EXPECT_EQ(parameter.Value().speed, 1);
    parameter.ApplyObjectChanges();
    EXPECT_EQ(parameter.Value().speed, 2);

    parameter.jsonValue = R"({"speed": 9})";
    EXPECT_EQ(parameter.ParameterValue().speed, 2);
    parameter.ApplyJsonChanges();
    EXPECT_EQ(parameter.ParameterValue().speed, 9);
}

} // namespace
} // namespace Orvel::ToolKit::Configuration
