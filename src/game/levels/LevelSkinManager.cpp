#include "game/levels/LevelSkinManager.h"

#include "corvane/system/Random.h"
#include "game/conveyor/ConveyorLine.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

namespace {
template<class List> std::size_t IndexIn(const List& pictures, int index) {
    int count = int(pictures.size());
    return std::size_t(index < count ? index : Random::Range(0, count));
}
} // namespace

void LevelSkinManager::SetBackgroundArt(int backgroundIndex) {
    background->sprite = backgrounds[IndexIn(backgrounds, backgroundIndex)];
}

void LevelSkinManager::SetConveyorArt(int artIndex) {
    std::size_t index = IndexIn(lineArt, artIndex);
    for (const Ref<ConveyorLine>& line : lines) line->SetConveyorArt(*lineArt[index]);
    for (const Ref<SpriteRenderer>& top : conveyorTop) top->sprite = conveyorTopArt[index];
}

} // namespace Orvel::Yumbalo
