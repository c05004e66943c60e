#pragma once
#include "corvane/core/Task.h"

namespace Orvel::Template::Vizu {

/// How the page of a tab comes and goes. Tabs also work while the game's time stands still, so it takes real time.
class ISelectEffect {
public:
    virtual ~ISelectEffect() = default;
    virtual Corvane::Task<> Select() = 0;
    virtual Corvane::Task<> UnSelect() = 0;
};

} // namespace Orvel::Template::Vizu
