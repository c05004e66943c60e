#pragma once
#include "services/prefs/LocalStorage.h"

namespace Orvel::ToolKit::Prefs {

/// What this device has learned: counters, identifiers, times. Any thread may use it; who changes something saves it.
///
///     LocalPrefs().SetInt("launches", launches + 1);
///     LocalPrefs().Save();
///
/// It is read at its first use, together with the files that former versions wrote. Those stay, so a key of theirs that
/// was deleted here is back at the next launch.
LocalStorage& LocalPrefs();
using ILocalPrefs = LocalStorage;

} // namespace Orvel::ToolKit::Prefs
