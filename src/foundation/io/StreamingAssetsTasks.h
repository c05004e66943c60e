#pragma once
#include "corvane/assets/Content.h"
#include "foundation/threading/YieldTask.h"

// Files that come with the program and are read as they are. They lie in the content folders; no name leads outside.

namespace Orvel::ToolKit {

namespace StreamingAssetInfo {
/// Where such a file is, or would be. Throws for a name that is absolute or has a "..".
inline std::filesystem::path GetAssetPath(const std::string& relativePath) {
    return Corvane::Content::PathOf(relativePath);
}
} // namespace StreamingAssetInfo

namespace StreamingAssetsTasks {
/// Reads a whole file on a worker thread, from when a routine waits for the task. If that fails, the log says why, and
/// the task is Faulted, with the error and an empty result.
std::shared_ptr<ValueYieldTask<std::string>> LoadJson(std::string relativePath);
} // namespace StreamingAssetsTasks

} // namespace Orvel::ToolKit
