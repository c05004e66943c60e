/*
 * Creates the notes' logger under the tag that FileStorageLogFiler drops.
 */
#include "storage/Debug.h"

#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::Storage {

ILog& Debug::Logger() { return LogFactory::CreateFor<Debug>(Tag); }

} // namespace Orvel::ToolKit::Storage
