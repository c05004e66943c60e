/*
 * Takes paths apart and relates them as texts. The directory is what goes up to the last
 * separator, the name what follows; SplitPath builds on StripFilename, and StripExtension on
 * SplitPath.
 */
#include "foundation/io/FileUtils.h"

#include <algorithm>

namespace Orvel::ToolKit::FileUtils {

/// Empty parts count.
static std::vector<std::string_view> Parts(std::string_view path) {
    std::vector<std::string_view> parts;
    for (std::size_t end; (end = path.find_first_of(DirSeparators)) != path.npos; path.remove_prefix(end + 1))
        parts.push_back(path.substr(0, end));
    parts.push_back(path);
    return parts;
}

// Without a separator, npos + 1 wraps to 0: the whole path is the name.
static std::size_t FileStart(std::string_view path) { return path.find_last_of(DirSeparators) + 1; }

std::string GetRelativePath(std::string_view absolutePath, std::string_view relativePath) {
    const auto from = Parts(absolutePath), to = Parts(relativePath);
    auto [up, down] = std::ranges::mismatch(from, to);
    // Two paths that start with "/" share an empty first part, so "/a" to "/b" gives "../b".
    if (up == from.begin()) return std::string(relativePath);
    std::string way;
    // From "a/b/c/", the parts "c" and "" are left over. Only "c" costs a step up, as the empty
    // one comes from the slash at the end.
    for (; up != from.end(); ++up)
        if (!up->empty()) way += "../";
    // The parts are views into relativePath, so this takes the rest of it at once, separators
    // included: "d/e.txt".
    if (down != to.end()) way.append(down->data(), relativePath.data() + relativePath.size());
    return way;
}

PathParts SplitPath(std::string_view path, bool addExt) {
    const std::string_view name = path.substr(FileStart(path));
    // Without a dot, npos is cut to the length of the name and the extension is empty. ".txt" is
    // all extension.
    const std::size_t dot = std::min(name.rfind('.'), name.size());
    PathParts parts{StripFilename(path, true), std::string(name.substr(0, dot)), std::string(name.substr(dot))};
    if (parts.extension == ".") parts.extension.clear();
    if (addExt) parts.file += parts.extension;
    return parts;
}

std::string StripExtension(std::string_view path) {
    const PathParts parts = SplitPath(path);
    return parts.directory + parts.file;
}

std::string StripFilename(std::string_view path, bool normalizeSeparator) {
    std::string directory(path.substr(0, FileStart(path)));
    if (directory.ends_with("\\/")) directory.pop_back(); // it has its separator already
    if (normalizeSeparator) std::ranges::replace(directory, '\\', '/');
    return directory;
}

} // namespace Orvel::ToolKit::FileUtils
