#pragma once
#include "corvane/core/Task.h"

namespace Orvel::Yumbalo {

/// Loads the services, opens the first scene and takes the splash away.
Corvane::Task<> StartGame();

} // namespace Orvel::Yumbalo
