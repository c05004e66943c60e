#include "corvane/app/Application.h"

#include "corvane/app/Splash.h"
#include "corvane/app/Vibrator.h"
#include "corvane/core/Waits.h"
#include "corvane/platform/Files.h"
#include "corvane/scene/World.h"
#include "corvane/system/DateTime.h"
#include "corvane/system/Preferences.h"
#include "corvane/system/Random.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <unistd.h>

using namespace Corvane;
using testing::HasSubstr;
namespace fs = std::filesystem;

/// Runs programs in this process, without a window, in a folder of their own.
class ApplicationTest : public testing::Test {
protected:
    ApplicationTest() {
        fs::create_directories(folder / "content" / "art");
        SaveImage(folder / "content" / "art" / "splash.png", Image(4, 2, {250, 200, 50}));
        WriteFileAtomically(folder / "content" / "art" / "atlas.json", R"({"pages": ["splash.png"], "sprites": {
            "logo": {"page": 0, "rect": [0, 0, 2, 2], "pixelsPerUnit": 0.01},
            "splash_back": {"page": 0, "rect": [2, 0, 2, 2], "pixelsPerUnit": 0.01}}})");
    }
    ~ApplicationTest() override { fs::remove_all(folder); }

    struct Outcome {
        int exitCode;
        std::string output, complaint;
    };
    Outcome Start(std::vector<std::string> arguments) {
        std::vector<const char*> texts;
        for (const std::string& argument : arguments) texts.push_back(argument.c_str());
        testing::internal::CaptureStdout();
        testing::internal::CaptureStderr();
        int exitCode =
            Run({.name = "sample", .id = "id", .version = "1", .content = {folder / "content"}, .start = start}, texts);
        return {exitCode, testing::internal::GetCapturedStdout(), testing::internal::GetCapturedStderr()};
    }
    Outcome Play(const std::string& script, std::vector<std::string> more = {}) {
        WriteFileAtomically(folder / "script", script);
        std::vector<std::string> arguments{"--headless",    "--size",   "64x36",          "--data",
                                           folder / "data", "--script", folder / "script"};
        arguments.insert(arguments.end(), more.begin(), more.end());
        return Start(arguments);
    }

    static fs::path NewFolder() {
        std::string name = (fs::temp_directory_path() / "application-XXXXXX").string();
        if (!mkdtemp(name.data())) throw std::runtime_error("no temporary folder");
        return name;
    }
    const fs::path folder = NewFolder();
    std::function<Task<>()> start = [] { return Task<>(); };
};
