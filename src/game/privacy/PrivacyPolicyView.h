#pragma once
#include "framework/ui/IView.h"
#include "framework/ui/UIButton.h"
#include "framework/vizu_services/IPrefsService.h"

namespace Orvel::Yumbalo {

/// The page that tells parents what the game does with data. It comes until its button has been pressed once.
class PrivacyPolicyView final : public Corvane::Component, public Template::Vizu::IView {
    FIELDS(PrivacyPolicyView)
public:
    /// Despite its name, true means that the page has been seen.
    static constexpr Template::Vizu::DataKey DataKey{"PrivacyView", "NeedShow"};

    void Construct(Template::Vizu::IPrefsService& prefs) { prefsService = &prefs; }

    /// A stored value that can't be read counts as not seen.
    bool Showed() const { return prefsService->Load(DataKey, false); }
    /// Stores that it has been seen, and hides it.
    void Acknowledge();

    /// When it has been seen, this ends at once, and the view stays asleep.
    Corvane::Task<Template::Vizu::ViewResult> Show() override;
    /// Who awaits Show goes on inside this call.
    Corvane::Task<> Hide(Template::Vizu::ViewAction action) override;
    void CleanUpBeforeShow() override;

private:
    Corvane::Injected<Template::Vizu::IPrefsService> prefsService;
    Corvane::TaskSource<Template::Vizu::ViewAction> completionSource;
};

class PrivacyPolicyCloseButton final : public Template::Vizu::UIButton {
    FIELDS(PrivacyPolicyCloseButton, View)
public:
    Corvane::Ref<PrivacyPolicyView> View;

protected:
    void OnClick() override { View->Acknowledge(); }
};

} // namespace Orvel::Yumbalo
