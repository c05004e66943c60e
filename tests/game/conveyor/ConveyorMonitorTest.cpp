/*
 * Checks the text in which the monitor lists the model's customers, wanted food and available
 * food.
 */
#include "game/conveyor/ConveyorMonitor.h"

#include "game/customers/GuestFixture.h"

using namespace Corvane;
using namespace Orvel::Yumbalo;

TEST_F(GuestTest, TheMonitorTellsWhatTheLevelKnows) {
    WriteContent("Monitor.json", R"({ "name": "Monitor", "rect": {}, "components": [
        { "type": "ConveyorMonitor", "text": "#text" }, { "type": "TextGraphic", "id": "text" }]})");
    auto& monitor = *world.Copy(Assets::Get<SceneObject>("Monitor")).Get<ConveyorMonitor>();
    monitor.Construct(model);
    // The monitor leaves out the "(Clone)" suffix, so the label says just "Bear".
    model.RegisterCustomer("Bear(Clone)");
    model.AddExpectedFood("cake");
    for (const char* food : {"pie", "taco"}) model.RegisterFood(food);
    monitor.ShowState();
    EXPECT_EQ(monitor.Owner().Get<Label>()->Text(), "Customers: Bear\nWanted: cake\nAvailable: pie taco\n");
}
