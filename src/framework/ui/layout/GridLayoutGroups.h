#pragma once
#include "corvane/ui/GridLayoutGroup.h"

namespace Orvel::Template::Vizu {

/// Chooses its horizontal spacing once, when it wakes: as many of its children as fit into a row fill the width, each
/// with one spacing. Without children, or without room for one, the spacing stays.
class AdaptiveGridLayoutGroup final : public Corvane::GridLayoutGroup {
    FIELDS(AdaptiveGridLayoutGroup)
protected:
    void Wake() override {
        const Corvane::Ref own = dynamic_cast<Corvane::ElementRect*>(&GetTransform());
        const float width = own->Size().x;
        const float cells = std::min(float(own->Children().size()), std::trunc(width / cellSize.x));
        if (cells > 0) spacing.x = (width - cellSize.x * cells) / cells;
    }
};

/// A grid whose last line is aligned by its own length, so it can stand in the middle.
class CenterGridLayoutGroup final : public Corvane::GridLayoutGroup {
    FIELDS(CenterGridLayoutGroup)
protected:
    bool AlignsLastLine() const override { return true; }
};

} // namespace Orvel::Template::Vizu
