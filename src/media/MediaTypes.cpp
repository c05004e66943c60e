#include "media/MediaTypes.h"

namespace Orvel::ToolKit {

void RegisterMediaTypes() {}

} // namespace Orvel::ToolKit
