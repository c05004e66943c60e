/*
 * Runs the registrations of the three folders, audio first, then interface and input.
 */
#include "media/MediaTypes.h"

namespace Orvel::ToolKit {

void RegisterMediaTypes() {
    RegisterAudioTypes();
    RegisterGuiTypes();
    RegisterInputTypes();
}

} // namespace Orvel::ToolKit
