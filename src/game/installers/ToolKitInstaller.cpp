#include "game/installers/ToolKitInstaller.h"

#include "foundation/threading/CorvaneDispatcher.h"
#include "services/logging/LoggerInject.h"

namespace Orvel::Yumbalo {

void ToolKitInstaller::InstallServices(Corvane::Container& container) const {
    ToolKit::BindCorvaneDispatcher(container);
    auto logger = ToolKit::DiLogger(container);
    logger.BindReleaseFilter(MinLogLevel).BindLogger().BindDebugConsoleFormatLog();
    if (MinLogLevel == ToolKit::LogLevel::Debug) logger.BindFilter<ToolKit::AllowAllFilter>();
}

} // namespace Orvel::Yumbalo
