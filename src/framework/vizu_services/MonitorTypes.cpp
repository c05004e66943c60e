/*
 * Registers the settings of deep links and the component that starts the performance monitor with
 * the engine.
 */
#include "framework/FrameworkTypes.h"

#include "corvane/core/Register.h"
#include "framework/vizu_services/DeepLinkingMonitor.h"
#include "framework/vizu_services/PerformanceMonitorClient.h"

namespace Orvel::Template::Vizu {

void RegisterMonitorTypes() { Corvane::Register<DeepLinkingSettings, PerformanceMonitorInitializer>(); }

} // namespace Orvel::Template::Vizu
