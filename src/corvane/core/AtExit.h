#pragma once
#include <utility>

namespace Corvane {

/// Calls a function when its block is left, also by a failure. The function mustn't throw.
template<class Function> class [[nodiscard]] AtExit {
public:
    explicit AtExit(Function function) : function(std::move(function)) {}
    AtExit(const AtExit&) = delete;
    ~AtExit() { function(); }

private:
    Function function;
};

} // namespace Corvane
