/*
 * Checks a link button and the gate service against a gate that a test closes by hand. The fixture
 * binds one HeldGate and one Opener into the world's container, so the objects under test meet the
 * same two objects that the test inspects. A click or a Show leaves its events in the gate, Pass
 * or Fail hands the ending back, and then the opened addresses or the callbacks' words are
 * compared.
 */
#include "corvane/ContentFixture.h"
#include "corvane/assets/Content.h"
#include "corvane/platform/Opener.h"
#include "corvane/system/Preferences.h"
#include "framework/FrameworkTypes.h"
#include "framework/ui/layout/LinkedTextButton.h"
#include "framework/vizu_services/ParentalGateButtonFactory.h"
#include "framework/vizu_services/ParentalGateService.h"

using namespace Corvane;
using namespace Orvel::Template::Vizu;
using namespace Orvel::ToolKit::StandardMenus;

namespace {

/// Stays open until the test ends it.
struct HeldGate : IParentalGateMenu {
    ParentalGateConfig config;
    std::optional<ParentalGateEvents> events;

    bool Show(const ParentalGateConfig& newConfig, ParentalGateEvents newEvents) override {
        // While one request is pending, a second is refused and leaves the config and events of
        // the first untouched.
        if (events) return false;
        config = newConfig;
        events = newEvents;
        return true;
    }
    IParentalGateSettings& Settings() override { throw NotSupported("settings"); }
    // The exchange empties the slot before the event fires, so the gate is free again by then.
    // Without a pending request value() throws, and the test fails there.
    void Pass() { std::exchange(events, {}).value().FireSucceed({}); }
    void Fail() { std::exchange(events, {}).value().FireClosed({}); }
};

class BehindTheGateTest : public ContentTest {
protected:
    BehindTheGateTest() {
        Content::AddFolder(ORVEL_CONTENT);
        RegisterFrameworkTypes();
        world.container->Bind<HeldGate>().To<IParentalGateMenu>().FromInstance(gate);
        world.container->Bind<Opener>().FromInstance(opener);
        world.container->Bind<ParentalGateButtonFactory>();
        BindParentalGateService<ParentalGateService>(*world.container);
    }
    // The gate and the opener are members here and die before the base class does, so the world
    // that was bound to them has to end first.
    ~BehindTheGateTest() override { EndWorld(); }

    HeldGate gate;
    Opener opener{""};
};

TEST_F(BehindTheGateTest, ALinkOpensOnlyWhenTheGateIsPassed) {
    SceneObject& source = Read(R"({"name": "Part", "rect": {"sizeDelta": [400, 50], "pivot": [0, 0]}, "components": [
        {"type": "TextGraphic", "text": "<link=https://example.com/a>Ours</link>", "style": {"alignment": [0, 0.5]}},
        {"type": "LinkedTextButton"}]})");
    SceneObject& text = world.container->Resolve<ParentalGateButtonFactory>().Create(source, nullptr);
    auto click = [&](float x) {
        text.Get<LinkedTextButton>()->OnPointerClick(
            {.position = {x, 25}, .delta = {}, .pressPosition = {}, .camera = {}});
    };

    // The text is set at the left of an element 400 wide: 300 lies beyond the short word and asks
    // nothing, 20 lies on the link.
    click(300);
    EXPECT_FALSE(gate.events);
    click(20);
    EXPECT_EQ(gate.config.Source, "Site");
    gate.Fail();
    EXPECT_THAT(opener.Opened(), testing::IsEmpty());

    // The address is looked up when the gate is passed, not at the click: /b replaces /a in
    // between and is opened. With the link gone, or the object destroyed, passing opens nothing.
    click(20);
    text.Get<TextGraphic>()->SetText("<link=https://example.com/b>Ours</link>");
    gate.Pass();
    click(20);
    text.Get<TextGraphic>()->SetText("None");
    gate.Pass();
    text.Get<TextGraphic>()->SetText("<link=https://example.com/c>Ours</link>");
    click(20);
    world.Destroy(&text);
    Run(0.05f);
    gate.Pass();
    EXPECT_THAT(opener.Opened(), testing::ElementsAre("https://example.com/b"));
    // Four clicks have shown the gate by now, but one address was opened, and the stored number is
    // 1.
    EXPECT_EQ(Preferences::Get("ztk_LinkedTextButton", 0), 1);
}

TEST_F(BehindTheGateTest, TheServiceTellsEachEndingToItsOwnCallback) {
    auto& service = world.container->Resolve<IParentalGateService>();
    Transform& parent = world.Create("parent").GetTransform();
    std::string heard;
    auto show = [&](Ref<Transform> below) {
        return service.Show([&] { heard += "yes "; }, [&] { heard += "no "; }, ParentalGateSource::RateUs, {}, below,
                            "UI");
    };
    // A missing parent throws before the gate is taken, as the next call still gets it.
    EXPECT_THROW(show({}), NullReference);
    EXPECT_TRUE(show(&parent));
    EXPECT_FALSE(show(&parent));
    EXPECT_EQ(gate.config.Source + " " + gate.config.Layer, "RateUs UI");
    EXPECT_EQ(gate.config.ParentView.Get(), &parent);
    gate.Fail();
    show(&parent);
    gate.Pass();
    // Both callbacks are empty here; passing must neither throw nor add a word.
    service.Show({}, {}, ParentalGateSource::Default, {}, &parent, "");
    gate.Pass();
    EXPECT_EQ(heard, "no yes ");
}

} // namespace
