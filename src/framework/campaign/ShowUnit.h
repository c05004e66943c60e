#pragma once
#include "corvane/core/Fields.h"

#include <compare>

namespace Orvel::Template::Vizu {

/// A moment of the application at which something may be shown. Each application declares its own.
struct Placement {
    FIELDS(Placement, Value)
    std::string Value;

    explicit operator std::string() const { return Value; } // as the key of a map in data
    friend auto operator<=>(const Placement&, const Placement&) = default;
};

/// Which factory builds a unit's view.
struct ShowUnitType {
    FIELDS(ShowUnitType, Value)
    std::string Value;

    friend auto operator<=>(const ShowUnitType&, const ShowUnitType&) = default;
};

/// Something that a placement shows. Units of the same name are equal, whatever else they say.
struct ShowUnit {
    FIELDS(ShowUnit, Value, Type, Timeout)
    std::string Value; // its name
    ShowUnitType Type;
    float Timeout = 0; // game seconds that its view may keep the player waiting; with 0 or less, one frame

    friend bool operator==(const ShowUnit& a, const ShowUnit& b) { return a.Value == b.Value; }
};

} // namespace Orvel::Template::Vizu
