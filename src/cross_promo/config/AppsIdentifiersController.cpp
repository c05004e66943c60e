/*
 * Answers questions about apps by looking up a tag or alias in the current registry state, which
 * gives a place in the list of apps. The constructor loads the state at once and makes itself the
 * newest instance of its world. When the settings name no tag for this app, the controller finds
 * one by package name, at the start and after each replacement of the list.
 */
#include "cross_promo/config/AppsIdentifiersController.h"

#include "corvane/core/PerWorld.h"
#include "services/logging/LogFactory.h"

using namespace Corvane;

namespace Orvel::ToolKit::CrossPromotion {

namespace {
struct Newest {
    AppsIdentifiersController* registry = nullptr;
    OwnerLife life;
};
} // namespace

AppsIdentifiersController::AppsIdentifiersController(Ref<App::IAppSettings> appSettings,
                                                     Configuration::RemoteState remotesToken,
                                                     Storage::IFileLoader& fileLoader,
                                                     Configuration::IOptionsFactory& optionsFactory)
    : appSettings(appSettings),
      list(remotesToken, fileLoader, optionsFactory, LogFactory::CreateFor<AppsIdentifiersController>(),
           "requesting config at {0}") {
    // Set before the first load, so that instance() already answers while it runs. A later
    // controller takes this one's place.
    PerWorld<Newest>() = {this, LifeOf(this)};
    list.State(); // now, and not in the middle of play
    list.Replaced.Add(this, &AppsIdentifiersController::UpdateAppLinks);
    // The first load came before the subscription, so it needs a call of its own.
    UpdateAppLinks();
}

AppsIdentifiersController* AppsIdentifiersController::instance() {
    const Newest& newest = PerWorld<Newest>();
    // The life is checked before the pointer is handed out, as the controller may be gone. An
    // older one that still lives is not returned instead.
    return newest.life.GoesOn() ? newest.registry : nullptr;
}

void AppsIdentifiersController::UpdateAppLinks() {
    // A known tag is never replaced. While no entry matches, it stays empty and the next
    // replacement of the list tries again.
    if (!ThisAppTag().empty()) return;
    App::AppInformation& thisApp = appSettings->appInfo;
    if (auto entry = GetAppIdentifierInfoById(thisApp.AppId())) thisApp.UpdateAppTag(entry->CurrentTag());
}

// The result points into the current state, so use it at once and don't store it.
const AppIdentifierInfo* AppsIdentifiersController::Find(const std::string& appTag) {
    const std::size_t* place = State().TagIdentifiers().Find(appTag);
    return place ? &GetAppIdentifiers()[*place] : nullptr;
}

std::optional<AppIdentifierInfo> AppsIdentifiersController::TryGetAppInfoByTag(const std::string& appTag) {
    if (const AppIdentifierInfo* app = Find(appTag)) return app->With(appTag);
    return std::nullopt;
}

std::optional<AppIdentifierInfo> AppsIdentifiersController::GetAppIdentifierInfoById(const std::string& appId) {
    // An empty id would otherwise match an entry whose own id is empty.
    if (appId.empty()) return std::nullopt;
    for (const auto& [tag, place] : State().TagIdentifiers())
        if (const AppIdentifierInfo& app = GetAppIdentifiers()[place]; app.AppId() == appId) return app.With(tag);
    return std::nullopt;
}

bool AppsIdentifiersController::HasCurrentPlatformEntry(const std::string& appTag) {
    const AppIdentifierInfo* app = Find(appTag);
    return app && app->HasCurrentPlatformEntry();
}

bool AppsIdentifiersController::IsInstalled(const std::string& appTag) {
    // For "chess" this looks up "chess-paid" and "chess". For "chess-paid" the paid tag is empty,
    // which Find never finds because empty tags aren't indexed.
    const AppIdentifierInfo *paid = Find(GetTagOfPaidVersionOfTheApp(appTag)), *app = Find(appTag);
    return (paid && paid->IsInstalled()) || (app && app->IsInstalled());
}

} // namespace Orvel::ToolKit::CrossPromotion
