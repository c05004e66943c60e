#pragma once
#include "corvane/math/Color.h"
#include "corvane/scene/Component.h"

namespace Corvane {

/// A colour over the whole picture, above all cameras and canvases, while it is enabled. It catches no touches.
class ScreenCover final : public Component {
    FIELDS(ScreenCover, color)
public:
    Color color = Color::Clear;

    /// Those that take part now, in the order in which they came and are drawn.
    static const std::vector<ScreenCover*>& All() { return all; }

protected:
    void OnEnable() override { all.push_back(this); }
    void OnDisable() override { std::erase(all, this); }

private:
    static inline std::vector<ScreenCover*> all;
};

} // namespace Corvane
