/*
 * Decides whether the older review dialog may come, shows it, and keeps count of requests and
 * shows. The counts are read from Corvane::Preferences on waking, live in fields and are written
 * back when a request ends. A refused or forced request ends at once; a shown one ends when the
 * dialog's button is destroyed and calls OnDialogGone. ConstructStatic has to hand over the
 * manifest before a dialog can be shown.
 */
#include "menus/rate_app/legacy/ReviewRequestController.h"

#include "corvane/system/Device.h"
#include "corvane/system/Preferences.h"
#include "menus/kit/CustomizableMenu.h"
#include "menus/rate_app/ReviewRequestProxy.h"
#include "menus/rate_app/ReviewSettingManager.h"
#include "menus/rate_app/legacy/RateUsOpenUrlButton.h"
#include "services/analytics/AnalyticsService.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;
using RequestResult = ReviewRequestController::RequestResult;

namespace {

struct Shared {
    Ref<StandardMenusManifest> manifest;
};

std::string ShowsCountKey() { return ReviewSettingManager::CreateLocalPrefsKey("ShowsCount"); }
std::string RequestCountKey() { return ReviewSettingManager::CreateLocalPrefsKey("RequestCount"); }
std::string IsRatedKey() { return ReviewSettingManager::CreateLocalPrefsKey("IsRated"); }

bool IsOnline() { return ThisDevice().reachability != Reachability::None; }

} // namespace

void ReviewRequestController::ConstructStatic(Ref<StandardMenusManifest> manifestInstance) {
    PerWorld<Shared>().manifest = manifestInstance;
}

void ReviewRequestController::DoAwake() {
    showsCount = Preferences::GetCount(ShowsCountKey());
    requestCount = Preferences::GetCount(RequestCountKey());
    isRated = Preferences::Get(IsRatedKey(), 0) != 0;
}

RequestResult ReviewRequestController::RequestReview(std::function<void(bool)> reviewWindowCallback, bool force) {
    // Refused and forced requests count as well, so this number can exceed the shows.
    ++requestCount;
    if (force) {
        RateInStore();
        return EndRequest(RequestResult::StoreOpened, true);
    }
    if (const auto refusal = Refusal()) return EndRequest(*refusal, false);
    if (!ShowDialog(std::move(reviewWindowCallback))) return EndRequest(RequestResult::NoPrefab, false);
    // Raised only once the dialog is there, so a missing prefab uses up no show. The new count is
    // written when the dialog goes, or when this controller is destroyed.
    ++showsCount;
    return RequestResult::Showed;
}

// The first rule that applies gives the result: an app that is rated and also offline yields
// IsRated. With a maximum of 3, the shows at counts 0, 1 and 2 are allowed and the next request
// gets TooManyCalls.
std::optional<RequestResult> ReviewRequestController::Refusal() const {
    if (isRated) return RequestResult::IsRated;
    if (showsCount >= ReviewSettingManager::MaxShowCount()) return RequestResult::TooManyCalls;
    if (!IsOnline()) return RequestResult::NoConnection;
    return std::nullopt;
}

bool ReviewRequestController::ShowDialog(std::function<void(bool)> callback) {
    const MenuEntry* entry = PerWorld<Shared>().manifest->RateUs.Find("");
    if (!entry || !entry->Prefab) {
        LogFactory::CreateFor<ReviewRequestController>().Error(
            "Prefab for RateApp not found, check StandardMenusManifest prefab");
        return false;
    }
    SceneObject& dialog = InstantiateOnUiContainer(*entry->Prefab, {0, 0, -2});
    auto* button = dialog.GetInChildren<RateUsOpenUrlButton>();
    if (!button) return true;

    // The button destroys this object after rating, so it has to know the dialog's root.
    button->UIView = &dialog;
    if (callback) button->Callback.Add(this, std::move(callback));
    button->Callback.Add(this, &ReviewRequestController::OnDialogGone);
    return true;
}

// Ends the request that RequestReview left open. A no isn't remembered as a rating, so the dialog
// may come again until the maximum is reached.
void ReviewRequestController::OnDialogGone(bool hasRated) {
    if (hasRated) MarkRated();
    EndRequest(RequestResult::Showed, false);
}

void ReviewRequestController::RateInStore() {
    // Without a connection the store is still called, but neither a show nor a rating is noted, so
    // a later request may still bring the dialog.
    if (IsOnline()) {
        ++showsCount;
        MarkRated();
    }
    // Written before the store opens, as that can send the application to the background.
    SaveData();
    ReviewRequestProxy::OpenStore();
}

RequestResult ReviewRequestController::EndRequest(RequestResult result, bool forced) {
    SaveData();
    const Analytics::Parameters parameters{{"result", EnumText(result)}, {"shows", showsCount},
                                           {"requests", requestCount},   {"max", ReviewSettingManager::MaxShowCount()},
                                           {"isRated", isRated},         {"forced", forced}};
    Analytics::AnalyticsService::TrackEvent(ReviewSettingManager::CreateStringAnalyticsKey("request"), parameters);
    return result;
}

// Sets the preference without flushing it; both callers go on to SaveData, which does.
void ReviewRequestController::MarkRated() {
    isRated = true;
    Preferences::Set(IsRatedKey(), 1);
}

void ReviewRequestController::SaveData() const {
    Preferences::Set(ShowsCountKey(), showsCount);
    Preferences::Set(RequestCountKey(), requestCount);
    Preferences::Flush();
}

} // namespace Orvel::ToolKit::StandardMenus
