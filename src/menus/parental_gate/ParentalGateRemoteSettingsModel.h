#pragma once
#include "corvane/core/Fields.h"
#include "corvane/core/OrderedMap.h"
#include "menus/parental_gate/ParentalGateEnums.h"

namespace Orvel::ToolKit::StandardMenus {

/// The gate of one source.
struct ParentalGateSourceTypeModel {
    FIELDS(ParentalGateSourceTypeModel, Type, Fullscreen)

    ParentalGateLogic Type = ParentalGateLogic::None;
    bool Fullscreen = false;

    std::string ToString() const;
};

/// What the server says about the gate, or what is built in. ParentalGateSettings makes sense of it.
struct ParentalGateRemoteSettingsModel {
    FIELDS(ParentalGateRemoteSettingsModel, SourceType, MenuType, MaxCount, SumMaxValue)

    std::optional<Corvane::OrderedMap<std::string, ParentalGateSourceTypeModel>> SourceType{};
    std::optional<Corvane::OrderedMap<ParentalGateLogic, std::string>> MenuType{}; // the design of each challenge
    std::optional<int> MaxCount{}, SumMaxValue{};

    /// The entry of a source, in any letter case, or else that of "Default"; or null.
    const ParentalGateSourceTypeModel* EntryFor(std::string_view source) const;
    std::string ToString() const;
};

} // namespace Orvel::ToolKit::StandardMenus
