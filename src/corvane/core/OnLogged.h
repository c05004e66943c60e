#pragma once
#include "corvane/core/Event.h"
#include "corvane/core/Log.h"

namespace Corvane {

/// Tells of each line that has been written on the main thread, except those that its subscribers cause themselves.
Event<LogLevel, const std::string&>& OnLogged();

} // namespace Corvane
