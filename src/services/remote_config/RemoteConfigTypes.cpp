/*
 * Registers CrossPromo, the record type that RemoteData makes an option of.
 */
#include "services/ServicesTypes.h"

#include "corvane/core/Register.h"
#include "services/remote_config/RemoteData.h"

namespace Orvel::ToolKit {

void RegisterRemoteConfigTypes() { Corvane::Register<Configuration::CrossPromo>(); }

} // namespace Orvel::ToolKit
