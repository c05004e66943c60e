/*
 * Loads the banner's strip and, once it is there, splits the screen each tick between it and the
 * main camera. The state decides whether the stored share or zero is used, so switching it takes
 * effect at the next tick. The share lives in the preferences and thus outlasts a launch.
 */
#include "ads/artboard/BannerArtboardService.h"

#include "corvane/graphics/Camera.h"
#include "corvane/system/Preferences.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

constexpr float UnmeasuredShare = 0.15f;
constexpr float Overlap = 0.15f; // of its own height, the strip reaches into the camera's part

Task<Ref<BannerArtboard>> BannerArtboardFactory::Instantiate() {
    EntityPtr<SceneObject> canvas = co_await assetFactory.Instantiate("BannerCanvas");
    BannerArtboard* artboard = canvas->Value()->Get<BannerArtboard>();
    if (!artboard) throw NullReference("BannerCanvas has no BannerArtboard");
    co_return artboard;
}

Task<> BannerArtboardService::Load() {
    bannerArtboard = co_await factory.Instantiate();
    SetActiveArtboard(false);
    initialized = true;
}

void BannerArtboardService::Tick() {
    // Repeated each tick, so a main camera that arrives with a new scene is fitted too.
    if (initialized) SetCameraUp(state == ResizeState::On ? BannerScreenPercent() : 0);
}

void BannerArtboardService::SetCameraUp(float share) {
    if (Camera* camera = Camera::Main()) camera->rect = {0, share, 1, 1 - share};
    // For a share of 0.2 the camera starts at 0.2 and the strip reaches 0.23, which leaves no gap
    // between them.
    if (bannerArtboard) bannerArtboard->SetAnchors({1, share + Overlap * share}, {0, 0});
}

void BannerArtboardService::SetActiveArtboard(bool value) {
    if (bannerArtboard) bannerArtboard->SetActive(value);
}

void BannerArtboardService::ChangeArtboardColorOn(Color value) {
    if (bannerArtboard) bannerArtboard->SetColor(value);
}

float BannerArtboardService::BannerScreenPercent() {
    const float stored = Preferences::Get(DataKey, UnmeasuredShare);
    // Checked on reading as well, so a stored value outside the range can't shrink the camera to
    // nothing.
    return stored > 0 && stored < 1 ? stored : UnmeasuredShare;
}

void BannerArtboardService::SetBannerScreenPercent(float value) {
    if (value > 0.01f && value < 1) Preferences::Set(DataKey, value);
}

void BindBannerArtboard(Container& container) {
    container.Bind<BannerArtboardFactory>();
    container.Bind<BannerArtboardService>().To<IInitializable, ITickable>().ToSelf();
}

} // namespace Orvel::Template::Vizu
