#include "services/logging/DebugConsoleFormatLogTarget.h"

#include "corvane/core/MainThread.h"
#include "corvane/core/TypeName.h"
#include "corvane/platform/StackTrace.h"
#include "corvane/system/Format.h"
#include "foundation/threading/CorvaneDispatcher.h"
#include "services/logging/CorvaneLogger.h"
#include "services/logging/ExceptionExtension.h"

namespace Orvel::ToolKit {

namespace {
void ReplaceAll(std::string& text, std::string_view part, std::string_view by) {
    for (std::size_t at = 0; (at = text.find(part, at)) != text.npos; at += by.size())
        text.replace(at, part.size(), by);
}
} // namespace

void DebugConsoleFormatLogTarget::Log(LogLevel level, SourceType source, std::string_view tag,
                                      const std::string& message, const std::exception_ptr& exception) {
    if (Corvane::MainThread::IsCurrent())
        return CorvaneLogger::Write(level, FormatMessage(source, tag, message, exception));
    std::string line = FormatMessage(source, tag, message + Corvane::StackTrace(), exception);
    CorvaneDispatcher::Dispatch([level, line] { CorvaneLogger::Write(level, line); });
}

std::string DebugConsoleFormatLogTarget::FormatMessage(SourceType source, std::string_view tag,
                                                       const std::string& message,
                                                       const std::exception_ptr& exception) const {
    std::string line;
    if (!message.starts_with('['))
        line = tag.empty() ? Corvane::Format("[{0}] ", TypeToString(source))
                           : Corvane::Format("[{0},{1}] ", TypeToString(source), tag);
    line += message;
    if (exception) line += ToFormattedString(exception) + "\n";
    return line;
}

std::string DebugConsoleFormatLogTarget::TypeToString(SourceType source) const {
    if (customTypeFormatter)
        if (std::string custom = customTypeFormatter(source); !custom.empty()) return custom;
    std::string name(Corvane::ModuleOf(source.fullName));
    ReplaceAll(name, "::", ".");
    for (const std::string& excluded : excludeFromNames) ReplaceAll(name, excluded, "");
    return name;
}

} // namespace Orvel::ToolKit
