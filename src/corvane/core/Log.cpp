/*
 * Passes a line to the capture if one is set, or else to the handler or standard output and then
 * to the OnLogged subscribers. Writing holds a lock; announcing follows after it, on the main
 * thread only. Describe turns a caught exception, with those inside it, into text for such lines.
 */
#include "corvane/core/Log.h"

#include "corvane/core/MainThread.h"
#include "corvane/core/OnLogged.h"

#include <atomic>
#include <cstdio>
#include <mutex>
#include <utility>

namespace Corvane {

namespace {
std::recursive_mutex lock; // a handler may log itself
LogHandler& Handler() {
    static LogHandler handler;
    return handler;
}
std::atomic<LogCapture> capture = nullptr;

void Write(LogLevel level, const std::string& text) {
    std::lock_guard hold(lock);
    // Runs a copy, so a handler that replaces itself through SetLogHandler doesn't destroy the
    // function that is running.
    if (LogHandler handler = Handler()) return handler(level, text);
    static constexpr const char* prefixes[] = {"", "warning: ", "error: "};
    std::printf("%s%s\n", prefixes[int(level)], text.c_str());
}

void Announce(LogLevel level, const std::string& text) {
    static bool isAnnouncing = false;
    // The thread test comes first, so only the main thread touches the plain flag. A subscriber's
    // own lines, and the error that Guarded logs for it, find it set and stop here.
    if (!MainThread::IsCurrent() || std::exchange(isAnnouncing, true)) return;
    Guarded("log", [&] { OnLogged()(level, text); });
    isAnnouncing = false;
}
} // namespace

Event<LogLevel, const std::string&>& OnLogged() {
    static auto& event = *new Event<LogLevel, const std::string&>; // lines are written to the very last
    return event;
}

void SetLogCapture(LogCapture newCapture) { capture = newCapture; }

void Log(LogLevel level, const std::string& text) {
    // Loaded once, so a change between test and call can't yield null.
    if (LogCapture present = capture) return present(level, text);
    WriteToLog(level, text);
}

void WriteToLog(LogLevel level, const std::string& text) {
    Write(level, text);
    Announce(level, text);
}

LogHandler SetLogHandler(LogHandler handler) {
    std::lock_guard hold(lock);
    return std::exchange(Handler(), std::move(handler));
}

std::string Describe(const std::exception_ptr& error) {
    try {
        std::rethrow_exception(error);
    } catch (const AggregateError& e) {
        std::string text = e.what();
        // An aggregate "a" that holds "b" and "c" gives "a; b; c".
        for (const std::exception_ptr& each : e.errors) text += "; " + Describe(each);
        return text;
    } catch (const std::exception& e) {
        std::string text = e.what();
        try {
            std::rethrow_if_nested(e);
        } catch (...) {
            text += "; because of: " + Describe(std::current_exception());
        }
        return text;
    } catch (...) {
        return "an exception of an unknown type";
    }
}

} // namespace Corvane
