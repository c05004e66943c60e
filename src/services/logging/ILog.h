#pragma once
#include "corvane/system/Format.h"
#include "services/logging/LogLevel.h"

#include <concepts>
#include <exception>

namespace Orvel::ToolKit {

/// The log of one class, which gets it by injection or from LogFactory. Any thread may use it. A message is one value
/// of any kind, an exception too, a text with places for values, or a function that is only called if somebody reads
/// the line:
///
///     log.Info("{0} of {1} levels", loaded, all);
///     log.Debug([&] { return Describe(order); });
///
/// A line begins with the area of its class, and the area is the namespace. So give each area of the toolkit one of its
/// own, right inside the toolkit's: classes of `Orvel::ToolKit::Analytics` write "[Analytics] ...", those of
/// `Orvel::Yumbalo` "[Yumbalo] ...". Whatever is nested in an area, classes or namespaces, belongs to it.
class ILog {
public:
    virtual ~ILog() = default;

    template<class... Values> void Debug(const Values&... message) { Write(LogLevel::Debug, nullptr, message...); }
    template<class... Values> void Info(const Values&... message) { Write(LogLevel::Info, nullptr, message...); }
    template<class... Values> void Warning(const Values&... message) { Write(LogLevel::Warning, nullptr, message...); }
    template<class... Values> void Error(const Values&... message) { Write(LogLevel::Error, nullptr, message...); }
    /// With the error that is the reason, whose text follows: log.Error(std::current_exception(), "not saved").
    template<class Message, class... Values>
    void Error(const std::exception_ptr& exception, const Message& message, const Values&... values) {
        Write(LogLevel::Error, exception, message, values...);
    }
    /// With an exception, or null, that no filter gets to see.
    template<class... Values> void LogFormat(LogLevel level, std::string_view format,
                                             const std::exception_ptr& exception, const Values&... values) {
        if (Accepts(level, nullptr)) WriteLine(level, Corvane::Format(format, values...), exception);
    }

private:
    virtual bool Accepts(LogLevel level, const std::exception_ptr& exception) = 0;
    virtual void WriteLine(LogLevel level, const std::string& text, const std::exception_ptr& exception) = 0;

    template<class... Values>
    void Write(LogLevel level, const std::exception_ptr& exception, const Values&... message) {
        if (Accepts(level, exception)) WriteLine(level, Text(message...), exception);
    }
    template<class Message, class... Values> static std::string Text(const Message& message, const Values&... values) {
        if constexpr (std::invocable<const Message&>)
            return Text(message());
        else if constexpr (std::same_as<Message, std::exception_ptr>)
            return message ? Corvane::Describe(message) : std::string();
        else if constexpr (sizeof...(Values) == 0)
            return Corvane::FormatValue(message).ToText(); // braces in it mean nothing
        else
            return Corvane::Format(message, values...);
    }
};

} // namespace Orvel::ToolKit
