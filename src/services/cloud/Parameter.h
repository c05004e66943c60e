#pragma once
#include <cstdint>
#include <string>
#include <variant>

namespace Orvel::ToolKit::Cloud {

/// One value of an event, of a type that the services outside know.
struct Parameter {
    std::string name;
    std::variant<std::monostate, std::string, std::int64_t, double> value;

    friend bool operator==(const Parameter&, const Parameter&) = default;
};

} // namespace Orvel::ToolKit::Cloud
