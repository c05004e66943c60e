/*
 * Checks how the game's cross promotion service, its launch step and its views deal with a
 * scripted loader instead of the real one. A test sets the loader's fields, calls the service and
 * keeps the task it gets back. It then lets the world run, changes a field or sends the closing
 * message, and looks at the task's status, the number of loads begun and the number of loaded
 * events.
 */
#include "game/cross_promo_glue/CrossPromoService.h"

#include "game/GameFixture.h"
#include "game/cross_promo_glue/CrossPromoStartup.h"
#include "game/cross_promo_glue/CrossPromoView.h"
#include "game/cross_promo_glue/ThreeIcons.h"
#include "game/installers/ProjectInstaller.h"
#include "game/installers/ToolKitInstaller.h"

namespace Orvel::Yumbalo {
namespace {

using namespace Template::Vizu;
using ToolKit::ZomaAppUILang;

class CrossPromoServiceTest : public GameTest {
protected:
    CrossPromoServiceTest() {
        // The loader is a member, so it has already bound itself in the container when this body
        // runs. That has to come before the service is resolved below, or the service would be
        // built without it.
        Assets::Get<ToolKitInstaller>("settings/ToolKitInstaller").InstallServices(services);
        Assets::Get<ProjectInstaller>("settings/ProjectInstaller").InstallServices(services);
        service = &services.Resolve<CrossPromoService>();
        service->CrossPromotionLoaded.Add(this, [this] { ++loaded; });
    }
    // The world has to end here, as the members, among them the loader that the container refers
    // to, are gone before the base's destructor runs.
    ~CrossPromoServiceTest() override { EndWorld(); }

    /// Shows and closes the next view, and tells which game it had.
    std::string ShowNext() {
        const ViewHandle view = services.Resolve<CrossPromoViewFactory>().Instantiate();
        const Task<ViewResult> shown = view->Show();
        const std::string game = loader.shown;
        // Without games nothing opens, so the task must be over at once; with a game it runs until
        // the closing below.
        EXPECT_EQ(shown.IsRunning(), !game.empty());
        loader.CloseGallery();
        Run(0.1f);
        EXPECT_EQ(shown.Status(), TaskStatus::Done);
        return game;
    }

    int Places() {
        return services.Resolve<ToolKit::CrossPromotion::CrossPromoState>().GetPlacesCountForCurrentLanguage(0);
    }

    Container& services = *world.container;
    ThreeIcons loader;
    CrossPromoService* service = nullptr;
    int loaded = 0;
};

TEST_F(CrossPromoServiceTest, IconsAreLoadedUntilThereAreEnoughOrNoMoreCome) {
    loader.takesTime = true;
    const Task<> first = service->LoadIcons();
    EXPECT_EQ(service->LoadIcons().Status(), TaskStatus::Done) << "they are on their way";
    Run(1);
    EXPECT_EQ(std::pair(loader.loads, loaded), std::pair(1, 0));
    loader.isDownloading = false;
    Run(0.1f);
    EXPECT_EQ(first.Status(), TaskStatus::Done);
    EXPECT_EQ(loaded, 1);

    // This load still counts as downloading when the fourth game comes, so it is the number of
    // icons that ends the wait.
    service->LoadIcons().Forget();
    loader.games.push_back("head_cow");
    Run(0.1f);
    EXPECT_EQ(loaded, 2);

    // With nothing under way, only the lack of a network can keep this call from a new load: both
    // counts stay at 2.
    loader.isDownloading = false;
    ThisDevice().reachability = Reachability::None;
    EXPECT_EQ(service->LoadIcons().Status(), TaskStatus::Done);
    EXPECT_EQ(std::pair(loader.loads, loaded), std::pair(2, 2));
}

TEST_F(CrossPromoServiceTest, TheLaunchGivesThemOneSecondAndEachLanguageGetsItsOwn) {
    loader.takesTime = true;
    const auto unit = services.Make<CrossPromoStartup>();
    const Task<StartupResult> startup = unit->Startup();
    Run(0.9f);
    EXPECT_TRUE(startup.IsRunning());
    Run(0.2f);
    EXPECT_EQ(startup.Status(), TaskStatus::Done);
    EXPECT_EQ(unit->State(), StartupState::Startuped);
    EXPECT_EQ(Places(), 4);

    auto& language = services.Resolve<ToolKit::App::ILanguageState>();
    loader.isDownloading = loader.takesTime = false;
    language.SetCurrentLanguage(ZomaAppUILang::de);
    EXPECT_EQ(Places(), 4);
    EXPECT_EQ(loader.loads, 2);

    Assets::Get<CrossPromoData>("settings/CrossPromoData").AutoReloadAfterLanguageChanged = false;
    language.SetCurrentLanguage(ZomaAppUILang::fr);
    EXPECT_EQ(Places(), 4);
    EXPECT_EQ(loader.loads, 2);
}

TEST_F(CrossPromoServiceTest, ABannerEndsWithItsOwnClosingOnly) {
    const Ref<PromoIconCopy> icon = service->InstantiateIconsCopies()[1];
    EXPECT_EQ(icon->PositionForAnalytics(), 2);
    EXPECT_EQ(icon->CategoryForAnalytics, "2");

    const Task<> banner = service->ShowPromoBanner(1);
    EXPECT_EQ(icon->PositionForAnalytics(), 1);
    // The three icons have the indices 0 to 2. The error stays in the task and is thrown only when
    // its state is asked.
    EXPECT_THROW(service->ShowPromoBanner(3).State()->ThrowUnlessDone(), OutOfRange);
    loader.opensAds = false;
    EXPECT_EQ(service->ShowPromoBanner(0).Status(), TaskStatus::Done);
    // The closing of some other view goes by the same message, and must leave the banner running.
    Messenger::Send(ToolKit::App::AMEvents::closeUIView, ToolKit::ZomaAppUIViewMode::ParentalGateView);
    Run(1);
    EXPECT_TRUE(banner.IsRunning());

    loader.CloseGallery();
    Run(0.1f);
    EXPECT_EQ(banner.Status(), TaskStatus::Done);
}

Task<> ShowTwo(CrossPromoService& service) {
    co_await service.ShowPromoBanner(0);
    co_await service.ShowPromoBanner(1);
}

TEST_F(CrossPromoServiceTest, TheClosingOfOneBannerDoesNotTakeTheNextAlong) {
    const Task<> both = ShowTwo(*service);
    // The loader clears its shown game after sending the message. A second banner opened from
    // within that message would lose its name again, so finding head_frog below proves that it
    // opened later.
    loader.CloseGallery();
    Run(0.1f);
    EXPECT_EQ(loader.shown, "head_frog");
    loader.CloseGallery();
    Run(0.1f);
    EXPECT_EQ(both.Status(), TaskStatus::Done);
}

TEST_F(CrossPromoServiceTest, ViewsGoRoundTheGamesThatThereAre) {
    for (const char* game : {"head_lion", "head_frog", "head_koala", "head_lion"}) EXPECT_EQ(ShowNext(), game);

    const auto games = std::exchange(loader.games, {});
    EXPECT_EQ(ShowNext(), "");
    loader.games = games;
    // The empty view before took no turn: after head_lion comes head_frog.
    EXPECT_EQ(ShowNext(), "head_frog");
    // Without head_koala the turn after head_frog falls beyond the end, and wraps to head_lion.
    loader.games.pop_back();
    EXPECT_EQ(ShowNext(), "head_lion");
}

} // namespace
} // namespace Orvel::Yumbalo
