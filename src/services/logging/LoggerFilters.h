#pragma once
#include "services/logging/ILoggerTarget.h"

#include <functional>

namespace Orvel::ToolKit {

/// Decides which lines are written: those that all filters accept. It is called by one thread at a time.
class ILoggerFilter {
public:
    virtual ~ILoggerFilter() = default;
    virtual bool Accepts(LogLevel level, SourceType source, std::string_view tag,
                         const std::exception_ptr& exception) = 0;
};

class AllowAllFilter final : public ILoggerFilter {
public:
    bool Accepts(LogLevel, SourceType, std::string_view, const std::exception_ptr&) override { return true; }
};

/// All but Debug.
class ReleaseFilter final : public ILoggerFilter {
public:
    bool Accepts(LogLevel level, SourceType, std::string_view, const std::exception_ptr&) override {
        return level > LogLevel::Debug;
    }
};

/// What a function accepts.
class FuncFilter final : public ILoggerFilter {
public:
    using Function = std::function<bool(LogLevel, SourceType, std::string_view tag, const std::exception_ptr&)>;

    /// Throws for an empty function.
    explicit FuncFilter(Function function) : filter(std::move(function)) {
        if (!filter) throw Corvane::InvalidOperation("filter");
    }
    bool Accepts(LogLevel level, SourceType source, std::string_view tag,
                 const std::exception_ptr& exception) override {
        return filter(level, source, tag, exception);
    }

private:
    Function filter;
};

} // namespace Orvel::ToolKit
