#pragma once
#include "services/logging/LoggerFilters.h"

#include <span>

namespace Orvel::ToolKit {

/// Sets up logging where there is no container to do it.
namespace LoggingTargetsBootstrap {

/// Whether Configure has set it up.
bool Initialized();

/// Registers the targets, save for null ones, and the filter, or a ReleaseFilter where there is none. Does nothing
/// without targets, nor when it was set up before.
void Configure(std::span<ILoggerTarget* const> targets, ILoggerFilter* filter = nullptr);

} // namespace LoggingTargetsBootstrap

} // namespace Orvel::ToolKit
