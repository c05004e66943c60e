#pragma once
#include "corvane/core/Event.h"
#include "game/game_ui/Fader.h"

#include <vector>

namespace Orvel::Template::Vizu {
class HelpHandService;
}

namespace Orvel::Yumbalo {

class ConveyorLine;
class Customer;
class CustomerRow;
class DragNDropInput;
class FoodItem;
class GameUI;
class IGameplayModel;
class TutorialModel;
struct TutorialPassedEventData;

/// Teaches the first drag, and shows help hands when the child needs help.
class TutorialHelper : public Corvane::Component {
    FIELDS(TutorialHelper, fader)
public:
    Corvane::Event<> TutorialPassed; // the child has made its first drag

    void Construct(TutorialModel& tutorialModel, IGameplayModel& gameplayModel,
                   Template::Vizu::HelpHandService& helpHandService, Corvane::Ref<GameUI> gameUI, DragNDropInput& input,
                   TutorialPassedEventData& tutorialPassedEventData);
    /// The belts and rows of a level are in place. Each level begins with the introduction until it has been passed.
    void StartLevel();
    void EndLevel();

private:
    // The introduction: everything stands still and is dimmed but for one customer and the dish that it wants.
    Corvane::Routine Introduce();
    bool FindTarget();
    FoodItem* FindPlate(const std::string& dish) const;
    bool IsTargetThere() const;
    void BeginLesson();
    void EndLesson();
    void PassIntroduction();
    void LockBelts(bool lock);
    void HoldPatience(bool hold);

    // Help mode: one hand for each dish that a customer waits for.
    void SetHelpMode(bool on);
    Corvane::Routine Help();
    void PlaceHands();
    void GiveHand(FoodItem& plate);
    bool NeedsHand(const FoodItem& plate) const;
    void EndHelp();
    void HandlePickUp(bool) { EndHelp(); }

    /// Those on all belts, as a range of pointers.
    auto Plates() const;

    Corvane::Ref<Fader> fader; // lies between the highlighted things and the others

    Corvane::Injected<TutorialModel> tutorialModel;
    Corvane::Injected<IGameplayModel> gameplayModel;
    Corvane::Injected<Template::Vizu::HelpHandService> helpHandService;
    Corvane::Ref<GameUI> gameUI;
    Corvane::Injected<TutorialPassedEventData> tutorialPassedEventData;

    std::vector<Corvane::Ref<ConveyorLine>> belts;
    std::vector<Corvane::Ref<CustomerRow>> rows;
    Corvane::RoutineHandle introduction, help;
    Corvane::Ref<Customer> targetCustomer;
    Corvane::Ref<FoodItem> targetFood; // set during the lesson
    Corvane::Tween bounce;
};

} // namespace Orvel::Yumbalo
