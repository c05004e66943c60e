#pragma once
#include <filesystem>
#include <string>
#include <vector>

namespace Corvane {

/// The languages that the user has chosen, the favourite first: "pt-BR", "en". Empty when the machine doesn't tell.
std::vector<std::string> UserLanguages();

/// Where this user's programs keep their files, each in a folder of its own; empty when there is no such place.
std::filesystem::path UserDataFolder();

/// The folder in which the running program lies.
std::filesystem::path ProgramFolder();

} // namespace Corvane
