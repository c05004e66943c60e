#pragma once
#include "corvane/core/Sequence.h"
#include "corvane/scene/SceneObject.h"

namespace Orvel::ToolKit::Scenario {

/// Makes a command that is given this object act on those below it that pass the filter.
class GameObjectGroup : public Corvane::Component {
    FIELDS(GameObjectGroup, FilterName, FilterTag, FilterLayers, FilterChildren, FilterInverse, FilterRegex, FilterPath)
public:
    std::string FilterName, FilterTag; // empty: any
    std::uint32_t FilterLayers = ~0u;  // one bit for each layer
    bool FilterChildren = false;       // all below, not only the direct children
    bool FilterInverse = false;
    bool FilterRegex = false; // the name is a pattern, which can take for ever: never take it from a download
    bool FilterPath = false;  // the name is looked for in the whole path

    /// Throws for a pattern that is none.
    bool CanPass(const Corvane::SceneObject& object) const { return Matches(object) != FilterInverse; }
    /// The members below a transform, or else below its own; each comes before those below it.
    Corvane::Sequence<Corvane::Ref<Corvane::Transform>>
    FilteredChildren(Corvane::Ref<Corvane::Transform> fromTransform = nullptr) const;
    void WalkFiltered(const std::function<void(Corvane::Transform&)>& action,
                      Corvane::Ref<Corvane::Transform> fromTransform = nullptr) const;

private:
    struct Pattern;

    bool Matches(const Corvane::SceneObject& object) const;
    const Pattern& NameAsPattern() const;

    mutable std::shared_ptr<const Pattern> pattern; // kept until the name changes
};

} // namespace Orvel::ToolKit::Scenario
