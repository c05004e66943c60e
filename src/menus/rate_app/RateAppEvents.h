#pragma once
#include "menus/IStandardMenu.h"

// A run begins when the rate menu is asked for, goes on with the menu's answer, and ends with one outcome.

namespace Orvel::ToolKit::StandardMenus {

struct RateAppConfig : MenuConfig {
    bool ForceShow = false; // without asking whether the menu may come now
};

/// What the parent has said in the rate menu.
struct RateAppEventArgs {
    std::optional<int> Stars{};
    std::optional<bool> Rated{}, Closed{};
    MenuDesign MenuType{};
    RateAppConfig Config{}; // of the run; the engine fills it in
};
using RateAppMenuEvents = MenuEvents<RateAppEventArgs>;

/// The same, as the views tell it to older listeners.
struct RateButtonEventArgs {
    std::optional<int> Stars{};
    std::optional<bool> Rated{}, Closed{};
    MenuDesign MenuType{};
};

namespace LegacyEventConverter {
inline RateButtonEventArgs ToRateButtonEventArgs(const RateAppEventArgs& answer) {
    return {answer.Stars, answer.Rated, answer.Closed, answer.MenuType};
}
inline RateAppEventArgs ToRateAppEventArgs(const RateButtonEventArgs& answer) {
    return {answer.Stars, answer.Rated, answer.Closed, answer.MenuType};
}
} // namespace LegacyEventConverter

/// How a run has ended, or which of its steps is reported.
struct RateAppFinishEventArgs {
    bool StoreOpened = false, NativeOpened = false;
    bool RateAppMenuClosed = false, RateAppMenuSuccess = false, RateAppMenuFailure = false;
    bool ParentalSuccess = false, ContactUsOpened = false;

    /// The word for the first that is set, if any.
    std::optional<std::string> Action() const {
        if (StoreOpened) return "openStore";
        if (NativeOpened) return "openNative";
        if (RateAppMenuClosed) return "close";
        if (RateAppMenuSuccess) return "well";
        if (RateAppMenuFailure) return "badly";
        if (ParentalSuccess) return "request";
        if (ContactUsOpened) return "contactUs";
        return std::nullopt;
    }
};
using RateAppFinishCallback = std::function<void(const RateAppFinishEventArgs&)>;

/// Who hears of the end of one run; it may be absent.
struct RateAppEvents {
    RateAppFinishCallback Finished{};

    void FireFinished(const RateAppFinishEventArgs& args) const {
        if (Finished) Finished(args);
    }
};

using IRateAppMenu = IStandardMenuDesigned<MenuConfig, RateAppEventArgs>;

} // namespace Orvel::ToolKit::StandardMenus
