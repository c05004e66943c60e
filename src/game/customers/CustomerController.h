#pragma once
#include "game/customers/CustomerRow.h"
#include "game/customers/FlyingCoins.h"

namespace Orvel::Yumbalo {

class GameStatisticsModel;
class GameUI;

/// The counter of a level: its rows of customers, what they pay, and the end of the level.
class CustomerController : public Corvane::Component {
    FIELDS(CustomerController, centralSpawnPoint, leftSpawnPoint, rightSpawnPoint, rowTemplate, coinCounter,
           coinTemplate, coinFX, spawnOffset, roomAtEdge)
public:
    Corvane::Event<> OnSatisfied; // a customer got every dish right

    void Construct(GameStatisticsModel& statisticsModel, IGameplayModel& gameplayModel,
                   Corvane::Ref<ChefDishesManager> chefDishesManager, Corvane::Ref<GameUI> gameUI,
                   IAudioManager& audioManager, TutorialModel& tutorialModel, IVibrationManager& vibrationManager);
    /// Lays out the rows of the level, in place of those of the last one.
    void ConfigureCustomers();
    /// Sends in the first customers.
    void StartLevel();
    /// Those of the present level, the one on the left first.
    const std::vector<Corvane::Ref<CustomerRow>>& Rows() const { return rows; }

protected:
    void Update() override;

private:
    void FitPlaces();
    void RemoveRows();
    void AddRow(Corvane::Transform& spawnPoint);
    void HandleCustomerServed(bool satisfied);
    void PayCoins(int amount, Corvane::Vector3 from);

    Corvane::Ref<Corvane::Transform> centralSpawnPoint, leftSpawnPoint, rightSpawnPoint;
    Corvane::Ref<CustomerRow> rowTemplate;
    Corvane::Ref<CoinCounter> coinCounter;
    Corvane::Ref<Corvane::SceneObject> coinTemplate;
    Corvane::Ref<Corvane::ParticleSystem> coinFX;
    float spawnOffset = 2.3f; // how much higher the rows are above two belts
    float roomAtEdge = 4;     // from an outer place to the edge of the view, for the speech bubble

    Corvane::Injected<GameStatisticsModel> statisticsModel;
    Corvane::Injected<IGameplayModel> gameplayModel;
    Corvane::Injected<IAudioManager> audioManager;
    Corvane::Injected<TutorialModel> tutorialModel;
    Corvane::Injected<IVibrationManager> vibrationManager;
    Corvane::Ref<ChefDishesManager> chefDishesManager;
    Corvane::Ref<GameUI> gameUI;

    float placeWidth = 0, widestPlace = 0; // from one place to the next: now, and where the view has room
    std::vector<Corvane::Ref<CustomerRow>> rows;
    FlyingCoins coins;
};

} // namespace Orvel::Yumbalo
