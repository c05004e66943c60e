#pragma once
#ifdef ORVEL_CHEATS
#include "corvane/text/TextGraphic.h"
#include "corvane/ui/Button.h"
#include "corvane/ui/Slider.h"

namespace Orvel::Yumbalo {

class ConveyorManager;
class GameStatisticsModel;
class GameUI;
class LevelLoader;

// Buttons for who works on the game, on the panel `templates/Cheats`. Other builds don't know these classes.

/// Opens two sliders with the speeds of the belts.
class CheatConveyorSpeed : public Corvane::Component {
    FIELDS(CheatConveyorSpeed, cheatButton, cheatOptions, topConveyorSpeed, topLineSpeed, bottomConveyorSpeed,
           bottomLineSpeed)
public:
    void Construct(Corvane::Ref<ConveyorManager> manager) { conveyors = manager; }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void ToggleConveyorOptions();
    void UpdateSpeedTop(float speed);
    void UpdateSpeedBottom(float speed);
    void ApplyConveyorSpeed();

    Corvane::Ref<Corvane::Button> cheatButton;
    Corvane::Ref<Corvane::SceneObject> cheatOptions;
    Corvane::Ref<Corvane::Slider> topConveyorSpeed, bottomConveyorSpeed;
    Corvane::Ref<Corvane::TextGraphic> topLineSpeed, bottomLineSpeed;
    Corvane::Ref<ConveyorManager> conveyors;
};

/// Opens a slider with the number of a level, from 1, and a button that loads it.
class CheatLevelSelect : public Corvane::Component {
    FIELDS(CheatLevelSelect, cheatButton, levelOptions, levelSelector, levelNumber, loadLevel)
public:
    void Construct(LevelLoader& levelLoader, GameStatisticsModel& model);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void ToggleLevelOptions();
    void ChangeLevelNumber(float number);
    void LoadLevel();

    Corvane::Ref<Corvane::Button> cheatButton, loadLevel;
    Corvane::Ref<Corvane::SceneObject> levelOptions;
    Corvane::Ref<Corvane::Slider> levelSelector;
    Corvane::Ref<Corvane::TextGraphic> levelNumber;
    Corvane::Injected<LevelLoader> levelLoader;
    Corvane::Injected<GameStatisticsModel> model;
};

/// Forgets the saved levels and coins at once.
class CheatResetProgress : public Corvane::Component {
    FIELDS(CheatResetProgress, cheatButton)
public:
    void Construct(GameStatisticsModel& model) { statisticsModel = &model; }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void ResetProgress();

    Corvane::Ref<Corvane::Button> cheatButton;
    Corvane::Injected<GameStatisticsModel> statisticsModel;
};

/// A tap on its object ends the level with what it has brought so far, and without stars.
class SkipLevel : public Corvane::Component, public Corvane::IPointerClick {
    FIELDS(SkipLevel)
public:
    void Construct(Corvane::Ref<GameUI> ui);
    void OnPointerClick(const Corvane::PointerEvent&) override;

private:
    Corvane::Ref<GameUI> gameUI;
};

} // namespace Orvel::Yumbalo
#endif
