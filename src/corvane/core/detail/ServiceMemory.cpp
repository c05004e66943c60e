#include "corvane/core/detail/ServiceMemory.h"

namespace Corvane {

ServiceMemory::ServiceMemory(ServiceMemory* parent) : EndsWithOwner(parent), parent(parent) {
    if (parent) parent->Pin();
}

void ServiceMemory::Stop() {
    if (IsAlive()) Kill();
    End();
}

void ServiceMemory::Close() {
    isClosed = true;
    Stop();
}

/// It has stopped, and none of its coroutines runs. It lets go of its parent even while it isn't closed: who has to
/// close it may be one of the parent's services, and they would hold each other for ever.
void ServiceMemory::Free() {
    ServiceMemory* used = std::exchange(parent, nullptr);
    if (isClosed) {
        Pin();                      // a destructor may run a coroutine, whose end must not free it again
        while (!services.empty()) { // the last one made may use all the others
            std::unique_ptr<Lodging> last = std::move(services.back());
            services.pop_back();
        }
        delete this;
    }
    if (used) used->Unpin();
}

void Detail::ThrowUnknownOwner(std::string_view type) {
    throw InvalidOperation("nobody would learn of the end of this " + std::string(type) +
                           ": an owner is made by a scene, a container or PerWorld");
}

} // namespace Corvane
