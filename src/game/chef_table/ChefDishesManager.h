#pragma once
#include "game/chef_table/ChefDish.h"
#include "game/customers/PatienceBar.h"

namespace Orvel::Yumbalo {

class Customer;

/// What the chef can make.
struct ChefDishConfig {
    FIELDS(ChefDishConfig, key, dish)
    std::string key;             // the name of the picture that a boss orders it by
    Corvane::Ref<ChefDish> dish; // its template
};

/// The table of boss levels, where dishes are assembled from three components.
class ChefDishesManager : public Corvane::Component {
    FIELDS(ChefDishesManager, dishes, table, dishSpawnPosition, twoConveyorPosition, oneConveyorPosition, receiptBuble,
           dishSprite, componentSprites, componentIndicators, patienceBar)
public:
    void Construct(IGameplayModel& gameplayModel);
    /// Clears the table for a new level, and puts it where the level's belts leave room. Only boss levels have one.
    void Initialize();
    /// Puts an empty dish for this boss on the table, in place of the one that may be there.
    void CreateDish(const std::string& dishName, Customer& boss);

private:
    void ShowReceipt();
    void BounceReceipt();
    void HandleCorrectComponent(int componentIndex);
    void HandleIncorrectComponent();
    void HandleDishComplete();
    void HandleDishDisposed();
    void HandleAllDishesReceived(int correctDishes, bool correctLastDish);
    void UpdateProgressBar(float patience, float maxPatience) { patienceBar.Show(patience, maxPatience); }

    std::vector<ChefDishConfig> dishes; // one for each that a boss may order
    Corvane::Ref<Corvane::SceneObject> table;
    Corvane::Ref<Corvane::Transform> dishSpawnPosition, twoConveyorPosition, oneConveyorPosition;

    // The bubble above the table: the dish, what it is made of, and how long the boss still waits.
    Corvane::Ref<Corvane::SceneObject> receiptBuble;
    Corvane::Ref<Corvane::Picture> dishSprite;
    std::vector<Corvane::Ref<Corvane::Picture>> componentSprites, componentIndicators;
    PatienceBar patienceBar;

    Corvane::Injected<IGameplayModel> gameplayModel;
    Corvane::Ref<ChefDish> currentDish;
    Corvane::Ref<Customer> customer; // the boss who ordered it
    Corvane::Tween jump, bounce;
};

} // namespace Orvel::Yumbalo
