#include "corvane/assets/Content.h"

#include "corvane/assets/AssetSource.h"

#include <algorithm>
#include <mutex>
#include <nlohmann/json.hpp>

namespace Corvane {

namespace fs = std::filesystem;

static std::mutex foldersLock;
static std::vector<fs::path> folders;

void Content::AddFolder(fs::path folder) {
    std::lock_guard hold(foldersLock);
    if (std::ranges::find(folders, folder) == folders.end()) folders.insert(folders.begin(), std::move(folder));
}

static bool IsAllowed(const fs::path& name) {
    return !name.empty() && name.is_relative() && std::ranges::find(name, "..") == name.end();
}

/// Empty when no folder has it.
static fs::path LookFor(const std::string& name) {
    std::lock_guard hold(foldersLock);
    std::error_code ignored; // a name that is too long, say
    for (const fs::path& folder : folders)
        if (fs::is_regular_file(folder / name, ignored)) return folder / name;
    return {};
}

fs::path Content::Find(const std::string& name) {
    if (!IsAllowed(name)) throw Error("\"" + name + "\" is no name of content");
    fs::path file = LookFor(name);
    if (file.empty()) throw Error("there is no " + name);
    return file;
}

bool Content::Has(const std::string& name) { return IsAllowed(name) && !LookFor(name).empty(); }

Json Content::ReadJson(const std::string& name) { return ContentSource()->ReadJson(name); }

} // namespace Corvane
