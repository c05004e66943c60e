#pragma once
#include "corvane/ContentFixture.h"
#include "corvane/RunUntil.h"
#include "corvane/assets/Assets.h"
#include "corvane/assets/Content.h"
#include "corvane/audio/AudioClip.h"
#include "corvane/core/Container.h"
#include "corvane/graphics/Atlas.h"
#include "corvane/graphics/Camera.h"
#include "corvane/graphics/Sprite.h"
#include "corvane/input/Input.h"
#include "corvane/system/Device.h"
#include "game/GameTypes.h"
#include "game/audio/IAudioManager.h"
#include "game/audio/IVibrationManager.h"

#include <cmath>

namespace Orvel::Yumbalo {

using namespace Corvane;

/// Plays no sound and shakes nothing. Tests override what they want to notice.
struct Silence : IAudioManager, IVibrationManager {
    void PlaySound(Ref<AudioClip>, AudioGroupName, bool) override {}
    void PlayMusic(Ref<AudioClip>) override {}
    void UpdateSound() override {}
    void UpdateMusic() override {}
    void StopAllSounds() override {}
    void StopLevelSounds() override {}
    void CoinVibration() override {}
    void CorrectVibration() override {}
    void IncorrectVibration() override {}
    void UpdateSettings() override {}
};

/// Writes down which sounds and vibrations the game asks for.
struct Witness : Silence {
    std::vector<std::string> seen;
    std::vector<std::string> Take() { return std::exchange(seen, {}); }
    void PlaySound(Ref<AudioClip> clip, AudioGroupName, bool) override { seen.push_back(clip->name); }
    void CoinVibration() override { seen.push_back("vibration"); }
    void CorrectVibration() override { seen.push_back("vibration for a right dish"); }
    void IncorrectVibration() override { seen.push_back("vibration for a wrong dish"); }
};

/// A test with the game's own classes, data and pictures, on a screen of 16 by 9.
class GameTest : public ContentTest {
protected:
    GameTest() {
        Resize(16 / 9.0f);
        ThisDevice().version = "1.0.0";
        Content::AddFolder(ORVEL_CONTENT);
        Content::AddFolder(ORVEL_ASSETS);
        RegisterGameTypes();
        atlas.emplace();
    }
    ~GameTest() override { EndWorld(); }

    /// The screen gets this shape: its width divided by its height.
    static void Resize(float shape) {
        Screen::height = 720;
        Screen::width = int(std::lround(720 * shape));
        ThisDevice().safeArea = {0, 0, float(Screen::width), 720};
    }

    static Sprite& Art(const std::string& name) { return Assets::Get<Sprite>(name); }
    /// A service of the open scene.
    template<class T> T& Service() { return world.ActiveScene().container->Resolve<T>(); }
    /// One like that of the game's scene.
    Camera& MakeMainCamera() {
        auto& camera = Make<Camera>("Main Camera");
        camera.Owner().tag = "MainCamera";
        camera.orthographicSize = 6.8f;
        return camera;
    }

    using TouchKind = DeviceEvent::Kind;
    /// The finger does this on the screen, whose corners are (0, 0) and (1, 1), and a frame passes.
    void Touch(TouchKind kind, Vector2 place, int finger = 1) {
        Input::Feed({kind, finger, {place.x, 1 - place.y}, {}});
        world.Frame(1 / 60.0f);
    }
    void Tap(Vector2 place) {
        Touch(TouchKind::TouchBegan, place);
        Touch(TouchKind::TouchEnded, place);
    }
    /// Where the main camera shows a place of the world.
    static Vector2 OnScreen(Vector2 place) { return Camera::Main()->WorldToViewportPoint(place); }

    std::optional<Atlas> atlas;
};

} // namespace Orvel::Yumbalo
