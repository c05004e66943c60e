#pragma once
#include "corvane/core/EnumNames.h"

namespace Corvane {

/// How a movement gathers speed (In), comes to rest (Out), or both.
enum class Ease {
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuadratic,
    OutQuadratic,
    InOutQuadratic,
    InCubic,
    OutCubic,
    InOutCubic
};
ENUM_NAMES(Ease, Linear, InSine, OutSine, InOutSine, InQuadratic, OutQuadratic, InOutQuadratic, InCubic, OutCubic,
           InOutCubic)

/// Which part of the way is done after a part of the time, both from 0 to 1.
float Eased(Ease ease, float time);

} // namespace Corvane
