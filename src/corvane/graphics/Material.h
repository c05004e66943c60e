#pragma once
#include "corvane/assets/Asset.h"
#include "corvane/math/Color.h"
#include "corvane/math/Vector.h"

namespace Corvane {

/// What changes a renderer's look besides its own fields.
struct MaterialValues {
    FIELDS(MaterialValues, color, textureOffset)
    Color color;           // tints it
    Vector2 textureOffset; // moves a repeating texture, in widths of it
};

/// The same for all renderers that share it.
class Material final : public Asset {
    FIELDS(Material, values)
public:
    MaterialValues values;
};

} // namespace Corvane
