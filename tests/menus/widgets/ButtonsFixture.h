/*
 * Gives button tests a world in which a touch acts within TriggerTouch(), so that what remains to
 * wait for is the gate or a fade. The gate keeps the events of a question until the test calls
 * Answer(), which leaves room to look at flags and views in between. The gate and the languages
 * are bound as services before a button is added through Services().
 */
#pragma once
#include "corvane/graphics/Atlas.h"
#include "corvane/graphics/ScreenCover.h"
#include "menus/kit/KitFixture.h"
#include "menus/parental_gate/IParentalGateMenu.h"
#include "menus/widgets/TouchWidget.h"

namespace Orvel::ToolKit::StandardMenus {

/// A gate that the test answers.
struct GateByHand final : IParentalGateMenu {
    bool Show(const ParentalGateConfig& config, ParentalGateEvents given) override {
        // While one question is open a second is turned down, and it leaves no entry in asked.
        if (!canShow || events) return false;
        asked.push_back(config);
        events = given;
        Flag(true);
        return true;
    }
    IParentalGateSettings& Settings() override { throw Corvane::NotSupported("no settings"); }
    void Answer(bool passes) {
        // The events are taken out before they fire, so the gate no longer counts as asked while
        // the handlers run, though its flag stands until they return. Without an open question
        // value() throws.
        const ParentalGateEvents given = std::exchange(events, {}).value();
        passes ? given.FireSucceed({}) : given.FireClosed({});
        Flag(false);
    }
    // Changes just the gate's own bit: InfoView with ParentalGateView goes back to InfoView.
    static void Flag(bool isOn) {
        constexpr auto flag = ZomaAppUIViewMode::ParentalGateView;
        App::AppState& state = App::AppState::instance();
        state.SetUiViewMode(isOn ? state.uiViewMode() | flag : state.uiViewMode() & ~flag);
    }

    bool canShow = true;
    std::vector<ParentalGateConfig> asked;
    std::optional<ParentalGateEvents> events;
};

struct Languages final : App::ILanguageState {
    ZomaAppUILang DefaultLanguage() override { return standard; }
    ZomaAppUILang CurrentLanguage() override { return current; }
    void SetCurrentLanguage(ZomaAppUILang language) override { current = language; }
    void SetLanguageFromStringCode(std::string_view) override {}
    ZomaAppUILang standard = ZomaAppUILang::en, current = ZomaAppUILang::de;
};

/// That gate, the screen's fader, and the templates of tests/content/buttons.
class ButtonsTest : public KitTest {
protected:
    ButtonsTest() {
        for (const char* content : {ORVEL_ASSETS, ORVEL_TEST_CONTENT}) Corvane::Content::AddFolder(content);
        Corvane::Content::AddFolder(folder);
        atlas.emplace();
        Services().Bind<IParentalGateMenu>().FromInstance(gate);
        Services().Bind<App::ILanguageState>().FromInstance(languages);
    }
    // The members below are destroyed before the base class, so the world has to end here, while
    // the gate and the languages that its buttons use still exist.
    ~ButtonsTest() override { EndWorld(); }

    /// One that acts within its touch, and in silence.
    template<class T> T& Button(bool hasGate = true) {
        T& button = Services().Add<T>(world.Create("button"));
        button.widgetSettings.isAudioEffect = button.widgetSettings.isTouchEffect = false;
        button.widgetSettings.parentalGate = hasGate;
        return button;
    }
    static App::AppState& State() { return App::AppState::instance(); }
    /// Without that of the fader.
    static ZomaAppUIViewMode Flags() { return State().uiViewMode() & ~ZomaAppUIViewMode::FadingView; }
    static constexpr ZomaAppUIViewMode NoFlags{};
    // Dark allows for a fade that stops just short of 1, whereas clear has to be exactly 0.
    bool IsDark() const { return Corvane::Ref(world.Find<Corvane::ScreenCover>())->color.a > 0.99f; }
    bool IsClear() const { return Corvane::Ref(world.Find<Corvane::ScreenCover>())->color.a == 0; }
    void Escape() { Frame({{Kind::KeyDown, 0, {}, "Escape"}}), Frame({{Kind::KeyUp, 0, {}, "Escape"}}); }

    GateByHand gate;
    Languages languages;
    std::optional<Corvane::Atlas> atlas;
};

} // namespace Orvel::ToolKit::StandardMenus
