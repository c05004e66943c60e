#pragma once
#include "services/logging/ILog.h"
#include "services/logging/ILoggerTarget.h"

namespace Orvel::ToolKit {

namespace LogFactory {

/// The logger of a class, with a tag for its area if it has one. It lives as long as the program; whoever asks again
/// gets the same one.
ILog& Create(SourceType source, std::string_view tag = {});
template<class T> ILog& CreateFor(std::string_view tag = {}) { return Create({Corvane::FullNameOf<T>()}, tag); }

} // namespace LogFactory

} // namespace Orvel::ToolKit
