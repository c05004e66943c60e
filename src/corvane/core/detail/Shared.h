#pragma once
#include <atomic>
#include <utility>

namespace Corvane {

/// A counted reference to a state that counts its own references, in `references`. The last one deletes it, or
/// calls its `Free`, if it has one.
template<class State> class Shared {
public:
    Shared() = default;
    explicit Shared(State* s) : state(s) {
        if (state) ++state->references;
    }
    Shared(const Shared& other) : Shared(other.state) {}
    Shared(Shared&& other) noexcept : state(std::exchange(other.state, nullptr)) {}
    Shared& operator=(Shared other) noexcept {
        std::swap(state, other.state);
        return *this;
    }
    ~Shared() {
        if (!state || --state->references > 0) return;
        if constexpr (requires { state->Free(); })
            state->Free();
        else
            delete state;
    }

    State* operator->() const { return state; }
    State& operator*() const { return *state; }
    State* Get() const { return state; }
    explicit operator bool() const { return state; }

private:
    State* state = nullptr;
};

} // namespace Corvane
