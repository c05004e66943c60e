#pragma once
#include "game/conveyor/ConveyorLine.h"

namespace Orvel::Yumbalo {

/// Lays out one belt or two for a level, and lets them be heard while time runs.
class ConveyorManager : public Corvane::Component {
    FIELDS(ConveyorManager, topPartTwoLines, topPartOneLine, topLine, bottomLine, conveyorSound, slimOffset)
public:
    /// Makes everything smaller on slim screens.
    void Construct(IGameplayModel& gameplayModel, IAudioManager& audioManager);
    /// For the level that the model was prepared for.
    void ConfigureConveyors();
    ConveyorLine& TopLine() const { return *topLine; }
    ConveyorLine& BottomLine() const { return *bottomLine; }

protected:
    void Update() override;

private:
    Corvane::Ref<Corvane::SceneObject> topPartTwoLines, topPartOneLine; // the counter behind two belts, and behind one
    Corvane::Ref<ConveyorLine> topLine, bottomLine;
    Corvane::Ref<Corvane::AudioClip> conveyorSound;
    float slimOffset = 2.5f; // how much lower it lies on slim screens

    Corvane::Injected<IGameplayModel> gameplayModel;
    Corvane::Injected<IAudioManager> audioManager;
    bool audioIsPlaying = false;
};

} // namespace Orvel::Yumbalo
