#pragma once
#include "menus/kit/MenuView.h"
#include "menus/rate_app/RateAppEvents.h"
#include "menus/widgets/ButtonWidget.h"

namespace Orvel::ToolKit::StandardMenus {

/// What all screens of the rate menu share. The first answer goes to the view's own events, then to those of its menu,
/// and the view is gone at the end of that frame.
class RateAppUIView : public AnsweredMenuView<RateAppEventArgs> {
    FIELDS(RateAppUIView)
public:
    /// Rated is every answer but closing, a no as well.
    Corvane::Event<RateAppUIView&, const RateButtonEventArgs&> Closed, Rated;
    /// Who is here by the view's first frame hears of the application's pauses, until the next rate view starts.
    Corvane::Event<bool> Paused;

protected:
    // The answers, for a button's Touched.
    void Rate(ButtonWidget&);
    void Rejected(ButtonWidget&);
    void Close(ButtonWidget&);
    void RateWithStar(int star);

    /// Where a view listens to its buttons.
    virtual void DoStart() {}
    void Start() final;

private:
    void ReplacePauseListener();
    void TellRated(RateButtonEventArgs answer);
};
using IRateAppUI = RateAppUIView;

/// Yes or no.
class RateAppStandardUIView final : public RateAppUIView {
    FIELDS(RateAppStandardUIView, rateButton, rejectButton, closeButton, lockScreen)
public:
    Corvane::Ref<ButtonWidget> rateButton, rejectButton, closeButton, lockScreen;

protected:
    void DoStart() override;
};

} // namespace Orvel::ToolKit::StandardMenus
