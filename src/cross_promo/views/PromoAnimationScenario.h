#pragma once
#include "cross_promo/views/PromoAnimationClip.h"

namespace Orvel::ToolKit::CrossPromotion {

/// A phase that is two objects with a ScenarioPlayer, one to rewind and one to play. Both stay switched off; what runs
/// is a copy, which has ended when it has switched itself off. A line `*anim CLIP OBJECT` in the rewinding script names
/// a clip that is put to its first frame before.
class PromoAnimationScenario final : public IPromoAnimationItem {
public:
    PromoAnimationScenario(Corvane::SceneObject& rootAnimGObj, Corvane::SceneObject& resetScenarioGObj,
                           Corvane::SceneObject& playScenarioGObj);
    PromoAnimationScenario(const PromoAnimationScenario&) = delete;
    ~PromoAnimationScenario() override { EndActiveScenario(); }

    bool disabled() const { return !resetScenario || !playScenario; }

    bool isPlaying() const override { return activeScenario && activeOneIsPlay; }
    void SetFirstFrame() override;
    Corvane::Routine SetFirstFrameAsync() override;
    Corvane::Routine PlayAsync() override;
    void Stop() override;

private:
    void Begin(Corvane::SceneObject& scenario);
    Corvane::Routine RunToEnd();
    void EndActiveScenario();

    Corvane::Ref<Corvane::SceneObject> resetScenario, playScenario, activeScenario;
    bool activeOneIsPlay = false;
    std::vector<PromoAnimationClip> animationsToReset;
    std::vector<Corvane::Ref<Corvane::Animation>> allAnimations;
};

} // namespace Orvel::ToolKit::CrossPromotion
