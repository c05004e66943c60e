#pragma once

namespace Orvel::ToolKit::App {

/// The names of what the toolkit sends through Corvane::Messenger. A comment tells what a message brings.
namespace AMEvents {

// The application and its language.
inline constexpr char sysRestartApp[] = "vexo_SysRestartApp";
inline constexpr char uiViewMode[] = "ZomaAppUIViewMode"; // the new ZomaAppUIViewMode
inline constexpr auto& UIViewMode = uiViewMode;
inline constexpr char langUI[] = "ZomaAppUIViewEvent.LangUI"; // the new ZomaAppUILang

// The life of a view; each brings its ZomaAppUIViewMode.
inline constexpr char beforeCreateUIView[] = "ZomaAppUIViewEvent.BeforeCreateUIView";
inline constexpr char cancelCreateUIView[] = "ZomaAppUIViewEvent.CancelCreateUIView";
inline constexpr char createUIView[] = "ZomaAppUIViewEvent.CreateUIView";
inline constexpr char showUIView[] = "ZomaAppUIViewEvent.ShowUIView"; // and a bool
inline constexpr char breakCloseUIView[] = "ZomaAppUIViewEvent.breakCloseUIView";
inline constexpr char closeUIView[] = "ZomaAppUIViewEvent.CloseUIView";
inline constexpr char afterCloseUIView[] = "ZomaAppUIViewEvent.AfterCloseUIView";

// The camera, the scene and the screen fader.
inline constexpr char uiCameraSizeToUIView[] = "vexo_uiCamSizeToUIView";
inline constexpr char uiActiveMainSceneObjects[] = "vexo_uiActiveMSObjects";
inline constexpr char uiEnableMainScenario[] = "vexo_uiEnableMainScenario";
inline constexpr char uiStartScreenFading[] = "vexo_uiStartFading";
inline constexpr char uiRunScreenFading[] = "vexo_uiRunFading"; // a ZomaAppFadingMode
inline constexpr char uiEndScreenFading[] = "vexo_uiEndFading";

// Scrolling panels.
inline constexpr char uiSPTapActiveItem[] = "vexo_uiSPTapActiveItem";
inline constexpr char uiSPTapNavItem[] = "vexo_uiSPTapNavItem";
inline constexpr char uiSPLongTapNavItem[] = "vexo_uiSPLongTapNavItem";
inline constexpr char uiSPMoveFinished[] = "vexo_uiSPMoveFinished";

// The parental gate.
inline constexpr char pgShowUIView[] = "vexo_pgShowUIView"; // a bool
inline constexpr char pgSuccess[] = "vexo_pgSuccess";
inline constexpr char pgReject[] = "vexo_pgReject";
inline constexpr char pgClose[] = "vexo_pgClose";

// The menus for rating, contact and sharing. Their successes do begin with "vexa".
inline constexpr char raClose[] = "vexo_raClose";
inline constexpr char raSuccess[] = "vexa_raSuccess";
inline constexpr char contactUsClose[] = "vexo_cuClose";
inline constexpr char contactUsSuccess[] = "vexa_cuSuccess";
inline constexpr char shareClose[] = "vexo_shrClose";
inline constexpr char shareSuccess[] = "vexa_shrSuccess";

// The maker's other apps.
inline constexpr char cpRemoteUpdateData[] = "vexo_cpRemoteUpdateData";
inline constexpr char cpStampAction[] = "vexo_cpStampAction";
inline constexpr char cpStampUpdate[] = "vexo_cpStampUpdate";
inline constexpr char cpBeforeCreateUIView[] = "vexo_cpBeforeCreateUIView";
inline constexpr char cpCancelCreateUIView[] = "vexo_cpCancelCreateUIView";
inline constexpr char cpCreateUIView[] = "vexo_cpCreateUIView"; // the view's object
inline constexpr char cpShowUIView[] = "vexo_cpShowUIView";
inline constexpr char cpCloseUIView[] = "vexo_cpCloseUIView";
inline constexpr char cpAfterCloseUIView[] = "vexo_cpAfterCloseUIView";

// Notifications and advertisements.
inline constexpr char pnsNotificationOpened[] = "vexo_pnsNotification";
inline constexpr char adsShowCorvaneAds[] = "ztk_adsShowCorvaneAds";
inline constexpr char adsShowResultCorvaneAds[] = "ztk_adsShowResultCorvaneAds";

} // namespace AMEvents

/// Second names for some of those, which the toolkit itself neither sends nor listens to.
namespace PMEvents {

inline constexpr char cpOpenUIView[] = "VEXO_CP_OPEN_UIVIEW";
inline constexpr char cpCloseUIView[] = "VEXO_CP_CLOSE_UIVIEW";
inline constexpr char pgOpenUIView[] = "VEXO_PG_OPEN_UIVIEW";
inline constexpr char pgSuccess[] = "VEXO_PG_SUCCESS";
inline constexpr char pgReject[] = "VEXO_PG_REJECT";
inline constexpr char pgClose[] = "VEXO_PG_CLOSE";
inline constexpr char pgCloseUIView[] = "VEXO_PG_CLOSE_UIVIEW";
inline constexpr char raClose[] = "VEXO_RA_CLOSE";
inline constexpr char raSuccess[] = "VEXO_RA_SUCCESS";
inline constexpr char contactUsClose[] = "VEXO_CU_CLOSE";
inline constexpr char contactUsSuccess[] = "VEXO_CU_SUCCESS";
inline constexpr char shareClose[] = "VEXO_SHR_CLOSE";
inline constexpr char shareSuccess[] = "VEXO_SHR_SUCCESS";

} // namespace PMEvents

} // namespace Orvel::ToolKit::App
