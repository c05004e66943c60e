/*
 * Builds the device's one store of preferences at its first use and fills it up from the files
 * under older names.
 */
#include "services/prefs/LocalPrefs.h"

#include "corvane/core/PerWorld.h"

namespace Orvel::ToolKit::Prefs {

namespace {

const std::string SaveFileName = "vexolocalprefs", LegacyFileName = "orvel.legacy.localprefs.localprefs",
                  ToolKitSaveFileName = "orvel.toolkit.preferences.local.localprefs";

struct MergedStorage : LocalStorage {
    MergedStorage() : LocalStorage(SaveFileName, false) {
        if (PersistentDataPath().empty()) return;
        // Former versions really did write names that end in a blank.
        for (const std::string& name : {SaveFileName + ".bytes ", LegacyFileName + ".bytes", LegacyFileName + ".bytes ",
                                        ToolKitSaveFileName + ".bytes", ToolKitSaveFileName + ".bytes "})
            Merge(PersistentDataPath() / name);
    }
};

} // namespace

LocalStorage& LocalPrefs() {
    static std::mutex lock;
    // Held while the store is looked up or made, so that two threads can't both make it.
    std::lock_guard hold(lock);
    return Corvane::PerWorld<MergedStorage>();
}

} // namespace Orvel::ToolKit::Prefs
