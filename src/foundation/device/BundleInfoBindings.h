#pragma once
#include "corvane/core/PerWorld.h"
#include "corvane/system/Device.h"

/// What the application calls itself.
namespace Orvel::ToolKit::BundleInfoBindings {

inline std::string BundleIdentifier() { return Corvane::ThisDevice().applicationId; }
inline std::string BundleVersion() { return Corvane::ThisDevice().version; }
inline std::string BundleDisplayName() { return Corvane::ThisDevice().applicationName; }
inline std::string BundleDisplayNameAndVersion() { return BundleDisplayName() + " " + BundleVersion(); }
/// The same, as it was when somebody first asked.
inline const std::string& BundleProductName() {
    struct First {
        std::string text = BundleDisplayNameAndVersion();
    };
    return Corvane::PerWorld<First>().text;
}

} // namespace Orvel::ToolKit::BundleInfoBindings
