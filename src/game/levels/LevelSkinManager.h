#pragma once
#include "corvane/graphics/SpriteRenderer.h"

#include <vector>

namespace Orvel::Yumbalo {

class ConveyorLine;

/// Changes the pictures behind a level. An index past the end of the pictures means a random one.
class LevelSkinManager : public Corvane::Component {
    FIELDS(LevelSkinManager, background, lines, conveyorTop, lineArt, conveyorTopArt, backgrounds)
public:
    void SetBackgroundArt(int backgroundIndex);
    void SetConveyorArt(int artIndex);

private:
    using Sprites = std::vector<Corvane::Ref<Corvane::Sprite>>;

    void AfterLoad();

    Corvane::Ref<Corvane::SpriteRenderer> background;
    std::vector<Corvane::Ref<ConveyorLine>> lines;
    std::vector<Corvane::Ref<Corvane::SpriteRenderer>> conveyorTop;
    Sprites lineArt, conveyorTopArt; // a top for each line
    Sprites backgrounds;
};

} // namespace Orvel::Yumbalo
