#pragma once
#include <string>
#include <string_view>

namespace Orvel::Template::Vizu {

/// What a value is stored under. Both texts live as long as the program.
struct DataKey {
    std::string_view prefix, name;

    std::string Key() const { return std::string(prefix) + "_" + std::string(name); }
};

} // namespace Orvel::Template::Vizu
