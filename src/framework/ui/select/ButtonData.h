#pragma once
#include "corvane/scene/Component.h"

namespace Orvel::Template::Vizu {

/// What the button on its object stands for.
class ButtonData final : public Corvane::Component {
    FIELDS(ButtonData, value)
public:
    std::string value;
};

} // namespace Orvel::Template::Vizu
