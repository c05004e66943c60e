/*
 * Finds a name for the owner of failing code and logs the exception in flight under it.
 */
#include "corvane/core/Guarded.h"

#include "corvane/core/MainThread.h"

#include <cstdlib>
#include <cxxabi.h>

namespace Corvane {

static std::string ClassName(const std::type_info& type) {
    char* readable = abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr);
    std::string full = readable ? readable : type.name();
    std::free(readable);
    return full.substr(Detail::LastName(full));
}

std::string WhoIs(const Object* home, const std::type_info* type) {
    bool mayLook = home && MainThread::IsCurrent(); // the tree belongs to the main thread
    std::string title = mayLook ? home->Title() : "";
    return title.empty() && type ? ClassName(*type) : title;
}

void LogFailure(const std::string& who, const char* what) {
    try {
        // Rethrows what the caller's catch block is handling, only to sort it by type; called
        // outside of one, it would end the program.
        throw;
    } catch (const Cancelled&) {
    } catch (...) {
        Log(LogLevel::Error, (who.empty() ? "" : who + ": ") + what + ": " + Describe(std::current_exception()));
    }
}

} // namespace Corvane
