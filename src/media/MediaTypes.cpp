#include "media/MediaTypes.h"

namespace Orvel::ToolKit {

void RegisterMediaTypes() { RegisterGuiTypes(); }

} // namespace Orvel::ToolKit
