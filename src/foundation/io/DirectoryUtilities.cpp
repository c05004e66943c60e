#include "foundation/io/DirectoryUtilities.h"

namespace Orvel::ToolKit {

namespace fs = std::filesystem;

void ClearDirectory(const fs::path& path) {
    if (!fs::is_directory(path)) return;
    for (const fs::directory_entry& entry : fs::directory_iterator(path)) fs::remove_all(entry);
}

void CopyDirectory(const fs::path& source, const fs::path& target) {
    if (!fs::is_directory(source)) return;
    fs::create_directories(target);
    fs::copy(source, target, fs::copy_options::recursive);
}

void EnsureDirectory(std::string_view path, bool ignoreAfterSlash) {
    const std::size_t end = path.find_last_not_of("/\\") + 1;
    fs::path folder = path.substr(0, end);
    if (end == path.size() && ignoreAfterSlash) folder = folder.parent_path();
    if (!folder.empty()) fs::create_directories(folder);
}

} // namespace Orvel::ToolKit
