#pragma once
#include "corvane/assets/Asset.h"
#include "corvane/core/EnumNames.h"
#include "corvane/math/Color.h"

namespace Orvel::ToolKit::CrossPromotion {

enum class IconMovementType { Static = 0, Dynamic = 1 };
ENUM_NAMES(IconMovementType, Static, Dynamic)

/// Who starts an icon's background clip: the icon itself, or the app.
enum class IconAnimationControlType { Auto = 0, ManualBckg = 1 };
ENUM_NAMES(IconAnimationControlType, Auto, ManualBckg)

/// The boxes that show a developer when an icon counts as visible.
struct PromoUsageAnalyticsLog {
    FIELDS(PromoUsageAnalyticsLog, drawIconBoundingBox, iconIsVisibleColor, iconIsChangingStateColor, iconIsHiddenColor,
           cameraColor, iconOverlappingObjectsColor)
    bool drawIconBoundingBox = false;
    Corvane::Color iconIsVisibleColor{0, 1, 0, 1};
    Corvane::Color iconIsChangingStateColor{0.5f, 0.5f, 0.5f, 1};
    Corvane::Color iconIsHiddenColor{1, 0, 0, 1};
    Corvane::Color cameraColor{0, 1, 1, 1};
    Corvane::Color iconOverlappingObjectsColor{1, 0, 1, 1};
};

struct PromoUsageLog {
    FIELDS(PromoUsageLog, analytics, animation)
    PromoUsageAnalyticsLog analytics, animation;
};

/// What a project decides about cross-promotion. Times are seconds.
struct PromoSettings final : Corvane::Asset {
    FIELDS(PromoSettings, loadNewLangDelay, unloadUnusedPromoDelay, iconMovementType, iconAnimationControlType,
           resetInappBannerInEditor, drawIconBoundingBoxes, DeepLinksConfigPath, isAudioEffect)
    static constexpr char subPath[] = "settings/", assetName[] = "PromoSettings";
    static constexpr int DefaultBundleRequestDelay = 300; // before a failed request is repeated

    int loadNewLangDelay = 60; // nothing is downloaded so long after a change of language
    int unloadUnusedPromoDelay = 120;
    IconMovementType iconMovementType = IconMovementType::Static;
    IconAnimationControlType iconAnimationControlType = IconAnimationControlType::Auto;
    bool resetInappBannerInEditor = false;
    PromoUsageLog drawIconBoundingBoxes;
    std::string DeepLinksConfigPath; // below subPath
    bool isAudioEffect = true;       // icons and the buttons of banners click, whatever an app's own sound switch says
};

} // namespace Orvel::ToolKit::CrossPromotion
