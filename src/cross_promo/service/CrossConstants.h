#pragma once
#include "corvane/math/Rect.h"
#include "foundation/enums/ZomaAppUIView.h"

/// The names by which the content of promo bundles is found, and its defaults.
namespace Orvel::ToolKit::CrossPromotion::CrossConstants {

// In the names of bundles.
inline constexpr char DefaultPrefabBundleName[] = "prefab";
inline constexpr char DefaultIcoBundleName[] = "ico", DefaultBannerBundleName[] = "banner";
inline constexpr char AssetBundleSuffix[] = ".bundle";
inline constexpr char BundleLoaderGameObjectName[] = "cp_loader";
inline constexpr int ClearCacheDelay = 604800; // seconds that an unused bundle stays in the cache

// In the trees of icons and banners.
inline constexpr Corvane::Vector3 IcoBaseSize{800, 800, 10};
// In its first seconds an icon may drop in from above; after that it has just the room to move in its place.
inline constexpr Corvane::Rect IcoEntrance{-480, -570, 960, 2570}, IcoRoom{-480, -570, 960, 1140};
inline constexpr float IcoEntranceTime = 3;
inline constexpr char IcoTouchCtrlObjName[] = "TOUCH_CTRL", PromoScalingContainerObjName[] = "CTRL";
inline constexpr char IcoLeftTopAnchorObjPath[] = "Bounds/left_top";
inline constexpr char IcoRightBottomAnchorObjPath[] = "Bounds/right_bottom";
inline constexpr char IcoMainAnimObjName[] = "ICO_CTRL", BannerMainAnimObjName[] = "BANNER_CTRL";
inline constexpr char ScenariosPObjName[] = "Scenarios";
inline constexpr char BannerOpenAppLinkName[] = "button_open_app_link";
inline constexpr char ExcludedObjectsSuffix[] = "_excl";       // its own renderer isn't measured
inline constexpr char ExcludedObjectGroupSuffix[] = "_exclgr"; // nor is anything below it

inline constexpr ZomaAppUIViewMode BannerUiViewMode = ZomaAppUIViewMode::CrossPromotionView;

inline constexpr char AnimIntroClipName[] = "intro", AnimBackgroundClipName[] = "background";
// Nothing here reads these; apps that move promotions by themselves begin with them.
inline constexpr bool DefaultAnimAutoIntro = true, DefaultAnimAutoBackground = true, DefaultAnimStartWithIntro = true;
inline constexpr float DefaultAnimMinDelay = 2, DefaultAnimMaxDelay = 5;

/// Where the components of cross-promotion stand, so that no camera sees the originals below them.
inline constexpr Corvane::Vector3 OutOfView{-10000, -10000, 10000};

} // namespace Orvel::ToolKit::CrossPromotion::CrossConstants
