#pragma once
#include "services/logging/ILoggerTarget.h"

#include <functional>
#include <vector>

namespace Orvel::ToolKit {

/// Writes to the engine's log in the form of the developer console, "[Module,TAG] message", and always on the main
/// thread: lines of other threads come at the dispatcher's next turn, with the calls that led there.
class DebugConsoleFormatLogTarget : public ILoggerTarget {
public:
    void Log(LogLevel level, SourceType source, std::string_view tag, const std::string& message,
             const std::exception_ptr& exception) override;

    /// The module of a class is its namespace, without these texts.
    void AddExclude(std::string text) { excludeFromNames.push_back(std::move(text)); }
    /// Another text for a class; where it gives none, the module is taken.
    void SetTypeFormatter(std::function<std::string(SourceType)> function) {
        customTypeFormatter = std::move(function);
    }

protected:
    /// The whole line. A message that begins with "[" keeps its own beginning.
    virtual std::string FormatMessage(SourceType source, std::string_view tag, const std::string& message,
                                      const std::exception_ptr& exception) const;

private:
    std::string TypeToString(SourceType source) const;

    std::vector<std::string> excludeFromNames{"Orvel.ToolKit.", "Orvel.Legacy."};
    std::function<std::string(SourceType)> customTypeFormatter;
};

} // namespace Orvel::ToolKit
