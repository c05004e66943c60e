/*
 * Moves one factor between 0, the plain look, and 1, the selected one, and derives size and alpha
 * from it. The messages for enter and exit only set the direction and play a clip; Update then
 * moves the factor and calls Apply when it has changed. Begin has to come first, because it
 * records the plain scales from which each later size is computed, and OnDisable restores them.
 */
#include "media/input/ButtonSelectReaction.h"

#include "corvane/core/Clock.h"
#include "corvane/math/Interpolate.h"
#include "media/effects/Anim.h"

namespace Orvel::ToolKit::LegacyInput {

using namespace Corvane;

void ButtonSelectReaction::OnEnable() {
    // A null becomes an empty list, for which Begin puts in its own object. A list holding a null
    // would end up with nothing in it.
    auto listOf = [](const Ref<SceneObject>& object) { return object ? Objects{object} : Objects(); };
    Begin(listOf(scaleObj), listOf(animObj), listOf(alphaObj));
}

void SelectReaction::Begin(Objects scaled, Objects animated, Objects faded) {
    for (Objects* list : {&scaled, &animated, &faded}) {
        // This goes before the nulls are dropped, so a list of nothing but nulls affects no object
        // at all.
        if (list->empty()) list->push_back(&Owner());
        std::erase(*list, Ref<SceneObject>());
    }
    for (const auto& object : scaled)
        initialScales.emplace_back(&object->GetTransform(), object->GetTransform().LocalScale());
    players = std::move(animated);
    for (const auto& object : faded) alphaRenderers.push_back(object->Get<Renderer>());
    // The factor survives a switch-off, so the look goes on from where it stood.
    Apply();
}

void SelectReaction::OnDisable() {
    Scale(1); // else it would take the grown size for the plain one when it comes back
    initialScales.clear();
    alphaRenderers.clear();
}

void SelectReaction::Turn(float direction, const std::string& clip) {
    animationDirection = direction;
    if (clip.empty() || !Owner().IsActive()) return;
    for (const Ref<SceneObject>& player : players)
        if (player)
            Utilities::Animation::Anim::PlayWithSound(player, clip, duration, true, WrapMode::Once, soundVolume, {},
                                                      true);
}

void SelectReaction::Update() {
    // With 0.15 s for the whole way, a frame of 0.03 s is a step of 0.2. A duration of about 0
    // would divide by nothing, so it takes the whole way in one step.
    const float step = std::abs(duration) < 1e-6f ? 1 : Time().unscaledDelta / duration;
    const float factor = Clamp01(animationFactor + step * animationDirection);
    // At either end the clamp gives the old factor again, and nothing is written until the
    // direction turns.
    if (std::exchange(animationFactor, factor) != factor) Apply();
}

void SelectReaction::Apply() {
    // Without keys in the curve, a factor of 0.5 and an amount of 0.1 give 1.05 times the plain
    // scale.
    Scale(1 + scaleCurve.Evaluate(animationFactor, animationFactor) * scaleAmount);
    if (alphaAmount <= 0) return;
    for (const Ref<Renderer>& renderer : alphaRenderers)
        if (renderer) Fade(*renderer);
}

void SelectReaction::Scale(float factor) {
    if (scaleAmount == 0) return;
    for (const auto& [transform, initialScale] : initialScales)
        if (transform) transform->SetLocalScale(initialScale * factor);
}

void SelectReaction::Fade(Renderer& renderer) const {
    // Without an alpha to set, the renderer follows the direction and not the factor: it goes on
    // with the first step towards 1 and off with the first step back.
    if (float* alpha = FindAlpha(renderer))
        *alpha = alphaCurve.Evaluate(animationFactor, animationFactor) * alphaAmount;
    else
        renderer.enabled = animationDirection > 0;
}

float* SelectReaction::FindAlpha(Renderer& renderer) const {
    const bool isTint = alphaPropIsVector && alphaPropName == "_Color";
    if (!alphaMatShared) return isTint ? &renderer.material.color.a : nullptr;
    Material* shared = renderer.sharedMaterial.Get();
    if (!shared) return nullptr;
    if (isTint) return &shared->values.color.a;
    if (alphaPropIsVector) return shared->colors.contains(alphaPropName) ? &shared->colors[alphaPropName].a : nullptr;
    return shared->floats.contains(alphaPropName) ? &shared->floats[alphaPropName] : nullptr;
}

} // namespace Orvel::ToolKit::LegacyInput
