#pragma once

namespace Orvel::ToolKit::Utilities {

/// The colour that a function makes of each channel of one or more colours, all `Color` or all `Color32`.
template<class C, class... More> constexpr C PerChannel(auto function, C color, More... more) {
    return {function(color.r, more.r...), function(color.g, more.g...), function(color.b, more.b...),
            function(color.a, more.a...)};
}

} // namespace Orvel::ToolKit::Utilities
