/*
 * Keeps the process-wide lists of filters and targets and passes log lines through them. A logger
 * first asks AcceptedByFilter and then calls LogToTargets, each of which walks the list that was
 * present when it began. One recursive lock covers changes and walks, so filters and targets are
 * called by one thread at a time and may still log or register from inside a call. The lists hold
 * bare pointers and own nothing.
 */
#include "services/logging/LoggerKernel.h"

#include "services/logging/CorvaneLogTarget.h"

#include <algorithm>
#include <array>
#include <memory>
#include <mutex>
#include <vector>

namespace Orvel::ToolKit::LoggerKernel {

namespace {

/// Each change makes a new list, so that a walk goes on over the old one.
template<class T> class Registered {
public:
    using List = std::vector<T*>;

    std::shared_ptr<const List> Present() const { return list; }
    // Joins both parts in order and keeps the first of each duplicate. With A, B present and B, C
    // new, RegisterTargets passes the present ones first and gets A, B, C, while RegisterFilters
    // passes the new ones first and gets B, C, A. The new list is complete before it replaces the
    // old one, which one of the spans looks into.
    void Set(std::span<T* const> first, std::span<T* const> second) {
        List joined;
        for (std::span part : {first, second})
            for (T* each : part)
                if (std::ranges::find(joined, each) == joined.end()) joined.push_back(each);
        list = std::make_shared<const List>(std::move(joined));
    }
    // A walk that is under way on this thread still reaches the removed one, since it holds the
    // old list. Another thread's removal waits for the lock, and so until that walk is over.
    void Remove(T& gone) {
        List left = *list;
        std::erase(left, &gone);
        list = std::make_shared<const List>(std::move(left));
    }

private:
    std::shared_ptr<const List> list = std::make_shared<const List>();
};

struct Kernel {
    std::recursive_mutex loggingLock; // filters and targets may log themselves
    CorvaneLogTarget defaultLogTarget;
    Registered<ILoggerTarget> targets;
    Registered<ILoggerFilter> filters;

    /// For a filter or target that has just thrown.
    void Report(std::string_view tag) {
        static constexpr SourceType source{"Orvel::ToolKit::LoggerKernel"};
        // It goes straight to the default target and not through LogToTargets, so a target that
        // throws can't be called again by its own report. It must run inside a catch block, where
        // current_exception is the one just caught.
        defaultLogTarget.Log(LogLevel::Error, source, tag, {}, std::current_exception());
    }
};

/// It is never torn down, since lines may come until the very end.
Kernel& TheKernel() {
    static Kernel& kernel = *new Kernel;
    return kernel;
}

} // namespace

void RegisterTarget(ILoggerTarget& target) { RegisterTargets(std::array{&target}); }
void RegisterTargets(std::span<ILoggerTarget* const> targets) {
    Kernel& kernel = TheKernel();
    std::lock_guard hold(kernel.loggingLock);
    kernel.targets.Set(*kernel.targets.Present(), targets);
}
void RemoveTarget(ILoggerTarget& target) {
    Kernel& kernel = TheKernel();
    std::lock_guard hold(kernel.loggingLock);
    kernel.targets.Remove(target);
}

void RegisterFilter(ILoggerFilter& filter) {
    Kernel& kernel = TheKernel();
    std::lock_guard hold(kernel.loggingLock);
    kernel.filters.Set(*kernel.filters.Present(), std::array{&filter});
}
void RegisterFilters(std::span<ILoggerFilter* const> filters) {
    Kernel& kernel = TheKernel();
    std::lock_guard hold(kernel.loggingLock);
    kernel.filters.Set(filters, *kernel.filters.Present());
}
void RemoveFilter(ILoggerFilter& filter) {
    Kernel& kernel = TheKernel();
    std::lock_guard hold(kernel.loggingLock);
    kernel.filters.Remove(filter);
}

bool AcceptedByFilter(LogLevel level, SourceType source, std::string_view tag, const std::exception_ptr& exception) {
    Kernel& kernel = TheKernel();
    std::lock_guard hold(kernel.loggingLock);
    auto filters = kernel.filters.Present();
    try {
        // It stops at the first filter that refuses, so those after it aren't asked. With no
        // filters all_of is true, and each line is accepted.
        return std::ranges::all_of(
            *filters, [&](ILoggerFilter* filter) { return filter->Accepts(level, source, tag, exception); });
    } catch (...) {
        kernel.Report(tag);
        return true;
    }
}

void LogToTargets(LogLevel level, SourceType source, std::string_view tag, const std::string& message,
                  const std::exception_ptr& exception) {
    Kernel& kernel = TheKernel();
    std::lock_guard hold(kernel.loggingLock);
    auto targets = kernel.targets.Present();
    if (targets->empty()) return kernel.defaultLogTarget.Log(level, source, tag, message, exception);
    for (ILoggerTarget* target : *targets) {
        // The try is inside the loop, so that the targets after one that throws still get the
        // line.
        try {
            target->Log(level, source, tag, message, exception);
        } catch (...) {
            kernel.Report(tag);
        }
    }
}

} // namespace Orvel::ToolKit::LoggerKernel
