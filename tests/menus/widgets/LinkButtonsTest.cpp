/*
 * Touches the buttons that open a link or the rating menu and checks what reached the outside.
 * Opener lists the opened links, Rating counts forced menus, and told counts the UrlOpened events,
 * so a touch that was stopped shows up as a missing entry in them. The services are bound in the
 * fixture's constructor, before Link() adds a button.
 */
#include "menus/widgets/LinkButtons.h"

#include "corvane/platform/Opener.h"
#include "corvane/system/Device.h"
#include "corvane/system/Preferences.h"
#include "menus/widgets/ButtonsFixture.h"
#include "menus/widgets/RateAppButton.h"
#include "services/app_config/AppConfig.h"
#include "services/app_config/Brands.h"

namespace Orvel::ToolKit::StandardMenus {
namespace {

using namespace Corvane;
using testing::ElementsAre;

struct Support final : ISupportEngine {
    void OpenSupport() override {}
    std::string CreateSupportUri() override { return "mailto:help@a.example"; }
    void SendAnalytics(const std::optional<ContactUsEventArgs>&) override {}
};

struct Rating final : IRateAppEngine {
    ShowResult ShowExplained(const RateAppConfig& config, RateAppEvents) override {
        // Adds 1 for a forced call and 0 for another, so a menu shown without force would leave
        // the number behind.
        forced += config.ForceShow;
        return result;
    }
    void IncrementGameFinished() override {}
    void IncrementGameNotFinished() override {}
    void Finish(const RateAppFinishEventArgs&) override {}
    bool TryOpenSystemRate(bool) override { return false; }
    void SendAnalytics(const RateAppFinishEventArgs&) override {}
    RateAppSettings& Settings() override { throw NotSupported("no settings"); }
    void PrintSettings() override {}

    ShowResult result = ShowResult::Success;
    int forced = 0;
};

class LinkButtonsTest : public ButtonsTest {
protected:
    LinkButtonsTest() {
        Services().Bind<Opener>().FromInstance(opener);
        Services().Bind<ISupportEngine>().FromInstance(support);
        Services().Bind<IRateAppEngine>().FromInstance(rating);
    }

    template<class T> T& Link(bool hasGate = true) {
        T& button = Button<T>(hasGate);
        button.UrlOpened.Add(this, [this](BaseOpenUrlButton&) { ++told; });
        return button;
    }

    Opener opener{""};
    Support support;
    Rating rating;
    int told = 0;
};

TEST_F(LinkButtonsTest, OnlyAPassedGateOpensAndCounts) {
    auto& button = Link<SupportButton>();
    button.useMainCamera = true;
    // The gate is passed, closed and passed again, which makes two links out of three touches.
    for (bool passes : {true, false, true}) button.TriggerTouch(), gate.Answer(passes);
    EXPECT_EQ(gate.asked.at(0).Source, "Site");
    EXPECT_EQ(gate.asked.at(0).Camera.Get(), camera);

    gate.canShow = false;
    button.TriggerTouch();
    gate.canShow = true;
    button.TriggerTouch();
    // The button goes while its question is open. The late yes must then neither open nor count,
    // so the totals stay at the 2 of the first loop, although there were five touches.
    world.Destroy(&button.Owner());
    Frame();
    gate.Answer(true);
    EXPECT_THAT(opener.Opened(), ElementsAre("mailto:help@a.example", "mailto:help@a.example"));
    EXPECT_EQ(Preferences::GetCount("ztk_SupportButton"), 2);
    EXPECT_EQ(told, 2);
}

TEST_F(LinkButtonsTest, ALockCanBeIgnoredButNotItsOwnSwitch) {
    App::ConfigLumora brand;
    App::ConfigIosLumora brandIos;
    App::AppConfig::Init(brand, brandIos);
    // Three touches follow and one link is expected: the first is stopped by lockWidgets, the
    // second gets past it, and the third is stopped by the button's own switch in spite of
    // ignoreLockWidget.
    auto& button = Link<UrlHomeButton>(false);
    State().lockWidgets = true;
    button.TriggerTouch();
    button.ignoreLockWidget = true;
    button.TriggerTouch();
    button.widgetSettings.SetCanExecute(false);
    button.TriggerTouch();
    EXPECT_THAT(opener.Opened(), ElementsAre(App::AppConfig::HomeUrl()));
}

TEST_F(LinkButtonsTest, EachPlatformHasItsLinkOrTheDefaultAndAnEmptyOneAsksNoGate) {
    // Keys and values pair by position: Android has its own link, tvOS an empty one, and the
    // iPhone has no entry and so falls back to defaultUri. An empty entry is not a missing one, as
    // it opens nothing.
    auto& button = *Services()
                        .Copy(Template("link", R"({"name": "Link", "components": [{"type": "UriOpenButton",
        "widgetSettings": {"isTouchEffect": false}, "defaultUri": "https://all.example",
        "_uri": {"keys": ["android", "tvos"], "values": ["https://android.example", ""]}}]})"))
                        .Get<UriOpenButton>();
    for (Platform platform : {Platform::Android, Platform::IPhone, Platform::AppleTv}) {
        ThisDevice().platform = platform;
        button.TriggerTouch();
        // The empty link asks no question, and Answer() without one would throw.
        if (gate.events) gate.Answer(true);
    }
    EXPECT_THAT(opener.Opened(), ElementsAre("https://android.example", "https://all.example"));
    EXPECT_EQ(gate.asked.size(), 2u);
}

TEST_F(LinkButtonsTest, TheRateButtonsForceTheMenuAndTellOnlyOfOneThatCame) {
    EXPECT_EQ(FindType("StandardRateAppButton"), &TypeOf<RateAppButton>());
    Link<RateAppButton>().TriggerTouch();
    EXPECT_EQ(rating.forced, 0);
    EXPECT_EQ(gate.asked.at(0).Source, "RateUs");
    gate.Answer(true);

    // The menu is still asked for, which makes forced 2, but as it does not come told stays at the
    // 1 from the button before.
    rating.result = ShowResult::RateAppMenuFailed;
    Link<ReviewButton>(false).TriggerTouch();
    EXPECT_EQ(rating.forced, 2);
    EXPECT_EQ(told, 1);
    EXPECT_THAT(opener.Opened(), ElementsAre());
}

} // namespace
} // namespace Orvel::ToolKit::StandardMenus
