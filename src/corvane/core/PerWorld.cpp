#include "corvane/core/PerWorld.h"

#include "corvane/core/Object.h"

#include <memory>
#include <mutex>
#include <vector>

namespace Corvane {

namespace {

/// One state. Its members end with this and not with the home, since two threads may build two states at once.
struct Kept final : Lifetime {
    Kept(Detail::PerWorldSlot& slot, Object* home) : slot(slot), lodging(std::in_place, slot.shape, home) {}
    ~Kept() override {
        lodging.reset();
        Forget(); // only now, so that its own destructor still finds it
    }
    // Not from the pool, which is the main thread's.
    static void* operator new(std::size_t size) { return ::operator new(size); }
    static void operator delete(void* block) { ::operator delete(block); }

    void Forget() {
        if (state && slot.state == state) slot.state = nullptr;
    }
    void Free() override {} // it goes with its list

    Detail::PerWorldSlot& slot;
    std::optional<Lodging> lodging;
    void* state = nullptr;
};

std::mutex lock; // for the lists; never held while a state's own code runs

/// States in the order of their building.
class KeptList {
public:
    void Add(std::unique_ptr<Kept> kept) {
        std::lock_guard hold(lock);
        all.push_back(std::move(kept));
    }
    /// Also for those that come meanwhile.
    void ForEach(void (Kept::*call)()) {
        for (std::size_t i = 0; Kept* kept = At(i); ++i) (kept->*call)();
    }
    void Clear() {
        while (TakeLast()) {
        }
    }

private:
    Kept* At(std::size_t place) {
        std::lock_guard hold(lock);
        return place < all.size() ? all[place].get() : nullptr;
    }
    std::unique_ptr<Kept> TakeLast() {
        std::lock_guard hold(lock);
        if (all.empty()) return nullptr;
        std::unique_ptr<Kept> last = std::move(all.back());
        all.pop_back();
        return last;
    }
    std::vector<std::unique_ptr<Kept>> all;
};

/// What the states of one world live in.
struct Home final : Object {
    KeptList states;
    void Free() override;
};

std::atomic<Home*> home = nullptr;

void Home::Free() {
    Pin(); // a destructor may run a coroutine, whose end must not free it again
    states.Clear();
    if (home == this) home = nullptr;
    delete this;
}

/// Never destroyed, since they may be asked for up to the program's last moment.
KeptList& Homeless() {
    static auto* states = new KeptList;
    return *states;
}

} // namespace

void* Detail::Fill(PerWorldSlot& slot) {
    if (std::exchange(slot.isBuilding, true))
        throw InvalidOperation(std::string(slot.name) + " is asked for while it is being built");
    struct Done {
        PerWorldSlot& slot;
        ~Done() { slot.isBuilding = false; }
    } done{slot};

    Home* present = home;
    auto kept = std::make_unique<Kept>(slot, present);
    slot.state = kept->state = kept->lodging->Build(*kept, slot.make);
    (present ? present->states : Homeless()).Add(std::move(kept));
    return slot.state;
}

void PerWorldStates::Begin() {
    Homeless().Clear();
    home = new Home;
}

void PerWorldStates::Stop() {
    Home& present = *home;
    if (present.IsAlive()) present.Kill();
    present.states.ForEach(&Kept::End);
}

void PerWorldStates::Free() {
    Stop(); // those that were built since
    home.load()->End();
    if (Home* held = home.exchange(nullptr)) held->states.ForEach(&Kept::Forget); // by a coroutine that still waits
}

} // namespace Corvane
