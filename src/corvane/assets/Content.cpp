/*
 * Turns names of content into files by searching a list of folders from the last to the first, so
 * a later folder hides files of the same name in earlier ones. Names are checked before they are
 * joined to a folder, and listings merge all folders. One mutex guards the list; it isn't
 * recursive, so no function here may call another that locks while it holds it.
 */
#include "corvane/assets/Content.h"

#include "corvane/assets/AssetSource.h"

#include <algorithm>
#include <mutex>
#include <nlohmann/json.hpp>
#include <ranges>
#include <set>

namespace Corvane {

namespace fs = std::filesystem;

static std::mutex foldersLock;
static std::vector<fs::path> folders;

void Content::SetFolders(std::vector<fs::path> all) {
    std::lock_guard hold(foldersLock);
    folders = std::move(all);
}

void Content::AddFolder(fs::path folder) {
    std::lock_guard hold(foldersLock);
    // Taken out first, so that a folder added again moves to the end, where it is looked into
    // first, and isn't listed twice.
    std::erase(folders, folder);
    folders.push_back(std::move(folder));
}

void Content::RemoveFolder(const fs::path& folder) {
    std::lock_guard hold(foldersLock);
    std::erase(folders, folder);
}

// Compares whole parts of the path: "a/../b" is refused, while "a..b" is an ordinary name.
static bool IsAllowed(const fs::path& name) {
    if (name.native().find('\0') != std::string::npos) return false; // the system would see another name
    return !name.empty() && name.is_relative() && std::ranges::find(name, "..") == name.end();
}

/// Empty when no folder has it.
static fs::path LookFor(const std::string& name) {
    std::lock_guard hold(foldersLock);
    std::error_code ignored; // a name that is too long, say
    for (const fs::path& folder : folders | std::views::reverse)
        if (fs::is_regular_file(folder / name, ignored)) return folder / name;
    return {};
}

static void RequireAllowed(const std::string& name) {
    if (!IsAllowed(name)) throw NoSuchContent("\"" + name + "\" is no name of content");
}

fs::path Content::Find(const std::string& name) {
    RequireAllowed(name);
    fs::path file = LookFor(name);
    if (file.empty()) throw NoSuchContent("there is no " + name);
    return file;
}

fs::path Content::PathOf(const std::string& name) {
    RequireAllowed(name);
    if (fs::path file = LookFor(name); !file.empty()) return file;
    // LookFor has released the lock by now, so it can be taken again here. The list may have
    // changed in between, hence the check for an empty one.
    std::lock_guard hold(foldersLock);
    if (folders.empty()) throw NoSuchContent("there is no folder for " + name);
    return folders.back() / name;
}

std::vector<std::string> Content::Below(const std::string& name) {
    if (!name.empty() && !IsAllowed(name)) return {};
    std::lock_guard hold(foldersLock);
    std::set<std::string> names;
    std::error_code ignored; // not each folder has it
    for (const fs::path& folder : folders)
        for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder / name, ignored))
            if (entry.is_regular_file(ignored))
                names.insert(entry.path().lexically_relative(folder).lexically_normal().string());
    return {names.begin(), names.end()};
}

std::vector<std::string> Content::NamesIn(const std::string& folder, std::initializer_list<std::string_view> endings) {
    std::set<std::string> names;
    for (const fs::path file : Below(folder))
        if (std::ranges::count(endings, file.extension().native()))
            names.insert(file.lexically_relative(fs::path(folder).lexically_normal()).replace_extension().string());
    return {names.begin(), names.end()};
}

bool Content::Has(const std::string& name) { return IsAllowed(name) && !LookFor(name).empty(); }

Json Content::ReadJson(const std::string& name) { return ContentSource()->ReadJson(name); }

} // namespace Corvane
