#pragma once
#include "corvane/scene/Component.h"
#include "scenario/tree/ScenarioEntry.h"

namespace Orvel::ToolKit::Scenario {

/// A ready-made tree, which the ScenarioPlayer beside it runs in place of its text.
class Scenario : public Corvane::Component {
    FIELDS(Scenario, RootEntry, CompactView, CdvancedView, Multiline)
public:
    static constexpr Corvane::StoredName formerNames[] = {{"RootEntry", "root_entry"},
                                                          {"CompactView", "compact_view"},
                                                          {"CdvancedView", "advanced_view"},
                                                          {"Multiline", "multiline"}};

    ScenarioEntry RootEntry;
    bool CompactView = false, CdvancedView = false, Multiline = false; // in the editor
};

} // namespace Orvel::ToolKit::Scenario
