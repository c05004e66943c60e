/*
 * Gives the game's code one shared constant for the loading screen's canvas type.
 */
#pragma once
#include "framework/ui/CanvasStorage.h"

namespace Orvel::Yumbalo {

struct ProjectSceneCanvasType {
    static inline const Template::Vizu::SceneCanvasType LoadingScreen{"LoadingScreen"};
};

} // namespace Orvel::Yumbalo
