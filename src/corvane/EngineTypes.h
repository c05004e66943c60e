#pragma once

namespace Corvane {

/// Makes the engine's own components known to authored data. A world does it when it begins.
void RegisterEngineTypes();

} // namespace Corvane
