/*
 * Closes a container-built object's memory when its holder lets go, and only stops it when the
 * owner ends.
 */
#include "corvane/core/Owned.h"

namespace Corvane::Detail {

OwnedMemory::OwnedMemory(const void* service) : memory(static_cast<ServiceMemory*>(Residence::HomeAt(service))) {}

OwnedMemory& OwnedMemory::operator=(OwnedMemory&& other) noexcept {
    ServiceMemory* former = std::exchange(memory, std::exchange(other.memory, nullptr));
    // Memory that arrives after the owner's end is stopped at once.
    if (ownerEnded) OnOwnerEnded();
    if (former) former->Close();
    return *this;
}

OwnedMemory::~OwnedMemory() {
    if (memory) std::exchange(memory, nullptr)->Close();
}

void OwnedMemory::OnOwnerEnded() {
    ownerEnded = true;
    if (memory) memory->Stop();
}

} // namespace Corvane::Detail
