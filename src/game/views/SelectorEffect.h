#pragma once
#include "corvane/scene/SceneObject.h"
#include "framework/ui/ClickEffect.h"

namespace Orvel::Yumbalo {

/// Brings a marker that several buttons share to this one, behind everything else on it.
class SelectorEffect final : public Template::Vizu::ClickEffect {
    FIELDS(SelectorEffect, Selector)
public:
    Corvane::Ref<Corvane::SceneObject> Selector;

    Corvane::Task<> Execute() override {
        Selector->SetActive(true);
        Corvane::Transform& marker = Selector->GetTransform();
        marker.SetParent(&GetTransform());
        marker.SetSiblingIndex(0);
        marker.SetLocalPosition({});
        return {};
    }
};

} // namespace Orvel::Yumbalo
