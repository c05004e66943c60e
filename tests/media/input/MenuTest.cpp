/*
 * Drives a menu of six buttons in two rows with keys, a stick and fingers, and checks where the
 * selection goes and which buttons get pressed. Select puts the selection in place and clears what
 * was heard, Press holds keys for a time and lets them go, and Step joins the two and returns the
 * letter reached. Later cases cover the looks that follow the selection, fading scale, alpha and
 * clips, and the removal of television parts elsewhere. Several of them stop the world's clock to
 * show that the menu and its looks keep to real time.
 */
#include "corvane/animation/Animation.h"
#include "corvane/assets/Assets.h"
#include "corvane/graphics/Renderer.h"
#include "corvane/system/Device.h"
#include "media/input/ButtonSelectReaction.h"
#include "media/input/ButtonToggleReaction.h"
#include "media/input/CleanTVComponents.h"
#include "media/input/InputMTButton.h"
#include "media/input/InputMTMenu.h"
#include "media/input/PointerFixture.h"

using namespace Corvane;
using namespace Orvel::ToolKit::LegacyInput;

namespace {

// It draws nothing, but a button without an enabled renderer can't be reached, so each one gets a
// square.
struct Square : Renderer {
    FIELDS(Square)
    Bounds WorldBounds() const override { return {GetTransform().Position(), {40, 40, 0}}; }
    void Draw(DrawList&) const override {}
};

/// A B C
/// D E F
class MenuTest : public PointerFixture {
protected:
    // The type is registered before the first Add uses it. Index i gives column i % 3 and row i /
    // 3, so F, with 5, stands at (200, -100).
    MenuTest() {
        Register<Square>();
        menu = &Make<InputMTMenu>("menu");
        menu->EmulateMouse = true;
        for (int i = 0; i < 6; ++i) Add(char('A' + i), {float(i % 3 * 100), float(i / 3 * -100)});
        Run(0.1f);
    }

    InputMTButton& Add(char name, Vector2 at) {
        SceneObject& object = Place({name}, at, &menu->GetTransform());
        object.Add<Square>();
        return *(buttons[name] = &object.Add<InputMTButton>());
    }
    SceneObject* Of(char name) { return &buttons.at(name)->Owner(); }
    static void Feed(Kind kind, const std::string& key) { Input::Feed({kind, 0, {}, key}); }
    // All keys go down before time passes, so they count as one diagonal step. The pause at the
    // end separates this press from the next, since a second one that follows at once is ignored.
    void Press(const std::vector<std::string>& keys, float seconds = 0.03f) {
        for (const auto& key : keys) Feed(Kind::KeyDown, key);
        Run(seconds);
        for (const auto& key : keys) Feed(Kind::KeyUp, key);
        Run(0.1f);
    }
    char Selected() const { return menu->Selected ? menu->Selected->name[0] : '-'; }
    // The frame lets the menu notice the change and send its enter and exit, which are then
    // dropped so that a test hears only what its own input causes.
    void Select(char name) {
        menu->Selected = name == '-' ? nullptr : Of(name);
        Frame();
        Heard();
    }
    /// Where these keys, pressed together, lead.
    char Step(char from, const std::vector<std::string>& keys, float seconds = 0.03f) {
        Select(from);
        Press(keys, seconds);
        return Selected();
    }
    static void BeTelevision() {
        ThisDevice().platform = Platform::Android;
        ThisDevice().isTelevision = true;
    }

    InputMTMenu* menu;
    std::map<char, InputMTButton*> buttons;
};

TEST_F(MenuTest, AStepFindsTheNearestInItsDirection) {
    EXPECT_EQ(Step('A', {"Right"}), 'B');
    // The two keys make a direction of 45 degrees, on which E lies exactly.
    EXPECT_EQ(Step('A', {"Right", "Down"}), 'E');
    EXPECT_EQ(Step('E', {"Up"}), 'B');
    EXPECT_EQ(Step('F', {"Right"}), 'F');
    EXPECT_EQ(Step('-', {"Left"}), 'A'); // from the middle; of two equals the first

    Add('G', {250, -160}); // 50 degrees below F
    EXPECT_EQ(Step('F', {"Right"}), 'F');
    // G is 50 right and 60 below F, an angle of about 50.2 degrees, so a limit of 51 just lets it
    // in.
    menu->AngleLimit = 51;
    EXPECT_EQ(Step('F', {"Right"}), 'G');
    menu->AngleLimit = 20;
    menu->LoopX = true;
    // At the end of a row the search goes on from the other side: right of C comes A. Up from B
    // stays put until the other axis loops too.
    EXPECT_EQ(Step('C', {"Right"}), 'A');
    EXPECT_EQ(Step('B', {"Up"}), 'B');
    menu->LoopY = true;
    EXPECT_EQ(Step('B', {"Up"}), 'E');
}

TEST_F(MenuTest, SomeButtonsAreOutOfReach) {
    // With B unreachable, a step to the right from A lands on C.
    auto passesB = [&] { return Step('A', {"Right"}) == 'C'; };
    menu->AngleLimit = 20;
    for (Component* needed : std::initializer_list<Component*>{buttons['B'], Of('B')->Get<Square>()}) {
        needed->enabled = false;
        EXPECT_TRUE(passesB());
        needed->enabled = true;
    }
    // The list limits steps sideways to its members, in both directions: A passes B by and B can't
    // go left to A, while C still reaches B. Steps up and down aren't touched by it.
    buttons['B']->HorizontalConnections = {Of('C')};
    EXPECT_TRUE(passesB());
    EXPECT_EQ(Step('B', {"Left"}), 'B');
    EXPECT_EQ(Step('C', {"Left"}), 'B');
    EXPECT_EQ(Step('E', {"Up"}), 'B');

    Of('F')->GetTransform().SetParent(&Of('E')->GetTransform());
    // F now belongs to the menu on E, so the outer menu loses it, while E itself stays in reach.
    Of('E')->Add<InputMTMenu>().Priority = -1;
    EXPECT_EQ(Step('D', {"Right"}), 'E');
    EXPECT_EQ(Step('E', {"Right"}), 'E');
    // An extra hierarchy brings F back, and the empty entry before it must be passed over.
    menu->ExtraHierarchies = {nullptr, &Of('F')->GetTransform()};
    EXPECT_EQ(Step('E', {"Right"}), 'F');
}

TEST_F(MenuTest, TheMenusOwnChoicesGoBeforeTheSearch) {
    buttons['A']->TransitionRight = Of('F');
    buttons['A']->TransitionDown = Of('C');
    // Of two keys at once the transition to the right wins, yet the message for the way down is
    // still sent, before the exit and enter.
    EXPECT_EQ(Step('A', {"Right", "Down"}), 'F');
    EXPECT_EQ(Heard(), "downwards from A, exit A, enter F");
    // The pointer moves to the selected button: 640 + 200 and 360 - 100.
    EXPECT_EQ(InputMT::mousePosition(), Vector3(840, 260));
    Of('F')->SetActive(false);
    // A transition to a hidden object is ignored and the search takes over.
    EXPECT_EQ(Step('A', {"Right"}), 'B');

    menu->FistItem = Of('B');
    // With nothing selected, the first key merely selects this item. With FirstImplicit the step
    // already starts from it, so right of B gives C.
    EXPECT_EQ(Step('-', {"Right"}), 'B');
    menu->FirstImplicit = true;
    EXPECT_EQ(Step('-', {"Right"}), 'C');

    // A selection made by the message itself has to stand; the search would have gone to B.
    Of('C')->Get<Listener>()->onLeft = [&] { menu->Selected = Of('D'); };
    EXPECT_EQ(Step('C', {"Left"}), 'D');
}

TEST_F(MenuTest, AHeldKeyRepeatsInRealTime) {
    // A stopped clock mustn't keep a held key from repeating.
    world.clock.scale = 0;
    Add('G', {300, 0});
    // The first repeat comes between 0.33 and 0.4 seconds, the second between 0.49 and 0.57, so
    // later steps follow faster than the first.
    for (auto [seconds, reached] : {std::pair{0.33f, 'B'}, {0.4f, 'C'}, {0.49f, 'C'}, {0.57f, 'G'}})
        EXPECT_EQ(Step('A', {"Right"}, seconds), reached) << seconds;
    // Zero turns repeating off: a whole second still makes one step.
    menu->RepeatTime = 0;
    EXPECT_EQ(Step('A', {"Right"}, 1), 'B');

    Select('A');
    for (Kind kind : {Kind::KeyDown, Kind::KeyUp, Kind::KeyDown, Kind::KeyUp}) Feed(kind, "Right");
    Run(0.1f);
    EXPECT_EQ(Selected(), 'B') << "the second came too soon";
}

TEST_F(MenuTest, ATelevisionWantsTheWholeWayOfTheStick) {
    auto push = [&](float x) {
        Select('A');
        // The return to 0 lets the next push count as a new one.
        for (float deflection : {x, 0.f}) {
            Input::Feed({Kind::StickMoved, 0, {deflection, 0}, {}});
            Run(0.1f);
        }
        return Selected();
    };
    EXPECT_EQ(push(0.09f), 'A');
    EXPECT_EQ(push(0.1f), 'B');
    BeTelevision();
    // What is far more than enough elsewhere is too little here: 0.1 suffices on other devices, 1
    // is needed on a television.
    EXPECT_EQ(push(0.9f), 'A');
    EXPECT_EQ(push(1), 'B');
}

TEST_F(MenuTest, AFingerSelectsAndKeysWaitForIt) {
    Frame({At(Kind::TouchBegan, 0, {})});
    // The finger still rests on A, so this key must not lead to B.
    Press({"Right"});
    Frame({At(Kind::TouchEnded, 0, {})});
    EXPECT_EQ(Heard(), "enter A, down A, click A, up A");
    EXPECT_EQ(Selected(), 'A');
    Frame({At(Kind::TouchBegan, 0, {-300, 0})});
    // A touch beside all buttons takes the selection away.
    EXPECT_EQ(Selected(), '-');
}

TEST_F(MenuTest, TheHighestMenuIsActive) {
    auto& upper = Make<InputMTMenu>();
    upper.Priority = 1;
    menu->enabled = false;
    // Being enabled last doesn't make a menu active when another has a higher priority. The upper
    // one has no buttons, so the key leads nowhere.
    menu->enabled = true;
    EXPECT_EQ(Step('A', {"Right"}), 'A');

    upper.FistItem = Of('F');
    // AtStart has to be tried first, because Always leaves F selected and the comparison would
    // then prove nothing.
    for (auto [mode, isReset] : {std::pair{ResetSelectionMode::AtStart, false}, {ResetSelectionMode::Always, true}}) {
        upper.ResetSelection = mode;
        for (bool isOn : {false, true}) {
            upper.enabled = isOn;
            Frame();
        }
        EXPECT_EQ(upper.Selected == Of('F'), isReset);
    }
    // With the upper menu gone, the lower one takes the keys again.
    world.Destroy(&upper);
    EXPECT_EQ(Step('A', {"Right"}), 'B');
}

TEST_F(MenuTest, KeysPressButtons) {
    auto press = [&](const std::string& key) {
        Step('A', {key});
        return Heard();
    };
    const std::string click = "down A, click A, up A";
    EXPECT_EQ(press("Return"), click);
    buttons['A']->ReactToDefault = false;
    // The name stands for one direction of an axis. Nothing lies above A, so Up can press it
    // without also moving the selection.
    buttons['A']->ButtonName = "Vertical:Up";
    EXPECT_EQ(press("Return"), "");
    EXPECT_EQ(press("Up"), click);

    buttons['F']->Selectable = false;
    buttons['F']->ButtonName = "Cancel";
    // A button that can't be selected is still pressed by its key: the pointer jumps to F and then
    // returns to A.
    EXPECT_EQ(press("Escape"), "exit A, enter F, down F, click F, up F, exit F, enter A");

    buttons['B']->ReactToSelection = true;
    Feed(Kind::KeyDown, "Right");
    // The key is still held, so the press that came with the selection has no click yet; it
    // follows when Press lets the key go.
    Frame();
    EXPECT_EQ(Heard(), "exit A, enter B, down B");
    Press({"Right"});
    EXPECT_EQ(Heard(), "click B, up B");

    menu->EmulateMouse = false;
    // Without mouse emulation the selection still enters and leaves, but neither the selection of
    // B nor the key of A causes a press.
    EXPECT_EQ(press("Right") + press("Up"), "exit A, enter B");
}

TEST_F(MenuTest, NoKeyPressesWhatIsHiddenAndAWrongNameIsTold) {
    Of('A')->SetActive(false);
    Step('A', {"Return"});
    EXPECT_EQ(Heard(), "");
    buttons['B']->ButtonName = "Fire";
    Step('B', {"Return"});
    // The unknown name is reported as an error, and Return goes on working.
    EXPECT_EQ(Heard(), "down B, click B, up B");
    EXPECT_THAT(TakeErrors(),
                testing::Contains("InputMTButton on menu/B: ButtonName: there is no input button \"Fire\""));
}

TEST_F(MenuTest, TheSelectedLookComesAndGoesFromWhereItIs) {
    world.clock.scale = 0;
    Of('A')->GetTransform().SetLocalScale({2, 2, 2});
    auto& look = Of('A')->Add<ButtonSelectReaction>();
    // The full look is 2 * 1.5 = 3 in scale and 0.8 in alpha. Half of the one second gives 2.5 and
    // 0.4, and a quarter of a second on the way back takes 0.25 off again, from where it was and
    // not from the full look.
    look.duration = 1;
    look.scaleAmount = 0.5f;
    look.alphaAmount = 0.8f;
    auto scale = [&] { return Of('A')->GetTransform().LocalScale().x; };
    Select('A');
    Run(0.5f, 0.25f);
    EXPECT_NEAR(scale(), 2.5, 0.02);
    EXPECT_NEAR(Of('A')->Get<Square>()->FinalColor().a, 0.4, 0.02);
    Select('B');
    Run(0.25f, 0.25f);
    EXPECT_NEAR(scale(), 2.25, 0.02);

    look.duration = 0;
    Select('A');
    // Hidden at full size and shown again, the look must still start from 2: taking the current 3
    // for the normal size would give 4.5.
    Of('A')->SetActive(false);
    Frame();
    Of('A')->SetActive(true);
    Frame();
    EXPECT_EQ(scale(), 3) << "it mustn't grow with each opening of its menu";
}

TEST_F(MenuTest, TheClipsOfALookTakeItsDuration) {
    WriteContent("Wobble.json", R"({"length": 2})");
    auto& animation = Make<Animation>();
    for (const char* name : {"in", "out"}) animation.AddClip(Assets::Get<AnimationClip>("Wobble"), name);
    auto& look = Of('A')->Add<ButtonSelectReaction>();
    // Switched off while its fields are filled, so that it starts with all of them in place.
    look.enabled = false;
    look.animObj = &animation.Owner();
    look.animEnter = "in";
    look.animExit = "out";
    look.enabled = true;
    Select('A');
    EXPECT_TRUE(animation.IsPlaying("in"));
    Select('B');
    Run(0.1f);
    EXPECT_TRUE(animation.IsPlaying("out"));
    // The clip lasts 2 seconds by itself but is over after about 0.2, so it was sped up to fit the
    // look.
    Run(0.1f);
    EXPECT_FALSE(animation.IsPlaying());
}

TEST_F(MenuTest, WithoutItsPropertyARendererIsSwitched) {
    auto& look = Of('A')->Add<ButtonSelectReaction2>();
    look.enabled = false;
    // The empty entry and the menu, which has no renderer, have to be skipped without harm to F
    // after them.
    look.alphaObjects = {Of('E'), nullptr, &menu->Owner(), Of('F')};
    look.alphaAmount = 1;
    look.alphaPropName = "_Glow";
    look.enabled = true;
    // The squares lack the property, so there is nothing to fade and the renderer goes off and on
    // as a whole.
    EXPECT_FALSE(Of('E')->Get<Square>()->enabled || Of('F')->Get<Square>()->enabled);
    Select('A');
    EXPECT_TRUE(Of('E')->Get<Square>()->enabled && Of('F')->Get<Square>()->enabled);
}

TEST_F(MenuTest, APropertyOfASharedMaterialFades) {
    WriteContent("Look.json", R"({"floats": {"_Glow": 1}, "colors": {"_BorderColor": [1, 0, 0]}})");
    Material& material = Assets::Get<Material>("Look");
    Square& square = *Of('A')->Get<Square>();
    square.sharedMaterial = &material;
    // Three looks share one object, each with its own property; colours fade in their alpha and
    // keep the rest, while a plain number fades itself.
    for (std::string name : {"_Color", "_BorderColor", "_Glow"}) {
        auto& look = Of('A')->Add<ButtonSelectReaction>();
        look.alphaAmount = 0.5f;
        look.alphaMatShared = true;
        look.alphaPropName = name;
        look.alphaPropIsVector = name != "_Glow";
    }
    Select('A');
    Run(0.2f);
    EXPECT_EQ(square.FinalColor().a, 0.5f);
    EXPECT_EQ(material.colors["_BorderColor"], Color(1, 0, 0, 0.5f));
    EXPECT_EQ(material.floats["_Glow"], 0.5f);
    Select('B');
    // With a property to fade, losing the selection mustn't switch off the renderer.
    EXPECT_TRUE(square.enabled);
}

TEST_F(MenuTest, OnlyATelevisionKeepsItAll) {
    const std::string data = R"({"name": "tree", "components": [{"type": "CleanTVComponents"}, {"type": "InputMTMenu"}],
        "children": [{"name": "OnIt", "id": "it"}, {"name": "button", "active": false, "components": [
            {"type": "InputMTButton"}, {"type": "ButtonSelectReaction"}, {"type": "ButtonSelectReaction2"},
            {"type": "ButtonToggleReaction", "objOn": "#it", "objOff": "#it"}]}]})";
    auto left = [&] {
        SceneObject& tree = Read(data);
        Frame();
        std::string names;
        for (Component* each : tree.GetAllInChildren<Component>(Search::InactiveToo))
            names += each == &each->GetTransform() ? each->Owner().name + ": " : std::string(each->Type()->name) + " ";
        return names;
    };
    // Menu, button and two of the reactions are gone, and so is the object "OnIt" that the toggle
    // reaction referred to, though the button is inactive.
    EXPECT_THAT(left(), testing::EndsWith(": CleanTVComponents button: ButtonSelectReaction2 "));
    BeTelevision();
    EXPECT_THAT(left(), testing::HasSubstr("InputMTMenu OnIt: button: InputMTButton"));
}

} // namespace
