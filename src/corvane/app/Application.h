#pragma once
#include "corvane/app/Options.h"
#include "corvane/core/Task.h"

#include <filesystem>
#include <functional>
#include <span>
#include <string>
#include <vector>

namespace Corvane {

/// What makes one program differ from another.
struct Application {
    std::string name, id, version;
    int buildNumber = 0;
    std::string title = name;                   // what people read
    std::string icon{};                         // the window's: a picture among the content
    std::vector<std::filesystem::path> content; // folders; the later ones are looked into first
    /// Begins the program in a running world, before its first frame, with the splash still on the screen. The world's
    /// container has the device's Opener. If it fails, the program ends.
    std::function<Task<>()> start;
    std::vector<OwnOption> ownOptions{};
    bool endsItself = false; // without a window any other program ends with its script, and so needs one
};

/// Runs it from its command line to its end and gives its exit code: 0; 1 when a run without a window has logged an
/// error; 2 when it couldn't start, which one line on the standard error has explained. Only one copy runs with
/// a data folder: a second one can't start.
int Run(const Application& application, std::span<const char* const> arguments);

} // namespace Corvane
