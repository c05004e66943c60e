#include "game/StartGame.h"

#include "corvane/app/Splash.h"
#include "corvane/assets/Content.h"
#include "corvane/scene/SceneLoader.h"
#include "game/GameTypes.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

Task<> StartGame() {
    RegisterGameTypes();
    if (!Content::Has("scenes/Gameplay.json")) co_return;
    co_await SceneLoader::Load("Gameplay");
    Splash::Hide();
}

} // namespace Orvel::Yumbalo
