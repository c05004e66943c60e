#pragma once
#include "corvane/core/EnumNames.h"

namespace Orvel::ToolKit::Configuration {

/// Which provider a value comes from, as bits. Where a source is wanted, NoSource means any.
enum class Source {
    NoSource = 0,
    CorvaneRemoteSettings = 1,
    CorvaneConfig = 2,
    CloudRemoteConfig = 4,
    DefaultConfig = 8,
    DebugClient = 16
};
ENUM_NAMES(Source, NoSource, CorvaneRemoteSettings, CorvaneConfig, CloudRemoteConfig, DefaultConfig, DebugClient)

} // namespace Orvel::ToolKit::Configuration
