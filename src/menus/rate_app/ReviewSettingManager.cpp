/*
 * Keeps one pointer to the review settings for each world and passes the three static questions on
 * to it. Initialize must come first, because Settings throws while the pointer is null.
 */
#include "menus/rate_app/ReviewSettingManager.h"

#include "corvane/core/Error.h"
#include "corvane/core/PerWorld.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

namespace {
struct Published {
    IReviewSettings* reviewSettings = nullptr;
};
} // namespace

static IReviewSettings& Settings() {
    IReviewSettings* settings = PerWorld<Published>().reviewSettings;
    if (!settings) throw InvalidOperation("ReviewSettingManager is used before the standard menus are initialized");
    return *settings;
}

void ReviewSettingManager::Initialize(IReviewSettings& reviewSettings) {
    // Only the address is kept and nothing is owned; a second call puts the new settings in place
    // of the old.
    PerWorld<Published>().reviewSettings = &reviewSettings;
}

bool ReviewSettingManager::IsParentalGateEnabled() { return Settings().IsParentalGateEnabled(); }
bool ReviewSettingManager::IsAlwaysStoreEnabled() { return Settings().IsAlwaysStoreEnabled(); }
int ReviewSettingManager::MaxShowCount() { return Settings().MaxShowCount(); }

} // namespace Orvel::ToolKit::StandardMenus
