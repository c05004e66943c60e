/*
 * Keeps a table of address ranges, each entered and removed by one Residence, and finds the object
 * that an address lives in.
 */
#include "corvane/core/Residence.h"

#include <map>
#include <mutex>

namespace Corvane {

namespace {
struct Range {
    const char* end;
    Object* home;
};
std::mutex lock;
std::map<const char*, Range> ranges; // by where each begins
} // namespace

Residence::Residence(const void* at, std::size_t size, Object& home) : begin(static_cast<const char*>(at)) {
    std::lock_guard hold(lock);
    ranges[begin] = {begin + size, &home};
}

Residence::~Residence() {
    std::lock_guard hold(lock);
    ranges.erase(begin);
}

Object* Residence::HomeAt(const void* address) {
    auto* at = static_cast<const char*>(address);
    std::lock_guard hold(lock);
    // The range before the first that begins beyond the address is the only candidate, if ranges
    // don't overlap: 20 bytes at 100 cover 119, not 120.
    auto after = ranges.upper_bound(at);
    if (after == ranges.begin()) return nullptr;
    const Range& range = std::prev(after)->second;
    return at < range.end ? range.home : nullptr;
}

} // namespace Corvane
