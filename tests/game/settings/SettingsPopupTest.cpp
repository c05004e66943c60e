/*
 * Opens the settings popup through the view factory, taps its buttons where they appear on the
 * screen, and checks what reaches the stored settings, the listener, the opener and the ads. The
 * constructor binds the test's own opener and listener before Open creates the view, so their
 * records show what the taps caused.
 */
#include "corvane/platform/Opener.h"
#include "framework/vizu_services/LinkData.h"
#include "game/GameFixture.h"
#include "game/ReadyAds.h"
#include "game/settings/SettingsPopupView.h"
#include "game/views/DefaultViewFactory.h"

using namespace Corvane;
using namespace Orvel::Template::Vizu;
using namespace Orvel::Yumbalo;
using testing::ElementsAre;

namespace {

/// Whom the popup tells of changes.
struct Listener : Silence {
    // One list for both interfaces, so it also keeps the order between audio and vibration calls.
    std::vector<std::string> heard;

    void UpdateSound() override { heard.push_back("sound"); }
    void UpdateMusic() override { heard.push_back("music"); }
    void UpdateSettings() override { heard.push_back("vibration"); }
};

/// The popup as it is in the game, whose time stands still meanwhile.
class SettingsPopupTest : public GameTest {
protected:
    SettingsPopupTest() {
        world.clock.scale = 0;

        Container& container = *world.container;
        ads = &InstallServicesWithReadyAds(container);
        LoadBannerArtboard(container);
        container.Bind<Opener>().FromInstance(opener);
        container.Bind<Listener>().To<IAudioManager, IVibrationManager>().FromInstance(listener);
    }
    SettingsPopupView& Open() {
        IView& view = world.container->Resolve<DefaultViewFactory>().Instantiate(SettingsPopupViewType::SettingsPopup);
        // Kept in the fixture because the result is read after the popup itself is gone.
        shown = view.Show();
        Run(0.3f);
        return dynamic_cast<SettingsPopupView&>(view);
    }
    /// Taps on the middle of what the button shows.
    void Click(UIButton& button) {
        // An overlay's positions are pixels already, and Tap wants shares of the screen: pixel 480
        // of a width of 1920 becomes 0.25.
        Vector2 pixels = button.GetTransform().Position(); // of an overlay
        Tap({pixels.x / float(Screen::width), pixels.y / float(Screen::height)});
        Run(0.5f);
    }
    Settings& Stored() { return world.container->Resolve<Settings>(); }

    Opener opener{""};
    ReadyAds* ads = nullptr;
    Listener listener;
    Task<ViewResult> shown;
};

TEST_F(SettingsPopupTest, SwitchesShowAndChangeWhatIsStored) {
    Stored()["sound"].SetData("False");
    SettingsPopupView& popup = Open();
    EXPECT_FALSE(popup.sound->Value());
    EXPECT_LT(popup.sound->Handle->GetElement().AnchoredPosition().x, 0);
    EXPECT_TRUE(popup.music->Value());
    // An empty entry shows as switched on, and opening the popup doesn't write that default back.
    // The first tap on music therefore stores False.
    EXPECT_EQ(Stored()["music"].Data(), "") << "nobody has touched it";

    Click(*popup.sound);
    Click(*popup.music);
    Click(*popup.vibration);
    EXPECT_EQ(Stored()["sound"].Data(), "True");
    EXPECT_EQ(Stored()["music"].Data(), "False");
    EXPECT_GT(popup.sound->Handle->GetElement().AnchoredPosition().x, 0);
    // One call for each tap, in the order of the taps; opening the popup told the listener
    // nothing.
    EXPECT_THAT(listener.heard, ElementsAre("sound", "music", "vibration"));
}

TEST_F(SettingsPopupTest, LinksOpenAndTheCrossEndsIt) {
    // A Ref instead of a plain reference, since it turns false once the popup is destroyed, which
    // is checked after the cross.
    Ref<SettingsPopupView> popup = &Open();
    EXPECT_THAT(ads->Take(), ElementsAre("no banner"));
    Click(*popup->privacyPolicy);
    Click(*popup->termsOfUse);
    const auto& links = Assets::Get<LinkData>("settings/LinkData"); // other views show these: they have to agree
    EXPECT_THAT(opener.Opened(), ElementsAre(links.PrivacyPolicyUrl, links.TermsOfUseUrl));

    Click(*popup->close);
    EXPECT_FALSE(popup);
    ASSERT_EQ(shown.Status(), TaskStatus::Done);
    EXPECT_EQ(shown.State()->value->action, ViewAction::Close);
    EXPECT_THAT(ads->Take(), ElementsAre("Banner"));
    // A second popup has to react to taps as the first did after it was closed by its own button.
    Click(*Open().music);
    EXPECT_EQ(Stored()["music"].Data(), "False") << "no button stays locked";
}

} // namespace
