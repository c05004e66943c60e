/*
 * Checks the small helpers that the promotion code is built on: parsing of server strings,
 * readable type names, brand ids, log filters, local preferences, analytics events and remote
 * settings. The parsing and naming tests are plain calls with a table of inputs. The others run on
 * fixtures with a data folder, analytics clients or a configuration provider, where values have to
 * be stored, relaunched or announced before they are read back.
 */
#include "cross_promo/CrossPromoTypes.h"
#include "cross_promo/service/AppStoreViewer.h"
#include "cross_promo/service/BrandMarketingCampainProviderId.h"
#include "cross_promo/service/CPAnimRemoteSettings.h"
#include "cross_promo/service/CPEvents.h"
#include "cross_promo/service/CPIconRemoteSettings.h"
#include "cross_promo/service/CPLocalPrefs.h"
#include "cross_promo/service/CPRemoteSettings.h"
#include "cross_promo/service/InAppPrefs.h"
#include "cross_promo/service/LoggerFilterInject.h"
#include "cross_promo/service/Parse.h"
#include "cross_promo/service/TypeExtensions.h"
#include "services/analytics/AnalyticsFixture.h"
#include "services/logging/LogFactory.h"
#include "services/options/OptionsFactory.h"
#include "services/prefs/LocalPrefs.h"
#include "services/remote_config/ConfigurationFixture.h"

namespace Orvel::ToolKit::CrossPromotion {

// These samples stand outside the unnamed namespace, so the full names expected below consist of
// named namespaces alone.
struct Shelf {
    // The alias names the enclosing type, which lets the name printer write "Shelf.Book" instead
    // of taking Shelf for a namespace and leaving it out.
    struct Book {
        using DeclaringType = Shelf;
    };
};
template<class Left, class Right> struct Pairing {};
struct Couple : Pairing<int, int> {};

namespace {

using namespace Corvane;
using testing::ElementsAre, testing::EndsWith, testing::HasSubstr, testing::IsEmpty, testing::Pair;

TEST(ParseTest, ReadsWhatItCanAndPassesOverTheRest) {
    // Empty pieces are dropped at both separators, and a pair must then have exactly two parts:
    // "e==5" gives e and 5, while c has one part and "d=1=2" three, so both are passed over.
    // Spaces are trimmed, and the later a=3 replaces a=1.
    EXPECT_THAT(Parse::String("a = 1,b=2,,c,d=1=2,e==5, a=3"),
                ElementsAre(Pair("a", "3"), Pair("b", "2"), Pair("e", "5")));
    EXPECT_THAT(Parse::String(""), IsEmpty());

    const std::pair<const char*, std::optional<bool>> truths[] = {{"TRUE", true}, {"false", false}, {"1", true},
                                                                  {"0", false},   {"2", {}},        {"", {}}};
    // Letter case does not matter for the words, but of the numbers just 1 and 0 are accepted.
    // Anything else gives no value, which is not the same as false.
    for (auto [text, truth] : truths) EXPECT_EQ(Parse::Bool(text), truth) << text;

    // The ends are put in order, and a doubled dash counts as one separator, not as a minus sign.
    for (const char* text : {"3-1", "1--3"}) EXPECT_EQ(Parse::Interval(text), FloatInterval(1, 3)) << text;
    // The dash is a separator here as well, so "-2" means 2 and a negative bound cannot be
    // written.
    for (const char* text : {"2", "-2"}) EXPECT_EQ(Parse::Interval(text), FloatInterval(2)) << text;
    for (const char* text : {"", "-", "1-2-3", "1-x"}) EXPECT_FALSE(Parse::Interval(text)) << text;

    // An enum value is read by its name or its number. Unlike the words for a truth value, the
    // name must match in letter case.
    for (const char* text : {"Visual", "1"}) EXPECT_EQ(Parse::Enum<BoundsType>(text), BoundsType::Visual);
    for (const char* text : {"visual", ""}) EXPECT_FALSE(Parse::Enum<BoundsType>(text));
}

TEST(TypeExtensionsTest, NamesLeaveAllNamespacesOut) {
    using namespace TypeExtensions;
    // The additional parentheses keep the macro from splitting its arguments at the comma between
    // the template arguments.
    EXPECT_EQ((GetNiceName<Pairing<Shelf, std::vector<std::uint8_t>>>()), "Pairing<Shelf, vector<byte>>");
    // Two dimensions become one comma; their sizes, known or not, do not appear.
    EXPECT_EQ(GetNiceName<std::string[][2]>(), "string[,]");
    EXPECT_EQ(GetNiceName<std::optional<int>[]>(), "int?[]");
    EXPECT_EQ(GetNiceName<std::int64_t&>(), "ref long");
    EXPECT_EQ(GetNiceName<Shelf::Book>(), "Shelf.Book");
    EXPECT_EQ(GetNiceFullName<Shelf::Book>(), "Orvel.ToolKit.CrossPromotion.Shelf.Book");
    EXPECT_EQ(GetNiceFullName<float>(), "float");

    // The base may be given as a template or as one concrete instance of it. These checks happen
    // while compiling, so a mistake stops the build.
    static_assert(InheritsFrom<Couple, Pairing>() && InheritsFrom<Couple, Pairing<int, int>>());
    static_assert(!InheritsFrom<Shelf, Pairing>() && !InheritsFrom<Pairing<int, int>, Couple>());
}

TEST(BrandTest, AnUnknownOneCountsAsTheMainOne) {
    const BrandMarketingCampainProviderId ids;
    std::set<std::string> all;
    for (const char* brand : {"ORVEL", "LUMORA", "QUISTARO", "DRUMLO"}) all.insert(ids.CampainProviderIdByBrand(brand));
    // Four different ids prove that no known brand falls back to the main one by accident.
    EXPECT_EQ(all.size(), 4u);
    EXPECT_EQ(ids.CampainProviderIdByBrand("nobody"), ids.CampainProviderIdByBrand("ORVEL"));
}

using PromoLogTest = DataFolderTest;

TEST_F(PromoLogTest, EachSwitchSilencesItsOwnTag) {
    // The order must match the parameters of BindCrossPromoLogFilters, as the position of a tag
    // decides which switch is tried against it.
    const std::vector<std::string> tags{"ConfigUpdater<BundlesConfig>", "ConfigUpdater<CrossPromoConfig>",
                                        "InappBannerUsageLog",          "LoadingBundlesLog",
                                        "PromoUsageLogAnimation",       "AppsCountriesStateLog"};
    for (std::size_t on = 0; on < tags.size(); ++on) {
        // A fresh container in each round keeps the filter of the previous switch out of the
        // result.
        Container container;
        DiCLoggerFilter(container).BindCrossPromoLogFilters(on == 0, on == 1, on == 2, on == 3, on == 4, on == 5);
        const auto filters = container.ResolveAll<ILoggerFilter>();
        ASSERT_EQ(filters.size(), 1u);
        EXPECT_TRUE(filters[0]->Accepts(LogLevel::Info, {}, "", nullptr));
        // A switch that is on blocks its tag even for errors and lets the other five through.
        for (const std::string& tag : tags)
            EXPECT_EQ(filters[0]->Accepts(LogLevel::Error, {}, tag, nullptr), tag != tags[on]) << tag;
    }
}

TEST_F(PromoLogTest, TheBannersAnimationIsLoggedOnce) {
    CPAnimRemoteSettings settings;
    // Changed before anything is logged for the icon, so its entry shows bckg = False.
    settings.iconSettings().useBckg = false;
    settings.bannerSettings();
    // Reading the settings again and then logging them must still leave a single banner entry.
    settings.bannerSettings();
    settings.LogSettings(true);
    EXPECT_THAT(TakeLines(), ElementsAre(EndsWith("banner settings:\n   * intro = True\n   * switch delay = [0, 0.5]\n"
                                                  "   * bckg = True\n   * bckg delay = [1, 3]"),
                                         EndsWith("icon settings:\n   * intro = True\n   * bckg = False\n"
                                                  "   * tie to visibility = True\n   * visibility proportion = 0.2")));
}

using PromoPrefsTest = DataFolderTest;

TEST_F(PromoPrefsTest, OnlyOneIsTrueAndATimeComesBack) {
    // The default passed below is true, so the two values part ways: "2" is a number other than 1
    // and gives false, while "yes" cannot be read and leaves the default.
    Prefs::LocalPrefs().SetBy("ztk.cp.two", "2");
    Prefs::LocalPrefs().SetBy("ztk.cp.word", "yes");
    EXPECT_FALSE(CPLocalPrefs::GetBool(CPLocalPrefs::CreateKey("two"), true));
    EXPECT_TRUE(CPLocalPrefs::GetBool(CPLocalPrefs::CreateKey("word"), true));

    const DateTime then = DateTime::UtcNow(), never{1};
    // A key that was never saved gives back the default unchanged.
    EXPECT_EQ(CPLocalPrefs::GetTimeOffset("time", never), never);
    CPLocalPrefs::SetCurrentTimeOffset("time");
    // The clock moves on so that the saved moment can be told from the present one; a result of 5
    // seconds would mean the present was returned.
    Run(5, 1);
    EXPECT_NEAR(CPLocalPrefs::GetTimeOffset("time", never).SecondsSince(then), 0, 0.001);
    EXPECT_THAT(TakeLines(), IsEmpty());

    // The last argument turns logging on; without it the calls above stayed silent.
    CPLocalPrefs::SetBool("flag", true, true);
    EXPECT_THAT(TakeLines(), ElementsAre(HasSubstr("LocalPrefs: Save Boolean to key = 'flag', value = 'True' at 5")));
}

TEST_F(PromoPrefsTest, ThePurchaseOutlastsTheLaunch) {
    InAppPrefs::SetProductName("all levels");
    Relaunch();
    EXPECT_EQ(InAppPrefs::ProductName(), "all levels");
    InAppPrefs::DisableBannerDisplay();
    Relaunch();
    // The raw key is read to pin down the stored form, which later launches depend on.
    EXPECT_EQ(Prefs::LocalPrefs().GetBy("ztk.cp.banner.inapp.disabled"), "1");

    InAppPrefs::SetTimer(7);
    // Clearing resets the name, the disabling mark and the timer together.
    InAppPrefs::Clear();
    EXPECT_EQ(InAppPrefs::ProductName(), "");
    EXPECT_FALSE(InAppPrefs::BannerDisplayIsDisabled());
    EXPECT_EQ(InAppPrefs::Timer(), 0);
}

using PromoAnalyticsTest = AnalyticsTest;

TEST_F(PromoAnalyticsTest, AnEventNeedsANameAndParameters) {
    Install();
    auto& client = AddClient();
    // Tracked before the client is ready, this event is kept and comes first in what the client
    // sends.
    Start().TrackEvent(CPSessionStartEvent("splish", "cross"));
    client.SetInitialized();
    // A missing name or an empty parameter list drops the event without a word. The same calls
    // with logging turned on, further down, leave one error each, and nothing is sent either way.
    CPAnalytics::SendEvent("", {{"tag", "splish"}});
    CPAnalytics::SendEvent(CPAnalytics::IconEvent, {});
    EXPECT_THAT(TakeErrors(), IsEmpty());

    CPAnalytics::SendEvent("", {{"tag", "splish"}}, true);
    CPAnalytics::SendEvent(CPAnalytics::IconEvent, {}, true);
    EXPECT_THAT(TakeErrors(), ElementsAre(EndsWith("event name is empty."), EndsWith("Event name: ztk_cp_icon")));

    CPAnalytics::SendEvent(CPAnalytics::BannerAdsEvent, {{"tag", "splish"}}, true);
    EXPECT_THAT(TakeLines(), testing::Contains(EndsWith("custom event = 'ztk_cp_bannerAds', 1 parameter(s): \n"
                                                        "     * parameter = 'tag', value = 'splish'")));
    Run(0.1f);
    EXPECT_THAT(client.sent,
                ElementsAre("app_cp_sessionStart app_tag=splish source=cross", "ztk_cp_bannerAds tag=splish"));
}

class PromoRemoteTest : public Configuration::ConfigurationTest {
protected:
    PromoRemoteTest() {
        RegisterCrossPromoTypes();
        Services().Bind<CPRemoteSettings>();
    }
    // The values are in place before the provider reports itself ready. The load is not awaited,
    // since that report comes after it, and the short run lets the result arrive.
    void Announce(std::map<std::string, std::string> values) {
        server.values = std::move(values);
        Load().Forget();
        server.Report(Configuration::ProviderState::Initialized);
        Run(0.1f);
    }
    // As a member initializer this adds the provider before the body of the constructor binds the
    // settings.
    Configuration::ProviderByHand& server = AddProvider();
};

TEST_F(PromoRemoteTest, WhatTheServerLeavesOutKeepsItsDefault) {
    // The reference is taken before anything is announced and still shows the new values
    // afterwards, so a value is looked up when it is asked for.
    const auto& settings = Services().Resolve<CPRemoteSettings>();
    EXPECT_EQ(settings.GetPositionScrollValue(), 0);
    Announce({{"ztk_cp_positionScroll", "2"},
              {"ztk_cp_showAtSession", R"({"Minigame": true})"},
              {"ztk_cp_InterConfigSettings", R"({"Periodicity": {"First": 1}, "Settings": {"ParentalGate": true}})"},
              {"ztk_cp_colours", "a=red, b=blue"}});

    EXPECT_EQ(settings.GetPositionScrollValue(), 2);
    EXPECT_EQ(settings.GetShiftingValue(), 4);
    // Defaults hold for single fields too: the server sent just Minigame, and Session stays 1. In
    // the same way MaxCount stays 8 beside the given First.
    EXPECT_EQ(settings.GetShowAtSessionValue().ToString(), "Session: 1, Minigame: True");
    EXPECT_EQ(settings.GetInterConfigSettings().Periodicity.First, 1);
    EXPECT_EQ(settings.GetInterConfigSettings().Periodicity.MaxCount, 8);
    EXPECT_TRUE(settings.GetInterConfigSettings().Settings.ParentalGate);
    EXPECT_THAT(settings.ParseRemoteSettingsString("ztk_cp_colours"), ElementsAre(Pair("a", "red"), Pair("b", "blue")));
}

TEST_F(PromoRemoteTest, TheViewerFollowsTheServerAndPassesThePlatformsNewsOn) {
    // A mark left in the preferences must not enable the viewer: it starts disabled and the key is
    // removed. What the server announces decides afterwards.
    Prefs::LocalPrefs().SetBy("ztk_asv_enable", "1");
    auto& viewer = Services().Add<AppStoreViewer>(world.Create("viewer"));
    EXPECT_FALSE(AppStoreViewer::Pages().IsEnabled);
    EXPECT_FALSE(Prefs::LocalPrefs().HasKey("ztk_asv_enable"));
    Announce({{"ztk_asv_enable", "true"}});
    EXPECT_TRUE(AppStoreViewer::Pages().IsEnabled);

    std::vector<std::string> heard;
    AppStoreViewer::Pages().OnPageNotLoaded.Add(
        this, [&](const std::string& app, const std::string& why) { heard.push_back(app + "|" + why); });
    // The message is cut right before the space, so the reason keeps it: "12 no such app" gives
    // "12" and " no such app". Without a space the reason is empty, and an empty message still
    // raises the event.
    for (const char* message : {"", "12", "12 no such app"}) viewer.OnAppPageNotLoaded(message);
    EXPECT_THAT(heard, ElementsAre("|", "12|", "12| no such app"));
}

} // namespace
} // namespace Orvel::ToolKit::CrossPromotion
