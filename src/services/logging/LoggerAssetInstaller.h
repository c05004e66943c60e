#pragma once
#include "corvane/assets/Asset.h"
#include "services/logging/LoggerInject.h"

namespace Orvel::ToolKit {

/// Binds logging as a settings asset says: all lines from a level on go to the engine's log.
struct LoggerAssetInstaller : Corvane::Asset {
    FIELDS(LoggerAssetInstaller, ReleaseFilterLogLevel)
    LogLevel ReleaseFilterLogLevel = LogLevel::Info;

    void InstallServices(Corvane::Container& container) const {
        DiLogger(container).BindReleaseFilter(ReleaseFilterLogLevel).BindLogger();
    }
};

} // namespace Orvel::ToolKit
