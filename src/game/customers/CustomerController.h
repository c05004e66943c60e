#pragma once
#include "corvane/core/Event.h"
#include "corvane/scene/Component.h"

namespace Orvel::Yumbalo {

class ChefDishesManager;
class GameStatisticsModel;
class GameUI;
class IAudioManager;
class IGameplayModel;
class IVibrationManager;
class TutorialModel;

/// The counter of a level: its rows of customers, the coins that fly from them, and the end of the level.
class CustomerController : public Corvane::Component {
    FIELDS(CustomerController)
public:
    Corvane::Event<> OnSatisfied; // a customer got every dish right

    void Construct(GameStatisticsModel& statisticsModel, IGameplayModel& gameplayModel,
                   Corvane::Ref<ChefDishesManager> chefDishesManager, Corvane::Ref<GameUI> gameUI,
                   IAudioManager& audioManager, TutorialModel& tutorialModel, IVibrationManager& vibrationManager);
    void ConfigureCustomers();
    void StartLevel();
};

} // namespace Orvel::Yumbalo
