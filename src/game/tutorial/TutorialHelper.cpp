/*
 * Teaches the player in two ways that share the belts and the plates. The introduction waits for a
 * customer whose dish lies in reach, then holds a lesson in which only that plate can be moved,
 * until the food is received or the target is lost and the search starts again. Help, which the
 * model switches on, keeps pulsing hands on plates that customers wait for. A set targetFood
 * stands for a running lesson and keeps help from starting. Construct has to come before
 * StartLevel, and StartLevel clears up after an earlier level itself.
 */
#include "game/tutorial/TutorialHelper.h"

#include "corvane/graphics/Camera.h"
#include "corvane/scene/World.h"
#include "game/ScreenSizeUtility.h"
#include "game/analytics/MiniGameEventData.h"
#include "game/conveyor/ConveyorLine.h"
#include "game/conveyor/DragNDropInput.h"
#include "game/customers/CustomerRow.h"
#include "game/game_ui/GameUI.h"
#include "game/tutorial/LoopCommands.h"
#include "game/tutorial/TutorialModel.h"

#include <algorithm>
#include <ranges>

namespace Orvel::Yumbalo {

using namespace Corvane;
using Template::Vizu::HelpHand;
using Template::Vizu::HelpHandService;

constexpr float DelayBeforeIntroduction = 2;
constexpr float SwipeSeconds = 1;
constexpr float EdgeOfReach = 3; // nearer to the edge of the screen, a plate is no good for the lesson

static void RemoveHand(const SceneObject& from) {
    if (auto* hand = from.GetInChildren<HelpHand>()) hand->Hide();
}

/// From the nearer side of the screen; negative beyond it.
static float DistanceFromEdge(const FoodItem& plate) {
    const Bounds view = Camera::RequireMain().View();
    // With extents.x 10 and the centre at 0, a plate at -6 is 4 from the edge, and one at 11 gives
    // -1.
    return view.extents.x - std::abs(plate.GetTransform().Position().x - view.center.x);
}

// A plate at exactly 3 is already too near.
static bool IsInReach(const FoodItem& plate) { return DistanceFromEdge(plate) > EdgeOfReach; }

/// On its belt, and free to be picked up.
static bool IsAtRest(const FoodItem* plate) { return plate->IsDraggable && !plate->IsDragged() && !plate->IsEaten; }

void TutorialHelper::Construct(TutorialModel& model, IGameplayModel& gameplay, HelpHandService& hands,
                               Ref<GameUI> gameInterface, DragNDropInput& input, TutorialPassedEventData& passedData) {
    tutorialModel = &model;
    gameplayModel = &gameplay;
    helpHandService = &hands;
    gameUI = gameInterface;
    tutorialPassedEventData = &passedData;

    model.OnShouldShowHelp.Add(this, &TutorialHelper::SetHelpMode);
    model.OnHelpReceived.Add(this, &TutorialHelper::EndHelp);
    // Picking up, dragging and releasing all count as activity. The handler holds the model by
    // reference, so the model has to live as long as these subscriptions.
    for (auto* event : {&input.OnPickUpItem, &input.OnDragItem, &input.OnReleaseItem})
        event->Add(this, [&model](Vector3, FoodItem&) { model.HandleActivity(); });
}

void TutorialHelper::StartLevel() {
    EndLevel(); // a level may begin without the end of the last one
    // Emptied only after EndLevel, which needs the old list to unlock those belts. The new list is
    // made once a level, so a belt that appears later isn't in it.
    belts.clear();
    for (ConveyorLine* belt : world->FindAll<ConveyorLine>()) belts.push_back(belt);
    if (tutorialModel->ShouldShowIntroTutorial()) introduction = Run(Introduce());
}

void TutorialHelper::EndLevel() {
    SetHelpMode(false);
    // Left running, the routine would go on to look for the next target.
    introduction.Stop();
    EndLesson();
}

// A lazy view over the plates of all belts: it copies nothing, so neither the belts nor their
// plates may be added or removed during a walk. Its return type is deduced, so this definition has
// to stay above its uses.
auto TutorialHelper::Plates() const {
    auto platesOf = [](const Ref<ConveyorLine>& belt) -> auto& { return belt->FoodLine().Plates(); };
    return belts | std::views::transform(platesOf) | std::views::join |
           std::views::transform([](const Ref<FoodItem>& plate) { return &*plate; });
}

Routine TutorialHelper::Introduce() {
    co_yield Seconds(DelayBeforeIntroduction);
    // The clock starts after the delay, so the search for a target counts as tutorial time, but
    // the first two seconds don't.
    tutorialPassedEventData->tutorialStartTime = DateTime::UtcNow();
    rows.clear();
    for (CustomerRow* row : world->FindAll<CustomerRow>()) rows.push_back(row);
    while (true) {
        // Stands before the search, so that a failed one also waits; otherwise the loop would spin
        // without ever giving up control.
        co_yield Seconds(0.2f);
        if (!FindTarget()) continue;
        BeginLesson();
        while (IsTargetThere()) {
            HoldPatience(true); // also of those who arrive meanwhile
            co_yield OneFrame();
        }
        EndLesson();
    }
}

bool TutorialHelper::FindTarget() {
    // Only the first row is asked; the customers of the others don't start a lesson.
    Customer* customer = rows.empty() ? nullptr : rows.front()->CurrentCustomer();
    if (!customer || !customer->IsWaiting() || gameplayModel->IsPaused()) return false;
    // One plate that is held, eaten or locked puts the lesson off. Empty belts pass this test, but
    // then no plate is found below.
    if (!std::ranges::all_of(Plates(), IsAtRest)) return false;
    // Set even when no plate is found, so it is targetFood that tells whether there is a lesson.
    targetCustomer = customer;
    targetFood = FindPlate(customer->CurrentDish()->name);
    return bool(targetFood);
}

/// It looks at two places of each belt, which lie near the middle of the screen.
FoodItem* TutorialHelper::FindPlate(const std::string& dish) const {
    // Counted from 0: places 2 and 3 on a slim screen, 3 and 4 on others. A shorter belt ends the
    // search sooner: with four plates, only place 3 is left on a wide screen.
    const std::size_t first = ScreenSizeUtility::IsSlimScreen() ? 2 : 3;
    for (const Ref<ConveyorLine>& belt : belts) {
        const auto& plates = belt->FoodLine().Plates();
        for (std::size_t i = first; i < std::min(first + 2, plates.size()); ++i)
            if (plates[i]->FoodItemName() == dish && IsInReach(*plates[i])) return &*plates[i];
    }
    return nullptr;
}

bool TutorialHelper::IsTargetThere() const {
    if (!targetCustomer || !targetCustomer->IsWaiting()) return false;
    if (!targetFood->IsActiveAndEnabled() || targetFood->IsEaten) return false;
    // A plate in the player's hand stays the target wherever it is dragged; only one at rest has
    // to be in reach.
    return !IsAtRest(&*targetFood) || IsInReach(*targetFood); // the window may have become narrower
}

void TutorialHelper::BeginLesson() {
    // Help's hands go first, since they may sit on plates that are about to be locked.
    EndHelp();
    gameUI->HideUI(true);
    fader->Fade(true).Forget();
    // Needs targetFood, which FindTarget has set: that plate is the one left free.
    LockBelts(true);
    targetCustomer->HighlightCustomer(true);
    targetFood->Highlight(true);

    Transform &customer = targetCustomer->GetTransform(), &plate = targetFood->GetTransform();
    auto scale = [](Transform& target, float factor) {
        // Both factors apply to the scale found now, before any tween runs, so 1.02 enlarges and 1
        // leads back: a plate at 0.5 goes to 0.51 and returns to 0.5. A round takes 0.6 seconds,
        // the three of them 1.8.
        return Tweens::Scale(target, target.LocalScale().x * factor, 0.3f).SetEase(Ease::InOutQuadratic);
    };
    bounce = Tweens::Sequence()
                 .Append(scale(customer, 1.02f))
                 .Join(scale(plate, 1.02f))
                 .Append(scale(customer, 1))
                 .Join(scale(plate, 1))
                 .SetLoops(3);

    auto swipe =
        std::make_shared<SwipeLoopCommand>(plate.Position(), customer.Position() + Vector3(0, 1), SwipeSeconds);
    // The hand is given to the customer, not the plate, and that is where EndLesson looks for it.
    helpHandService->ExecuteCommands(customer, {swipe}).Forget();
    targetCustomer->OnFoodReceived.Add(this, &TutorialHelper::PassIntroduction);
}

/// Everything is again as it was before the lesson, if there was one.
void TutorialHelper::EndLesson() {
    // Makes it harmless to call this without a lesson, or twice, as StartLevel, EndLevel and
    // PassIntroduction may do.
    if (!targetFood) return;
    // Completed rather than killed, so that customer and plate aren't left enlarged when the
    // lesson breaks off in the middle.
    bounce.Complete();
    LockBelts(false); // they take an eaten plate away
    HoldPatience(false);
    targetFood->Highlight(false);
    targetFood = {};
    // The customer may be gone by now, and then there is nothing to undo on it.
    if (targetCustomer) {
        targetCustomer->OnFoodReceived.Remove(this, &TutorialHelper::PassIntroduction);
        targetCustomer->HighlightCustomer(false);
        RemoveHand(targetCustomer->Owner());
    }
    fader->Fade(false).Forget();
    gameUI->ShowUI();
}

void TutorialHelper::PassIntroduction() {
    // Stopped before the lesson ends, or the routine would later find another target and begin
    // again.
    introduction.Stop();
    EndLesson();
    tutorialPassedEventData->time = SecondsSince(tutorialPassedEventData->tutorialStartTime);
    TutorialPassed();
    tutorialModel->TutorialShown();
}

void TutorialHelper::LockBelts(bool lock) {
    for (const Ref<ConveyorLine>& belt : belts) belt->SetTutorialMode(lock);
    // Unlocking makes every plate draggable, which is the state FindTarget asked of them all
    // before the lesson.
    for (FoodItem* plate : Plates()) plate->IsDraggable = !lock || targetFood == plate;
}

void TutorialHelper::HoldPatience(bool hold) {
    // Letting go doesn't always resume: while the game is paused, the customers stay paused too. A
    // row that no longer exists is passed over.
    for (const Ref<CustomerRow>& row : rows)
        if (Customer* customer = row ? row->CurrentCustomer() : nullptr)
            customer->SetPause(hold || gameplayModel->IsPaused());
}

// Switching on twice keeps the one routine. Switching off only stops it; hands already on plates
// are taken away by EndHelp.
void TutorialHelper::SetHelpMode(bool on) {
    if (!on)
        help.Stop();
    else if (!help.IsRunning() && !targetFood) // the lesson has a hand of its own
        help = Run(Help());
}

Routine TutorialHelper::Help() {
    while (true) {
        PlaceHands();
        co_yield Seconds(0.5f);
    }
}

void TutorialHelper::PlaceHands() {
    // Hands are taken away first, so a dish that loses its hand here can get one on another plate
    // in the same pass.
    for (FoodItem* plate : Plates()) {
        if (!plate->HasHelpHand || NeedsHand(*plate)) continue;
        plate->HasHelpHand = false;
        RemoveHand(plate->Owner());
    }
    for (FoodItem* plate : Plates()) {
        // Allows one hand for each dish: of two plates with the same dish that both need one, the
        // first gets it and the second finds it taken.
        auto showsItsDish = [&](const FoodItem* other) {
            return other->HasHelpHand && other->FoodItemName() == plate->FoodItemName();
        };
        if (NeedsHand(*plate) && std::ranges::none_of(Plates(), showsItsDish)) GiveHand(*plate);
    }
}

/// Whether it can be taken now, and a customer waits for its dish.
bool TutorialHelper::NeedsHand(const FoodItem& plate) const {
    const auto& expected = gameplayModel->CurrentlyExpectedFood();
    // Anywhere inside the screen will do here, while the lesson wants more than 3 from the edge.
    return DistanceFromEdge(plate) > 0 && IsAtRest(&plate) && std::ranges::count(expected, plate.FoodItemName()) > 0;
}

void TutorialHelper::GiveHand(FoodItem& plate) {
    // Set at once, because PlaceHands checks it for the very next plate, without waiting for the
    // command to run.
    plate.HasHelpHand = true;
    plate.OnPickUp.Remove(this, &TutorialHelper::HandlePickUp); // it may have had a hand before
    plate.OnPickUp.Add(this, &TutorialHelper::HandlePickUp);
    Transform& place = plate.GetTransform();
    auto click = std::make_shared<ClickWithBounceLoopCommand>(place.Position());
    helpHandService->ExecuteCommands(place, {click}).Forget();
}

void TutorialHelper::EndHelp() {
    // The routine stops first, or it would hand out new hands within half a second.
    SetHelpMode(false);
    // The flag is cleared and read in one step, so only plates that had a hand are searched for
    // it.
    for (FoodItem* plate : Plates())
        if (std::exchange(plate->HasHelpHand, false)) RemoveHand(plate->Owner());
}

} // namespace Orvel::Yumbalo
