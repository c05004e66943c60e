/*
 * Carries a run from the parent's answer to its end. EvaluationState picks the way, and each later
 * step either enters the next through GoTo or waits for a view whose callbacks do so. The present
 * step is held by the State of the rating logic, so moving on lets go of the one before. Every way
 * out of a run leads through RestoreInitialState, which puts an EvaluationState back and tells the
 * engine. The rating and share steps also work together through ReadyToShare and a saved key.
 */
#include "menus/rate_app/standard_logic/RateAppStates.h"

#include "foundation/threading/CoroutineHelper.h"
#include "menus/rate_app/IReviewSettings.h"
#include "menus/rate_app/RateAppAnswer.h"
#include "menus/rate_app/RateAppEngine.h"
#include "menus/rate_app/RateAppServiceLocator.h"
#include "menus/rate_app/RateAppSettings.h"
#include "menus/rate_app/SystemRateApp.h"
#include "menus/rate_app/TryToShow.h"
#include "menus/side_menus/ShareEngine.h"
#include "menus/side_menus/ShareMenuLockScreen.h"
#include "services/logging/LogFactory.h"
#include "services/prefs/LocalPrefs.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;
using Prefs::LocalPrefs;

static constexpr RateAppFinishEventArgs menuClosed{.RateAppMenuClosed = true}, failure{.RateAppMenuFailure = true},
    storeOpened{.StoreOpened = true};

/// It is there from the opening of the store until the share step goes on.
static std::string ReadyToShareKey() { return IReviewSettings::CreateLocalPrefsKey("ReadyToShare"); }

// Takes the arguments by value, since replacing State can destroy the step they came from. The
// local pointer keeps the new step alive while Enter runs, even if that moves on to another step
// or ends the run.
template<class Step, class... Arguments> static void GoTo(Arguments... arguments) {
    const auto step = std::make_shared<Step>(std::move(arguments)...);
    RateAppServiceLocator::RateApplicationLogic().State = step;
    step->Enter();
}

static void PlaceLike(const MenuConfig& request, MenuConfig& config) {
    config.Camera = request.Camera;
    config.Layer = request.Layer;
    config.SortingOrder = request.SortingOrder;
}

// The order matters: the first step sets ReadyToShare and the saved key, and doesn't wait for the
// parent; the second step starts the waiting on them.
static void RateAndShare(const RateAppRun& run) {
    GoTo<SystemRateUsState>(run);
    GoTo<ShareMenuState>(run);
}

static void MailBehindGate(const RateAppRun& run) {
    auto mail = [run] {
        run.supportEngine.OpenSupport();
        run.RestoreInitialState({.ContactUsOpened = true});
    };
    GoTo<ParentalGateState>(run, mail, menuClosed);
}

// Closing this gate still ends the run with storeOpened, because the rating came before the share
// menu.
static void ShareBehindGate(const RateAppRun& run, const ShareMenuEventArgs& answer) {
    auto share = [run, answer] {
        ShareEngine::Share(answer, RateAppServiceLocator::ShareAppLink());
        run.RestoreInitialState(storeOpened);
    };
    GoTo<ParentalGateState>(run, share, storeOpened);
}

void RateAppRun::RestoreInitialState(const RateAppFinishEventArgs& finishState,
                                     const std::function<void()>& callback) const {
    // State lets go of the calling step here, while this run is still needed below. It therefore
    // has to be a copy held by a callback, or belong to a step that somebody else keeps alive.
    RateAppServiceLocator::RateApplicationLogic().State =
        std::make_shared<EvaluationState>(rateAppEngine, supportEngine);
    if (callback) callback();
    rateAppEngine.Finish(finishState);
}

void EvaluationState::Execute(const EventArgs& args, const RateAppConfig& config) {
    const auto* answer = std::get_if<RateButtonEventArgs>(&args);
    // Pauses of the application arrive here too; they start no run.
    if (!answer) return;
    const RateAppRun run{rateAppEngine, supportEngine, config};
    if (ShouldUseSupport(*answer)) {
        rateAppEngine.SendAnalytics({.RateAppMenuFailure = true});
        GoTo<ParentalOrContactUsMenuState>(run);
    } else {
        rateAppEngine.SendAnalytics({.RateAppMenuSuccess = true});
        GoTo<ParentalOrSystemRateState>(run);
    }
}

void ParentalOrSystemRateState::Enter() {
    // Without the gate, the rating starts at once and no ParentalSuccess is reported.
    if (!run.rateAppEngine.Settings().ShouldUseParental()) return RateAndShare(run);
    auto passed = [run = run] {
        run.rateAppEngine.SendAnalytics({.ParentalSuccess = true});
        RateAndShare(run);
    };
    GoTo<ParentalGateState>(run, passed, menuClosed);
}

void ParentalOrContactUsMenuState::Enter() {
    // ShouldUseParental has no say on this way: the mail lies behind the gate with or without the
    // contact menu before it.
    if (!run.rateAppEngine.Settings().ShouldUseContactUsMenu()) return MailBehindGate(run);
    GoTo<ContactUsMenuState>(run);
}

void ParentalGateState::Enter() {
    ParentalGateConfig config(ParentalGateSource::RateUs);
    PlaceLike(run.config, config);
    const ParentalGateEvents events{.Closed = [run = run, closed = closed](auto&) { run.RestoreInitialState(closed); },
                                    .Succeed = [success = success](auto&) { success(); }};
    auto show = [&] { return RateAppServiceLocator::ParentalMenu().Show(config, Await(events)); };
    // If the gate doesn't come, none of its callbacks can be counted on, so the run is ended here.
    // Otherwise the logic would stay at this step.
    if (!TryToShow(LogFactory::CreateFor<ParentalGateState>(), "ParentalGate", show)) run.RestoreInitialState(failure);
}

void SystemRateUsState::Enter() {
    SystemRateApp systemRate(run.rateAppEngine);
    // Asked before RequestReview raises the count. With a maximum of 3 and a count of 2 the form
    // is allowed, but the count is 3 afterwards, and asking then would give the store.
    const bool asksForReview = systemRate.CanShowSystemRateUs();
    asksForReview ? systemRate.RequestReview() : systemRate.OpenStore();
    LocalPrefs().SetValue(ReadyToShareKey(), true);
    LocalPrefs().Save();
    // The form doesn't tell when it is closed; a touch on the lock screen does, if there is one.
    const bool awaitsTouch = asksForReview && ShareMenuLockScreen::Load();
    // After opening the store, or without a lock screen, the share step may go on at its next
    // check. The lock screen is loaded only for the form.
    ShareMenuLockScreen::ReadyToShare() = !awaitsTouch;
}

// The routine gets a weak pointer, since a shared one would keep the step alive and its destructor
// could never stop the waiting. This needs a step owned by a shared pointer, as GoTo makes it.
void ShareMenuState::Enter() { openShareMenu = CoroutineHelper::StartCoroutine(TryOpenShareMenu(weak_from_this())); }

void ShareMenuState::Execute(const EventArgs& args, const RateAppConfig&) {
    const auto* pause = std::get_if<PauseStateEventArgs>(&args);
    // Going to the background changes nothing. On the return the flag becomes true if the key is
    // still there; once the routine has deleted it, a further return gives false and can't release
    // a later wait.
    if (!pause || !pause->Paused) ShareMenuLockScreen::ReadyToShare() = LocalPrefs().HasKey(ReadyToShareKey());
}

Routine ShareMenuState::TryOpenShareMenu(std::weak_ptr<ShareMenuState> step) {
    co_yield Until([] { return ShareMenuLockScreen::ReadyToShare(); }); // a frame at least, in which the gate goes
    // Both marks are removed before the menu opens, so that one rating leads to the share step
    // once.
    ShareMenuLockScreen::ReadyToShare() = false;
    LocalPrefs().DeleteKey(ReadyToShareKey());
    LocalPrefs().Save();
    // The pointer holds the step while the menu is opened, since a failure there puts another step
    // into State.
    if (const std::shared_ptr<ShareMenuState> kept = step.lock()) kept->OpenShareMenu();
}

void ShareMenuState::OpenShareMenu() {
    const RateAppSettings& settings = run.rateAppEngine.Settings();
    if (!settings.ShouldUseShareMenu()) return run.RestoreInitialState(storeOpened);

    auto closed = [run = run](const ShareMenuEventArgs& answer) {
        // Capturing the answer by reference is enough, as RestoreInitialState calls this before it
        // returns.
        run.RestoreInitialState(storeOpened, [&] { ShareEngine::SendAnalytics(answer); });
    };
    auto succeed = [run = run](const ShareMenuEventArgs& answer) {
        // Reported before the gate, so the choice to share counts even if the gate isn't passed.
        ShareEngine::SendAnalytics(answer);
        ShareBehindGate(run, answer);
    };
    const std::string design = settings.ShareMenuDesign();
    MenuConfig config;
    auto show = [&] {
        return RateAppServiceLocator::SharingLinkMenu().Show(design, config, Await(ShareMenuEvents{closed, succeed}));
    };
    if (!TryToShow(LogFactory::CreateFor<ShareMenuState>(), "ShareMenu with design " + design, show))
        run.RestoreInitialState(failure);
}

// Closing the menu ends the run, while a success leads on to the gate and the mail. The menu's own
// report goes out before the engine's Finish in the first case, and before the gate in the second.
void ContactUsMenuState::Enter() {
    auto closed = [run = run](const ContactUsEventArgs& answer) {
        run.RestoreInitialState(menuClosed, [&] { run.supportEngine.SendAnalytics(answer); });
    };
    auto succeed = [run = run](const ContactUsEventArgs& answer) {
        run.supportEngine.SendAnalytics(answer);
        MailBehindGate(run);
    };
    const std::string design = run.rateAppEngine.Settings().ContactUsMenuDesign();
    MenuConfig config;
    PlaceLike(run.config, config);
    auto show = [&] {
        return RateAppServiceLocator::ContactUsMenu().Show(design, config, Await(ContactUsEvents{closed, succeed}));
    };
    if (!TryToShow(LogFactory::CreateFor<RateAppEngine>(), "ContactUsMenu with design " + design, show))
        run.RestoreInitialState(failure);
}

} // namespace Orvel::ToolKit::StandardMenus
