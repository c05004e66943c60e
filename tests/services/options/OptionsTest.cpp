/*
 * Checks options: typed values that are looked up in the remote configuration by an analytics key,
 * with a default for when there is none. The provider answers only when a test calls Publish, so
 * each test decides how answers, reads and changes of session follow each other. A value that was
 * read stays for the session, and a new session takes what is published then. The last test binds
 * options in the container in three ways.
 */
#include "services/options/Configure.h"
#include "services/remote_config/ConfigurationFixture.h"

using namespace Orvel::ToolKit;
using namespace Orvel::ToolKit::Configuration;
using enum ProviderState;
using testing::HasSubstr;

namespace {

const ZtkAnalyticsKey key("ad", "x");

struct Pacing {
    FIELDS(Pacing, Shows)
    int Shows = 3;
};

struct RepeatedRequests : ParametersObject<bool> {
    explicit RepeatedRequests(IConfigurationSource& source) : Options(source, key, true) {}
};

class OptionsTest : public ConfigurationTest {
protected:
    OptionsTest() {
        Corvane::Register<Pacing>();
        // The member initialisers run before this body, so the provider has been added by the time
        // the load begins.
        Load().Forget();
    }
    void Publish(std::map<std::string, std::string> values) {
        cloud.values = std::move(values);
        cloud.Report(Initialized);
    }
    // Takes the lines away as it counts, so a count covers only what came since the last one.
    long NotFoundLines() {
        return std::ranges::count_if(TakeLines(), testing::Matches(HasSubstr("'ztk_ad_x' is not found")));
    }
    ProviderByHand& cloud = AddProvider();
    OptionsFactory& factory = Services().Resolve<IOptionsFactory>();
};

TEST_F(OptionsTest, KeepsTheServersValueUntilTheNextSession) {
    IOptions<int>& option = factory.Create(key, 7);
    EXPECT_EQ(option.Value(), 7);
    EXPECT_EQ(NotFoundLines(), 0);
    Publish({});
    // Before the first answer the default is given without complaint. After an answer that lacks
    // the key it is given with one line in the log, however often it is read.
    EXPECT_EQ(option.Value() + option.Value(), 14);
    EXPECT_EQ(NotFoundLines(), 1);

    Publish({{"ztk_ad_x", "1"}});
    // Publishing alone changes nothing in the option. The read of Value takes the 1 and fixes it,
    // so the 2 published later in the same session is ignored.
    EXPECT_TRUE(option.IsDefaultValue());
    EXPECT_EQ(option.Value(), 1);
    EXPECT_FALSE(option.IsDefaultValue());
    Publish({{"ztk_ad_x", "2"}});
    EXPECT_EQ(option.Value(), 1);

    ChangeSession();
    Publish({{"ztk_ad_x", "3"}});
    EXPECT_EQ(option.Value(), 3);
    ChangeSession();
    Publish({});
    // A session whose answer lacks the key goes back to the default 7, not to the 3 of the session
    // before.
    EXPECT_EQ(option.Value(), 7);
}

TEST_F(OptionsTest, WhoHearsOfTheFirstAnswerReadsWhatStaysThoughTheSessionHasChanged) {
    IOptions<int>& option = factory.Create(key, 7);
    Remote().Initialized(this, [&] { EXPECT_EQ(option.Value(), 1); });
    // The session changes while the first answer is still awaited. The handler and the later read
    // must both get 1, not the default.
    ChangeSession();
    Publish({{"ztk_ad_x", "1"}});
    EXPECT_EQ(option.Value(), 1);
}

TEST_F(OptionsTest, AnEmptyTextIsAValueANullRecordIsNot) {
    auto& text = factory.Create<std::string>(AppAnalyticsKey("a", "text"), "default");
    auto& null = factory.Create(AppAnalyticsKey("a", "null"), Pacing{5});
    auto& record = factory.Create(AppAnalyticsKey("a", "record"), Pacing{5});
    auto& large = factory.Create<std::int64_t>(AppAnalyticsKey("a", "large"));
    Publish({{"app_a_text", ""},
             {"app_a_null", "null"},
             {"app_a_record", R"({"shows": 9})"},
             {"app_a_large", "5000000000"}});
    EXPECT_EQ(text.Value(), "");
    // The text "null" counts as no value, so the default record with 5 stays.
    EXPECT_EQ(null.Value().Shows, 5);
    EXPECT_TRUE(null.IsDefaultValue());
    // The field Shows is found although the text spells it "shows".
    EXPECT_EQ(record.Value().Shows, 9);
    // The number is beyond 32 bits and would not survive a conversion through int.
    EXPECT_EQ(large.Value(), 5'000'000'000);
}

TEST_F(OptionsTest, AKeyHasOneOption) {
    IOptions<int>& first = factory.Create(key, 1);
    // The two keys differ only in the store, which the configuration text "ztk_ad_x" leaves out,
    // so the option that exists is returned.
    EXPECT_EQ(&factory.CreateValueTypeOption(ZtkAnalyticsKey("ad", "x", true), 2), &first);

    IOptions<float>& ofAnotherType = factory.Create(key, 0.f);
    Publish({{"ztk_ad_x", "5"}});
    EXPECT_EQ(first.Value() + ofAnotherType.Value(), 10);
    ChangeSession();
    Publish({{"ztk_ad_x", "6"}});
    EXPECT_EQ(first.Value(), 6);
    // The int option follows the new session to 6, while the float option of the same key stays at
    // the 5 it has read.
    EXPECT_EQ(ofAnotherType.Value(), 5);
}

TEST_F(OptionsTest, BoundOptionsAreSharedAndFollowFetches) {
    struct Ads {
        Ads(Corvane::Named<"repeated", IOptions<bool>> repeated, IOptions<Pacing>& pacing, IOptions<int>& fixed)
            : repeated(*repeated),
              pacing(pacing),
              fixed(fixed) {}
        IOptions<bool>& repeated;
        IOptions<Pacing>& pacing;
        IOptions<int>& fixed;
    };
    Configure<RepeatedRequests, bool>(Services(), "repeated");
    Configure(Services(), AppAnalyticsKey("ad", "pacing"), Pacing{5});
    // Its key is the one published as "false" below, but a static option keeps its 4 whatever the
    // server says.
    ConfigureFromMethod<int>(Services(), [](auto&) { return std::make_shared<StaticOptions<int>>(key, 4); });
    auto ads = Services().Make<Ads>();
    EXPECT_EQ(&ads->repeated, &Services().Resolve<IOptions<bool>>("repeated"));

    Publish({{"ztk_ad_x", "false"}});
    EXPECT_FALSE(ads->repeated.Value());
    ChangeSession();
    Publish({{"app_ad_pacing", "{}"}});
    EXPECT_TRUE(ads->repeated.Value());
    // An empty record is a value, unlike "null": its missing field gets the 3 from Pacing itself,
    // not the 5 of the bound default.
    EXPECT_EQ(ads->pacing.Value().Shows, 3);
    EXPECT_EQ(ads->fixed.Value(), 4);
}

} // namespace
