/*
 * Gives settings their brand and remembers, for each world, the first ones that got it.
 */
#include "services/app_config/AppSettings.h"

#include "corvane/core/PerWorld.h"

namespace Orvel::ToolKit::App {

namespace {
struct FirstInjected {
    Corvane::Ref<AppSettings> settings;
};
} // namespace

void AppSettings::Construct(IAppBrandConfig& brandConfig) {
    brandInfo = &brandConfig;
    // Settings constructed later get their brand too, but don't replace the first.
    if (!instance()) Corvane::PerWorld<FirstInjected>().settings = this;
}

Corvane::Ref<AppSettings> AppSettings::instance() { return Corvane::PerWorld<FirstInjected>().settings; }

} // namespace Orvel::ToolKit::App
