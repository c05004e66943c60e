/*
 * Reports to analytics what happens with the terms. Both events come from one template and share a
 * key, so only the action parameter tells opening from agreeing. The component sends the first on
 * waking and the second from the button's AfterClick event.
 */
#pragma once
#include "framework/ui/UIButton.h"
#include "services/analytics/IAnalyticsService.h"

namespace Orvel::Yumbalo {

namespace PrivacyViewConstants {
// Named arrays rather than plain literals, because a string literal can't be a template argument
// for TermsEvent.
inline constexpr char Topic[] = "pu", Terms[] = "terms", Open[] = "open", Agree[] = "agree", Action[] = "action";
}

/// What a parent has done with the terms.
template<const char* action> struct TermsEvent final : ToolKit::Analytics::IAnalyticsEvent {
    ToolKit::AnalyticsKey Key() const override {
        return ToolKit::ZtkAnalyticsKey(PrivacyViewConstants::Topic, PrivacyViewConstants::Terms);
    }
    ToolKit::Analytics::Parameters ToDictionary() const override { return {{PrivacyViewConstants::Action, action}}; }
};
using TermsOpenEvent = TermsEvent<PrivacyViewConstants::Open>;
using TermsAgreeEvent = TermsEvent<PrivacyViewConstants::Agree>;

/// Reports that the terms are open when it wakes, and each click of the button as agreement.
class TermsSubscriber final : public Corvane::Component {
    FIELDS(TermsSubscriber, closeButton)
public:
    Corvane::Ref<Template::Vizu::UIButton> closeButton;

    void Construct(ToolKit::Analytics::IAnalyticsService& analytics) { analyticsService = &analytics; }

protected:
    // Needs closeButton to be set and Construct to have run, since it uses both the button and the
    // service right away.
    void Wake() override {
        closeButton->AfterClick.Add(this, &TermsSubscriber::SendAgreeEvent);
        analyticsService->TrackEvent(TermsOpenEvent());
    }

private:
    // The clicked button is passed in by AfterClick and isn't needed here.
    void SendAgreeEvent(Template::Vizu::UIButton&) { analyticsService->TrackEvent(TermsAgreeEvent()); }

    Corvane::Injected<ToolKit::Analytics::IAnalyticsService> analyticsService;
};

} // namespace Orvel::Yumbalo
