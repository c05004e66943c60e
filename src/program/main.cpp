#include "corvane/app/Application.h"
#include "corvane/platform/Surroundings.h"
#include "game/StartGame.h"

int main(int count, char** arguments) {
    const std::filesystem::path here = Corvane::ProgramFolder();
    return Corvane::Run({.name = "yumbalo",
                         .id = "com.orvel.yumbalo",
                         .version = "1.0.0",
                         .buildNumber = 1,
                         .title = "Yumbalo",
                         .icon = "art/app_icon.png",
                         .content = {here / ASSETS_FROM_PROGRAM, here / "content"},
                         .start = Orvel::Yumbalo::StartGame},
                        std::span(arguments, std::size_t(count)).subspan(1));
}
