#pragma once
#include "corvane/animation/AnimationCurve.h"
#include "corvane/graphics/Renderer.h"
#include "corvane/scene/SceneObject.h"

namespace Orvel::ToolKit::LegacyInput {

/// Shows that its object is selected or under the pointer: something grows, fades in or plays a clip. It grows and
/// fades in real time, as menus are open while the game stands still, and can turn round at any moment.
class SelectReaction : public Corvane::Component {
    FIELDS(SelectReaction, duration, scaleCurve, scaleAmount, animEnter, animExit, soundVolume, alphaCurve, alphaAmount,
           alphaPropName, alphaPropIsVector, alphaMatShared, animationFactor, animationDirection, OnMouseEnterMT,
           OnMouseExitMT)
public:
    float duration = 0.15f;                         // seconds for the whole way, and for each clip
    Corvane::AnimationCurve scaleCurve, alphaCurve; // over the factor; straight without keys
    float scaleAmount = 0;                          // how much it grows: 0.1 is a tenth
    std::string animEnter, animExit;                // each plays with the sound of its name
    float soundVolume = 1;
    float alphaAmount = 0; // that of the selected look; with 0 nothing fades
    /// A renderer's own material has only the colour "_Color"; a shared one may have more colours and numbers. Where
    /// there is no such property, the renderer is switched on and off.
    std::string alphaPropName = "_Color";
    bool alphaPropIsVector = true, alphaMatShared = false;
    float animationFactor = 0, animationDirection = -1; // 1 is the selected look, and the way there

protected:
    using Objects = std::vector<Corvane::Ref<Corvane::SceneObject>>;
    /// For OnEnable: what grows, what plays, and whose renderers fade. An empty list stands for its own object.
    void Begin(Objects scaled, Objects animated, Objects faded);
    void OnDisable() override;
    void Update() override;

private:
    void OnMouseEnterMT() { Turn(1, animEnter); }
    void OnMouseExitMT() { Turn(-1, animExit); }
    void Turn(float direction, const std::string& clip);
    void Apply();
    void Scale(float factor);
    void Fade(Corvane::Renderer& renderer) const;
    float* FindAlpha(Corvane::Renderer& renderer) const;

    std::vector<std::pair<Corvane::Ref<Corvane::Transform>, Corvane::Vector3>> initialScales;
    Objects players;
    std::vector<Corvane::Ref<Corvane::Renderer>> alphaRenderers;
};

/// With one object of each kind; where none is given, its own.
class ButtonSelectReaction final : public SelectReaction {
    FIELDS(ButtonSelectReaction, scaleObj, animObj, alphaObj)
public:
    Corvane::Ref<Corvane::SceneObject> scaleObj, animObj, alphaObj;

protected:
    void OnEnable() override;
};

/// With several.
class ButtonSelectReaction2 final : public SelectReaction {
    FIELDS(ButtonSelectReaction2, scaleObjects, animObjects, alphaObjects)
public:
    Objects scaleObjects, animObjects, alphaObjects;

protected:
    void OnEnable() override { Begin(scaleObjects, animObjects, alphaObjects); }
};

} // namespace Orvel::ToolKit::LegacyInput
