/*
 * Checks the promotion that follows an in-app purchase: registering a product starts a timer and
 * the loading of items, one gallery may be shown, and closing it removes the items. The tests act
 * through Run, OnShowGallery and the message that a view was closed, and read the results from the
 * item loader, the reported events and the stored preferences. Product, timer and the spent
 * gallery outlast a launch, so several tests write preferences first or launch twice.
 */
#include "cross_promo/loading/CrossInAppLoader.h"

#include "corvane/assets/Assets.h"
#include "corvane/system/Messenger.h"
#include "cross_promo/loading/CrossItemLoader.h"
#include "cross_promo/loading/LoadingFixture.h"
#include "cross_promo/service/InAppPrefs.h"
#include "cross_promo/service/PromoSettings.h"
#include "services/app_config/AMEvents.h"

using namespace Corvane;
using namespace testing;

namespace Orvel::ToolKit::CrossPromotion {
namespace {

class CrossInAppLoaderTest : public LoadingTest {
protected:
    static CrossInAppLoader& Flow() { return The<CrossInAppLoader>(); }
    static std::size_t Listed(std::optional<ZomaAppUILang> language = {}) {
        return The<CrossItemLoader>().Enumerate(CrossInAppLoader::InAppName, language).size();
    }
    static void Close(ZomaAppUIViewMode view) { Messenger::Send(App::AMEvents::closeUIView, view); }
    static void Show(const std::vector<std::string>& tags) { Flow().OnShowGallery(tags); }
};

TEST_F(CrossInAppLoaderTest, WithoutAPurchaseNothingIsFetchedCountedOrShown) {
    Settle();
    Run(2);
    EXPECT_FALSE(Flow().CanShowGallery());
    EXPECT_THAT(TakeLines(), ElementsAre(EndsWith("Show gallery for current language (en)"),
                                         EndsWith("Cannot show gallery because no inapp purchase was registered!")));
    EXPECT_EQ(Listed(), 0u);
    EXPECT_EQ(InAppPrefs::Timer(), 0);
}

TEST_F(CrossInAppLoaderTest, TheFirstPurchaseLeadsToOneGalleryWhoseBannersGoWithIt) {
    Settle();
    std::string heard;
    // Both handlers append to one string, so it proves the order of the events and that each came
    // just once.
    Flow().BannerOpened.Add(this, {[&](PromoItemEventArgs) { heard += "opened "; }});
    Flow().BannerClosed.Add(this, {[&](PromoItemEventArgs) { heard += "closed"; }});
    Flow().Run("hat");
    // The first product stays registered; the second is refused with an error, and all later
    // reports name the hat.
    Flow().Run("scarf");
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("product scarf because product hat was registered first")));
    Run(3.5f);
    EXPECT_THAT(The<CrossItemLoader>().EnumerateBanners(CrossInAppLoader::InAppName), SizeIs(4));

    // A gallery without apps is reported as noApps but does not use up the one showing, and
    // closing it removes no items.
    Show({});
    Close(ZomaAppUIViewMode::CrossPromotionView);
    EXPECT_TRUE(Flow().CanShowGallery());
    // The report names the first tag of the list, and its timer holds whole seconds: 3.5 seconds
    // of running give 3.
    Show({"tumtum", "splish"});
    EXPECT_FALSE(Flow().CanShowGallery());
    EXPECT_THAT(Reported(), ElementsAre("bannerInapp action=buy product=hat", "bannerInapp action=noApps product=hat",
                                        "bannerInapp tag=tumtum timer=3 product=hat"));

    // Closing some other view must leave the four items alone.
    Close(ZomaAppUIViewMode::ParentalGateView);
    EXPECT_EQ(Listed(), 4u);
    Close(ZomaAppUIViewMode::CrossPromotionView);
    // A repeated message must not raise the closed event again.
    Close(ZomaAppUIViewMode::CrossPromotionView);
    EXPECT_EQ(Listed(), 0u);
    EXPECT_EQ(heard, "opened closed");

    // The timer has stopped with the gallery, so two more seconds leave it at 3.
    Run(2);
    EXPECT_EQ(InAppPrefs::Timer(), 3);

    // After a new launch the gallery is still spent, so nothing is listed and the timer is off.
    Settle();
    Run(2);
    EXPECT_FALSE(Flow().CanShowGallery());
    EXPECT_EQ(Listed(), 0u);
    EXPECT_FALSE(CrossInAppLoader::Timer::Instance().Enabled);
}

TEST_F(CrossInAppLoaderTest, ALaterLaunchGoesOnCountingFromItsOwnStart) {
    InAppPrefs::SetProductName("hat");
    InAppPrefs::SetTimer(42);
    Launch();
    // This time passes after the launch but before the loader is first used, and it counts: 42 +
    // 2.85 is stored as 44, and 0.2 seconds later 42 + 3.05 gives 45.
    Time().game += 2.75;
    Loader();
    Run(0.1f);
    EXPECT_EQ(InAppPrefs::Timer(), 44);
    EXPECT_EQ(Listed(), 4u);
    Run(0.2f);
    EXPECT_EQ(InAppPrefs::Timer(), 45);
}

TEST_F(CrossInAppLoaderTest, TheTimeBeforeAPurchaseDoesNotCountThoughItIsTheFirstUseOfTheLoader) {
    Launch();
    // Without a stored product the count begins at the purchase, so these 600 seconds are ignored
    // and 1.5 seconds give 1.
    Time().game += 600;
    Loader().RegisterInAppPurchase("hat");
    Run(1.5f);
    EXPECT_EQ(InAppPrefs::Timer(), 1);
}

TEST_F(CrossInAppLoaderTest, OnlyARealChangeOfLanguageRunsTheLoaderAgain) {
    Settle();
    // Writing the preference directly registers a purchase without starting the loader, so any
    // items listed below come from the language event.
    InAppPrefs::SetProductName("hat");
    auto& changed = Get<App::ILanguageState>().AppLanguageChanged;
    // A change from none is the language becoming known for the first time and starts nothing; the
    // change from German does.
    changed({ZomaAppUILang::none, ZomaAppUILang::en});
    EXPECT_EQ(Listed(), 0u);
    changed({ZomaAppUILang::de, ZomaAppUILang::en});
    EXPECT_EQ(Listed(ZomaAppUILang::en), 4u);
}

TEST_F(CrossInAppLoaderTest, ThePreferencesAreResetOnlyWhenTheSettingsSaySo) {
    Settle();
    Flow().Run("hat");
    Flow().ResetPreferencesInEditor();
    EXPECT_TRUE(Flow().CanShowGallery());
    Assets::Get<PromoSettings>("settings/PromoSettings").resetInappBannerInEditor = true;
    Flow().ResetPreferencesInEditor();
    EXPECT_FALSE(Flow().CanShowGallery());
}

} // namespace
} // namespace Orvel::ToolKit::CrossPromotion
