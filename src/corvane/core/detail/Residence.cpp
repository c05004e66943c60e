/*
 * Keeps a map from where each range of memory begins to its end and its home object. A Residence
 * enters its range and takes it out again; lookups find the range around an address. One mutex
 * guards the map, but flags are set after it is released.
 */
#include "corvane/core/detail/Residence.h"

#include <map>
#include <mutex>
#include <vector>

namespace Corvane {

namespace {
struct Range {
    const char* end;
    Object* home;
    std::vector<std::weak_ptr<std::atomic<bool>>> setAtEnd{};
};
std::mutex lock;
std::map<const char*, Range> ranges; // by where each begins

Range* RangeAt(const void* address) {
    auto* at = static_cast<const char*>(address);
    // Ranges must not overlap, so the last one that begins at or before the address is the only
    // candidate: with ranges at 100 and 200, address 150 leads to the one at 100.
    auto after = ranges.upper_bound(at);
    if (after == ranges.begin()) return nullptr;
    Range& range = std::prev(after)->second;
    return at < range.end ? &range : nullptr;
}
} // namespace

Residence::Residence(const void* at, std::size_t size, Object& home) : begin(static_cast<const char*>(at)) {
    std::lock_guard hold(lock);
    ranges[begin] = {begin + size, &home};
}

Residence::~Residence() {
    std::unique_lock hold(lock);
    auto ended = ranges.extract(begin);
    hold.unlock(); // a flag may be the last hold on something, whose end may ask for a home
    for (const auto& each : ended.mapped().setAtEnd)
        if (auto flag = each.lock()) *flag = true;
}

Object* Residence::HomeAt(const void* address) {
    std::lock_guard hold(lock);
    Range* range = RangeAt(address);
    return range ? range->home : nullptr;
}

void Residence::SetAtEnd(const void* address, std::weak_ptr<std::atomic<bool>> flag) {
    std::lock_guard hold(lock);
    Range* range = RangeAt(address);
    if (!range) return;
    // Expired flags go here, or a long residence would gather them without end.
    std::erase_if(range->setAtEnd, [](const auto& each) { return each.expired(); });
    range->setAtEnd.push_back(std::move(flag));
}

} // namespace Corvane
