#include "cross_promo/CrossPromoTypes.h"

namespace Orvel::ToolKit {

void RegisterCrossPromoTypes() {}

} // namespace Orvel::ToolKit
