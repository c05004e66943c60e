#pragma once
#include <algorithm>
#include <array>
#include <string>
#include <string_view>

namespace Corvane {

/// What the project calls the layers that objects are on, by number. One without a name isn't in use.
struct Layers {
    static constexpr int Count = 32;
    static inline std::array<std::string, Count> names{"Default"};

    /// The number of the layer with this name, or -1.
    static int Find(std::string_view name) {
        auto found = name.empty() ? names.end() : std::ranges::find(names, name);
        return found == names.end() ? -1 : int(found - names.begin());
    }
};

} // namespace Corvane
