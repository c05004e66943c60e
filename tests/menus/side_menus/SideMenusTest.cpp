/*
 * Exercises the contact, share and exit menus, their older forms, the share lock screen and the
 * two engines behind them, from a tap to what the caller, messages, analytics and the opener
 * receive. The fixture binds its own opener, language and brand and acts as the analytics hub, so
 * callbacks, messages and keyed events meet in one list, heard, whose order the tests compare. A
 * menu is shown, frames let it set its view flag and switch gestures off, and a touch or Close
 * ends it; IsAllGone checks that nothing of this remains.
 */
#include "corvane/core/JsonText.h"
#include "corvane/graphics/Atlas.h"
#include "corvane/input/Gestures.h"
#include "corvane/platform/Opener.h"
#include "corvane/system/Messenger.h"
#include "menus/kit/KitFixture.h"
#include "menus/kit/StandardMenusInject.h"
#include "menus/side_menus/ContactUsMenu.h"
#include "menus/side_menus/ExitFormMenu.h"
#include "menus/side_menus/ShareEngine.h"
#include "menus/side_menus/ShareMenu.h"
#include "menus/side_menus/ShareMenuLockScreen.h"
#include "menus/side_menus/SupportEngineImpl.h"
#include "services/analytics/AnalyticsDistributionHub.h"
#include "services/analytics/AnalyticsService.h"
#include "services/app_config/AMEvents.h"
#include "services/app_config/Brands.h"

using namespace Corvane;
using testing::ElementsAre, testing::HasSubstr, testing::IsEmpty;

namespace Orvel::ToolKit::StandardMenus {
namespace {

using Flag = ZomaAppUIViewMode;
// Places to tap, tied to the layout of the shipped templates: beside misses the dialog and hits
// the screen behind it, onTheDialog hits no button. A moved button in a template needs its place
// changed here.
constexpr Vector2 offer{72, -124}, cross{332, 246}, beside{-500, 0}, onTheDialog{0, 170};
constexpr Vector2 leave{-136, -124}, stay{136, -124};

struct LanguageByHand final : App::ILanguageState {
    ZomaAppUILang DefaultLanguage() override { return ZomaAppUILang::en; }
    ZomaAppUILang CurrentLanguage() override { return current; }
    void SetCurrentLanguage(ZomaAppUILang language) override { current = language; }
    void SetLanguageFromStringCode(std::string_view) override {}
    ZomaAppUILang current = ZomaAppUILang::en;
};

/// The shipped templates under a finger, while the game's time stands still.
class SideMenusTest : public KitTest, private Analytics::IAnalyticsDistributionHub {
protected:
    SideMenusTest() {
        Content::AddFolder(ORVEL_ASSETS);
        atlas.emplace();
        WriteContent("above/settings/StandardMenus/CanvasUIManifest.json", R"({
            "ContactUs": {"MenuList": [{"Design": "contact_now_rabbit", "Prefab": "templates/side_menus/ContactUs"}]},
            "ShareMenu": {"MenuList": [{"Design": "share_panda", "Prefab": "templates/side_menus/Share"}]},
            "ExitForm": {"MenuList": [{"Prefab": "templates/side_menus/ExitForm"}]}})");
        Content::AddFolder(folder / "above"); // the shipped one needs classes of the framework
        DiStandardMenus(Services()).BindContactUsMenu().BindShareMenu().BindExitForm().UseCanvasUI();
        Services().Bind<Opener>().FromInstance(opener);
        Services().Bind<App::ILanguageState>().FromInstance(language);
        Services().Bind<App::IAppBrandConfig>().FromInstance(brand);
        Services().Bind<Analytics::IAnalyticsService>().FromInstance(analytics.emplace(Hub()));
        App::AppSettings& settings = Assets::Get<App::AppSettings>("settings/AppSettings");
        // The two identifiers are in place before Construct and make com.orvel.farm, which the
        // store link and the support mail are expected to contain.
        settings.appInfo.prefixBundleId = "com.orvel";
        settings.appInfo.shortBundleId = "farm";
        settings.appInfo.storeWebHost = "store.example";
        settings.Construct(brand);
        Messenger::Add(App::AMEvents::contactUsSuccess, this, &SideMenusTest::HearSuccess);
        Messenger::Add(App::AMEvents::shareSuccess, this, &SideMenusTest::HearSuccess);
        Messenger::Add(App::AMEvents::contactUsClose, this, &SideMenusTest::HearClose);
        Messenger::Add(App::AMEvents::shareClose, this, &SideMenusTest::HearClose);
        Time().scale = 0;
    }
    // The service goes first, since it was given this fixture as its hub. EndWorld runs in this
    // body because opener, language and brand are members bound to the services and would be
    // destroyed before the base class.
    ~SideMenusTest() override {
        analytics.reset();
        EndWorld();
    }

    // Makes both callbacks of a menu, which write the event, the answer and, for designed menus,
    // the menu type, such as "Closed close share_panda". The exit form's line gains " too late" if
    // the world had already quit when the callback ran, which proves the order of callback and
    // quitting.
    template<class Args> MenuEvents<Args> Noting() {
        auto noting = [this](std::string event) {
            return [this, event](const Args& answer) {
                if constexpr (std::same_as<Args, ExitFormEventArgs>)
                    heard.push_back(event + answer.Status + (world.HasQuit() ? " too late" : ""));
                else
                    heard.push_back(event + answer.Action + " " + answer.MenuType.value());
                // The answer is noted before the throw, so heard still shows that the callback
                // ran. The flag is read at the call, so it also affects menus already shown.
                if (callbacksThrow) throw Error("a bad caller");
            };
        };
        return {noting("Closed "), noting("Succeed ")};
    }
    template<class Args> bool Show(const char* design) {
        MenuConfig config;
        return Services().Resolve<IStandardMenuDesigned<MenuConfig, Args>>().Show(design, config, Noting<Args>());
    }
    bool ShowContact() { return Show<ContactUsEventArgs>("contact_now_rabbit"); }
    bool ShowShare() { return Show<ShareMenuEventArgs>("share_panda"); }
    bool ShowExit() { return ExitForm().Show({}, Noting<ExitFormEventArgs>()); }
    IExitFormMenu& ExitForm() { return Services().Resolve<IExitFormMenu>(); }

    // The first frame lets a menu just shown find its place before the tap, the last lets its
    // answer take effect.
    void Touch(Vector2 place) { Frame(), Tap(place), Frame(); }
    static Flag Flags() { return App::AppState::instance().uiViewMode(); }
    // Holds true only if no other flag was set beforehand; tests that set one compare Flags()
    // themselves.
    bool IsAllGone() { return !world.Find<MenuView>() && Flags() == Flag{} && Gestures::AreOn(); }
    std::vector<std::string> TakeHeard() { return std::exchange(heard, {}); }

    Opener opener{""};
    LanguageByHand language;
    App::ConfigLumora brand;
    std::vector<std::string> heard;
    bool callbacksThrow = false;

private:
    IAnalyticsDistributionHub& Hub() { return *this; }
    void HearSuccess() { heard.push_back("success"); }
    void HearClose() { heard.push_back("gone"); }
    void TrackEventInClients(const Analytics::IAnalyticsEvent&) override {}
    // Writes one line for the key and its parameters, such as "ztk_goo_rw_sharingLink action=show
    // menuType=Old"; a null value becomes the word null.
    void TrackEventInClients(const AnalyticsKey& event, const Analytics::Parameters& parameters) override {
        heard.push_back(event.ToLongString());
        for (const auto& [name, value] : parameters)
            heard.back() += " " + name + "=" + (value.IsNull() ? "null" : value.ToText());
    }

    std::optional<Analytics::AnalyticsServiceApi> analytics;
    std::optional<Atlas> atlas;
};

TEST_F(SideMenusTest, AnOfferThatIsTakenIsToldInItsOrder) {
    // A flag of somebody else: the menus add theirs to it and take back just their own.
    App::AppState::instance().SetUiViewMode(Flag::HelpView);
    ASSERT_TRUE(ShowContact());
    world.Find<IContactUsUI>()->Contacted.Add(this, [&](auto&, auto& answer) { heard.push_back(answer.Action); });
    Touch(onTheDialog);
    EXPECT_EQ(Flags(), Flag::HelpView | Flag::ContactUsView);
    EXPECT_FALSE(Gestures::AreOn());
    Touch(offer);
    // The contact menu sends its success message before the listener and the caller hear of the
    // answer, the share menu below after both.
    EXPECT_THAT(TakeHeard(), ElementsAre("success", "touch", "Succeed touch contact_now_rabbit", "gone"));

    ASSERT_TRUE(ShowShare());
    world.Find<IShareMenuUI>()->Shared.Add(this, [&](auto&, auto& answer) { heard.push_back(answer.Action); });
    Frame();
    EXPECT_EQ(Flags(), Flag::HelpView | Flag::ShareMenuView);
    Touch(offer);
    EXPECT_THAT(TakeHeard(), ElementsAre("touch", "Succeed touch share_panda", "success", "gone"));
    EXPECT_EQ(Flags(), Flag::HelpView);
    EXPECT_THAT(opener.Opened(), IsEmpty()) << "only the caller opens something, behind its gate";
}

TEST_F(SideMenusTest, TheCrossAndTheScreenDecline) {
    for (Vector2 place : {cross, beside}) {
        ASSERT_TRUE(ShowContact());
        Touch(place);
        ASSERT_TRUE(ShowShare());
        Touch(place);
        EXPECT_THAT(TakeHeard(),
                    ElementsAre("Closed close contact_now_rabbit", "gone", "Closed close share_panda", "gone"));
        EXPECT_TRUE(IsAllGone());
    }
}

TEST_F(SideMenusTest, OfTwoAnswersInOneFrameTheFirstCounts) {
    ShowShare();
    Frame();
    IShareMenuUI& view = *world.Find<IShareMenuUI>();
    view.closeButton->TriggerTouch();
    view.shareButton->TriggerTouch();
    view.lockScreen->TriggerTouch();
    ShowExit();
    world.Find<ExitFormUIView>()->SelectAnswer(ExitFormAnswerType::CloseForm);
    world.Find<ExitFormUIView>()->SelectAnswer(ExitFormAnswerType::ExitGame);
    EXPECT_THAT(TakeHeard(), ElementsAre("Closed close share_panda", "Closed Closed"));
    EXPECT_FALSE(world.HasQuit());
}

TEST_F(SideMenusTest, ARefusedCopyLeavesTheOpenViewAlone) {
    const std::tuple<std::function<bool()>, Flag> menus[] = {{[&] { return ShowContact(); }, Flag::ContactUsView},
                                                             {[&] { return ShowShare(); }, Flag::ShareMenuView},
                                                             {[&] { return ShowExit(); }, Flag::DummyView}};
    for (const auto& [show, flag] : menus) {
        TakeHeard();
        ASSERT_TRUE(show());
        Frame();
        EXPECT_FALSE(show());
        // Two frames give the refused copy time to go; its end must not clear the flag or release
        // the gestures of the open view.
        Frame(), Frame();
        EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("already registered")));
        EXPECT_EQ(Flags(), flag);
        EXPECT_FALSE(Gestures::AreOn());
        EXPECT_THAT(TakeHeard(), IsEmpty());
        Touch(cross);
        EXPECT_TRUE(IsAllGone());
    }
}

TEST_F(SideMenusTest, WhatAViewHasFoundStaysWhenItGoes) {
    App::AppState::instance().SetUiViewMode(Flag::ContactUsView);
    // Gestures are held off until this object goes at the end of the test, so the view finds both
    // the flag and the gestures in the state it would set itself.
    const Gestures::Hold off;
    ShowContact();
    Touch(cross);
    EXPECT_EQ(Flags(), Flag::ContactUsView);
    EXPECT_FALSE(Gestures::AreOn());
}

TEST_F(SideMenusTest, AViewTakesOverFromOneThatWasClosedInTheSameFrame) {
    ShowExit();
    // No frame runs before the next ShowExit, so the new form must register while the old one is
    // still on its way out, and the old one's end must not take the flag from it. Close calls
    // neither callback.
    ExitForm().Close();
    ASSERT_TRUE(ShowExit());
    Frame(), Frame();
    EXPECT_EQ(Flags(), Flag::DummyView);
    EXPECT_FALSE(Gestures::AreOn());
    ExitForm().Close();
    Frame();
    EXPECT_TRUE(IsAllGone());
    EXPECT_THAT(TakeHeard(), IsEmpty());
}

TEST_F(SideMenusTest, GesturesStayOffUntilTheLastOfTwoViewsHasGone) {
    ShowShare();
    Frame();
    ShowExit();
    Services().Resolve<IShareMenu>().Close();
    Frame(), Frame();
    EXPECT_FALSE(Gestures::AreOn());
    ExitForm().Close();
    Frame();
    EXPECT_TRUE(IsAllGone());
}

TEST_F(SideMenusTest, AViewGoesAlthoughItsCallerThrows) {
    callbacksThrow = true;
    for (Vector2 place : {cross, offer}) {
        // Keeps the notes of the last round alone, in which the offer's success message and "gone"
        // still come after the throw.
        TakeHeard();
        ShowShare();
        Touch(place);
        EXPECT_TRUE(IsAllGone());
        EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("a bad caller")));
    }
    EXPECT_THAT(TakeHeard(), ElementsAre("Succeed touch share_panda", "success", "gone"));
    ShowExit();
    Touch(leave);
    EXPECT_TRUE(world.HasQuit());
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("a bad caller")));
}

TEST_F(SideMenusTest, TheExitFormQuitsAfterItsCallback) {
    ASSERT_TRUE(ShowExit());
    Touch(stay);
    EXPECT_TRUE(IsAllGone());
    EXPECT_FALSE(world.HasQuit());
    ASSERT_TRUE(ShowExit());
    Touch(leave);
    // No " too late" in the last line: the caller heard of the answer before the world quit.
    EXPECT_THAT(TakeHeard(), ElementsAre("Closed Closed", "Succeed Quit"));
    EXPECT_TRUE(world.HasQuit());

    StandardMenusManifest::LoadCanvasUI()->ExitForm.MenuList.clear();
    EXPECT_FALSE(ShowExit());
}

TEST_F(SideMenusTest, TheOlderMenusFindTheirViewsByPath) {
    WriteContent("MeshUI/ContactUs/contactUsUIView (old).json", R"({"template": "templates/side_menus/ContactUs"})");
    WriteContent("MeshUI/ShareMenu/shareUIView (old).json", R"({"template": "templates/side_menus/Share"})");
    auto yes = [&](const std::any&) { heard.push_back("yes"); };
    auto no = [&](const std::any&) { heard.push_back("no"); };

    // The menu object is a temporary and gone before the touch, so the callbacks must not depend
    // on it.
    ASSERT_TRUE(LegacyContactUsMenu().Show("Old", yes, no));
    Touch(offer); // just when the new interface container has found its size
    ASSERT_TRUE(LegacyShareMenu().Show("Old", yes, no));
    Touch(cross);
    // Empty callbacks are allowed: this round adds just "gone".
    ASSERT_TRUE(LegacyContactUsMenu().Show("Old", {}, {}));
    Touch(cross);
    EXPECT_THAT(TakeHeard(), ElementsAre("success", "yes", "gone", "ztk_goo_rw_sharingLink action=show menuType=Old",
                                         "no", "gone", "gone"));
    EXPECT_EQ(ShareEngine::Analytics()["menuType"], "Old");
}

TEST_F(SideMenusTest, ALockScreenThatCouldNeverGoDoesNotCome) {
    // The file gives a name and no lock screen component: Load refuses it, and after a frame no
    // child is left in the interface container.
    WriteContent("above/RateAppLockScreen/shareLockScreen.json", R"({"name": "wrong"})");
    EXPECT_FALSE(ShareMenuLockScreen::Load());
    Frame();
    EXPECT_THAT(App::AppState::instance().UiContainer().GetTransform().Children(), IsEmpty());
}

TEST_F(SideMenusTest, TheLockScreenTakesOneTouch) {
    Content::AddFolder(ORVEL_TEST_CONTENT);
    // Something lies under the lock screen at the touched place; no "click" in Heard() shows that
    // the touch went no further.
    Place("below", {});
    ASSERT_TRUE(ShareMenuLockScreen::Load([&] { heard.push_back("back"); }));
    Frame();
    EXPECT_FALSE(ShareMenuLockScreen::ReadyToShare());
    Touch({0, 0});
    EXPECT_TRUE(ShareMenuLockScreen::ReadyToShare());
    EXPECT_THAT(TakeHeard(), ElementsAre("back"));
    EXPECT_THAT(Heard(), testing::Not(HasSubstr("click")));
    EXPECT_FALSE(world.Find<ShareMenuLockScreen>());
}

TEST_F(SideMenusTest, SharingIsAMailWithTheStoreLinkAndNothingElse) {
    EXPECT_EQ(ShareEngine::Link(), "https://store.example/store/apps/details?id=com.orvel.farm");
    // The text must stay inside the body: & and = become %26 and %3D, so "to=b" cannot add a
    // recipient.
    ShareEngine::Share({"touch", "share_panda"}, "a&to=b");
    EXPECT_THAT(TakeHeard(), ElementsAre("ztk_goo_rw_sharingLink action=openMenu menuType=share_panda"));
    EXPECT_THAT(opener.Opened(), ElementsAre("mailto:?body=a%26to%3Db"));
}

TEST_F(SideMenusTest, TheSupportMailReportsTheDeviceInEnglishOrUkrainian) {
    Register<CutOuts, Device>();
    // The model holds {1} and &bcc=x: the mail must carry the braces as plain text, not as a slot
    // to fill, and escape the & so that it starts no new field.
    FromJson(R"({"model": "Pad {1}&bcc=x", "operatingSystem": "Sys 3", "processor": "Chip", "graphics": "Card",
                 "graphicsVersion": "4.6", "memory": 16384, "graphicsMemory": 512, "applicationId": "com.shop.farm",
                 "applicationName": "Farm", "version": "1.2"})",
             ThisDevice());
    // Builds the expected address. BUNDLE is the device's application id, INTERNAL_NAME comes from
    // the app settings, so com.shop.farm and com.orvel.farm differ.
    auto mail = [&](const std::string& heading, const std::string& prompt) {
        const std::string rule = "--------------------------------------\n";
        return "mailto:" + brand.SupportEmail() + "?subject=Support%20for%3A%20Farm%201.2&body=" +
               EscapeForAddress(rule + heading +
                                "\n - BUNDLE: com.shop.farm;\n - INTERNAL_NAME: com.orvel.farm (1.2);\n"
                                " - OS: Sys 3; Pad {1}&bcc=x;\n - CPU: Chip;\n - GPU: Card; GPU_VER: 4.6;\n"
                                " - RAM: 16384; GPU_RAM: 512;\n - ENGINE_VER: " +
                                Device::engineVersion + ";\n" + rule + prompt + "\n\n");
    };
    auto& support = Services().Resolve<ISupportEngine>();
    // French has no text of its own here and gets the English mail; the language is read when
    // OpenSupport is called.
    for (ZomaAppUILang each : {ZomaAppUILang::uk, ZomaAppUILang::fr}) {
        language.current = each;
        support.OpenSupport();
    }
    EXPECT_THAT(opener.Opened(), ElementsAre(mail("ТЕХНІЧНА ІНФОРМАЦІЯ ДЛЯ СЛУЖБИ ПІДТРИМКИ:", "ТЕКСТ ПОВІДОМЛЕННЯ:"),
                                             mail("TECHNICAL INFORMATION FOR SUPPORT:", "ENTER YOUR MESSAGE:")));

    support.SendAnalytics(ContactUsEventArgs{"touch", "rabbit"});
    support.SendAnalytics({});
    // The two escaped bytes are part of the event's name; a Latin c there would not match. Empty
    // arguments are reported as null.
    EXPECT_THAT(TakeHeard(), ElementsAre("ztk_goo_rw_\xD1\x81ontactUs action=touch menuType=rabbit",
                                         "ztk_goo_rw_\xD1\x81ontactUs action=null menuType=null"));
}

} // namespace
} // namespace Orvel::ToolKit::StandardMenus
