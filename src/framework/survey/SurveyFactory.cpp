/*
 * Makes a survey view from its template and sets it up before it can wake. The view is created
 * below an inactive holder, checked, injected, handed to the service and customized, and only then
 * moved to its real parent. If a step before the move throws, the holder takes the view down with
 * it.
 */
#include "framework/survey/SurveyFactory.h"

#include "framework/survey/SurveyView.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

namespace {

/// An inactive parent, below which nothing wakes. What is still in it at its end goes with it.
struct Holder {
    EntityPtr<SceneObject> entity;
    ~Holder() {
        if (entity) entity->Dispose();
    }
};

} // namespace

Task<Ref<IView>> SurveyFactory::Instantiate(ViewType viewType, Ref<Transform> parent) {
    if (viewType == ViewType::Empty) throw BadSurveySettings("ViewName is missing or unknown");
    // Asked for first, so that a survey without slides throws before anything is created.
    const std::string firstPageName = surveyService.FirstPageName();

    Holder holder;
    holder.entity = co_await assetFactory.Instantiate("FakeUIParent", parent);
    const EntityPtr<SceneObject> made =
        co_await assetFactory.Instantiate(viewType.value, &holder.entity->Value()->GetTransform());
    if (!life.GoesOn()) throw Cancelled();
    auto* view = made->Value()->Get<SurveyView>();
    if (!view) throw BadSurveySettings("ViewName: \"" + viewType.value + "\" is no survey");

    container.Inject(view->Owner());
    view->FirstPageName = firstPageName;
    // The service has to know the view before the next call, which looks up its slides.
    surveyService.SetView(*view);
    surveyService.CustomizeSurveyPages();
    view->GetTransform().SetParent(parent.Get(), false); // only now it wakes
    co_return view;
}

void BindSurvey(Container& container, SurveyData& surveyData) {
    container.Bind<SurveyData>().FromInstance(surveyData);
    container.Bind<SurveyService>();
    container.Bind<Container>().OnlyFor<SurveyFactory>().FromInstance(container);
    container.Bind<SurveyFactory>();
}

} // namespace Orvel::Template::Vizu
