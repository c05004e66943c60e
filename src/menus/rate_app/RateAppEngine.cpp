/*
 * Passes static calls on to the engine that Initialize stored for the present world. TryShow and
 * ForceShow share one helper, whose callback looks up Closed only when the run ends, so a function
 * assigned during the run is the one called. Engine() throws while none is stored, but Closed and
 * AnalyticsKey work without it.
 */
#include "menus/rate_app/RateAppEngine.h"

#include "corvane/core/PerWorld.h"
#include "menus/rate_app/IReviewSettings.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

namespace {
struct Published {
    // Only pointed to, not owned, so the engine has to outlive the calls made here.
    IRateAppEngine* engine = nullptr;
    std::function<void()> closed;
};
} // namespace

static IRateAppEngine& Engine() {
    IRateAppEngine* engine = PerWorld<Published>().engine;
    if (!engine) throw InvalidOperation("RateAppEngine is used before the standard menus are initialized");
    return *engine;
}

static bool Show(bool force) {
    auto finished = [](const RateAppFinishEventArgs&) {
        if (const std::function<void()> closed = RateAppEngine::Closed()) closed(); // a copy: it may assign another
    };
    // The callback goes along with the request, but a refusal fires no events, so Closed stays
    // silent then and false is the only sign.
    return Engine().Show({{}, force}, {finished});
}

void RateAppEngine::Initialize(IRateAppEngine& rateAppEngine) { PerWorld<Published>().engine = &rateAppEngine; }

std::function<void()>& RateAppEngine::Closed() { return PerWorld<Published>().closed; }
bool RateAppEngine::TryShow() { return Show(false); }
bool RateAppEngine::ForceShow() { return Show(true); }
void RateAppEngine::Close() { Engine().Finish({}); }

void RateAppEngine::IncrementGameFinished() { Engine().IncrementGameFinished(); }
void RateAppEngine::IncrementGameNotFinished() { Engine().IncrementGameNotFinished(); }
void RateAppEngine::SendAnalytics(const RateAppFinishEventArgs& args) { Engine().SendAnalytics(args); }
RateAppSettings& RateAppEngine::Settings() { return Engine().Settings(); }
void RateAppEngine::PrintSettings() { Engine().PrintSettings(); }
AnalyticsKey RateAppEngine::AnalyticsKey() { return IReviewSettings::CreateAnalyticsKey("rateUs"); }

} // namespace Orvel::ToolKit::StandardMenus
