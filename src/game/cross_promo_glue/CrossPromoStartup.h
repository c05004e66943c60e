#pragma once
#include "game/app_flow/IProjectStartupable.h"

namespace Orvel::Yumbalo {

class CrossPromoService;

/// Begins to load the icons of other games, and gives them one second of the launch, whether they need it or not.
class CrossPromoStartup final : public IProjectStartupable {
public:
    explicit CrossPromoStartup(CrossPromoService& service) : service(service) {}

    Template::Vizu::StartupState State() const override { return state; }
    int Order() const override { return 4; }
    bool IsMandatory() const override { return false; }
    Template::Vizu::StartupableSize Size() const override { return Template::Vizu::StartupableSize::L; }
    Corvane::Task<Template::Vizu::StartupResult> Startup() override;

private:
    CrossPromoService& service;
    Template::Vizu::StartupState state = Template::Vizu::StartupState::NonTryStartup;
};

} // namespace Orvel::Yumbalo
