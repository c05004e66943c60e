#pragma once
#include "corvane/core/TypeName.h"
#include "corvane/core/detail/Lodging.h"

namespace Corvane {

namespace Detail {
struct PerWorldSlot {
    std::string_view name;
    Lodging::Shape shape;
    void* (*make)(void* at);
    void* state = nullptr;
    bool isBuilding = false;
};
void* Fill(PerWorldSlot& slot);
} // namespace Detail

/// What a class keeps for the whole program; as tests run many worlds, it begins anew with each. The state is built
/// when it is first asked for, and is never copied, moved or assigned. It may own subscriptions, from its constructor
/// on. These and its waits end after the world's services; then the states go, the last one built first.
///
/// Where other threads come, everybody asks for the state under a lock of the class, which lies outside the state.
/// What is asked for while there is no world can own no subscription, and goes when the next world begins.
template<class State> State& PerWorld() {
    static constinit Detail::PerWorldSlot slot{NameOf<State>(), Lodging::Shape::Of<State>(),
                                               [](void* at) -> void* { return ::new (at) State(); }};
    return *static_cast<State*>(slot.state ? slot.state : Detail::Fill(slot));
}

/// The world's part, in this order.
namespace PerWorldStates {
void Begin();
void Stop(); // their subscriptions and waits
void Free();
} // namespace PerWorldStates

} // namespace Corvane
