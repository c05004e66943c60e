#include "corvane/core/Log.h"
#include "services/logging/LogFactory.h"
#include "services/logging/LoggerKernel.h"

#include <gtest/gtest.h>
#include <thread>
#include <vector>

using namespace Orvel::ToolKit;

namespace {

/// It has no lock of its own: the kernel calls it by one thread at a time.
struct Counter : ILoggerTarget {
    void Log(LogLevel, SourceType, std::string_view, const std::string& message, const std::exception_ptr&) override {
        total += std::stoi(message);
    }
    int total = 0;
};

TEST(LoggingThreadTest, AllThreadsShareLoggersAndTargets) {
    constexpr int threadCount = 4, lineCount = 500;
    // Written before Counter is registered, since std::stoi would throw on this text.
    LogFactory::CreateFor<Counter>().Info("From the first line on, those of the engine come, too.");
    Counter counter, passing;
    ILoggerTarget *stays = &counter, *comesAndGoes = &passing;
    LoggerKernel::RegisterTargets({&stays, 1});
    std::vector<std::thread> threads;
    for (int thread = 0; thread < threadCount; ++thread)
        threads.emplace_back([&] {
            for (int i = 0; i < lineCount; ++i) {
                // The threads go through the same 500 categories, so they create and look up the
                // same loggers at the same time.
                LogFactory::CreateFor<Counter>(std::to_string(i)).Info(1);
                Corvane::Log(Corvane::LogLevel::Info, "0");
            }
        });
    for (int i = 0; i < lineCount; ++i) {
        LoggerKernel::RegisterTargets({&comesAndGoes, 1});
        LoggerKernel::RemoveTarget(passing);
    }
    for (std::thread& thread : threads) thread.join();
    // Counter doesn't remove itself, and the kernel must not keep a pointer to a local variable.
    LoggerKernel::RemoveTarget(counter);
    EXPECT_EQ(counter.total, threadCount * lineCount);
}

} // namespace
