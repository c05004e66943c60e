#pragma once
#include "corvane/graphics/Camera.h"

namespace Orvel::Yumbalo {

/// Keeps a second camera, which draws above the main one, on the same part of the world and of the screen when an
/// advertisement takes a strip of it.
class BannerCamera : public Corvane::Component {
    FIELDS(BannerCamera, bannerCamera)
public:
    void UpdateCameraSettings();

protected:
    void Update() override;

private:
    Corvane::Ref<Corvane::Camera> bannerCamera;
};

} // namespace Orvel::Yumbalo
