#pragma once
#include <filesystem>
#include <string_view>

namespace Orvel::ToolKit {

// What the file system refuses reaches the caller as std::filesystem::filesystem_error.

/// Deletes everything in a folder and leaves the folder. Nothing happens when there is none.
void ClearDirectory(const std::filesystem::path& path);

/// Copies a folder's content, subfolders included, into the target, which is created if need be. Throws when a file of
/// the same name is there already. Nothing happens when there is no source folder.
void CopyDirectory(const std::filesystem::path& source, const std::filesystem::path& target);

/// Creates the folder of a file with all that are missing above it. A path that ends with a slash, or any path if
/// `ignoreAfterSlash` is false, is the folder itself.
void EnsureDirectory(std::string_view path, bool ignoreAfterSlash = true);

} // namespace Orvel::ToolKit
