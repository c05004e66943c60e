/*
 * Turns a page name and a short script into a headless run of the whole program. The translated
 * steps and the optional server file go to a temporary folder, the game runs with them, and the
 * exit code, the story and the diary come back. Data starts empty with each call, while pictures
 * go to the working directory and stay.
 */
#include "toolkit/PlayPage.h"

#include "corvane/TemporaryFolder.h"
#include "corvane/app/Application.h"
#include "corvane/core/Trim.h"
#include "corvane/platform/Files.h"
#include "corvane/system/Format.h"
#include "game/StartGame.h"
#include "toolkit/scene/Toolkit.h"

#include <sstream>

namespace Toolkit {

using namespace Corvane;

// The script wants fractions of a 1280 x 720 screen: pixel 640, 360 becomes "tap 0.5 0.5".
static std::string Tap(Vector2 pixel) { return Format("tap {0} {1}\n", pixel.x / 1280, pixel.y / 720); }

// The name has to be one of pages, as the index isn't checked.
static std::string Open(const std::string& page) {
    return Tap(PlaceOfPage(int(std::ranges::find(pages, page) - std::begin(pages))));
}

// The number ends at the first character that is no digit, so a remark may follow an action. A
// page name takes the whole rest of its line and allows none.
static std::string StepOf(const std::string& line) {
    if (line.starts_with("page ")) return Open(line.substr(5));
    if (line.starts_with("action ")) return Tap(PlaceOfAction(std::stoi(line.substr(7))));
    return line + "\n";
}

PageReport PlayPage(const std::string& page, const std::string& script, const std::string& server) {
    std::string steps = "wait 2\n" + Open(page) + "wait 0.2\n";
    std::istringstream lines(script);
    // Scripts are indented in the tests, and StepOf looks for its words at the very start of a
    // line.
    for (std::string line; std::getline(lines, line);) steps += StepOf(std::string(Trim(line)));

    const TemporaryFolder folder;
    // The arguments below only point into these strings, so both must live until Run is over.
    const std::string data = folder / "data", file = folder / "script";
    WriteFileAtomically(file, steps);
    const std::filesystem::path cloud = folder / "data/cloud", diary = cloud / "events.jsonl";
    std::filesystem::create_directories(cloud);
    if (!server.empty()) WriteFileAtomically(cloud / "server.json", server);
    std::filesystem::create_directories("pictures");
    const char* arguments[] = {"--headless", "--scene", "Toolkit", "--data", data.c_str(), "--script", file.c_str()};
    Application game{.name = "yumbalo",
                     .id = "com.orvel.yumbalo",
                     .version = "1.0.0",
                     .content = {ORVEL_ASSETS, ORVEL_CONTENT},
                     .start = Orvel::Yumbalo::StartGame};
    AddTo(game, ORVEL_TEST_CONTENT);
    const int exitCode = Run(game, arguments);
    return {exitCode, TakeStory(), exists(diary) ? ReadFile(diary) : ""};
}

} // namespace Toolkit
