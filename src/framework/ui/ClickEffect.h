#pragma once
#include "corvane/core/Task.h"
#include "corvane/scene/Component.h"

namespace Orvel::Template::Vizu {

/// What a button shows before it acts. Buttons also work while the game's time stands still, so it takes real time.
class ClickEffect : public Corvane::Component {
    FIELDS(ClickEffect)
public:
    virtual Corvane::Task<> Execute() = 0;
};

} // namespace Orvel::Template::Vizu
