/*
 * Finds the container memory that an address belongs to, and rules how long it lasts. Hold enters
 * each service's range before building it; Close ends the memory, and Free destroys the services,
 * the newest first, before it lets go of the parent.
 */
#include "corvane/core/ServiceMemory.h"

#include <map>
#include <mutex>

namespace Corvane {

namespace {
struct Range {
    const char* end;
    ServiceMemory* memory;
};
std::mutex lock;                     // other threads subscribe to events, too
std::map<const char*, Range> ranges; // by where each service begins
} // namespace

ServiceMemory::ServiceMemory(ServiceMemory* parent) : parent(parent) {
    // Keeps the parent's memory until Free has destroyed the services here.
    if (parent) parent->Pin();
}

ServiceMemory* ServiceMemory::Of(const void* service) {
    auto* at = static_cast<const char*>(service);
    std::lock_guard hold(lock);
    auto after = ranges.upper_bound(at);
    if (after == ranges.begin()) return nullptr;
    const Range& range = std::prev(after)->second;
    return at < range.end ? range.memory : nullptr;
}

void ServiceMemory::Reserve(const void* begin, std::size_t size) {
    auto* at = static_cast<const char*>(begin);
    std::lock_guard hold(lock);
    ranges[at] = {at + size, this};
}
void ServiceMemory::Unreserve(const void* begin) {
    std::lock_guard hold(lock);
    ranges.erase(static_cast<const char*>(begin));
}

void ServiceMemory::Close() {
    Kill();
    End();
}

void ServiceMemory::Free() {
    while (!services.empty()) { // the last one made may use all the others
        Service service = std::move(services.back());
        services.pop_back();
        service.destroy();
        // Only now, so that Of still finds this memory while the service's destructor runs.
        Unreserve(service.begin);
    }
    if (parent) parent->Unpin();
    delete this;
}

} // namespace Corvane
