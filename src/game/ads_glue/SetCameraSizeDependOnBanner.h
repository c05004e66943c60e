#pragma once
#include "corvane/graphics/Camera.h"

namespace Orvel::Yumbalo {

/// Two sizes for a camera, with a banner and without. It does nothing by itself.
class SetCameraSizeDependOnBanner final : public Corvane::Component {
    FIELDS(SetCameraSizeDependOnBanner, BannerEnabled, BannedDisabled, mainCamera)
public:
    void SetSizeWhenBannerEnabled() { mainCamera->orthographicSize = BannerEnabled; }
    void SetSizeWhenBannerDisabled() { mainCamera->orthographicSize = BannedDisabled; }

private:
    float BannerEnabled = 7.7f, BannedDisabled = 6.8f;
    Corvane::Ref<Corvane::Camera> mainCamera;
};

} // namespace Orvel::Yumbalo
