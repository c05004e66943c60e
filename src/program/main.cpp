/*
 * Describes the game to the engine, adds options of its own and hands control to Corvane::Run,
 * whose result becomes the exit code. StartGame is passed as a function, so main itself starts
 * nothing of the game.
 */
#include "corvane/app/Application.h"
#include "corvane/platform/Surroundings.h"
#include "game/StartGame.h"
#include "storage/server/SampleStorage.h"

#ifdef ORVEL_TOOLKIT_SCENE
#include "toolkit/scene/Toolkit.h"
#endif

int main(int count, char** arguments) {
    const std::filesystem::path here = Corvane::ProgramFolder(), assets = here / ASSETS_FROM_PROGRAM;
    Corvane::Application game{.name = "yumbalo",
                              .id = "com.orvel.yumbalo",
                              .version = "1.0.0",
                              .buildNumber = 1,
                              .title = "Yumbalo",
                              .icon = "art/app_icon.png",
                              .content = {assets, here / "content"},
                              .start = Orvel::Yumbalo::StartGame};
    // The lambda captures `here` by reference, which holds because main's locals outlast the call
    // of Run below.
    game.ownOptions.push_back({"--sample-storage",
                               "show four invented games; they stay in the data folder, so give --data",
                               [&] { Orvel::ToolKit::Storage::ServeSamples(here / "samples"); }});
#ifdef ORVEL_TOOLKIT_SCENE
    Toolkit::AddTo(game, assets / "../tests/content");
#endif
    // The first argument is the program's own name and is dropped.
    return Corvane::Run(game, std::span(arguments, std::size_t(count)).subspan(1));
}
