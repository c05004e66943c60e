#pragma once
#include <filesystem>
#include <string>
#include <vector>

namespace Corvane {

/// The languages that the user has chosen, the favourite first: "pt-BR", "en". Empty when the machine doesn't tell.
std::vector<std::string> UserLanguages();

/// What the machine tells of itself; what it doesn't is empty, or 0.
struct Machine {
    std::string system, model, processor, graphics, graphicsVersion;
    int memory = 0, graphicsMemory = 0; // megabytes
};
/// Its graphics are those that the open window draws with. Tests have another `root` for the system's files.
Machine ThisMachine(const std::filesystem::path& root = "/");

/// Where this user's programs keep their files, each in a folder of its own; empty when there is no such place.
std::filesystem::path UserDataFolder();

/// The folder in which the running program lies.
std::filesystem::path ProgramFolder();

} // namespace Corvane
