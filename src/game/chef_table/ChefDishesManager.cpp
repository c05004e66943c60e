/*
 * Runs the chef's table at boss levels: it places the table, makes the dish a boss orders and
 * shows its receipt. The dish's events mark the receipt, and a complete dish jumps to the boss and
 * is offered to him. There is at most one current dish; each end of it goes through Dispose, whose
 * event leads to HandleDishDisposed, where the receipt is hidden and the boss's events are let go.
 */
#include "game/chef_table/ChefDishesManager.h"

#include "corvane/scene/World.h"
#include "game/ScreenSizeUtility.h"
#include "game/customers/Bounce.h"
#include "game/customers/Customer.h"
#include "game/levels/IGameplayModel.h"

#include <algorithm>

namespace Orvel::Yumbalo {

using namespace Corvane;

// On a slim screen there is less room beside the boss, and the counter is lower.
constexpr float SlimScale = 0.9f, SlimOffset = 1;

void ChefDishesManager::Construct(IGameplayModel& model) { gameplayModel = &model; }

void ChefDishesManager::Initialize() {
    if (currentDish) currentDish->Dispose();
    bool isSlim = ScreenSizeUtility::IsSlimScreen();
    bool hasTwoBelts = gameplayModel->ConveyorConfig().twoConveyorMode;
    // Begins from the marker each time, so the offset for slim screens doesn't add up over the
    // levels: a marker at height 3 always gives 2.
    Vector3 place = (hasTwoBelts ? twoConveyorPosition : oneConveyorPosition)->Position();
    if (isSlim) place.y -= SlimOffset;
    table->GetTransform().SetPosition(place);
    table->SetActive(gameplayModel->IsBossLevel());
    // It shrinks only while nobody sees it, and stays so for the bosses to come. Who begins the game at a boss finds it
    // at its full size, which fits, too.
    if (isSlim && !gameplayModel->IsBossLevel()) table->GetTransform().SetLocalScale(Vector3::One * SlimScale);
}

void ChefDishesManager::CreateDish(const std::string& dishName, Customer& boss) {
    // Must come before the customer is replaced below, because HandleDishDisposed takes its
    // handlers off the customer that is stored at that moment.
    if (currentDish) currentDish->Dispose();
    auto found = std::ranges::find(dishes, dishName, &ChefDishConfig::key);
    // The former dish is gone by now, so an unknown name leaves the table without a dish or a
    // receipt.
    if (found == dishes.end()) return Log(LogLevel::Error, "the chef doesn't know how to make \"" + dishName + "\"");

    // The configured dish remains a pattern. Only the copy is filled, and destroyed in the end.
    currentDish = world->Copy(found->dish->Owner(), &*dishSpawnPosition).Get<ChefDish>();
    currentDish->Initialize(*gameplayModel);
    currentDish->OnCorrectComponent.Add(this, &ChefDishesManager::HandleCorrectComponent);
    currentDish->OnIncorrectComponentReceived.Add(this, &ChefDishesManager::HandleIncorrectComponent);
    currentDish->OnDishComplete.Add(this, &ChefDishesManager::HandleDishComplete);
    currentDish->OnDisposed.Add(this, &ChefDishesManager::HandleDishDisposed);

    customer = &boss;
    boss.OnPatienceChange.Add(this, &ChefDishesManager::UpdateProgressBar);
    boss.OnAllDishesReceived.Add(this, &ChefDishesManager::HandleAllDishesReceived);
    ShowReceipt();
}

void ChefDishesManager::HandleDishDisposed() {
    // The end of the jump uses currentDish, which is emptied in the next line, so a jump still
    // under way mustn't reach it.
    jump.Kill();
    currentDish = {};
    receiptBuble->SetActive(false);
    if (!customer) return;
    customer->OnPatienceChange.Remove(this, &ChefDishesManager::UpdateProgressBar);
    customer->OnAllDishesReceived.Remove(this, &ChefDishesManager::HandleAllDishesReceived);
}

void ChefDishesManager::ShowReceipt() {
    dishSprite->sprite = &currentDish->Dish();
    // The sprites set the count, so there must be an indicator and a component for each. ChefDish
    // insists on three components when it loads.
    for (std::size_t i = 0; i < componentSprites.size(); ++i) {
        componentSprites[i]->sprite = &currentDish->Components()[i]->ArtSprite();
        // Clears the marks that the dish before has left.
        componentIndicators[i]->Owner().SetActive(false);
    }
    receiptBuble->SetActive(true);
}

void ChefDishesManager::BounceReceipt() {
    bounce.Complete(); // from its own size again, however quickly they come
    bounce = Bounce(receiptBuble->GetTransform(), receiptBuble->GetTransform().LocalScale());
}

void ChefDishesManager::HandleCorrectComponent(int componentIndex) {
    BounceReceipt();
    customer->TryClickCustomer(true);
    // Marks one place only: when a food has filled several, the index is that of the first. The
    // component that completes the dish doesn't come here, as OnDishComplete is raised in its
    // stead.
    componentIndicators.at(std::size_t(componentIndex))->Owner().SetActive(true);
}

void ChefDishesManager::HandleIncorrectComponent() {
    BounceReceipt();
    customer->ProvokeAngryEmotion();
}

void ChefDishesManager::HandleDishComplete() {
    // Worked out once, one unit above the boss's position; the jump doesn't follow him if he moves
    // meanwhile.
    Vector3 boss = customer->GetTransform().Position() + Vector3(0, 1);
    jump = Tweens::Jump(currentDish->GetTransform(), boss, 2, 1, 0.3f).SetEase(Ease::OutCubic).OnComplete([this] {
        customer->TryTakeItem(currentDish->Item()); // refused when it comes too late
        currentDish->Dispose();
    });
}

void ChefDishesManager::HandleAllDishesReceived(int, bool) {
    // Neither argument matters here: once the boss has all his dishes, the current one is taken
    // away, even if unfinished.
    if (currentDish) currentDish->Dispose();
}

} // namespace Orvel::Yumbalo
