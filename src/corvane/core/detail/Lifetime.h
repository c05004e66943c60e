#pragma once
#include "corvane/core/detail/FramePool.h"

#include <concepts>
#include <utility>

namespace Corvane {

class Lifetime;

/// A member that has to be told when the object it belongs to ends. It finds that object by itself while it is
/// constructed; outside of any object it belongs to nobody.
class EndsWithOwner {
protected:
    EndsWithOwner();
    /// For what is made later than the object it belongs to.
    explicit EndsWithOwner(Lifetime* owner) { Link(owner); }
    EndsWithOwner(const EndsWithOwner&) = delete;
    virtual ~EndsWithOwner() { Unlink(); }
    virtual void OnOwnerEnded() = 0;

private:
    friend Lifetime;
    void Link(Lifetime* to);
    void Unlink();
    Lifetime* owner = nullptr;
    EndsWithOwner *previous = nullptr, *next = nullptr;
};

/// Memory that running coroutines hold on to: it goes when its owner has let go and no coroutine of it runs on. So a
/// function may await something, find its own object destroyed meanwhile, and still reach its end safely.
class Lifetime : public FramePool {
public:
    Lifetime();
    Lifetime(const Lifetime&) = delete;
    virtual ~Lifetime() = default;

    void Pin() { ++pins; }
    void Unpin() {
        if (--pins == 0 && ended) Free();
    }
    /// The owner lets go. Waits on the members end now, as cancelled; otherwise they would hold the memory for ever.
    void End();
    bool IsPinned() const { return pins > 0; }

protected:
    virtual void Free() { delete this; }

private:
    friend EndsWithOwner;
    EndsWithOwner* members = nullptr;
    int pins = 0;
    bool ended = false;
};

/// The memory in which an object is being constructed, so that its members find it.
class Construction {
public:
    Construction(const void* begin, std::size_t size, Lifetime* owner = nullptr)
        : begin(static_cast<const char*>(begin)),
          end(this->begin + size),
          owner(owner),
          outer(current) {
        current = this;
    }
    Construction(const Construction&) = delete;
    ~Construction() { current = outer; }

private:
    friend EndsWithOwner;
    friend Lifetime;
    static Construction* Around(const void* member);
    const char *begin, *end;
    Lifetime* owner;
    Construction* outer;
    static thread_local Construction* current;
};

/// `new T(...)` for what has such members. For a class that is no Lifetime itself, `owner` is the one it lives in.
template<class T, class Make> T* Build(Lifetime* owner, Make&& make) {
    constexpr bool isPooled = std::derived_from<T, FramePool>;
    void* memory = isPooled ? FramePool::operator new(sizeof(T)) : ::operator new(sizeof(T));
    try {
        Construction scope(memory, sizeof(T), owner);
        return make(memory);
    } catch (...) {
        isPooled ? FramePool::operator delete(memory, sizeof(T)) : ::operator delete(memory, sizeof(T));
        throw;
    }
}
template<class T> T* Build() {
    return Build<T>(nullptr, [](void* at) { return ::new (at) T; });
}

} // namespace Corvane
