#pragma once
#include "corvane/core/JsonText.h"

#include <filesystem>
#include <string>
#include <vector>

namespace Corvane {

/// What was asked for isn't there; what is there but damaged is a plain Error.
struct NoSuchContent : Error {
    using Error::Error;
};

/// The folders that hold what the program loads. Names in data come from anywhere, so this is the only way from a name
/// to a file: it refuses absolute names and "..", and nothing outside the folders can be reached. Any thread may ask.
class Content {
public:
    /// These and no others; the later ones are looked into first.
    static void SetFolders(std::vector<std::filesystem::path> all);
    /// From now on it is looked into before all others.
    static void AddFolder(std::filesystem::path folder);
    static void RemoveFolder(const std::filesystem::path& folder);

    /// Throws NoSuchContent for a name that is refused, or that no folder has.
    static std::filesystem::path Find(const std::string& name);
    static bool Has(const std::string& name);
    /// Where a file is, or else would be looked for first. Throws NoSuchContent for a name that is refused.
    static std::filesystem::path PathOf(const std::string& name);
    /// The names of all files in and below a folder, sorted; an empty name means all. None for one that is refused.
    static std::vector<std::string> Below(const std::string& name);
    /// Those of them that have one of these endings, without the folder and the ending: "chew" for "sound/chew.wav".
    static std::vector<std::string> NamesIn(const std::string& folder, std::initializer_list<std::string_view> endings);
    /// Parses a file; what is wrong with it comes with its name.
    static Json ReadJson(const std::string& name);
};

} // namespace Corvane
