#include "media/MediaTypes.h"

namespace Orvel::ToolKit {

void RegisterMediaTypes() {
    RegisterAudioTypes();
    RegisterInputTypes();
}

} // namespace Orvel::ToolKit
