/*
 * Turns the first answer to the exit form into a click sound and an event, and quits the
 * application if the answer is ExitGame.
 */
#include "menus/side_menus/ExitFormMenu.h"

#include "corvane/scene/World.h"
#include "media/audio/Audio.h"

namespace Orvel::ToolKit::StandardMenus {

void ExitFormUIView::SelectAnswer(ExitFormAnswerType answer) {
    if (!TakeAnswer()) return;
    Audio::PlayClick(1);
    if (answer != ExitFormAnswerType::ExitGame) return FireClosed({"Closed"});
    FireSucceed({"Quit"});
    // Comes last, so that the event is raised before the world is told to quit.
    Corvane::world->Quit();
}

const MenuEntry* ExitFormMenu::Menu() const {
    const std::vector<MenuEntry>& entries = manifest->ExitForm.MenuList;
    // Null stands for an empty group, as front() on an empty vector is undefined.
    return entries.empty() ? nullptr : &entries.front();
}

} // namespace Orvel::ToolKit::StandardMenus
