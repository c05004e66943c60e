#pragma once
#include "corvane/system/Device.h"

/// What the application calls itself.
namespace Orvel::ToolKit::BundleInfoBindings {

inline std::string BundleIdentifier() { return Corvane::ThisDevice().applicationId; }
inline std::string BundleVersion() { return Corvane::ThisDevice().version; }
inline std::string BundleDisplayName() { return Corvane::ThisDevice().applicationName; }
inline std::string BundleDisplayNameAndVersion() { return BundleDisplayName() + " " + BundleVersion(); }

} // namespace Orvel::ToolKit::BundleInfoBindings
