/*
 * Opens a rate view and turns its buttons into one answer. Start begins the view, hands its pause
 * callbacks to a separate listener and then lets the subclass wire its buttons in DoStart. Each
 * answer method first asks TakeAnswer, so a second touch does nothing; it then raises the view's
 * own event and after it the menu's.
 */
#include "menus/rate_app/views/RateAppUIView.h"

#include "corvane/core/PerWorld.h"
#include "corvane/scene/World.h"
#include "corvane/system/Messenger.h"
#include "menus/rate_app/RateMenuPauseListener.h"
#include "services/app_config/AMEvents.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;
using LegacyEventConverter::ToRateAppEventArgs;

void RateAppUIView::Start() {
    Begin(ZomaAppUIViewMode::ReviewView, App::AMEvents::raClose);
    ReplacePauseListener();
    DoStart();
}

/// The visit to the store comes when the view has gone, so another object listens.
void RateAppUIView::ReplacePauseListener() {
    auto& listener = PerWorld<Ref<RateMenuPauseListener>>();
    // A world has one listener: the previous view's goes, with the callbacks it took over, before
    // the new one fills its place.
    if (listener) world->Destroy(&listener->Owner());
    listener = &world->Create("RateMenuPauseListener").Add<RateMenuPauseListener>();
    // This happens once, so a callback added to Paused after Start isn't carried over.
    for (auto& callback : Paused.TakeAlong()) listener->Paused.Add(listener.Get(), std::move(callback));
}

void RateAppUIView::Rate(ButtonWidget&) {
    if (!TakeAnswer()) return;
    Messenger::Send(App::AMEvents::raSuccess);
    TellRated({.Rated = true});
}

// Unlike a yes, a no sends no message, but it still reaches the Rated event, with Rated false.
void RateAppUIView::Rejected(ButtonWidget&) {
    if (TakeAnswer()) TellRated({.Rated = false});
}

// Whether the stars are a good answer isn't settled here: a touch on star 3 leaves as Stars = 3.
void RateAppUIView::RateWithStar(int star) {
    if (TakeAnswer()) TellRated({.Stars = star});
}

void RateAppUIView::Close(ButtonWidget&) {
    if (!TakeAnswer()) return;
    const RateButtonEventArgs answer{.Closed = true, .MenuType = menuType};
    Closed(*this, answer);
    FireClosed(ToRateAppEventArgs(answer));
}

void RateAppUIView::TellRated(RateButtonEventArgs answer) {
    answer.MenuType = menuType;
    Rated(*this, answer);
    FireSucceed(ToRateAppEventArgs(answer));
}

void RateAppStandardUIView::DoStart() {
    for (const auto& button : {rateButton, rejectButton, closeButton, lockScreen})
        button->widgetSettings.parentalGate = false;
    rateButton->Touched.Add(this, &RateAppStandardUIView::Rate);
    rejectButton->Touched.Add(this, &RateAppStandardUIView::Rejected);
    for (const auto& button : {closeButton, lockScreen}) button->Touched.Add(this, &RateAppStandardUIView::Close);
}

} // namespace Orvel::ToolKit::StandardMenus
