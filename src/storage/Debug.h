#pragma once
#include "services/logging/ILog.h"
#include "services/logging/LoggerFilters.h"

namespace Orvel::ToolKit::Storage {

/// The storage's own notes: one line of all pieces, texts or numbers, with nothing between them.
struct Debug {
    static constexpr std::string_view Tag = "FileStorage";

    static void Log(const auto&... pieces) {
        Logger().Debug([&] { return Join(pieces...); });
    }
    static void LogError(const auto&... pieces) {
        Logger().Error([&] { return Join(pieces...); });
    }

private:
    static ILog& Logger();
    static std::string Join(const auto&... pieces) {
        return (std::string() + ... + Corvane::FormatValue(pieces).ToText());
    }
};

/// Drops these notes, errors too.
class FileStorageLogFiler final : public ILoggerFilter {
public:
    bool Accepts(LogLevel, SourceType, std::string_view tag, const std::exception_ptr&) override {
        return tag != Debug::Tag;
    }
};

} // namespace Orvel::ToolKit::Storage
