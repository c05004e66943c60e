/*
 * Announces the older review dialog as an open view when it wakes, and adjusts the banner title on
 * Start if the current language is Korean. The two steps share no state.
 */
#include "menus/rate_app/legacy/RateUsControllerUni.h"

#include "corvane/core/Container.h"
#include "corvane/scene/World.h"
#include "corvane/text/TextRenderer.h"
#include "foundation/scene/GameObjectExtensions.h"
#include "menus/rate_app/ReviewSettingManager.h"
#include "services/analytics/AnalyticsService.h"
#include "services/app_config/AMEvents.h"
#include "services/app_state/ILanguageState.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

// 1 - 0.085 = 0.915, which is 8.5 percent below a spacing of 1.
constexpr float koreanLineSpacing = 1 - 8.5f / 100;

void RateUsControllerUni::Wake() {
    Begin(ZomaAppUIViewMode::ReviewView, App::AMEvents::raClose);
    Analytics::AnalyticsService::TrackEvent(ReviewSettingManager::CreateAnalyticsKey("request"), "action", "open");
}

void RateUsControllerUni::Start() {
    if (world->container->Resolve<App::ILanguageState>().CurrentLanguage() != ZomaAppUILang::ko) return;
    SceneObject* banner = FindChild(Owner(), "titleBanner");
    // A dialog without the banner, or with a banner that carries no text, stays as it is.
    if (auto* title = banner ? banner->Get<TextRenderer>() : nullptr) title->style.lineSpacing = koreanLineSpacing;
}

} // namespace Orvel::ToolKit::StandardMenus
