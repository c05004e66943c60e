#pragma once
#include "corvane/core/EnumNames.h"
#include "corvane/scene/SceneObject.h"

namespace Orvel::ToolKit::LegacyInput {

class InputMTButton;

/// When a menu that becomes the active one selects its first item.
enum class ResetSelectionMode { Never, AtStart, Always };
ENUM_NAMES(ResetSelectionMode, Never, AtStart, Always)

/// Lets arrow keys and game pads move a selection between the InputMTButtons below it. What is selected counts as
/// lying under the pointer, and what a finger touches is selected.
class InputMTMenu final : public Corvane::Component {
    FIELDS(InputMTMenu, Priority, LoopX, LoopY, AngleLimit, RepeatDelay, RepeatTime, FistItem, FirstImplicit,
           ResetSelection, ButtonName, Selected, EmulateMouse, ExtraHierarchies)
public:
    int Priority = 0;                              // the enabled menu with the highest is active; of equals the latest
    bool LoopX = false, LoopY = false;             // a step over the edge comes in on the other side
    float AngleLimit = 45;                         // degrees that a button may lie off the direction of a step
    float RepeatDelay = 0.35f, RepeatTime = 0.15f; // real seconds while a key is held; no repeats with a time of 0
    Corvane::Ref<Corvane::SceneObject> FistItem;   // what the first step selects
    bool FirstImplicit = false;                    // the first step leaves from it instead
    ResetSelectionMode ResetSelection = ResetSelectionMode::Never;
    std::string ButtonName = "Submit"; // presses the selection; MenuNavigator.h says which names there are
    Corvane::Ref<Corvane::SceneObject> Selected;
    bool EmulateMouse = false;                                      // without it keys select, but press nothing
    std::vector<Corvane::Ref<Corvane::Transform>> ExtraHierarchies; // more trees with buttons of this menu

    /// It has become the active one.
    void OnActivation();
    /// Calls the processor for each enabled button. A menu further down keeps those below it to itself.
    void Process(const std::function<void(InputMTButton&)>& buttonProcessor) const;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void Walk(const Corvane::SceneObject& object, const std::function<void(InputMTButton&)>& buttonProcessor) const;

    bool wasActivated = false;
};

} // namespace Orvel::ToolKit::LegacyInput
