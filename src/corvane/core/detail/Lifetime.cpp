/*
 * Ties members to the object whose memory they are constructed in, and tells them when it ends. A
 * Lifetime's own constructor runs before those of its members, so it has entered itself as the
 * owner by the time they look.
 */
#include "corvane/core/detail/Lifetime.h"

namespace Corvane {

thread_local Construction* Construction::current = nullptr;

Construction* Construction::Around(const void* member) {
    auto* at = static_cast<const char*>(member);
    return current && at >= current->begin && at < current->end ? current : nullptr;
}

EndsWithOwner::EndsWithOwner() {
    Construction* around = Construction::Around(this);
    if (around) Link(around->owner);
}

void EndsWithOwner::Link(Lifetime* to) {
    if (!to) return;
    owner = to;
    next = owner->members;
    owner->members = this;
    if (next) next->previous = this;
}

void EndsWithOwner::Unlink() {
    if (!owner) return;
    (previous ? previous->next : owner->members) = next;
    if (next) next->previous = previous;
    owner = nullptr;
    previous = next = nullptr;
}

Lifetime::Lifetime() {
    if (Construction* around = Construction::Around(this)) around->owner = this;
}

void Lifetime::End() {
    ended = true;
    // Without this pin, a coroutine that a member resumes could unpin last and free the memory in
    // mid-loop. The Unpin below may free it, so nothing can follow that.
    Pin();
    while (EndsWithOwner* member = members) {
        member->Unlink();
        member->OnOwnerEnded();
    }
    Unpin();
}

} // namespace Corvane
