#pragma once
#include "corvane/scene/Component.h"

namespace Orvel::Template::Vizu {

/// What the button on its object stands for.
class ButtonData final : public Corvane::Component {
    FIELDS(ButtonData, Value)
public:
    std::string Value;
};

} // namespace Orvel::Template::Vizu
