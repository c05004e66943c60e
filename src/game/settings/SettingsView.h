#pragma once
#include "corvane/scene/Component.h"
#include "framework/ui/IView.h"

namespace Orvel::Yumbalo {

/// A settings screen that is there until somebody hides it.
class SettingsView : public Corvane::Component, public Template::Vizu::IView {
    FIELDS(SettingsView)
public:
    Corvane::Task<Template::Vizu::ViewResult> Show() override;
    Corvane::Task<> Hide(Template::Vizu::ViewAction action) override;
    void CleanUpBeforeShow() override;

private:
    Corvane::TaskSource<Template::Vizu::ViewAction> end;
};

} // namespace Orvel::Yumbalo
