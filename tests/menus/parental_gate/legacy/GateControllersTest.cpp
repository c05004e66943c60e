/*
 * Tests two older gate controllers, one passed by a two-finger swipe and one by picking the result
 * of a sum. A test copies a gate into the world, acts on it and compares the events it hears:
 * success, reject or close. The tests also watch state that outlives a gate, namely the flag that
 * one is shown, gestures and multi-touch, which have to be as before once it has gone.
 */
#include "corvane/input/Gestures.h"
#include "corvane/system/Messenger.h"
#include "corvane/text/Label.h"
#include "menus/parental_gate/GateFixture.h"
#include "menus/parental_gate/legacy/ParentalGateController.h"
#include "menus/parental_gate/legacy/ParentalGateControllerUni.h"
#include "menus/widgets/ButtonsFixture.h"
#include "services/app_config/AMEvents.h"
#include "services/remote_config/RemoteConfig.h"

#include <set>

namespace Orvel::ToolKit::StandardMenus {
namespace {

using namespace Corvane;
using testing::ElementsAre;

class SwipeControllerTest : public ButtonsTest {
protected:
    // The ends of all gates opened go into the same string, and controller refers to the latest
    // one.
    void Open() {
        controller = world.Copy(Assets::Get<SceneObject>("buttons/SwipeGate")).Get<ParentalGateController>();
        controller->ParentalGateSuccessEvent.Add(this, [this](Component&) { ends += "success"; });
        controller->ParentalGateRejectEvent.Add(this, [this](Component&) { ends += "reject"; });
        controller->ParentalGateCloseEvent.Add(this, [this](Component&) { ends += "close"; });
        Frame(), Frame();
    }
    void Both(Kind kind, Vector2 at) { Frame({At(kind, 1, at), At(kind, 2, at + Vector2(40, 0))}); }
    /// 40 pixels up or down, by which it is recognized, and then so many more.
    void Swipe(Vector2 from, float direction, float further) {
        Both(Kind::TouchBegan, from);
        Both(Kind::TouchMoved, from + Vector2(0, direction * 40));
        Both(Kind::TouchEnded, from + Vector2(0, direction * (40 + further)));
    }

    Ref<ParentalGateController> controller;
    std::string ends;
};

TEST_F(SwipeControllerTest, OnlyALongSwipeDownwardsWithTwoFingersPasses) {
    Input::multiTouch = false;
    Open();
    EXPECT_TRUE(State().IsShowParentalGate() && !Gestures::AreOn());
    // None of these three ends the gate, so they can share it: a swipe upwards, one that is too
    // short with 23.9 pixels after it is recognized, and one with a single finger. The 25 pixels
    // further down are enough.
    Swipe({}, 1, 100);
    Swipe({}, -1, 23.9f);
    Press({0, 300}), Move({}), Lift({0, -300});
    EXPECT_EQ(ends, "");

    Swipe({300, 240}, -1, 25); // quickly, and on the close button
    EXPECT_EQ(ends, "success");
    EXPECT_FALSE(controller || State().IsShowParentalGate() || Input::multiTouch);
    EXPECT_TRUE(Gestures::AreOn());

    // The results fit a thirtieth of the height kept between 16 and 32: 600 gives 20, 479 is
    // raised to 16, and 990, whose thirtieth is 33, is held at 32.
    for (auto [height, pixels] : {std::pair(479, 16), {480, 16}, {600, 20}, {989, 32}, {990, 32}, {2000, 32}})
        EXPECT_EQ(ParentalGateController::SwipeDistance(height), pixels);
}

TEST_F(SwipeControllerTest, AHandWhoseTopFingerLiftsFirstHasNotSwipedDownwards) {
    Open();
    // The three fingers move only sideways, and the top one lifts first. The mean height of those
    // still down then drops from about -33 to -100, which must not count as a swipe.
    Press({0, 100}, 3);
    Both(Kind::TouchBegan, {0, -100});
    Move({100, 100}, 3), Both(Kind::TouchMoved, {100, -100});
    Lift({100, 100}, 3), Both(Kind::TouchEnded, {100, -100});
    EXPECT_EQ(ends, "");
}

TEST_F(SwipeControllerTest, TwoAtOncePutMultiTouchBack) {
    Input::multiTouch = false;
    // The second gate opens while the first is still up, yet the value from before both has to
    // come back whichever goes last.
    Open(), Open();
    Swipe({}, -1, 100);
    EXPECT_EQ(ends, "successsuccess");
    EXPECT_FALSE(Input::multiTouch);
}

TEST_F(SwipeControllerTest, EveryOtherEndComesOnce) {
    // In the last case DoAction(true) comes after the close but before the next frame, and must
    // not add a success.
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"reject", [&] { Tap({-200, 0}); }},
        {"reject", [&] { Both(Kind::TouchBegan, {300, 200}), Both(Kind::TouchEnded, {300, 200}); }},
        {"close", [&] { Escape(); }},
        {"close", [&] { controller->CloseParentalGate(), controller->DoAction(true), Frame(); }},
    };
    for (const auto& [end, happens] : cases) {
        Open();
        happens();
        EXPECT_EQ(std::exchange(ends, {}), end);
        EXPECT_FALSE(controller);
    }
}

TEST_F(SwipeControllerTest, OneThatGoesAtOnceLeavesAllAsItWas) {
    // Destroyed before its first frame, the gate must leave multi-touch, gestures and flags
    // untouched.
    world.Destroy(&world.Copy(Assets::Get<SceneObject>("buttons/SwipeGate")));
    Frame(), Frame();
    EXPECT_TRUE(Input::multiTouch && Gestures::AreOn());
    EXPECT_EQ(Flags(), NoFlags);
}

TEST_F(SwipeControllerTest, AGateThatFollowsKeepsItsFlag) {
    Open();
    // The handler raises the flag for a next gate while this one is ending, so this one must not
    // lower it afterwards.
    controller->ParentalGateSuccessEvent.Add(this, [this](Component&) { gate.Flag(true); });
    Swipe({}, -1, 100);
    EXPECT_TRUE(!controller && State().IsShowParentalGate());
}

class SumControllerTest : public GateTest {
protected:
    SumControllerTest() {
        RegisterMediaTypes();
        Configuration::RemoteConfig::Initialize(Remote());
    }
    void Open(int ownMaximum = 8) {
        gate = &world.Copy(Assets::Get<SceneObject>("buttons/SumGate"), nullptr,
                           [&](SceneObject& copy) { copy.Get<ParentalGateControllerUni>()->maxValue = ownMaximum; });
        Run(0.02f);
    }
    static int NumberOn(const Component& button) { return std::stoi(button.Owner().GetInChildren<Label>()->Text()); }
    int Result() const {
        const std::string& text = world.FindByPath("questionBanner")->Get<Label>()->Text();
        EXPECT_THAT(text, testing::MatchesRegex("[1-9][0-9]*[-+][1-9][0-9]*=\\?"));
        // stoi stops at the first character that does not belong to the number and accepts a
        // leading sign: "7-3=?" gives 7 and, from the sign on, -3.
        return std::stoi(text) + std::stoi(text.substr(text.find_first_of("+-")));
    }
    /// The three numbers, and then the close button.
    std::vector<ParentalGateSelectAnswer*> Buttons() const {
        return gate->GetAllInChildren<ParentalGateSelectAnswer>();
    }
    // The three numbers hold one right and two wrong ones, so the search ends among them and does
    // not get to the close button, which has no number to compare.
    ParentalGateSelectAnswer& Pick(bool isRight) const {
        const auto buttons = Buttons();
        return **std::ranges::find_if(buttons,
                                      [&](auto* button) { return (NumberOn(*button) == Result()) == isRight; });
    }

    Ref<SceneObject> gate;
};

TEST_F(SumControllerTest, TheFirstPickDecides) {
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"success", [&] { Pick(true).TouchAction(); }},
        {"reject", [&] { Pick(false).TouchAction(); }},
        {"close", [&] { Buttons().back()->TouchAction(); }},
    };
    for (const auto& [end, happens] : cases) {
        Open();
        EXPECT_TRUE(App::AppState::instance().IsShowParentalGate() && !Gestures::AreOn());
        happens();
        // The gate is still there until the next frames, so this pick and the close below come
        // after its end and must not be heard.
        Pick(true).TouchAction();
        gate->Get<ParentalGateControllerUni>()->CloseParentalGate();
        Run(0.02f);
        EXPECT_THAT(TakeHeard(), ElementsAre(end));
        EXPECT_FALSE(gate || App::AppState::instance().IsShowParentalGate() || !Gestures::AreOn());
    }
}

TEST_F(SumControllerTest, ThereAreAlwaysThreeNumbersAndTheResultMayStandAnywhere) {
    // Three different numbers from 1 upwards need a maximum of at least 3. So the remote 4 and 3
    // are taken, the remote 2 gives way to the gate's own 5, and where neither -1 nor 1 will do, 3
    // is used.
    const struct {
        const char* remote;
        int own, highest;
    } cases[] = {{"4", 8, 4}, {"3", 8, 3}, {"2", 5, 5}, {"-1", 1, 3}};
    for (const auto& each : cases) {
        SCOPED_TRACE(each.remote);
        Serve("ztk_pg_MaxValue", each.remote);
        std::set<int> seen;
        std::set<std::string> places;
        for (int round = 0; round < 25; ++round) {
            Open(each.own);
            const std::set numbers{NumberOn(*Buttons()[0]), NumberOn(*Buttons()[1]), NumberOn(*Buttons()[2])};
            ASSERT_EQ(numbers.size(), 3u);
            ASSERT_TRUE(numbers.contains(Result()));
            seen.insert(numbers.begin(), numbers.end());
            places.insert(Pick(true).Owner().name);
            // Result() looks for questionBanner in the whole world, so the old gate has to be gone
            // before the next one opens.
            world.Destroy(gate.Get());
            Run(0.02f);
        }
        EXPECT_EQ(*seen.begin(), 1);
        EXPECT_EQ(*seen.rbegin(), each.highest);
        EXPECT_EQ(places.size(), 3u);
    }
}

} // namespace
} // namespace Orvel::ToolKit::StandardMenus
