#pragma once
#include "corvane/assets/AssetHold.h"
#include "corvane/core/Object.h"
#include "corvane/scene/TransformList.h"

#include <memory>

namespace Corvane {

class Container;

/// A set of object trees that come and go together.
struct Scene : Object {
    std::string path;
    TransformList roots;
    std::unique_ptr<Container> container; // the services of this scene alone; may be null
    bool isLoaded = true;                 // false for the templates, which are never active
    AssetHold hold;                       // on what its file refers to

    Scene(std::string name, std::string path, bool isLoaded);
    ~Scene() override;
};

} // namespace Corvane
