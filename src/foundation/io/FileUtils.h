#pragma once
#include "corvane/assets/Assets.h"
#include "corvane/assets/Content.h"
#include "corvane/core/Log.h"

namespace Orvel::ToolKit::FileUtils {

// Paths are plain texts here: no file is looked at, and only a "/" parts them.
inline constexpr std::string_view DirSeparators = "/";

/// The way from the first path to the second: from "a/b/c/" to "a/b/d/e.txt" it is "../d/e.txt". The second one itself
/// when they don't begin alike.
std::string GetRelativePath(std::string_view absolutePath, std::string_view relativePath);

struct PathParts {
    std::string directory; // empty, or with a "/" at its end; backslashes have become "/", too
    std::string file;      // without the extension, unless that was asked for
    std::string extension; // with its dot
};
PathParts SplitPath(std::string_view path, bool addExt = false);
std::string StripExtension(std::string_view path);
/// The directory with a separator at its end; empty when there is none.
std::string StripFilename(std::string_view path, bool normalizeSeparator);

/// The asset at an address, which stays loaded for good; null when there is no such T. Throws for a damaged one.
template<class T> T* LoadResource(const std::string& resourcesPath) {
    try {
        return &Corvane::Assets::Get<T>(resourcesPath);
    } catch (const Corvane::NoSuchContent&) {
        return nullptr;
    }
}

/// The same for the address itself and all below it, in the order of their addresses; an empty one means all. A file
/// that can't be read as a T is left out with a warning. Settings don't name their class: give each its own folder.
template<class T> std::vector<T*> LoadResources(const std::string& resourcesPath) {
    std::vector<std::string> addresses = Corvane::Assets::Below<T>(resourcesPath);
    addresses.insert(addresses.begin(), resourcesPath);
    std::vector<T*> all;
    for (const std::string& address : addresses) {
        try {
            if (T* found = LoadResource<T>(address)) all.push_back(found);
        } catch (const Corvane::Error& error) {
            Corvane::Log(Corvane::LogLevel::Warning, error.what());
        }
    }
    return all;
}

} // namespace Orvel::ToolKit::FileUtils
