#pragma once
#include "corvane/TemporaryFolder.h"
#include "corvane/app/Application.h"
#include "corvane/core/Container.h"
#include "corvane/core/Waits.h"
#include "corvane/platform/Files.h"
#include "corvane/platform/Image.h"
#include "corvane/scene/World.h"
#include "game/StartGame.h"
#include "game/customers/Customer.h"
#include "services/cloud/DiaryLines.h"
#include "services/options/OptionsFactory.h"
#include "storage/server/SampleStorage.h"

#include <gmock/gmock.h>

using namespace Corvane;
using namespace Orvel::ToolKit;

/// The whole game on real files, launched as often as the test likes.
class LaunchTest : public testing::Test {
protected:
    struct Outcome {
        int exitCode = -1;
        double begunAt = -1;
        std::string greeting;   // an option, as it stood in the last frame
        bool isPlaying = false; // in the last frame: time runs, and a customer is there
        std::string log;
    };

    void Write(const std::string& name, const std::string& text) {
        create_directories((folder / name).parent_path());
        WriteFileAtomically(folder / name, text);
    }
    /// `more` are further members of the file, each with a comma before it.
    void Serve(const std::string& greeting, const std::string& more = "") {
        Write("data/cloud/server.json", R"({"values": {"app_test_greeting": ")" + greeting + "\"}" + more + "}");
    }
    Outcome Launch(const std::string& script = "wait 1.5", const char* size = "1280x720") {
        Write("script", script);
        const std::string data = folder / "data", scriptFile = folder / "script";
        const char* arguments[] = {"--headless",       "--data", data.c_str(), "--script",
                                   scriptFile.c_str(), "--size", size};
        Outcome outcome;
        testing::internal::CaptureStdout();
        outcome.exitCode = Corvane::Run({.name = "yumbalo",
                                         .id = "test",
                                         .version = "1.0.0",
                                         .content = {ORVEL_ASSETS, ORVEL_CONTENT, folder / "content"},
                                         .start = [&] { return StartAndWatch(&outcome); }},
                                        arguments);
        outcome.log = testing::internal::GetCapturedStdout();
        return outcome;
    }

    /// The lines of performance.txt that hold a word, from there on.
    std::vector<std::string> Steps(const std::string& word) const {
        std::vector<std::string> steps;
        std::istringstream lines(ReadFile(folder / "data/performance.txt"));
        for (std::string line; std::getline(lines, line);)
            if (line.find(word) != line.npos) steps.push_back(line.substr(line.find(word) + word.size()));
        return steps;
    }
    /// What the diary has got since the last call about some matters.
    std::vector<std::string> Diary(const char* matters = "Logo|terms|^attribution") const {
        std::vector<std::string> lines = TakeDiaryLines(folder / "data");
        const std::regex wanted(matters);
        std::erase_if(lines, [&](const std::string& line) { return !std::regex_search(line, wanted); });
        return lines;
    }
    std::string Shot(const std::string& name) const { return "shot " + (folder / name).string() + "\n"; }
    /// How far two pictures are apart, from 0 to 255.
    double Difference(const std::string& first, const std::string& second) const {
        const Image a = LoadImage(folder / first), b = LoadImage(folder / second);
        double sum = 0;
        for (std::size_t i = 0; i < a.pixels.size(); ++i) sum += std::abs(a.pixels[i].g - b.pixels[i].g);
        return sum / double(a.pixels.size());
    }

    bool withSamples = false; // as with --sample-storage
    std::function<void()> whenBegun = [] {};
    std::function<Task<>()> besideTheLaunch = [] { return Task<>(); };

private:
    Task<> StartAndWatch(Outcome* outcome) {
        if (withSamples) Storage::ServeSamples("samples");
        besideTheLaunch().Forget();
        co_await Orvel::Yumbalo::StartGame();
        outcome->begunAt = Time().unscaled;
        whenBegun();
        auto& greeting = world->container->Resolve<Configuration::OptionsFactory>().Create(
            AppAnalyticsKey("test", "greeting"), std::string("default"));
        for (;; co_await NextFrame()) {
            outcome->greeting = greeting.Value();
            outcome->isPlaying = Time().scale > 0 && world->Find<Orvel::Yumbalo::Customer>();
        }
    }

    TemporaryFolder folder;
};
