#pragma once
#include <map>
#include <string>

namespace Corvane {

/// Throws an Error unless the JSON files among a bundle's parts are JSON and keep within `BundleLimits`. It builds
/// nothing of them: a few kilobytes of templates that copy each other would make millions of objects.
void CheckBundleData(const std::map<std::string, std::string>& parts);

} // namespace Corvane
