#pragma once
#include <array>
#include <cstddef>
#include <new>

namespace Corvane {

/// Memory for what comes and goes while the game runs: freed blocks wait in lists by size, so a steady frame never asks
/// the heap. The lists are the main thread's; any other thread takes its blocks from the heap and gives them back
/// there.
struct FramePool {
    static void* operator new(std::size_t size) {
        std::size_t list = (size + Step - 1) / Step;
        if (!inUse || list >= free.size()) return ::operator new(size);
        void* block = isOwnThread ? free[list] : nullptr;
        if (!block) return ::operator new(list * Step);
        free[list] = *static_cast<void**>(block);
        return block;
    }
    static void operator delete(void* block, std::size_t size) {
        std::size_t list = (size + Step - 1) / Step;
        if (!inUse || list >= free.size() || !isOwnThread) return ::operator delete(block);
        *static_cast<void**>(block) = free[list];
        free[list] = block;
    }

    /// The lists belong to the calling thread from now on.
    static void Claim() { isOwnThread = true; }

private:
    static constexpr bool inUse = !__has_feature(address_sanitizer); // which has to see each block come and go
    static constexpr std::size_t Step = 64;
    static inline std::array<void*, 64> free{};
    static inline thread_local constinit bool isOwnThread = false;
};

} // namespace Corvane
