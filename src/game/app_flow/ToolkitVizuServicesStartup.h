#pragma once
#include "corvane/core/Arguments.h"
#include "foundation/services/IServiceLoader.h"
#include "game/app_flow/IProjectStartupable.h"

namespace Orvel::Yumbalo {

/// Loads all services of the toolkit at the same time. The first that fails ends it, while the others run on.
class ToolkitVizuServicesStartup final : public IProjectStartupable {
public:
    explicit ToolkitVizuServicesStartup(Corvane::Every<ToolKit::IServiceLoader> serviceLoaders)
        : serviceLoaders(std::move(serviceLoaders)) {}

    Template::Vizu::StartupState State() const override { return state; }
    int Order() const override { return 0; }
    bool IsMandatory() const override { return true; }
    Template::Vizu::StartupableSize Size() const override { return Template::Vizu::StartupableSize::L; }
    Corvane::Task<Template::Vizu::StartupResult> Startup() override;

private:
    Corvane::Every<ToolKit::IServiceLoader> serviceLoaders;
    Template::Vizu::StartupState state = Template::Vizu::StartupState::NonTryStartup;
};

} // namespace Orvel::Yumbalo
