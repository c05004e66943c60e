#include "services/logging/DebugConsoleFormatLogTarget.h"

#include "corvane/core/MainThread.h"
#include "corvane/core/TypeName.h"
#include "corvane/system/Format.h"
#include "services/logging/CallsOfOtherThread.h"
#include "services/logging/CorvaneLogger.h"
#include "services/logging/ExceptionExtension.h"

namespace Orvel::ToolKit {

namespace {
void RemoveAll(std::string& text, std::string_view part) {
    if (part.empty()) return;
    for (std::size_t at = 0; (at = text.find(part, at)) != text.npos;) text.erase(at, part.size());
}

/// A name doesn't tell whether `A::B::C` lies in a namespace or in a class `B`. So the area is taken by its place: it
/// is what follows the maker's own namespaces.
std::string AreaOf(std::string_view fullName) {
    std::string_view scope = Corvane::ModuleOf(fullName.substr(0, fullName.find('('))); // an unnamed namespace ends it
    if (scope.empty()) return std::string(fullName.substr(Corvane::Detail::LastName(fullName)));
    for (std::string_view outer : {"Orvel::", "ToolKit::", "Template::", "Legacy::"})
        if (scope.starts_with(outer)) scope.remove_prefix(outer.size());
    std::string area(scope.substr(0, scope.find("::")));
    return scope == area + "::Vizu" ? area + ".Vizu" : area;
}
} // namespace

void DebugConsoleFormatLogTarget::Log(LogLevel level, SourceType source, std::string_view tag,
                                      const std::string& message, const std::exception_ptr& exception) {
    std::string line = FormatMessage(source, tag, message, exception);
    if (Corvane::MainThread::IsCurrent()) return CorvaneLogger::Write(level, line);
    line.insert(line.size() - line.ends_with('\n'), CallsOfOtherThread(level));
    // Not by the dispatcher, which drops what is left at its end; a world runs what is posted until its very last.
    Corvane::MainThread::Post([level, line] { CorvaneLogger::Write(level, line); });
}

std::string DebugConsoleFormatLogTarget::FormatMessage(SourceType source, std::string_view tag,
                                                       const std::string& message,
                                                       const std::exception_ptr& exception) const {
    std::string line;
    if (!message.starts_with('['))
        line = tag.empty() ? Corvane::Format("[{0}] ", TypeToString(source))
                           : Corvane::Format("[{0},{1}] ", TypeToString(source), tag);
    line += WithReason(message, exception);
    if (exception) line += "\n";
    return line;
}

std::string DebugConsoleFormatLogTarget::TypeToString(SourceType source) const {
    if (customTypeFormatter)
        if (std::string custom = customTypeFormatter(source); !custom.empty()) return custom;
    std::string name = AreaOf(source.fullName);
    for (const std::string& excluded : excludeFromNames) RemoveAll(name, excluded);
    return name;
}

} // namespace Orvel::ToolKit
