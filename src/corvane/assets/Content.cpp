#include "corvane/assets/Content.h"

#include "corvane/core/Error.h"
#include "corvane/platform/Files.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace Corvane {

namespace fs = std::filesystem;

std::vector<fs::path> Content::folders;

void Content::AddFolder(fs::path folder) {
    if (std::ranges::find(folders, folder) == folders.end()) folders.insert(folders.begin(), std::move(folder));
}

static bool IsAllowed(const fs::path& name) {
    return !name.empty() && name.is_relative() && std::ranges::find(name, "..") == name.end();
}

fs::path Content::Find(const std::string& name) {
    if (!IsAllowed(name)) throw Error("\"" + name + "\" is no name of content");
    for (const fs::path& folder : folders)
        if (fs::is_regular_file(folder / name)) return folder / name;
    throw Error("there is no " + name);
}

bool Content::Has(const std::string& name) {
    return IsAllowed(name) &&
           std::ranges::any_of(folders, [&](const fs::path& folder) { return fs::is_regular_file(folder / name); });
}

Json Content::ReadJson(const std::string& name) {
    std::string text = ReadFile(Find(name));
    try {
        return ParseJson(text);
    } catch (const Error& error) {
        throw Error(name + ": " + error.what());
    }
}

} // namespace Corvane
