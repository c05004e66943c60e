#include "media/MediaTypes.h"

namespace Orvel::ToolKit {

void RegisterMediaTypes() { RegisterAudioTypes(); }

} // namespace Orvel::ToolKit
