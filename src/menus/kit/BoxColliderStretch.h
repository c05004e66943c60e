#pragma once
#include "corvane/physics/Collider2D.h"
#include "corvane/scene/ElementRect.h"

namespace Orvel::ToolKit::StandardMenus {

/// Makes a collider as large as a rectangle is before its first frame, and takes its offset away.
class BoxColliderStretch final : public Corvane::Component {
    FIELDS(BoxColliderStretch, Source, Target)
public:
    // Where absent, those of its own object.
    Corvane::Ref<Corvane::ElementRect> Source;
    Corvane::Ref<Corvane::BoxCollider2D> Target;

protected:
    void Start() override {
        if (!Source) Source = Owner().Get<Corvane::ElementRect>();
        if (!Target) Target = Owner().Get<Corvane::BoxCollider2D>();
        Target->offset = {};
        Target->size = Source->Size();
    }
};

} // namespace Orvel::ToolKit::StandardMenus
