/*
 * Starts the debug console with its real content and checks its log button: the place it takes
 * from the settings, its corners at each anchor, and its colour after errors and presses. The
 * fixture looks the button up only after the services are initialized and some time has run. Since
 * content, settings, worker mode and screen size are shared by the whole process, the destructor
 * sets the last two back.
 */
#include "corvane/assets/Content.h"
#include "corvane/graphics/Screen.h"
#include "corvane/ui/Button.h"
#include "services/DataFolderFixture.h"
#include "services/debug_tools/log_button/DebugConsoleLoader.h"
#include "services/debug_tools/log_button/LogButtonColor.h"
#include "services/debug_tools/log_button/LogButtonPosition.h"

using namespace Corvane;
using namespace Orvel::ToolKit::DebugConsole;

namespace {

class LogButtonTest : public DataFolderTest {
protected:
    LogButtonTest() {
        Content::AddFolder(ORVEL_TEST_CONTENT);
        WorkerThreads::WaitEachFrame(true);
        // Must be set before the services are initialized, because the button takes its first
        // place from it.
        ConsoleSettings::Shared().logButtonAnchor = ButtonAnchor::TopRight;
        ConfigureDebugConsoleSettings(Services());
        Services().Initialize();
        Run(0.1f);
        button = world.FindByPath("Console/Log Button");
    }
    ~LogButtonTest() override {
        WorkerThreads::WaitEachFrame(false);
        std::tie(Screen::width, Screen::height) = formerScreen;
    }

    // Read when the fixture is built, before a test can change the size.
    const std::pair<int, int> formerScreen{Screen::width, Screen::height};
    Ref<SceneObject> button;
};

TEST_F(LogButtonTest, ItBeginsWhereTheSettingsSay) {
    const ElementRect& element = *button->Get<ElementRect>();
    // The offset counts from the upper right corner, the anchor (1, 1). 100 and 40 are half of the
    // button's 200 by 80, so it lies wholly inside the screen.
    EXPECT_EQ(element.AnchoredPosition(), (Vector2{-100, -40}));
    EXPECT_EQ(element.AnchorMin(), (Vector2{1, 1}));
    EXPECT_THAT(TakeLines(), testing::ElementsAre(testing::EndsWith("set new button position = TopRight"),
                                                  testing::EndsWith("new button position = (-100.00, -40.00, 0.00)")));

    // A value that names no anchor throws before it has moved anything: the anchor read next is
    // still that of TopRight.
    EXPECT_THROW(button->Get<LogButtonPosition>()->SetButtonPosition(ButtonAnchor(8)), OutOfRange);
    EXPECT_EQ(element.AnchorMax(), (Vector2{1, 1}));
}

TEST_F(LogButtonTest, ItIsWholeAtEachAnchorOfALargeScreen) {
    Screen::width = 2560, Screen::height = 1440; // the button has 200 by 80 pixels there
    Run(0.02f);
    using enum ButtonAnchor;
    // The numbers follow from the sizes: 2560 - 200 = 2360 at the right, 1440 - 80 = 1360 at the
    // top, and half of these, 1180 and 680, in the middle.
    const std::pair<ButtonAnchor, Vector2> lowerLeftCorners[] = {
        {BottomLeft, {0, 0}},     {MiddleLeft, {0, 680}},     {TopLeft, {0, 1360}},     {TopCenter, {1180, 1360}},
        {TopRight, {2360, 1360}}, {MiddleRight, {2360, 680}}, {BottomRight, {2360, 0}}, {BottomCenter, {1180, 0}}};
    for (auto [anchor, corner] : lowerLeftCorners) {
        button->Get<LogButtonPosition>()->SetButtonPosition(anchor);
        EXPECT_EQ(Vector2(button->Get<ElementRect>()->WorldCorners()[0]), corner) << EnumText(anchor);
    }
}

TEST_F(LogButtonTest, ItIsRedFromAnErrorUntilItIsPressed) {
    Picture& picture = *button->Get<Picture>();
    Log(LogLevel::Error, "one");
    Log(LogLevel::Error, "two");
    EXPECT_EQ(picture.color, (Color{1, 0, 0, 1}));
    button->Get<Button>()->Click();
    // A warning must not bring back the red that the press has taken away.
    Log(LogLevel::Warning, "no error");
    EXPECT_EQ(picture.color, Color::White);

    // An error must still be logged when there is no picture left to colour, and without causing a
    // further one: three were logged and three are found.
    world.Destroy(&picture);
    Run(0.02f);
    Log(LogLevel::Error, "three");
    EXPECT_EQ(TakeErrors().size(), 3u);
}

} // namespace
