#pragma once
#include "corvane/scene/Component.h"

namespace Orvel::ToolKit::LegacyInput {

/// On any device but a television, takes the focus by keys out of its object and all below it: menus, their buttons,
/// ButtonSelectReaction, ButtonToggleReaction, and the objects named "OnIt".
class CleanTVComponents : public Corvane::Component {
    FIELDS(CleanTVComponents, cleanInAwake)
public:
    bool cleanInAwake = false; // else when it starts

    virtual void CleanComponents();

protected:
    void Wake() override;
    void Start() override;
};

} // namespace Orvel::ToolKit::LegacyInput
