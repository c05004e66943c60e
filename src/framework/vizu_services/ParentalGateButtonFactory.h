#pragma once
#include "corvane/core/Container.h"

namespace Orvel::Template::Vizu {

class ParentalGateButtonFactory {
public:
    explicit ParentalGateButtonFactory(Corvane::Container& container) : container(container) {}

    /// A copy of a button's template, injected before it wakes.
    Corvane::SceneObject& Create(const Corvane::SceneObject& source, Corvane::Transform* parent) {
        return container.Copy(source, parent);
    }

private:
    Corvane::Container& container;
};

} // namespace Orvel::Template::Vizu
