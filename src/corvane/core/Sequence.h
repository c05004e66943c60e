#pragma once
#include <coroutine>
#include <exception>
#include <functional>
#include <iterator>
#include <memory>
#include <utility>
#include <vector>

namespace Corvane {

/// One walk over values that are computed while it goes on; written as a function with co_yield.
template<class T> class Walk {
public:
    struct promise_type {
        const T* value = nullptr;
        std::exception_ptr error;

        Walk get_return_object() { return Walk(std::coroutine_handle<promise_type>::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        std::suspend_always yield_value(const T& next) {
            value = &next; // lives until the walk goes on
            return {};
        }
        void return_void() {}
        void unhandled_exception() { error = std::current_exception(); }
    };

    Walk(Walk&& other) noexcept : frame(std::exchange(other.frame, nullptr)) {}
    Walk& operator=(Walk&& other) noexcept {
        std::swap(frame, other.frame);
        return *this;
    }
    ~Walk() {
        if (frame) frame.destroy();
    }

    /// The next value, or null at the end.
    const T* Next() {
        frame.resume();
        if (frame.promise().error) std::rethrow_exception(frame.promise().error);
        return frame.done() ? nullptr : frame.promise().value;
    }

private:
    explicit Walk(std::coroutine_handle<promise_type> frame) : frame(frame) {}
    std::coroutine_handle<promise_type> frame;
};

/// Values that are computed anew, one by one, each time somebody walks over them. So a walk sees things as they are
/// when it reaches them, and who stops early pays for no more.
///
///     return Sequence<int>([=]() -> Walk<int> { for (int i = 0; i < n; ++i) co_yield i; });
template<class T> class Sequence {
public:
    Sequence() : Sequence([]() -> Walk<T> { co_return; }) {}
    explicit Sequence(std::function<Walk<T>()> start)
        : start(std::make_shared<std::function<Walk<T>()>>(std::move(start))) {}
    /// Over the values that are in the list now.
    Sequence(std::vector<T> values)
        : Sequence([values = std::move(values)]() -> Walk<T> {
              for (const T& value : values) co_yield value;
          }) {}

    class Iterator {
    public:
        using value_type = T;
        using difference_type = std::ptrdiff_t;
        explicit Iterator(std::shared_ptr<std::function<Walk<T>()>> source)
            : source(std::move(source)),
              walk((*this->source)()),
              value(walk.Next()) {}
        const T& operator*() const { return *value; }
        const T* operator->() const { return value; }
        Iterator& operator++() {
            value = walk.Next();
            return *this;
        }
        void operator++(int) { ++*this; }
        friend bool operator==(const Iterator& iterator, std::default_sentinel_t) { return !iterator.value; }

    private:
        std::shared_ptr<std::function<Walk<T>()>> source; // holds what the walk has captured
        Walk<T> walk;
        const T* value;
    };
    Iterator begin() const { return Iterator(start); }
    std::default_sentinel_t end() const { return {}; }

    std::vector<T> ToVector() const {
        std::vector<T> all;
        for (const T& value : *this) all.push_back(value);
        return all;
    }

private:
    std::shared_ptr<std::function<Walk<T>()>> start;
};

} // namespace Corvane
