#pragma once
#include "services/logging/ILog.h"

namespace Orvel::ToolKit::StandardMenus {

/// Calls a menu's Show. When that refuses, or throws, the error line is "Couldn't show `what`", so that a run can
/// always go on to its end.
template<class Show> bool TryToShow(ILog& log, const std::string& what, Show&& show) {
    try {
        if (show()) return true;
        log.Error("Couldn't show {0}", what);
    } catch (...) {
        log.Error(std::current_exception(), "Couldn't show {0}", what);
    }
    return false;
}

} // namespace Orvel::ToolKit::StandardMenus
