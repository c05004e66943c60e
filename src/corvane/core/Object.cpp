/*
 * Gives each object a slot in a fixed table, by which a Ref checks whether its target still lives.
 * Kill ends the references and frees the slot, while the memory stays until the destructor; the
 * census counts that time as held.
 */
#include "corvane/core/Object.h"

#include <vector>

namespace Corvane {

Object::Slot Object::slots[SlotLimit]; // pages that the system fills with zeros only when they are used
Object::Census Object::census;

namespace {
std::vector<std::uint32_t> freeSlots;
std::uint32_t usedSlots = 1; // slot 0 is that of the absent reference

std::uint32_t TakeSlot(std::uint32_t limit) {
    if (!freeSlots.empty()) {
        std::uint32_t slot = freeSlots.back();
        freeSlots.pop_back();
        return slot;
    }
    if (usedSlots == limit) throw Error("too many objects at once");
    return usedSlots++;
}
} // namespace

// Takes over the generation that Kill left in the slot: after an object with 5, the next gets 6,
// and old references with 5 stay dead.
Object::Object() : slot(TakeSlot(SlotLimit)), generation(slots[slot].Generation()) {
    slots[slot].object = this;
    ++census.living;
}

Object::~Object() {
    // Kill adds one to held, which the next line takes off again.
    if (alive) Kill();
    --census.held;
    if (services) services->Unpin();
}

void Object::Kill() {
    alive = false;
    slots[slot].Generation().store(generation + 1, std::memory_order_relaxed); // only this thread writes
    slots[slot].object = nullptr;
    freeSlots.push_back(slot);
    --census.living;
    ++census.held;
}

void Object::KeepInMemory(Lifetime* kept) {
    // Pinned before the old one is unpinned, so passing the same one twice never drops its pin in
    // between.
    kept->Pin();
    if (services) services->Unpin();
    services = kept;
}

std::string Object::Title() const { return name; }

void Detail::ThrowNullReference(std::string_view type, bool destroyed) {
    throw NullReference("null reference: " + std::string(type) + (destroyed ? " was destroyed" : " is absent"));
}

} // namespace Corvane
