#pragma once
#include "corvane/core/Fields.h"

namespace Orvel::ToolKit::StandardMenus {

/// What the server says about the rate menu under "ztk_rw_rateUs". What it leaves out stays as it is here.
struct RateAppRemoteSettings {
    FIELDS(RateAppRemoteSettings, Periodicity, Settings, MenuType)

    struct RateAppPeriodicity {
        FIELDS(RateAppPeriodicity, First, FinishedGame, NotFinishedGame, MaxCount)
        int First = 2;                             // finished games before the first show
        int FinishedGame = 3, NotFinishedGame = 5; // either allows a later one
        int MaxCount = 5;                          // shows in the app's whole life
    } Periodicity;

    struct RateAppSwitches {
        FIELDS(RateAppSwitches, Shutdown, Parental, SharingMenuLink, ContactUs)
        bool Shutdown = false;
        bool Parental = true;                          // a gate before the store
        bool SharingMenuLink = true, ContactUs = true; // these menus may follow
    } Settings;

    struct RateAppDesigns {
        FIELDS(RateAppDesigns, RateUs, SharingMenuLink, ContactUs)
        std::string RateUs = "yes_no_panda", SharingMenuLink = "share_panda", ContactUs = "contact_now_rabbit";
    } MenuType;

    /// A line for each member, and how the internet is reached now.
    std::string ToString() const;
};

} // namespace Orvel::ToolKit::StandardMenus
