/*
 * Declares the component that holds the gameplay scene's managers and records until
 * InstallBindings hands them to the container.
 */
#pragma once
#include "corvane/core/Container.h"
#include "corvane/scene/SceneLoader.h"
#include "game/levels/LevelRecords.h"

namespace Orvel::Yumbalo {

// Declarations are enough for the references below; YumbaloInstaller.cpp includes the full types,
// which it needs for binding.
class ChefDishesManager;
class ConveyorManager;
class CustomerController;
class GameUI;
class LevelSkinManager;
class TutorialHelper;

/// Binds what lives as long as the gameplay scene.
class YumbaloInstaller : public Corvane::Component, public Corvane::ISceneInstaller {
    // Names each reference below, so a new one belongs here too.
    FIELDS(YumbaloInstaller, conveyorManager, customerController, gameUI, skinManager, chefDishesManager,
           tutorialHelper, defaultFoodSet, bossComponentSet, levelsContainer)
public:
    void InstallBindings(Corvane::Container& container) override;

private:
    Corvane::Ref<ConveyorManager> conveyorManager;
    Corvane::Ref<CustomerController> customerController;
    Corvane::Ref<GameUI> gameUI;
    Corvane::Ref<LevelSkinManager> skinManager;
    Corvane::Ref<ChefDishesManager> chefDishesManager;
    Corvane::Ref<TutorialHelper> tutorialHelper;
    // Both have one type and are told apart by id when bound.
    Corvane::Ref<FoodSet> defaultFoodSet, bossComponentSet;
    Corvane::Ref<LevelContainer> levelsContainer;
};

} // namespace Orvel::Yumbalo
