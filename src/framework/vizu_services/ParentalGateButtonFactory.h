#pragma once
#include "corvane/core/Container.h"
#include "corvane/scene/World.h"

namespace Orvel::Template::Vizu {

class ParentalGateButtonFactory {
public:
    /// A copy of a button's template, which gets the program's services before it wakes.
    Corvane::SceneObject& Create(const Corvane::SceneObject& source, Corvane::Transform* parent) {
        return Corvane::world->container->Copy(source, parent);
    }
};

} // namespace Orvel::Template::Vizu
