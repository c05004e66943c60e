/*
 * Keeps one logger for each pair of class name and tag. A logger holds just these two and passes
 * them along with each question to the filter and each line to LoggerKernel.
 */
#include "services/logging/LogFactory.h"

#include "services/logging/LoggerKernel.h"

#include <map>
#include <mutex>

namespace Orvel::ToolKit {

namespace {

class LogSystem final : public ILog {
public:
    LogSystem(SourceType source, std::string_view tag) : source(source), tag(tag) {}

private:
    bool Accepts(LogLevel level, const std::exception_ptr& exception) override {
        return LoggerKernel::AcceptedByFilter(level, source, tag, exception);
    }
    void WriteLine(LogLevel level, const std::string& text, const std::exception_ptr& exception) override {
        LoggerKernel::LogToTargets(level, source, tag, text, exception);
    }

    const SourceType source;
    const std::string tag;
};

} // namespace

ILog& LogFactory::Create(SourceType source, std::string_view tag) {
    if (source.fullName.empty()) throw Corvane::InvalidOperation("Logger source type cannot be null");
    static std::mutex lock;
    // Never torn down: some lines come while the program's other statics end.
    static auto& loggers = *new std::map<std::pair<std::string_view, std::string>, LogSystem>;
    std::lock_guard hold(lock);
    // An existing entry is returned and nothing is built. A map never moves its entries, so
    // references given out earlier stay good. The name is stored as a view and must outlive the
    // map, while the tag is copied.
    return loggers.try_emplace({source.fullName, std::string(tag)}, source, tag).first->second;
}

} // namespace Orvel::ToolKit
