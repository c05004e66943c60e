/*
 * Copies the main camera's position, rect and size when the two rects differ in y. A main camera
 * that merely moves or zooms isn't followed until then, unless UpdateCameraSettings is called
 * directly.
 */
#include "game/game_ui/BannerCamera.h"

#include "corvane/scene/Transform.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

void BannerCamera::UpdateCameraSettings() {
    const Camera* mainCamera = Camera::Main();
    if (!mainCamera) return;
    bannerCamera->GetTransform().SetPosition(mainCamera->GetTransform().Position());
    bannerCamera->rect = mainCamera->rect;
    bannerCamera->orthographicSize = mainCamera->orthographicSize;
    bannerCamera->depth = 1000;
}

void BannerCamera::Update() {
    const Camera* mainCamera = Camera::Main();
    if (mainCamera && mainCamera->rect.y != bannerCamera->rect.y) UpdateCameraSettings();
}

} // namespace Orvel::Yumbalo
