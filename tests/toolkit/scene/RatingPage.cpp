/*
 * Opens the menus for rating, contact, sharing and leaving by button, and tells the answers that
 * come back through callbacks. AskForRating goes through the engine, while Show takes a menu from
 * the locator and its design from the engine's settings. TellAddresses reports what the Opener was
 * asked to open; Update calls it as well as the end of a rating run, and both share the counter
 * `toldAddresses`.
 */
#include "corvane/platform/Opener.h"
#include "menus/rate_app/IRateAppEngine.h"
#include "menus/rate_app/RateAppServiceLocator.h"
#include "menus/rate_app/RateAppSettings.h"
#include "menus/side_menus/IExitFormMenu.h"
#include "toolkit/scene/Toolkit.h"

namespace {

using namespace Corvane;
using namespace Orvel::ToolKit::StandardMenus;
using Toolkit::AddAction, Toolkit::Tell;

/// The menus for parents, as the game's container has them. The server's "ztk_rw_rateUs" picks their designs:
///
///     {"values": {"ztk_rw_rateUs": {"MenuType": {"RateUs": "stars_ok_panda"}}}}
class RatingPage final : public Component {
    FIELDS(RatingPage)
protected:
    void Construct(IRateAppEngine& rateAppEngine, IExitFormMenu& exitFormMenu, Opener& deviceOpener) {
        engine = &rateAppEngine;
        exitForm = &exitFormMenu;
        opener = &deviceOpener;
        // Addresses opened before this page are skipped: with 3 in the list already, the first one
        // told is the one at index 3.
        toldAddresses = opener->Opened().size();
    }

    void Start() override {
        AddAction("Rate menu", [this] { AskForRating(true); });
        // The design is read at each press, not in Start, so a change of the settings shows at the
        // next press.
        AddAction("Contact menu",
                  [this] { Show(RateAppServiceLocator::ContactUsMenu(), engine->Settings().ContactUsMenuDesign()); });
        AddAction("Share menu",
                  [this] { Show(RateAppServiceLocator::SharingLinkMenu(), engine->Settings().ShareMenuDesign()); });
        AddAction("Exit form", [this] {
            auto tell = [](const ExitFormEventArgs& answer) { Tell("Exit form: " + answer.Status); };
            exitForm->Show({}, {tell, tell});
        });
        AddAction("Finish a game", [this] {
            // The count is told from the settings after the call, so it shows what the engine has
            // stored.
            engine->IncrementGameFinished();
            Tell("Finished games: " + std::to_string(engine->Settings().GameFinishedCount()));
        });
        AddAction("May it come?", [this] { AskForRating(false); });
    }

    void Update() override { TellAddresses(); }

private:
    void AskForRating(bool force) {
        // The run can outlast the page, so the callback holds a Ref and asks it before use. The
        // addresses are told first, so that they stand before the end of the run in the story.
        auto finished = [page = Ref(this)](const RateAppFinishEventArgs& end) {
            if (page) page->TellAddresses();
            Tell("The run has ended: " + end.Action().value_or("nothing"));
        };
        const ShowResult result = engine->ShowExplained({{}, force}, {finished});
        // Without force the result itself is the answer to the button's question; with force only
        // the callback tells something.
        if (!force) Tell("May it come? " + EnumText(result));
    }

    template<class Answer> static void Show(IStandardMenuDesigned<MenuConfig, Answer>& menu, std::string design) {
        // The design is copied into the callback, since the answer may come after this function
        // has returned. Both callbacks of the menu get the same one.
        auto tell = [design](const Answer& answer) { Tell(design + ": " + answer.Action); };
        MenuConfig config;
        menu.Show(design, config, {tell, tell});
    }

    void TellAddresses() {
        // The counter moves on with each address told, so the calls from Update and from the
        // callback never tell one twice.
        while (toldAddresses < opener->Opened().size()) {
            const std::string& address = opener->Opened()[toldAddresses++];
            // Cuts the address before its first '&': "shop?id=a&from=b" is told as "shop?id=a".
            // Without an '&', find gives npos and substr keeps the whole.
            Tell("Opened: " + address.substr(0, address.find('&')));
        }
    }

    Injected<IRateAppEngine> engine;
    Injected<IExitFormMenu> exitForm;
    Injected<Opener> opener;
    std::size_t toldAddresses = 0;
};

Toolkit::PageTypes<RatingPage> types;

} // namespace
