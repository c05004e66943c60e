#pragma once
#include "services/logging/ILoggerTarget.h"

#include <functional>
#include <vector>

namespace Orvel::ToolKit {

/// Writes to the engine's log in the form of the developer console, "[Area,TAG] message", and always on the main
/// thread: lines of other threads come within a frame, or as the world ends; warnings and errors with the calls that
/// led there.
class DebugConsoleFormatLogTarget : public ILoggerTarget {
public:
    void Log(LogLevel level, SourceType source, std::string_view tag, const std::string& message,
             const std::exception_ptr& exception) override;

    /// A text to leave out of the names of areas, which ILog.h explains.
    void AddExclude(std::string text) { excludeFromNames.push_back(std::move(text)); }
    /// Another text for a class; where it gives none, its area is taken.
    void SetTypeFormatter(std::function<std::string(SourceType)> function) {
        customTypeFormatter = std::move(function);
    }

protected:
    /// The whole line. A message that begins with "[" keeps its own beginning.
    virtual std::string FormatMessage(SourceType source, std::string_view tag, const std::string& message,
                                      const std::exception_ptr& exception) const;

private:
    std::string TypeToString(SourceType source) const;

    std::vector<std::string> excludeFromNames;
    std::function<std::string(SourceType)> customTypeFormatter;
};

} // namespace Orvel::ToolKit
