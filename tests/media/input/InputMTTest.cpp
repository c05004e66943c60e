/*
 * Checks the mouse-like layer over touches and mouse events: which finger it follows, which object
 * a press, hover or release reaches, and what it reports in between. Tests feed device events with
 * Frame, and the listeners on objectA and objectB append what they receive to one shared text that
 * Heard returns and empties. Under skips the events and asks the raycast directly. Settings are
 * global to InputMT, so tests change them through GetSettings, and the table of cases resets them
 * before each row.
 */
#include "corvane/graphics/Enclosure.h"
#include "corvane/physics/BoxCollider.h"
#include "corvane/system/Messenger.h"
#include "corvane/ui/Canvas.h"
#include "corvane/ui/Picture.h"
#include "media/input/MouseEmulator.h"
#include "media/input/PointerFixture.h"
#include "media/input/RaycastUtility.h"

#include <sanitizer/allocator_interface.h>

using namespace Corvane;
using namespace Orvel::ToolKit::LegacyInput;

namespace {

// The colliders are 80 wide, so a and b reach from 160 to 240 on either side of the middle, and
// nowhere lies above both.
constexpr Vector2 a{-200, 0}, b{200, 0}, nowhere{0, 200};

class InputMTTest : public PointerFixture {
public:
    static DeviceEvent Down(int finger, Vector2 at) { return At(Kind::TouchBegan, finger, at); }
    static DeviceEvent Move(int finger, Vector2 at) { return At(Kind::TouchMoved, finger, at); }
    static DeviceEvent Up(int finger, Vector2 at) { return At(Kind::TouchEnded, finger, at); }
    static std::string Under(Vector2 at) {
        // The raycast takes pixels from a corner of the 1280 by 720 screen, hence the added half
        // screen: a becomes (440, 360).
        SceneObject* found = Internal::RaycastUtility::Raycast(at + Vector2{640, 360}, InputMT::GetSettings());
        return found ? found->name : "";
    }
    // Both handlers write to the listeners' text, so a test sees their order relative to the enter
    // and exit messages.
    void OnOld(Ref<SceneObject>, Ref<SceneObject>) { Listener::heard += ", old"; }
    void OnNew(Ref<SceneObject> from, Ref<SceneObject> to) { Listener::heard += ", " + from->name + to->name; }

    SceneObject &objectA = Place("A", a), &objectB = Place("B", b);
};

TEST_F(InputMTTest, FollowsOneFingerOrTheMouse) {
    using enum InputMT::SwitchingCondition;
    using Mode = InputMT::TrackingMode;
    // Losing the focus ends a press without a click, which the cases with a call coming in rely
    // on.
    const DeviceEvent lost{Kind::FocusLost, 0, {}, {}};
    // Each inner list holds the events of one frame, and an empty one is a frame in which nothing
    // arrives. A change of fingers takes two frames: in "the second takes over" A gets its up when
    // finger 1 lands, and B its enter and down one frame later, so an empty frame has to follow.
    const struct {
        const char* name;
        InputMT::Settings settings;
        std::vector<std::vector<DeviceEvent>> frames;
        const char* heard; // with a bar after each frame
    } cases[] = {
        {"a tap", {}, {{Down(0, a)}, {Up(0, a)}}, "enter A, down A|click A, up A|"},
        {"let go elsewhere", {}, {{Down(0, a)}, {Up(0, b)}}, "enter A, down A|exit A, enter B, up A|"},
        {"pressed over nothing", {}, {{Down(0, nowhere)}, {Move(0, a)}, {Up(0, a)}}, "|enter A||"},
        {"a call comes in", {}, {{Down(0, a)}, {lost}}, "enter A, down A|up A|"},
        {"the same with the mouse", {}, {{At(Kind::MouseDown, 0, a)}, {lost}}, "enter A, down A|up A|"},
        {"the second takes over",
         {},
         {{Down(0, a)}, {Down(1, b)}, {}, {Up(1, b)}, {}, {Up(0, a)}},
         "enter A, down A|up A|exit A, enter B, down B|click B, up B|||"},
        {"a palm doesn't", {}, {{Down(0, a)}, {Down(1, nowhere)}, {Up(0, a)}}, "enter A, down A||click A, up A|"},
        {"unless all do",
         {.switchingCondition = Always},
         {{Down(0, a)}, {Down(1, nowhere)}, {}},
         "enter A, down A|up A|exit A|"},
        {"not while one drags",
         {.switchingCondition = NotWhileDrag},
         {{Down(0, a)}, {Down(1, b)}, {Up(0, a)}},
         "enter A, down A||click A, up A|"},
        {"the first keeps it, and the other isn't picked up",
         {Mode::First},
         {{Down(0, a)}, {Down(1, b)}, {Up(0, a)}, {}},
         "enter A, down A||click A, up A||"},
        {"any is, before a new one",
         {Mode::Any},
         {{Down(0, a)}, {Down(1, b)}, {Up(0, a)}, {Down(2, a)}},
         "enter A, down A||click A, up A|exit A, enter B, down B|"},
        {"two at once", {}, {{Down(0, a), Down(1, b)}}, "enter B, down B|"},
        {"two buttons make one press",
         {},
         {{At(Kind::MouseDown, 1, a)},
          {At(Kind::MouseDown, 0, a)},
          {At(Kind::MouseUp, 1, a)},
          {At(Kind::MouseUp, 0, a)}},
         "enter A, down A|||click A, up A|"},
        {"a mouse doesn't hover", {}, {{At(Kind::MouseMoved, 0, a)}}, "|"},
        {"but the engine's does", {Mode::Corvane}, {{At(Kind::MouseMoved, 0, a)}}, "enter A|"},
    };
    for (const auto& each : cases) {
        InputMT::GetSettings() = {};
        // State carries over from the case before, so a lost focus ends any press, and a tap over
        // nothing moves the pointer off both objects. Without it the next case could miss its
        // "enter A".
        for (const DeviceEvent& event : {lost, Down(0, nowhere), Up(0, nowhere)}) Frame({event});
        Heard();
        // Set only after the reset, which has to run with the default settings whatever the case
        // is about.
        InputMT::GetSettings() = each.settings;
        std::string heard;
        for (const auto& events : each.frames) {
            Frame(events);
            heard += Heard() + "|";
        }
        EXPECT_EQ(heard, each.heard) << each.name;
    }
}

TEST_F(InputMTTest, AnswersTheSameAllThroughAFrame) {
    // Before any event the pointer rests in the middle of the screen.
    EXPECT_EQ(InputMT::mousePosition(), Vector3(640, 360));
    Frame({Down(0, {320, 180})});
    // Asked twice, since a first question must not use up the answer for later callers in the same
    // frame.
    for (int i = 0; i < 2; ++i) EXPECT_TRUE(InputMT::GetMouseButtonDown(0) && InputMT::GetMouseButtonDown(true));
    EXPECT_FALSE(InputMT::GetMouseButton(-1) || InputMT::GetMouseButton(1) || InputMT::GetMouseButton(3));
    Frame();
    EXPECT_TRUE(InputMT::GetMouseButton(0) && !InputMT::GetMouseButtonDown(0) && !InputMT::GetMouseButtonUp(true));
    Frame({Up(0, {-320, 0})});
    EXPECT_TRUE(InputMT::GetMouseButtonUp(0) && InputMT::GetMouseButtonUp(true));
    // The release at -320 from the middle gives pixel 640 - 320 = 320.
    EXPECT_EQ(InputMT::mousePosition(), Vector3(320, 360));
}

TEST_F(InputMTTest, TellsTheMessengerAndGoesOnHovering) {
    Frame({Down(0, a)});
    Heard();
    Messenger::Add("OnHighlightChange", this, &InputMTTest::OnNew);
    // The name with the extra t is a second message of its own, and both are sent, this one first.
    Messenger::Add("OnHightlightChange", this, &InputMTTest::OnOld);
    Frame({Move(0, b)});
    EXPECT_EQ(Heard(), "exit A, enter B, old, AB");
    Frame({Up(0, b)});
    Frame();
    // The drag stays with A, where the press began, although the finger has moved on to B.
    EXPECT_EQ(objectA.Get<Listener>()->drags, 2);
    // Three frames had the pointer over B: the move, the release and the empty frame after it, as
    // hovering outlives the press.
    EXPECT_EQ(objectB.Get<Listener>()->overs, 3);
}

TEST_F(InputMTTest, APressEndsWithoutAClickWhenItsObjectGoes) {
    const std::pair<std::function<void()>, std::string> cases[] = {
        {[] { InputMT::SetDragObject(nullptr); }, ""},
        {[&] { objectA.SetActive(false); }, "exit A, up A"},
        {[&] { world.Destroy(&objectA); }, ""},
    };
    // The case that destroys objectA has to stay last, because each round starts by using it
    // again.
    for (const auto& [change, heard] : cases) {
        objectA.SetActive(true);
        Frame({At(Kind::MouseDown, 0, a)});
        change();
        Frame();
        Frame({At(Kind::MouseUp, 0, a)});
        const std::string all = Heard();
        // Only the end is compared, since an enter may or may not come before the press, depending
        // on where the last round left the pointer. An empty expectation means that nothing
        // follows the down, neither click nor up.
        EXPECT_TRUE(all.ends_with(heard.empty() ? "down A" : "down A, " + heard)) << all;
    }
}

TEST_F(InputMTTest, CamerasAnswerFromTheFront) {
    Camera& front = MakeCamera();
    front.depth = 1;
    // This camera sees layer 5 alone, so at b it finds "front" and has nothing to show at a.
    front.cullingMask = 1 << 5;
    Place("front", b).layer = 5;
    Place("later", b);
    EXPECT_EQ(Under(b), "front");
    // A camera that clears its picture covers those behind it, even where it shows no object; with
    // ClearMode::Nothing the look goes through to A.
    EXPECT_EQ(Under(a), "");
    front.clearMode = ClearMode::Nothing;
    EXPECT_EQ(Under(a), "A");
    front.clearMode = ClearMode::Color;
    // The right half of the screen begins at pixel 640, and a lies at 440, outside of it.
    front.rect = {0.5f, 0, 0.5f, 1};
    EXPECT_EQ(Under(a), "A");
}

TEST_F(InputMTTest, ThePreferenceDecidesBetweenFlatAndBoxAlsoInAnEnclosure) {
    using enum InputMT::RaycastPreference;
    auto& box = Make<BoxCollider>("box");
    // With a depth of 2 the front face is at z - 1. The flat collider of A lies at z 0, so at 1
    // both are equally far and the box wins, while at 1.5 its face is at 0.5, behind A.
    box.size = {80, 80, 2};
    Transform& enclosure = Make<Enclosure>().GetTransform();
    enclosure.SetPosition({0, 0, 3});
    // Both objects move together, first without a parent and then into the enclosure, and the same
    // answers are expected.
    for (Transform* parent : {(Transform*)nullptr, &enclosure}) {
        for (Transform* each : {&box.GetTransform(), &objectA.GetTransform()}) each->SetParent(parent);
        for (auto [z, preference, found] : {std::tuple{0.f, Closest, "box"},
                                            {1, Closest, "box"},
                                            {1.5f, Closest, "A"},
                                            {0, InputMT::RaycastPreference::Collider2D, "A"},
                                            {5, Collider3D, "box"}}) {
            box.GetTransform().SetPosition({a.x, a.y, z});
            InputMT::GetSettings().raycastPreference = preference;
            EXPECT_EQ(Under(a), found) << z << (parent ? " in an enclosure" : "");
        }
    }
}

TEST_F(InputMTTest, AFingerOnTheInterfaceCanHideAll) {
    Read(R"({"name": "canvas", "rect": {}, "components": [{"type": "Canvas"}], "children": [
                {"name": "bar", "rect": {"sizeDelta": [50, 50]}, "components": [{"type": "Picture"}]}]})");
    InputMT::GetSettings().IsCheckTouchOverUI = true;
    Frame({Down(0, a)});
    EXPECT_EQ(Under(b), "B");
    // The second finger lands on the bar in the middle. From then on even b, far from the bar,
    // finds nothing.
    Frame({Down(1, {})});
    EXPECT_EQ(Under(b), "");
}

TEST_F(InputMTTest, TheEmulatorMirrorsThePointerUntilCodeTakesOver) {
    MouseEmulator& mouse = *MouseEmulator::Instance();
    Frame({Down(0, a)});
    EXPECT_TRUE(mouse.GetButton(0) && mouse.GetButtonDown(0) && !mouse.GetButton(3));
    Frame({Up(0, b)});
    EXPECT_TRUE(mouse.GetButtonUp(0));
    // In world units, not pixels, which would give 440. The release came at b, yet the position is
    // still that of the press.
    EXPECT_NEAR(mouse.GetPos().x, a.x, 0.01);

    // From here the finger on b must leave no trace: only the button that code switched on counts.
    mouse.UserInput = false;
    mouse.ButtonOn(2);
    mouse.ButtonOn(-1);
    mouse.SetButtonDelta(2, 7);
    Frame({Down(0, b)});
    EXPECT_TRUE(mouse.GetButton(2) && !mouse.GetButton(0));
    // The 7 set by hand doesn't last through the frame.
    EXPECT_EQ(mouse.Button2_Delta, 1);
}

TEST_F(InputMTTest, AllocatesNothing) {
    static thread_local int allocations;
    // The hooks are plain function pointers, so the lambdas can't capture and the counter has to
    // be static. It is also per thread, which keeps allocations of other threads out of the count.
    ASSERT_TRUE(__sanitizer_install_malloc_and_free_hooks([](const volatile void*, size_t) { ++allocations; },
                                                          [](const volatile void*) {}));
    Place("on B", b).Add<BoxCollider>();
    // The text must grow without a new buffer while it is measured. Heard would hand that buffer
    // away, so it isn't called until the end.
    Listener::heard.reserve(1000);
    const DeviceEvent events[] = {Down(0, a), Move(0, b), Move(0, nowhere), Move(0, a), Up(0, a)};
    // A first pass lets everything that allocates once do so before the counting starts.
    for (const DeviceEvent& event : events) Frame({event});
    allocations = 0;
    // The steps of a frame are called by hand here, because Frame takes a vector, whose elements
    // are on the heap.
    for (const DeviceEvent& event : events) {
        Input::Feed(event);
        Input::Step();
        world.clock.Advance(0.1f);
        InputMT::mousePosition();
    }
    EXPECT_EQ(allocations, 0);
    // The first "up A" ends the unmeasured pass. No enter comes before the next down, as the
    // pointer never left A in between, and the click counts because the finger came back before
    // the release.
    EXPECT_THAT(Heard(), testing::EndsWith("up A, down A, exit A, enter on B, exit on B, enter A, click A, up A"));
}

} // namespace
