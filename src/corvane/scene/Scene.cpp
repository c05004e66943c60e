/*
 * Creates and destroys scenes where `Container` is complete, as deleting it through `unique_ptr`
 * requires.
 */
#include "corvane/scene/Scene.h"

#include "corvane/core/Container.h"

namespace Corvane {

Scene::Scene(std::string name, std::string path, bool isLoaded) : path(std::move(path)), isLoaded(isLoaded) {
    this->name = std::move(name);
}
Scene::~Scene() = default;

} // namespace Corvane
