/*
 * Plays through the interface from the first touch to the next level and checks that pausing,
 * blinds, dimming, sounds and banners agree with one another. Many tests act by taps, let time
 * run, and then ask Now, which sums up several signs in one state. Sounds and ads are recorded
 * lists that Take empties, so a test calls Take first to drop what came before the part it checks.
 * The times passed to Run matter: some land in the middle of an animation, others after its end.
 */
#include "corvane/core/Register.h"
#include "game/game_ui/BannerCamera.h"
#include "game/game_ui/CoinCounter.h"
#include "game/game_ui/Fader.h"
#include "game/game_ui/GameBootstrap.h"
#include "game/game_ui/GameInterfaceFixture.h"

using namespace Corvane;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace Orvel::Yumbalo {
namespace {

class GameUITest : public GameInterfaceTest {
protected:
    /// What a child would notice: whether the game goes on, the screen is clear, and its controls are there.
    enum State { Playing, Paused, Mixed };
    // Six signs are counted: all six mean Playing, none means Paused, and one to five mean Mixed.
    // An interface that is only half switched, say with the clock running while input is still
    // off, therefore equals neither of the states the tests expect.
    State Now() {
        bool signs[] = {Time().scale == 1, !level.IsPaused(),        input.Enabled,
                        Dimmed() == 0,     Find("Pause") != nullptr, Find("TopBar") != nullptr};
        auto count = std::ranges::count(signs, true);
        return count == std::size(signs) ? Playing : count == 0 ? Paused : Mixed;
    }
    // The sum is 0 only when both pictures are clear. Both objects have to be active, since Find
    // gives null for a hidden one.
    float Dimmed() { return Find("Dimmer")->Get<Picture>()->color.a + Find("StartDimmer")->Get<Picture>()->color.a; }
    // 0 when the blinds cover the screen, 1000 when they are fully open.
    float BlindsHeight() { return Find("Blinds")->Get<ElementRect>()->AnchoredPosition().y; }
};

TEST_F(GameUITest, TheGameWaitsForThePlayButton) {
    Open();
    Run(2);
    EXPECT_EQ(Now(), Paused);
    EXPECT_EQ(BlindsHeight(), 0);
    EXPECT_THAT(witness.Take(), IsEmpty()) << "a button clicks that nobody has pressed";
    Tap({0.9f, 0.1f}); // small children don't aim
    Run(1.7f);
    EXPECT_EQ(Now(), Playing);
    EXPECT_EQ(BlindsHeight(), 1000);

    // Drops the sounds of the opening, so that only the second tap is judged.
    witness.Take();
    Tap({0.5f, 0.5f});
    EXPECT_THAT(witness.Take(), IsEmpty()) << "only the first touch starts the game";
}

TEST_F(GameUITest, AQuickPressLeavesNoShadow) {
    Open();
    Run(0.1f); // the screen still gets darker
    Press("Play");
    // Too short for the blinds to finish, but Now doesn't look at them: the controls and the clear
    // screen have to be there already.
    Run(0.5f);
    EXPECT_EQ(Now(), Playing);
}

TEST_F(GameUITest, TheSettingsHoldTheGame) {
    std::string events;
    Play();
    ui->SettingsViewOpened.Add(&*ui, [&] { events += "opened "; });
    // By the time listeners hear of the closing, the level and the clock must be running again;
    // otherwise "too early" lands in the list.
    ui->SettingsViewClosed.Add(&*ui,
                               [&] { events += level.IsPaused() || Time().scale == 0 ? "too early " : "closed "; });
    Press("Pause");
    Run(0.5f);
    EXPECT_EQ(Now(), Paused);
    world.Find<SettingsPopupView>()->close->OnPointerClick({});
    Run(1);
    EXPECT_EQ(Now(), Playing);
    EXPECT_EQ(events, "opened closed ");
}

TEST_F(GameUITest, APauseHoldsWhileTheBlindsOpen) {
    Open();
    Run(0.1f);
    Press("Play");
    Run(1.3f); // they no longer cover the button
    Press("Pause");
    EXPECT_LT(BlindsHeight(), 1000);
    // At full speed the opening would be over by now, and its end must not lift the pause.
    Run(1);
    EXPECT_EQ(Now(), Paused);
    world.Find<SettingsPopupView>()->close->OnPointerClick({});
    Run(1);
    EXPECT_EQ(Now(), Playing);
}

TEST_F(GameUITest, WithoutASettingsViewTheGameGoesOn) {
    Play();
    // Without the canvas storage the settings can't be shown. A pause would then leave the player
    // with nothing to close, so the game has to go on and log one error.
    world.Destroy(&world.Find<Template::Vizu::CanvasStorage>()->Owner());
    Run(0.1f);
    Press("Pause");
    Run(0.5f);
    EXPECT_EQ(Now(), Playing);
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("settings")));
}

TEST_F(GameUITest, ALevelThatEndsUnderTheSettingsShowsItsVictoryAfterThemWithoutABanner) {
    LoadBannerArtboard(*world.container);
    Play();
    Press("Pause");
    Run(0.5f);
    // The level ends while the settings are still open; the victory has to wait until they close.
    ui->EndLevel();
    Run(1.7f);
    EXPECT_FALSE(victory->IsActiveAndEnabled());
    ads->Take();
    world.Find<SettingsPopupView>()->close->OnPointerClick({});
    Run(2.5f);
    EXPECT_TRUE(victory->IsActiveAndEnabled());
    // Closing the settings brings the banner back, and the victory screen then takes it away.
    EXPECT_THAT(ads->Take(), ElementsAre("Banner", "no banner"));
    // The clock runs again for the screen's animations, while the level itself stays paused.
    EXPECT_EQ(Time().scale, 1);
    EXPECT_TRUE(level.IsPaused());
    EXPECT_FALSE(input.Enabled);
    EXPECT_FALSE(Find("Pause"));
    EXPECT_GT(Dimmed(), 0);
}

TEST_F(GameUITest, ALevelEndsBehindTheBlindsAndTheNextOneOpensThem) {
    Play();
    auto& plate = *world.Copy(Assets::Get<SceneObject>("templates/Plate")).Get<FoodItem>();
    plate.Initialize(nullptr, false);
    // The finger takes hold of the plate and stays down, so EndLevel has to end a drag in
    // progress.
    Touch(TouchKind::TouchBegan, {0.5f, 0.5f});
    EXPECT_TRUE(plate.IsDragged());

    witness.Take();
    ui->EndLevel();
    EXPECT_FALSE(plate.IsDragged());
    EXPECT_FALSE(input.Enabled);
    EXPECT_FALSE(Find("Pause")) << "before the blinds have closed";
    // Lifting the finger now, with input off, must do no harm.
    Touch(TouchKind::TouchEnded, {0.5f, 0.5f});
    Run(1.7f);
    EXPECT_EQ(BlindsHeight(), 0);
    EXPECT_THAT(witness.Take(), ElementsAre("blinds", "jingle"));
    ASSERT_TRUE(victory->IsActiveAndEnabled());

    Press("Continue");
    // The fixture's loader only notes the level, so the test starts the interface itself.
    ui->StartLevel();
    Run(1.7f);
    EXPECT_THAT(witness.Take(), ElementsAre("click", "blinds"));
    EXPECT_THAT(levels->loaded, ElementsAre(0, 1));
    EXPECT_EQ(Now(), Playing);
    EXPECT_EQ(BlindsHeight(), 1000);
}

TEST_F(GameUITest, CoinsAreCountedAsTheyArrive) {
    // Set before Play, so that the counter begins at 7; two coins then make 9.
    statistics.totalCoins = 7;
    Play();
    CoinCounter& counter = *world.Find<CoinCounter>();
    witness.Take();
    counter.ReceiveCoin();
    EXPECT_THAT(witness.Take(), ElementsAre("coin", "vibration"));
    Run(0.15f);
    EXPECT_GT(counter.GetTransform().LocalScale().x, 1.1f);
    // The second coin comes while the counter is still swollen from the first. The two pulses must
    // not add up: the scale has to return to exactly one.
    counter.ReceiveCoin();
    Run(0.5f);
    EXPECT_EQ(counter.GetTransform().LocalScale(), Vector3::One);
    EXPECT_EQ(Find("Coins")->Get<TextGraphic>()->Text(), "9");
}

TEST_F(GameUITest, TheLastFadeWins) {
    Play();
    Fader& fader = *Find("Dimmer")->Get<Fader>();
    Task<> dim = fader.Fade(true);
    Run(0.15f);
    EXPECT_GT(Dimmed(), 0);
    // Overtakes the dimming half way.
    Task<> clear = fader.Fade(false);
    Run(0.2f);
    // The overtaken task isn't cancelled. It runs on for a while and ends as Done, so whoever
    // awaits it is neither stuck nor thrown out.
    EXPECT_TRUE(dim.IsRunning());
    Run(0.2f);
    EXPECT_EQ(dim.Status(), TaskStatus::Done);
    EXPECT_EQ(clear.Status(), TaskStatus::Done);
    EXPECT_EQ(Dimmed(), 0);
    EXPECT_FALSE(fader.Fade(false).IsRunning()) << "it is clear already";
}

TEST_F(GameUITest, TheSavedLevelIsTheFirst) {
    Preferences::Set("LastLevelIndex", 4);
    // Open isn't called here, so its level 0 doesn't get into the list before the saved 4.
    world.container->Add<GameBootstrap>(world.Create("Bootstrap"));
    Run(0.1f);
    EXPECT_THAT(levels->loaded, ElementsAre(4));
}

TEST_F(GameUITest, TheSecondCameraFollowsWhenABannerTakesAStrip) {
    Camera& main = *Camera::Main();
    Camera& banner = *Read(R"({"name": "Banner", "components": [
        {"type": "Camera", "id": "camera"}, {"type": "BannerCamera", "bannerCamera": "#camera"}]})")
                          .Get<Camera>();
    // A strip at the side isn't followed: the second camera keeps its full width of 1.
    main.rect = {0, 0, 0.9f, 1};
    Run(0.1f);
    EXPECT_EQ(banner.rect.width, 1);
    // A strip that takes a tenth of the height is followed, in rect and in size.
    main.rect = {0, 0.1f, 1, 0.9f};
    Run(0.1f);
    EXPECT_EQ(banner.rect, main.rect);
    EXPECT_EQ(banner.orthographicSize, main.orthographicSize);
}

} // namespace
} // namespace Orvel::Yumbalo
