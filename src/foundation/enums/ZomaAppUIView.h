#pragma once
#include "corvane/core/EnumNames.h"

namespace Orvel::ToolKit {

/// The kinds of views that are open, as bits. The numbers between them are reserved.
enum class ZomaAppUIViewMode {
    InfoView = 1,
    HelpView = 2,
    SettingsView = 4,
    CrossPromotionView = 8,
    ParentalGateView = 16,
    FadingView = 64,
    ReviewView = 128,
    SceneObjectView = 2048,
    VisualScriptView = 4096,
    DummyView = 8192,
    AppLinksView = 16384,
    ContactUsView = 32768,
    ShareMenuView = 65536,
    AnalyticsATT = 131072
};
ENUM_NAMES(ZomaAppUIViewMode, InfoView, HelpView, SettingsView, CrossPromotionView, ParentalGateView, FadingView,
           ReviewView, SceneObjectView, VisualScriptView, DummyView, AppLinksView, ContactUsView, ShareMenuView,
           AnalyticsATT)

constexpr ZomaAppUIViewMode operator|(ZomaAppUIViewMode a, ZomaAppUIViewMode b) {
    return ZomaAppUIViewMode(int(a) | int(b));
}
constexpr ZomaAppUIViewMode operator&(ZomaAppUIViewMode a, ZomaAppUIViewMode b) {
    return ZomaAppUIViewMode(int(a) & int(b));
}
constexpr ZomaAppUIViewMode operator~(ZomaAppUIViewMode a) { return ZomaAppUIViewMode(~int(a)); }

/// The steps in the life of a view.
enum class ZomaAppUIViewEvent {
    None = 0,
    LangUI = 1,
    BeforeCreateUIView = 5,
    CancelCreateUIView = 6,
    CreateUIView = 2,
    ShowUIView = 3,
    CloseUIView = 4,
    AfterCloseUIView = 7
};
ENUM_NAMES(ZomaAppUIViewEvent, None, LangUI, BeforeCreateUIView, CancelCreateUIView, CreateUIView, ShowUIView,
           CloseUIView, AfterCloseUIView)

/// What the screen fader is asked to do.
enum class ZomaAppFadingMode { In = 0, InContinued = 1, Out = 2, OutContinued = 3 };
ENUM_NAMES(ZomaAppFadingMode, In, InContinued, Out, OutContinued)

/// How a video advertisement ended.
enum class ZomaAppVideoAdsResult { reject = -1, failed = 0, skipped = 1, finished = 2 };
ENUM_NAMES(ZomaAppVideoAdsResult, reject, failed, skipped, finished)

} // namespace Orvel::ToolKit
