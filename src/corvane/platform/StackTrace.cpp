#include "corvane/platform/StackTrace.h"

#include <cstdlib>
#include <execinfo.h>
#include <memory>

namespace Corvane {

std::string StackTrace() {
    void* calls[64];
    int count = backtrace(calls, std::size(calls));
    std::unique_ptr<char*, decltype(&std::free)> lines(backtrace_symbols(calls, count), std::free);
    std::string text;
    for (int i = 1; lines && i < count; ++i) text += "\n" + std::string(lines.get()[i]);
    return text;
}

} // namespace Corvane
