#pragma once
#include "corvane/core/Task.h"

namespace Orvel::Yumbalo {

/// Opens the first scene and takes the splash away.
Corvane::Task<> StartGame();

} // namespace Orvel::Yumbalo
