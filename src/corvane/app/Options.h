#pragma once
#include <cstdint>
#include <filesystem>
#include <optional>
#include <span>
#include <string>

namespace Corvane {

/// How somebody starts the program.
struct Options {
    bool headless = false;
    std::filesystem::path script, data; // empty when not given
    std::filesystem::path sharedData;   // no option of its own: `data`, where that is given
    int width = 1280, height = 720;
    std::optional<std::uint64_t> seed;
    std::string scene; // in place of the first one; empty when not given
    bool help = false;
};

/// Reads the command line without the program's own name. Throws an Error that says in one line what is wrong.
Options ParseOptions(std::span<const char* const> arguments);

/// What --help prints: every option, and every step of a script.
std::string HelpText(const std::string& program);

} // namespace Corvane
