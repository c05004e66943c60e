#pragma once

namespace Orvel::Yumbalo {

/// Makes the game's classes, and those of all that it stands on, known to authored data.
void RegisterGameTypes();

} // namespace Orvel::Yumbalo
