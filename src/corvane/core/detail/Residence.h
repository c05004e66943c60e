#pragma once
#include <atomic>
#include <cstddef>
#include <memory>

namespace Corvane {

class Object;

/// As long as this exists, what lies in a piece of memory counts as living in an object, its home: its subscriptions
/// end with the home, and its running coroutines hold the home. Any thread may make, ask and end one.
class Residence {
public:
    Residence(const void* begin, std::size_t size, Object& home);
    Residence(const Residence&) = delete;
    ~Residence();

    /// The home of what lies at an address, or null.
    static Object* HomeAt(const void* address);
    /// Sets a flag when the residence at an address ends, if there is one: a constructor that throws ends it long
    /// before its home.
    static void SetAtEnd(const void* address, std::weak_ptr<std::atomic<bool>> flag);

private:
    const char* begin;
};

} // namespace Corvane
