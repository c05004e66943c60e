#pragma once
#include "corvane/core/Task.h"

namespace Orvel::Yumbalo {

/// Installs the services and opens the scene "Loading", from where the states of `app_flow` lead to the play button.
/// Ends when that can be pressed, or fails when one of the two scenes can't be loaded.
Corvane::Task<> StartGame();

} // namespace Orvel::Yumbalo
