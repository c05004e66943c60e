/*
 * Checks how buttons and sliders react to pointer events and how they tell others about it. Scenes
 * are built from JSON or with Make, the handlers are called directly with made-up events, and
 * listeners write into trace or values, whose contents and order are then compared. The slider's
 * listener is added after its scene is read, so the clamping of the first value isn't recorded.
 */
#include "corvane/EngineFixture.h"
#include "corvane/core/Register.h"
#include "corvane/ui/Button.h"
#include "corvane/ui/CanvasGroup.h"
#include "corvane/ui/Slider.h"

using namespace Corvane;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

std::vector<std::string> trace;

struct Popup : Component {
    FIELDS(Popup, Close)
    void Close() { trace.push_back("data"); }
};
/// Its part that has the method doesn't begin where the object does.
struct GreetingPopup : IPointerUp, Popup {
    // This lists no method of its own, so a call of Close by name has to be found through Popup.
    FIELDS(GreetingPopup)
    void OnPointerUp(const PointerEvent&) override {}
};

class ControlTest : public EngineTest {
protected:
    ControlTest() {
        // The JSON names the type by its text, so it must be registered before a test reads a
        // scene. The trace is shared by all tests and would keep the entries of the one before.
        Register<GreetingPopup>();
        trace.clear();
    }
};

TEST_F(ControlTest, AClickReachesCodeAndData) {
    Button& button = *Read(R"({"name": "Panel", "components": [{"type": "GreetingPopup", "id": "popup"}],
        "children": [{"name": "Close", "components": [{"type": "Button", "calls": [
            {"target": "#popup", "method": "Open"}, {"target": "#popup", "method": "Close"}]}]}]})")
                          .GetInChildren<Button>();
    button.onClick.Add(&button, [] { trace.push_back("code"); });
    button.OnPointerClick({});
    // Listeners added in code run before the calls from the data. The unknown Open is reported as
    // an error and doesn't stop the Close after it.
    EXPECT_THAT(trace, ElementsAre("code", "data"));
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("has no method Open")));
}

TEST_F(ControlTest, AClosedButtonWorksForCodeOnly) {
    Button& button = Make<Button>();
    auto& group = button.Owner().Add<CanvasGroup>();
    button.onClick.Add(&button, [] { trace.push_back("click"); });
    // Each switch is opened again after its turn, so each one alone must block the click.
    for (bool* open : {&button.interactable, &group.interactable}) {
        *open = false;
        button.OnPointerClick({});
        *open = true;
    }
    button.enabled = false;
    button.OnPointerClick({});
    EXPECT_THAT(trace, IsEmpty());
    // The button is still disabled here. A pointer's click is refused, but Click called from code
    // still reaches the listeners.
    button.Click();
    EXPECT_THAT(trace, ElementsAre("click"));
}

class SliderTest : public ControlTest {
protected:
    /// It reaches from 100 to 300 on the screen.
    Slider& slider = *Read(R"({"name": "Slider", "rect": {"anchoredPosition": [200, 50], "sizeDelta": [200, 20]},
        "components": [{"type": "Slider", "minValue": 1, "maxValue": 5, "value": 9, "handle": "#handle"}],
        "children": [{"name": "Handle", "id": "handle", "rect": {}}]})")
                          .Get<Slider>();
    std::vector<float> values;

    static PointerEvent At(float x, float y) {
        PointerEvent event;
        event.position = {x, y};
        return event;
    }
    SliderTest() {
        slider.onValueChanged.Add(&slider, [this](float value) { values.push_back(value); });
    }
};

TEST_F(SliderTest, KeepsToItsRangeAndTellsOfChanges) {
    EXPECT_EQ(slider.Value(), 5);
    slider.SetValue(2.5f);
    slider.SetValue(2.5f);
    slider.SetValue(-1);
    slider.wholeNumbers = true;
    slider.SetValue(3.6f);
    // The second 2.5 changes nothing and isn't told, -1 is held at the minimum 1, and 3.6 is
    // rounded to 4.
    EXPECT_THAT(values, ElementsAre(2.5f, 1, 4));
}

TEST_F(SliderTest, FollowsAFinger) {
    EXPECT_FLOAT_EQ(slider.handle->Position().x, 300);
    slider.OnPointerDown(At(150, 50));
    slider.OnDrag(At(1000, 900));
    slider.OnDrag(At(0, 50));
    slider.interactable = false;
    slider.OnDrag(At(200, 50));
    // 150 is a quarter of the way from 100 to 300, so the value is 1 + 0.25 * 4 = 2. Places beyond
    // the ends give 5 and 1, whatever their height. The last drag would give 3 but is ignored.
    EXPECT_THAT(values, ElementsAre(2, 5, 1));
    EXPECT_FLOAT_EQ(slider.handle->Position().x, 100);
}

} // namespace
