#include "corvane/ContentFixture.h"
#include "corvane/EngineTypes.h"
#include "corvane/assets/Assets.h"
#include "corvane/assets/Content.h"
#include "corvane/core/Container.h"
#include "corvane/graphics/Atlas.h"
#include "corvane/graphics/Camera.h"
#include "corvane/input/Input.h"
#include "framework/vizu_services/KeyValuePrefsService.h"
#include "game/GameTypes.h"
#include "game/settings/SettingsPopupView.h"
#include "game/views/DefaultViewFactory.h"

using namespace Corvane;
using namespace Orvel::Template::Vizu;
using namespace Orvel::Yumbalo;
using testing::ElementsAre;
using testing::EndsWith;

namespace {

/// Whom the popup tells of changes.
struct Listener : IAudioManager, IVibrationManager, IAdvertisementProvider {
    std::vector<std::string> heard;

    void UpdateSound() override { heard.push_back("sound"); }
    void UpdateMusic() override { heard.push_back("music"); }
    void UpdateSettings() override { heard.push_back("vibration"); }
    void ShowBanner() override { heard.push_back("banner shown"); }
    void HideBanner() override { heard.push_back("banner hidden"); }

    void PlaySound(Ref<AudioClip>, AudioGroupName, bool) override {}
    void PlayMusic(Ref<AudioClip>) override {}
    void StopAllSounds() override {}
    void StopLevelSounds() override {}
    void CoinVibration() override {}
    void CorrectVibration() override {}
    void IncorrectVibration() override {}
};

/// The popup as it is in the game, whose time stands still meanwhile.
class SettingsPopupTest : public ContentTest {
protected:
    SettingsPopupTest() {
        RegisterEngineTypes();
        RegisterGameTypes();
        Content::AddFolder(ORVEL_CONTENT);
        Content::AddFolder(ORVEL_ASSETS);
        atlas.emplace();
        world.clock.scale = 0;

        Container& container = *world.container;
        container.Bind<Opener>().FromInstance(opener);
        container.Bind<Listener>().To<IAudioManager, IVibrationManager, IAdvertisementProvider>().FromInstance(
            listener);
        container.Bind<KeyValuePrefsService>().To<IPrefsService>();
        BindSettings(container);
        container.Bind<ButtonLocker>();
        container.Bind<CanvasStorage>().FromTemplate(Assets::Get<SceneObject>("templates/CanvasStorage"));
        container.Bind<DefaultViewFactory>();
    }
    SettingsPopupView& Open() {
        IView& view = world.container->Resolve<DefaultViewFactory>().Instantiate(SettingsPopupViewType::SettingsPopup);
        shown = view.Show();
        Run(0.3f);
        return dynamic_cast<SettingsPopupView&>(view);
    }
    /// Taps on the middle of what the button shows.
    static void Click(UIButton& button) {
        Vector2 at = button.GetTransform().Position();
        Vector2 place{at.x / float(Screen::width), 1 - at.y / float(Screen::height)};
        Input::Feed({DeviceEvent::Kind::TouchBegan, 0, place, {}});
        Input::Feed({DeviceEvent::Kind::TouchEnded, 0, place, {}});
        Run(0.5f);
    }
    Settings& Stored() { return world.container->Resolve<Settings>(); }

    std::optional<Atlas> atlas;
    Opener opener{""};
    Listener listener;
    Task<ViewResult> shown;
};

TEST_F(SettingsPopupTest, SwitchesShowAndChangeWhatIsStored) {
    Stored()["sound"].SetData("False");
    SettingsPopupView& popup = Open();
    EXPECT_FALSE(popup.sound->Value());
    EXPECT_LT(popup.sound->handle->AnchoredPosition().x, 0);
    EXPECT_TRUE(popup.music->Value());
    EXPECT_EQ(Stored()["music"].Data(), "") << "nobody has touched it";

    Click(*popup.sound);
    Click(*popup.music);
    Click(*popup.vibration);
    EXPECT_EQ(Stored()["sound"].Data(), "True");
    EXPECT_EQ(Stored()["music"].Data(), "False");
    EXPECT_GT(popup.sound->handle->AnchoredPosition().x, 0);
    EXPECT_THAT(listener.heard, ElementsAre("banner hidden", "sound", "music", "vibration"));
}

TEST_F(SettingsPopupTest, LinksOpenAndTheCrossEndsIt) {
    Ref<SettingsPopupView> popup = &Open();
    Click(*popup->privacyPolicy);
    Click(*popup->termsOfUse);
    EXPECT_THAT(opener.Opened(), ElementsAre(EndsWith("privacy-policy"), EndsWith("terms-of-use")));

    Click(*popup->close);
    EXPECT_FALSE(popup);
    ASSERT_EQ(shown.Status(), TaskStatus::Done);
    EXPECT_EQ(shown.State()->value->action, ViewAction::Close);
    EXPECT_THAT(listener.heard, ElementsAre("banner hidden", "banner shown"));
    Click(*Open().music);
    EXPECT_EQ(Stored()["music"].Data(), "False") << "no button stays locked";
}

} // namespace
