#pragma once
#include "corvane/core/Event.h"
#include "corvane/scene/Component.h"

namespace Orvel::Yumbalo {

/// Teaches the first drag, and shows help hands when the child needs help.
class TutorialHelper : public Corvane::Component {
    FIELDS(TutorialHelper)
public:
    Corvane::Event<> TutorialPassed;

    void StartLevel();
    void EndLevel();
};

} // namespace Orvel::Yumbalo
