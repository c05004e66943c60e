#pragma once
#include "corvane/scene/Component.h"
#include "framework/ui/IView.h"

namespace Orvel::Yumbalo {

/// A view that goes by itself after 15 seconds of game time, with an empty result.
class SimpleView final : public Corvane::Component, public Template::Vizu::IView {
    FIELDS(SimpleView)
public:
    Corvane::Task<Template::Vizu::ViewResult> Show() override;
    Corvane::Task<> Hide(Template::Vizu::ViewAction) override;
    void CleanUpBeforeShow() override;
};

} // namespace Orvel::Yumbalo
