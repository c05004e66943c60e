/*
 * Puts a level's background and belt pictures into the scene. AfterLoad refuses picture lists that
 * IndexIn couldn't choose from, and the two setters then rely on that.
 */
#include "game/levels/LevelSkinManager.h"

#include "corvane/system/Random.h"
#include "game/conveyor/ConveyorLine.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

namespace {
// With 4 pictures, index 3 is taken as it is and 4 draws a random one. The list must not be empty.
template<class List> std::size_t IndexIn(const List& pictures, int index) {
    int count = int(pictures.size());
    return std::size_t(index < count ? index : Random::Range(0, count));
}
} // namespace

void LevelSkinManager::AfterLoad() {
    if (backgrounds.empty()) throw Error("LevelSkinManager.backgrounds: there must be one at least");
    if (lineArt.empty()) throw Error("LevelSkinManager.lineArt: there must be one at least");
    if (conveyorTopArt.size() < lineArt.size())
        throw Error("LevelSkinManager.conveyorTopArt: there must be one for each of lineArt");
}

void LevelSkinManager::SetBackgroundArt(int backgroundIndex) {
    background->sprite = backgrounds[IndexIn(backgrounds, backgroundIndex)];
}

void LevelSkinManager::SetConveyorArt(int artIndex) {
    // Drawn once for both loops, so that a random line picture still gets the top that belongs to
    // it.
    std::size_t index = IndexIn(lineArt, artIndex);
    for (const Ref<ConveyorLine>& line : lines) line->SetConveyorArt(*lineArt[index]);
    for (const Ref<SpriteRenderer>& top : conveyorTop) top->sprite = conveyorTopArt[index];
}

} // namespace Orvel::Yumbalo
