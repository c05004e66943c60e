/*
 * Runs the survey and puts the analytics events that it causes on the screen. Start fills the
 * survey's data from the default configuration and binds ToldAnalytics as the analytics service in
 * a container of the page's own. Show then makes the event sender and the view from that
 * container, so what they report to analytics ends in Toolkit::Tell.
 */
#include "corvane/scene/World.h"
#include "framework/survey/SurveyEventSender.h"
#include "framework/survey/SurveyFactory.h"
#include "game/views/SurveyDefaultConfig.h"
#include "services/options/Options.h"
#include "toolkit/scene/Toolkit.h"

using namespace Corvane;
using namespace Orvel::Template::Vizu;
using namespace Orvel::ToolKit;

namespace {

/// Tells each event in place of sending it.
class ToldAnalytics final : public Analytics::IAnalyticsService {
public:
    void TrackEvent(const Analytics::IAnalyticsEvent& event) override { TrackEvent(event.Key(), event.ToDictionary()); }
    void TrackEvent(const AnalyticsKey& event, const Analytics::Parameters& parameters) override {
        std::string line = event.ToAnalyticsString();
        // An event with the parameters a and b becomes one line: its key, then " a=1 b=2".
        for (const auto& [name, value] : parameters) line += " " + name + "=" + value.ToText();
        Toolkit::Tell(line);
    }
};

/// The game's own survey.
class SurveyPage final : public Component {
    FIELDS(SurveyPage, data)
protected:
    void Start() override {
        data->SlidesNames.clear(); // of the last time that the page was open
        data->Construct(config);
        services.emplace(world->container.get());
        // Bound in the page's own container, not the world's, so the rest of the program keeps its
        // analytics.
        services->Bind<ToldAnalytics>().To<Analytics::IAnalyticsService>();
        BindSurvey(*services, *data);
        Toolkit::AddAction("Survey", [this] { Show().Forget(); });
    }
    void OnDestroy() override { services.reset(); }

private:
    Task<> Show() {
        // Kept in a field, so that the sender outlives this coroutine; the next press replaces it.
        // It is made before the view, so that it is there when the survey begins.
        sender = services->Make<SurveyEventSender>();
        const Ref<IView> view =
            co_await services->Resolve<SurveyFactory>().Instantiate(config.Value(), &GetTransform());
        co_await view->Show();
    }

    // The clearing in Start is needed because this object keeps its contents after the page has
    // closed.
    Ref<SurveyData> data;
    Configuration::StaticOptions<SurveyConfig> config{AppAnalyticsKey("pu", "survey"),
                                                      Orvel::Yumbalo::SurveyDefaultConfig::Value()};
    std::optional<Container> services;
    Owned<SurveyEventSender> sender;
};

Toolkit::PageTypes<SurveyPage> types;

} // namespace
