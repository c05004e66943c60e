#include "game/customers/CustomerController.h"

#include "corvane/graphics/Camera.h"
#include "corvane/scene/World.h"
#include "corvane/system/Device.h"
#include "game/ScreenSizeUtility.h"
#include "game/chef_table/ChefDishesManager.h"
#include "game/game_ui/CoinCounter.h"
#include "game/game_ui/GameUI.h"
#include "game/levels/GameStatisticsModel.h"

#include <algorithm>

namespace Orvel::Yumbalo {

using namespace Corvane;

constexpr float SlimOffset = 1.5f;  // on slim screens the places are so much nearer to each other, and lower
constexpr float NarrowestPlace = 4; // a figure needs it, however narrow the window is

static void MoveBy(Transform& place, Vector3 offset) { place.SetPosition(place.Position() + offset); }

void CustomerController::Construct(GameStatisticsModel& statistics, IGameplayModel& model,
                                   Ref<ChefDishesManager> chefTable, Ref<GameUI> gameInterface, IAudioManager& audio,
                                   TutorialModel& tutorial, IVibrationManager& vibration) {
    statisticsModel = &statistics;
    gameplayModel = &model;
    chefDishesManager = chefTable;
    gameUI = gameInterface;
    audioManager = &audio;
    tutorialModel = &tutorial;
    vibrationManager = &vibration;
    coins = FlyingCoins(GetTransform(), coinTemplate, coinCounter, coinFX);
    if (ScreenSizeUtility::IsSlimScreen()) {
        MoveBy(*leftSpawnPoint, {SlimOffset, 0});
        MoveBy(*rightSpawnPoint, {-SlimOffset, 0});
        MoveBy(GetTransform(), {0, -SlimOffset});
    }
    placeWidth = widestPlace = Distance(leftSpawnPoint->Position(), rightSpawnPoint->Position()) / 2;
}

void CustomerController::Update() { FitPlaces(); }

/// From the middle of the view to the nearer of its edges or of the screen's cut-outs, in the world.
static float SafeHalfWidth(const Camera& camera) {
    const Rect view = camera.PixelRect(), safe = ThisDevice().safeArea;
    const float hidden = std::max(safe.x - view.x, view.XMax() - safe.XMax());
    return camera.View().extents.x * (hidden > 0 ? 1 - 2 * hidden / view.width : 1);
}

/// Where the view is too narrow for the outer places they move inwards, with all who are there.
void CustomerController::FitPlaces() {
    const Camera* camera = Camera::Main();
    if (!camera) return;
    float width = std::min(widestPlace, std::max(SafeHalfWidth(*camera) - roomAtEdge, NarrowestPlace));
    if (width == placeWidth) return;
    MoveBy(*leftSpawnPoint, {placeWidth - width, 0});
    MoveBy(*rightSpawnPoint, {width - placeWidth, 0});
    placeWidth = width;
    for (const Ref<CustomerRow>& row : rows) row->Fit(width);
}

void CustomerController::ConfigureCustomers() {
    RemoveRows();
    FitPlaces();
    int count = gameplayModel->CustomerConfig().customerRows;
    if (gameplayModel->IsBossLevel()) {
        AddRow(*leftSpawnPoint);
    } else {
        if (count > 1) AddRow(*leftSpawnPoint);
        if (count != 2) AddRow(*centralSpawnPoint);
        if (count > 1) AddRow(*rightSpawnPoint);
    }
}

void CustomerController::AddRow(Transform& spawnPoint) {
    SceneObject& object = world->Copy(rowTemplate->Owner(), &spawnPoint);
    float height = gameplayModel->ConveyorConfig().twoConveyorMode ? spawnOffset : 0;
    object.GetTransform().SetPosition(spawnPoint.Position() + Vector3(0, height));
    auto& row = *object.Get<CustomerRow>();
    row.OnCustomerServed.Add(this, &CustomerController::HandleCustomerServed);
    row.OnShouldSpawnCoins.Add(this, &CustomerController::PayCoins);
    row.Initialize(*gameplayModel, *tutorialModel, *audioManager, *chefDishesManager, *vibrationManager);
    row.Fit(placeWidth);
    rows.push_back(&row);
}

void CustomerController::RemoveRows() {
    for (const Ref<CustomerRow>& row : rows) {
        if (!row) continue;
        row->OnCustomerServed.Remove(this, &CustomerController::HandleCustomerServed);
        row->OnShouldSpawnCoins.Remove(this, &CustomerController::PayCoins);
        row->Owner().SetActive(false); // nobody finds it any more
        world->Destroy(&row->Owner());
    }
    rows.clear();
}

void CustomerController::StartLevel() {
    for (const Ref<CustomerRow>& row : rows) row->SpawnFirstCustomer();
    gameUI->StartLevel();
}

void CustomerController::HandleCustomerServed(bool satisfied) {
    if (!CanRun()) return; // the scene closes, and its rows with it
    if (satisfied) {
        statisticsModel->AddSatisfiedCustomer();
        OnSatisfied();
    }
    // Each customer is reported once, so only the very last report finds everybody served.
    if (!std::ranges::all_of(rows, [](const Ref<CustomerRow>& row) { return row->AllCustomersServed(); })) return;
    statisticsModel->FinishLevel();
    gameUI->EndLevel();
}

void CustomerController::PayCoins(int amount, Vector3 from) { Run(coins.Pay(amount, from)); }

} // namespace Orvel::Yumbalo
