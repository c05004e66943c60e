#pragma once
#include <cstdint>
#include <filesystem>
#include <functional>
#include <optional>
#include <span>
#include <string>
#include <vector>

namespace Corvane {

/// An option without a value that only one program has.
struct OwnOption {
    std::string name, help;    // the name with its two dashes
    std::function<void()> use; // called in the running world, before the program's start; if it throws, that is the end
};

/// How somebody starts the program.
struct Options {
    bool headless = false;
    std::filesystem::path script, data; // empty when not given
    std::filesystem::path sharedData;   // no option of its own: `data`, where that is given
    int width = 1280, height = 720;
    bool hasSize = false; // somebody has chosen it
    std::optional<std::uint64_t> seed;
    std::string scene; // in place of the first one; empty when not given
    bool help = false;
    std::vector<const OwnOption*> ownOptions; // those that are given, each once
};

/// Reads the command line without the program's own name. Throws an Error that says in one line what is wrong.
Options ParseOptions(std::span<const char* const> arguments, std::span<const OwnOption> ownOptions);

/// What --help prints: every option, and every step of a script.
std::string HelpText(const std::string& program, std::span<const OwnOption> ownOptions);

} // namespace Corvane
