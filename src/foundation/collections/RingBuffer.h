#pragma once
#include "corvane/core/Error.h"

#include <algorithm>
#include <bit>
#include <iterator>
#include <ranges>
#include <vector>

namespace Orvel::ToolKit {

/// A list that takes and gives elements at both ends in constant time. Positions below 0 count from the end: -1 is the
/// last element. One made with a size never holds more: what is added at one end then pushes out what is at the other.
/// An operation that throws changes nothing.
template<class T> class RingBuffer {
public:
    /// Of a fixed size, or growing when it is 0. With `erase`, nothing of a removed element stays in memory.
    explicit RingBuffer(int size = 0, bool erase = true) : fixedSize(std::max(size, 0)), erase(erase) {
        Resize(fixedSize);
    }
    explicit RingBuffer(bool erase) : RingBuffer(0, erase) {}
    template<std::ranges::input_range Items> explicit RingBuffer(const Items& items, bool erase = true)
        : RingBuffer(0, erase) {
        if constexpr (std::ranges::sized_range<Items>) Resize(int(std::ranges::size(items)));
        AddRange(items);
    }

    int Count() const { return count; }
    bool IsEmpty() const { return count == 0; }
    int Capacity() const { return fixedSize ? fixedSize : SlotCount(); }
    /// Makes room for so many elements, rounded up to a power of two; from now on it grows.
    void SetCapacity(int capacity) {
        fixedSize = 0;
        Resize(std::max(count, capacity));
    }
    void TrimExcess() { Resize(std::max(4, count)); }

    T& operator[](int index) { return At(Inside(index, count - 1)); }
    const T& operator[](int index) const { return const_cast<RingBuffer&>(*this)[index]; }
    T& First() { return At(RefuseEmpty(0)); }
    const T& First() const { return const_cast<RingBuffer&>(*this).First(); }
    T& Last() { return At(RefuseEmpty(count - 1)); }
    const T& Last() const { return const_cast<RingBuffer&>(*this).Last(); }

    void Add(T item) { AddLast(std::move(item)); }
    void AddLast(T item) {
        MakeRoom(&RingBuffer::RemoveFirst);
        At(count++) = std::move(item);
    }
    void AddFirst(T item) {
        MakeRoom(&RingBuffer::RemoveLast);
        --start;
        ++count;
        At(0) = std::move(item);
    }
    template<std::ranges::input_range Items> void AddRange(const Items& items) {
        for (const T& item : items) AddLast(item);
    }
    /// The item gets this position; the shorter side makes way.
    void Insert(int index, T item) {
        index = Inside(index, count);
        if (index <= count / 2) {
            AddFirst(std::move(item));
            for (int i = 0; i < index; ++i) std::swap(At(i), At(i + 1));
        } else {
            AddLast(std::move(item));
            for (int i = count - 1; i > index; --i) std::swap(At(i), At(i - 1));
        }
    }

    T PopFirst() {
        T first = std::move(First());
        RemoveFirst();
        return first;
    }
    T PopLast() {
        T last = std::move(Last());
        RemoveLast();
        return last;
    }
    void RemoveFirst(int n = 1) {
        RefuseToRemove(n);
        Erase(0, n);
        start += unsigned(n);
        count -= n;
    }
    void RemoveLast(int n = 1) {
        RefuseToRemove(n);
        Erase(count - n, count);
        count -= n;
    }
    void RemoveAt(int index) {
        index = Inside(index, count - 1);
        if (index <= count / 2) {
            for (int i = index; i > 0; --i) At(i) = std::move(At(i - 1));
            RemoveFirst();
        } else {
            for (int i = index; i < count - 1; ++i) At(i) = std::move(At(i + 1));
            RemoveLast();
        }
    }
    /// Removes the first equal element; tells whether there was one.
    bool Remove(const T& item) {
        int index = IndexOf(item);
        if (index >= 0) RemoveAt(index);
        return index >= 0;
    }
    void Clear() { RemoveFirst(count); }

    /// The position of the first equal element, or -1.
    int IndexOf(const T& item) const {
        for (int i = 0; i < count; ++i)
            if ((*this)[i] == item) return i;
        return -1;
    }
    bool Contains(const T& item) const { return IndexOf(item) >= 0; }
    std::vector<T> ToArray() const {
        std::vector<T> all;
        for (const T& item : *this) all.push_back(item);
        return all;
    }

    /// From the first to whatever is the last by then.
    class Iterator {
    public:
        using value_type = T;
        using difference_type = std::ptrdiff_t;
        explicit Iterator(const RingBuffer& buffer) : buffer(&buffer) {}
        const T& operator*() const { return (*buffer)[index]; }
        Iterator& operator++() {
            ++index;
            return *this;
        }
        void operator++(int) { ++index; }
        friend bool operator==(const Iterator& at, std::default_sentinel_t) { return at.index >= at.buffer->count; }

    private:
        const RingBuffer* buffer;
        int index = 0;
    };
    Iterator begin() const { return Iterator(*this); }
    std::default_sentinel_t end() const { return {}; }

private:
    int SlotCount() const { return int(slots.size()); }
    T& At(int index) { return slots[(start + unsigned(index)) & (slots.size() - 1)]; }

    int Inside(int index, int last) const {
        if (index < 0) index += count;
        if (index < 0 || index > last) throw Corvane::OutOfRange("Index is out of range");
        return index;
    }
    int RefuseEmpty(int index) const {
        if (count == 0) throw Corvane::InvalidOperation("Buffer is empty");
        return index;
    }
    void RefuseToRemove(int n) const {
        if (n < 0) throw Corvane::InvalidOperation("Cannot remove negative number of elements");
        if (n > count) throw Corvane::OutOfRange("Cannot remove more elements than contained");
    }
    void Erase(int from, int to) {
        if (!erase) return;
        for (int i = from; i < to; ++i) At(i) = T();
    }
    void MakeRoom(void (RingBuffer::*pushOut)(int)) {
        if (fixedSize && count == fixedSize)
            (this->*pushOut)(1);
        else if (count == SlotCount())
            Resize(std::max(4, 2 * count));
    }
    void Resize(int size) {
        const std::size_t slotCount = size ? std::bit_ceil(unsigned(size)) : 0;
        if (slotCount == slots.size()) return;
        std::vector<T> resized(slotCount);
        for (int i = 0; i < count; ++i) resized[std::size_t(i)] = std::move(At(i));
        slots = std::move(resized);
        start = 0;
    }

    std::vector<T> slots; // always a power of two, so that a mask finds each place
    unsigned start = 0;   // where the first element is; counts on past the slots and wraps by the mask
    int count = 0;
    int fixedSize; // 0 when it grows
    bool erase;
};

} // namespace Orvel::ToolKit
