/*
 * Empties, copies and creates folders through std::filesystem. Nothing is undone after an error,
 * so a failure halfway leaves the folder partly emptied or copied.
 */
#include "foundation/io/DirectoryUtilities.h"

#include <vector>

namespace Orvel::ToolKit {

namespace fs = std::filesystem;

void ClearDirectory(const fs::path& path) {
    if (!fs::is_directory(path)) return;
    for (const fs::directory_entry& entry : fs::directory_iterator(path)) fs::remove_all(entry);
}

void CopyDirectory(const fs::path& source, const fs::path& target) {
    if (!fs::is_directory(source)) return;
    // All of it is listed first, since the target may become a part of it.
    const std::vector<fs::path> content(
        fs::recursive_directory_iterator(source, fs::directory_options::follow_directory_symlink), {});
    fs::create_directories(target);
    for (const fs::path& each : content) {
        // The listing has each folder before its content, so the parent of a copy exists by the
        // time it is made.
        const fs::path copy = target / each.lexically_relative(source);
        fs::is_directory(each) ? fs::create_directory(copy) : fs::copy_file(each, copy);
    }
}

void EnsureDirectory(std::string_view path, bool ignoreAfterSlash) {
    // For "a/b/" the end is 3 of 4, so "a/b" itself is made; for "a/b.txt" it is "a". A path of
    // slashes alone gives 0, and nothing is made.
    const std::size_t end = path.find_last_not_of("/\\") + 1;
    fs::path folder = path.substr(0, end);
    if (end == path.size() && ignoreAfterSlash) folder = folder.parent_path();
    if (!folder.empty()) fs::create_directories(folder);
}

} // namespace Orvel::ToolKit
