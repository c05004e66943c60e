/*
 * Tests the configuration of an app: settings and brand read from assets, language checks, scene
 * loading, store links and the lookup of installed apps. Content is written to the test folder
 * first, then bound, and the static accessors work once the eager services are built. Wrong or
 * missing content shows up in one of three ways, as a default with an error line, as an empty
 * result or as an exception, and the tests pin down which.
 */
#include "services/app_config/AppConfig.h"

#include "corvane/platform/Opener.h"
#include "corvane/system/Preferences.h"
#include "services/app_config/AppFixture.h"
#include "services/app_config/ApplicationInstallInfo.h"
#include "services/app_config/ConfigSettingsAssetCreator.h"
#include "services/app_config/FadingParams.h"
#include "services/app_config/PrjSettings.h"
#include "services/app_config/UriUtilities.h"
#include "services/app_config/ZomaAppAndroidKeyData.h"
#include "services/app_state/AdaptiveUIContainer.h"

namespace Orvel::ToolKit::App {
namespace {

using namespace Corvane;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;
using AppConfigTest = AppTest;

TEST_F(AppConfigTest, SettingsAndBrandCanComeFromAssets) {
    // The store in platformSettings outranks the general "appStore": the asset name ends in
    // "amazon", not "google".
    WriteContent("settings/PrjSettings.json", R"({"brand": 50, "appStore": "google",
        "platformSettings": {"keys": [11], "values": [{"AppStore": "amazon"}]}})");
    WriteContent("Brand.json", R"({"brand": "DRUMLO", "companyName": "Drums"})");
    WriteContent("Ios.json", R"({"teamId": "T"})");
    WriteContent("App.json", "{}");
    DiAppConfig(Services())
        .BindPrjSettings()
        .BindAppConfig()
        .BindAppSettings("App")
        .BindBrandConfig("Brand")
        .BindBrandConfigIos("Ios");
    // Binding alone creates nothing; the instance appears when the eager services are built.
    EXPECT_FALSE(AppSettings::instance());
    Services().BuildEagerServices();

    EXPECT_EQ(Services().Resolve<IBrandHolder>().Brand(), ZomaAppBrand::DRUMLO);
    EXPECT_EQ(AppConfig::GetCompanyName() + AppConfig::TeamId(), "DrumsT");
    EXPECT_THROW(AppConfig::GetBrandConfig(ZomaAppBrand::ORVEL), NotSupported) << "only the bound one is known";
    EXPECT_EQ(AppSettings::instance()->brandInfo->CompanyName(), "Drums");
    EXPECT_EQ(PrjSettings::instance().GetAssetNameToActivePlatform("Effects"), "Effects_android_amazon");
    ThisDevice().platform = Platform::IPhone;
    // A platform without an entry is an error and does not fall back to the general store.
    EXPECT_THROW(PrjSettings::instance().GetAssetNameToActivePlatform("Effects"), OutOfRange);
}

// Before any settings are made, asking for the instance throws. Creating them from a missing asset
// gives default values, registers the result as the instance and logs the path that was tried.
TEST_F(AppConfigTest, MissingSettingsAreTheDefaultsAndAnErrorLine) {
    EXPECT_THROW(PrjSettings::instance(), NullReference);
    auto& made = ConfigSettingsAssetCreator::CreateFromResources<PrjSettings>("settings/", "Absent");
    EXPECT_EQ(made.brand, ZomaAppBrand::ORVEL);
    EXPECT_EQ(&PrjSettings::instance(), &made);
    EXPECT_THAT(TakeErrors(),
                ElementsAre("Settings asset created in runtime!!!\n PrjSettings by path: settings/Absent not found"));
}

TEST_F(AppConfigTest, ADefaultLanguageHasToBeSupportedWhereThereAreSeveral) {
    using enum ZomaAppUILang;
    UISettings ui;
    // With one language the list is not consulted, so even ja, which is not in it, passes. With
    // several, de passes, fr is switched off, none is refused although it is listed as true, and a
    // language that is not listed throws.
    ui.supportedLanguages = {{de, true}, {fr, false}, {none, true}};
    EXPECT_TRUE(ui.ValidateDefaultLang(ja));
    ui.isMultiLang = true;
    EXPECT_TRUE(ui.ValidateDefaultLang(de));
    EXPECT_FALSE(ui.ValidateDefaultLang(fr) || ui.ValidateDefaultLang(none));
    EXPECT_THROW(ui.ValidateDefaultLang(ja), OutOfRange);
}

TEST_F(AppConfigTest, AFadingKeepsItsColourWhenItIsReset) {
    FadingParams fading{2, ZomaAppFadingMode::In, {1, 0, 0, 1}, false};
    fading.SetDefaultValues();
    EXPECT_EQ(fading.duration, 0.5f);
    // The colour given above has no green, and the reset must leave it so while the duration goes
    // to 0.5.
    EXPECT_EQ(fading.color.g, 0);
}

TEST_F(AppConfigTest, NoLogLineShowsTheKeysPassword) {
    EXPECT_EQ(ZomaAppAndroidKeyData::CreateFromString(R"({"keystorePass": "271828"})")->keystorePass, "271828");
    // The first text breaks off inside the string, the second has a number where a string belongs.
    // An error message that quoted its input would show the digits in either case.
    for (const char* broken : {R"({"keystorePass": "271828)", R"({"keystorePass": 271828})"}) {
        EXPECT_FALSE(ZomaAppAndroidKeyData::CreateFromString(broken));
        // The check for an empty list is needed because Each also holds when there are no lines at
        // all.
        EXPECT_THAT(TakeErrors(), AllOf(Not(testing::IsEmpty()), Each(Not(HasSubstr("271828")))));
    }
}

TEST_F(AppConfigTest, LoadsScenesByNumber) {
    // The position in this list is the scene's number. Number 0 is null and 4 is past the end, so
    // neither can be loaded.
    WriteContent("scenes.json", R"([null, "One", "Main", "Banner"])");
    for (std::string name : {"One", "Main", "Banner"}) WriteContent("scenes/" + name + ".json", "[]");
    WriteContent("Scenes.json", R"({"_mainIndex": 2, "_bannerIndex": 3})");
    AppSceneManager scenes(&Assets::Get<SceneSettings>("Scenes"));
    // Gives the name of the scene that is active after a short run together with the number the
    // manager recorded. The two can differ.
    auto after = [&](AppSceneManager::Loading loading) {
        loading.Forget();
        Run(0.1f);
        return world.ActiveScene().name + " " + std::to_string(scenes.loadingSceneIndex);
    };
    EXPECT_EQ(after(scenes.LoadScene(-5)), "One 1");
    // The bool overload picks the main or the banner scene and leaves the recorded number alone.
    EXPECT_EQ(after(scenes.LoadScene(false)), "Main 1");
    EXPECT_EQ(after(scenes.LoadScene(true)), "Banner 1");
    // The flag works once: the first call shows the banner while 2 is recorded, and the next one
    // shows scene 2 itself.
    scenes.forceLoadBanner = true;
    EXPECT_EQ(after(scenes.LoadScene()), "Banner 2");
    EXPECT_EQ(after(scenes.LoadScene()), "Main 2");

    // A number that cannot be loaded is still recorded, but the active scene stays and an error
    // names the number. SceneLoader bypasses the manager, so -1 is an error there and the recorded
    // 4 remains.
    EXPECT_EQ(after(scenes.LoadScene(0)), "Main 0");
    EXPECT_EQ(after(scenes.LoadScene(4)), "Main 4");
    EXPECT_EQ(after(SceneLoader::Load(-1)), "Main 4");
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("number 0"), HasSubstr("number 4"), HasSubstr("number -1")));
}

TEST_F(AppConfigTest, StoreLinksNameTheCampaignAndNothingThatATextSmugglesIn) {
    // The tag holds a space and a letter outside ASCII, which have to arrive as %20 and as the two
    // UTF-8 bytes %C3%A9.
    Launch(R"({"appInfo": {"appTag": "a b\u00e9"}})");
    EXPECT_EQ(Services().Resolve<UriUtilities>().GetAppStoreUri("com.x_y", ZomaAppReferalsSource::Cross),
              "market://details?id=com.x_y&referrer=utm_source%3DCross%2526utm_medium%253DAPP%2526utm_campaign%253D"
              "a%20b%C3%A9");
    // The characters &, = and # are escaped, so an id cannot add a parameter of its own or cut the
    // link short.
    EXPECT_EQ(UriUtilities::GetAppStoreUriWithoutReferral("a&url=b#"), "market://details?id=a%26url%3Db%23");
}

TEST_F(AppConfigTest, OpenedLinksAreCountedByTheClassOfTheirSender) {
    Opener opener("");
    Services().Bind<Opener>().FromInstance(opener);
    const Ref<Component> first = &Make<Camera>(), second = &Make<Camera>(), gone = &Make<AdaptiveUIContainer>();
    // Destruction takes effect when the world runs, so the component can still be switched off on
    // the next line.
    world.Destroy(&gone->Owner());
    gone->enabled = false;
    Run(0.05f);

    // Both cameras add to one counter, "ztk_Camera", and the second counts although its text is no
    // link and is merely logged. A destroyed sender neither opens nor counts, and an empty link
    // leaves no trace, not even a log line.
    UriUtilities::OpenUriWithAudit(first, "https://a.example");
    UriUtilities::OpenUriWithAudit(second, "no link");
    UriUtilities::OpenUriWithAudit(gone, "https://b.example");
    UriUtilities::OpenUri("");
    EXPECT_THAT(opener.Opened(), ElementsAre("https://a.example"));
    EXPECT_EQ(Preferences::Get("ztk_Camera", 0), 2);
    EXPECT_FALSE(Preferences::Has(UriUtilities::GetTypeForPreferences<AdaptiveUIContainer>()));
    EXPECT_THAT(TakeLines(), ElementsAre("opens https://a.example", HasSubstr("no link")));
}

TEST_F(AppConfigTest, InstalledAppsAreTheDevicesOrThoseOfASimulation) {
    // The empty entry shows that an empty name is not installed even if the device lists it;
    // "com.orvel" shows that the beginning of a name is not enough.
    ThisDevice().installedApps = {"com.orvel.farm", ""};
    auto has = [](const char* app) { return Services().Resolve<IApplicationInstallInfo>().IsInstalled(app); };
    DiApplicationInstallInfo(Services()).BindInstalledInfo();
    EXPECT_TRUE(has("com.orvel.farm"));
    EXPECT_FALSE(has("com.orvel") || has(""));
    // The later binding replaces the device's list. The simulation knows no apps until its switch
    // is set, and then says yes to a name the device never had.
    DiApplicationInstallInfo(Services()).BindSimulatedApplicationInfo();
    EXPECT_FALSE(has("com.orvel.farm"));
    Services().Resolve<SimulatedApplicationInfo>().AllApplicationsInstalled = true;
    EXPECT_TRUE(has("com.orvel"));
}

} // namespace
} // namespace Orvel::ToolKit::App
