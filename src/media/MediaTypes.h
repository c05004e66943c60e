#pragma once

namespace Orvel::ToolKit {

/// Makes the classes of this library known to authored data.
void RegisterMediaTypes();

// Its parts: each folder lists its own classes.
void RegisterAudioTypes();
void RegisterInputTypes();
void RegisterGuiTypes();

} // namespace Orvel::ToolKit
