/*
 * Checks the order and timing of an icon's animation: intro, pause, background, pause, and the
 * background again. Play() shows a new icon and keeps its copy in `icon`; Watch() then lets time
 * pass and writes down what the body of that copy does, so Play() has to come first. Whatever a
 * test alters in the parts, timings or settings is altered before Play(), since the icon is made
 * from them. UseScenarios() swaps the background clip for scripted objects, which the last tests
 * follow by a counter and by the names of their clones.
 */
#include "cross_promo/views/ViewsFixture.h"
#include "scenario/player/ScenarioPlayer.h"

namespace Orvel::ToolKit::CrossPromotion {
namespace {

using namespace Corvane;
using testing::ElementsAre, testing::HasSubstr;
using State = PromoAnimationState;

class PromoAnimationTest : public ViewsTest {
protected:
    /// That of a new icon in the middle of the picture, which has just begun to play.
    PromoAnimationBehaviour& Play(int revision = 1) {
        icon = Show(NewIcon(revision));
        return *icon->animationController();
    }
    /// What the body does in each eighth of a second: it is growing, hopping or at rest.
    std::string Watch(float seconds) {
        // One letter stands for 1/8 second, so Watch(1.5f) gives 12. The sample is taken in the
        // middle of each eighth, with 1/16 second before and after it, so that a clip that ends
        // just on an eighth can't fall on either side of it. The steps are binary fractions and
        // add up without rounding.
        std::string story;
        for (int i = 0; i < seconds * 8; ++i) {
            Run(1 / 16.0f, 1 / 128.0f);
            const Transform& body = Part(*icon, "Body");
            // Growth is asked about first: a body narrower than 4 is 'g' even if it is also in the
            // air. At rest it stands at a height of 1, hence "above 1" for a hop.
            story += body.LocalScale().x < 4 ? 'g' : body.LocalPosition().y > 1 ? 'H' : '.';
            Run(1 / 16.0f, 1 / 128.0f);
        }
        return story;
    }
    // The state is shared by all icons, so this tells about `icon` only as long as no other icon
    // plays.
    static bool IsCounted() { return Get<CrossPromoState>().IsAnyIconAnimationPlaying(); }

    /// In place of the clip "background": two scripts, whose objects switch themselves off after half a second.
    void UseScenarios() {
        parts["end.json"] = R"({"tracks": [{"active": [[0, 1], [0.5, 0]]}]})";
        // A slow, even turn, 10 degrees a second, so that a body which has waved for a moment has
        // an angle other than 0.
        parts["wave.json"] = R"({"tracks": [{"rotation": [[0, 0], [9, 90]], "straight": true}]})";
        // Each run adds one to a global variable, by which a test can count the runs.
        parts["play.json"] = R"({"Lines": ["[plays] := [plays] + 1"]})";
        parts["reset.json"] = R"({"Lines": ["*anim wave", "*anim wave \u0003&object=7\u0002 \u0003&object=0\u0002"],
                                  "Objects": {"_patches": ["3☺ICO_CTRL/Body"]}})";
        // Takes the clip out of the icon's list, which leaves it the intro alone.
        Change("icon.json", R"(, "background"])", "]");
        // Gives the body an Animation of its own, with the clip that the reset script names.
        Change("icon.json", R"("body"})", R"("body"}, {"type": "Animation", "clips": ["wave"]})");
        // "reset" is active in the prefab and "play" is not. Both carry the clip "end", which
        // starts by itself and ends their run by switching the object off.
        Change("icon.json", R"({"name": "Bounds")", R"(
            {"name": "Scenarios", "children": [{"name": "background", "children": [
                {"name": "reset", "components": [{"type": "ScenarioPlayer", "SourceCode": "reset"},
                                                 {"type": "Animation", "clips": ["end"], "playOnStart": true}]},
                {"name": "play", "components": [{"type": "ScenarioPlayer", "SourceCode": "play"},
                                                {"type": "Animation", "clips": ["end"], "playOnStart": true}],
                 "active": false}]}]},
            {"name": "Bounds")");
    }

    // The copy shown by the latest Play(); Watch() reads its parts.
    Ref<PromoIconCopy> icon;
};

TEST_F(PromoAnimationTest, TheSettingsSayWhatFollowsWhat) {
    // The first story in numbers: 8 letters of intro (1 s), 2 of delay (0.25 s), 4 of hop (0.5 s),
    // 8 of pause (1 s), then the next hop. With both pauses at zero the hops join without a gap.
    // Without an intro the hop comes at once, and the delay of 0.25 s isn't waited for. An intro
    // without a background still leaves the state at Play; with neither, it is Disabled.
    const FloatInterval none(0), quarter(0.25f), second(1);
    const struct {
        PromoAnimationSettings settings;
        const char* story;
        State state;
    } cases[] = {{{true, quarter, true, second}, "gggggggg..HHHH........HH", State::Play},
                 {{true, none, true, none}, "ggggggggHHHHHHHHHHHHHHHH", State::Play},
                 {{true, quarter, false, second}, "gggggggg................", State::Play},
                 {{false, quarter, true, second}, "HHHH........HHHH........", State::Play},
                 {{false, quarter, false, second}, "........................", State::Disabled}};
    // Without an intro nothing makes the body grow, and Watch() would take a smaller one for
    // growing.
    Change("icon.json", R"("Body",)", R"("Body", "scale": [4, 4, 1],)");
    for (const auto& [settings, story, state] : cases) {
        Timings() = settings;
        PromoAnimationBehaviour& animation = Play();
        // The copy is playing already. A second call reports the same result and, as no time has
        // passed, the story still starts at its beginning.
        EXPECT_EQ(animation.PlayAnimationSequence(), state == State::Play) << "once more";
        EXPECT_EQ(Watch(3), story);
        EXPECT_EQ(animation.AnimationState(), state);
        EXPECT_EQ(animation.GetIntroClipLength(), settings.useIntro ? 1 : 0);
        EXPECT_EQ(IsCounted(), state == State::Play);
        // The copy has to go before the next case, and with it its share in the common state: that
        // one must no longer say that an icon is playing.
        icon->DestroyThisCopy();
        Run(0.1f);
        EXPECT_FALSE(IsCounted());
    }
}

TEST_F(PromoAnimationTest, PausesStandStillWithTheGame) {
    // Clips now run on real time while the pauses between them stay on game time, so the test can
    // tell the two apart.
    Part(Play(), "ICO_CTRL").Owner().Get<Animation>()->realTime = true;
    Time().scale = 0;
    // With game time at a standstill the intro runs to its end, but the delay after it doesn't get
    // any shorter.
    EXPECT_EQ(Watch(2), "gggggggg........");
    Time().scale = 1;
    // The whole delay of 0.25 s, two letters, is still to come once the game goes on.
    EXPECT_EQ(Watch(1), "..HHHH..");
}

TEST_F(PromoAnimationTest, WhatInterruptsAResetTakesItsCallbackAway) {
    PromoAnimationBehaviour& animation = Play();
    std::string told;
    // Nothing interrupts this reset, so its callback is the only one that is run.
    animation.ResetToIdleAsync([&] { told += "idle"; });
    EXPECT_EQ(animation.AnimationState(), State::Reset);
    EXPECT_EQ(Watch(1), "........");

    // The sequence begins before the reset has had a frame to finish, so "first" must not be told,
    // neither now nor later.
    animation.ResetToFirstFrameAsync([&] { told += "first"; });
    animation.PlayAnimationSequence();
    // A full start from the intro on: 8 letters of growth, 2 of delay and the first 2 of the hop.
    EXPECT_EQ(Watch(1.5f), "gggggggg..HH");
    animation.ResetToIdleAsync([&] { told += "again"; });
    animation.StopAnimationSequence();
    Run(2);
    // Stopping leaves the body as the intro's first frame has it: no width, and at its resting
    // height.
    EXPECT_EQ(Part(*icon, "Body").LocalScale().x, 0);
    EXPECT_EQ(Part(*icon, "Body").LocalPosition().y, 1);
    EXPECT_EQ(told, "idle");
}

TEST_F(PromoAnimationTest, OnAnInactiveObjectNothingPlaysAndNobodyIsKeptWaiting) {
    PromoAnimationBehaviour& animation = Play();
    icon->Owner().SetActive(false);
    EXPECT_FALSE(animation.PlayAnimationSequence());
    bool isTold = false;
    // No frame is run between this call and the check: the callback has to come from within the
    // call, as an inactive object may never get another chance.
    animation.ResetToIdleAsync([&] { isTold = true; });
    EXPECT_TRUE(isTold);
}

TEST_F(PromoAnimationTest, RefreshingInTheMiddleLeavesOneSequence) {
    PromoAnimationBehaviour& animation = Play();
    // Intro, delay and hop take 1 + 0.25 + 0.5 = 1.75 s, so at 2 s the sequence is in the pause
    // after its first hop. From there it has to begin anew, with the intro.
    Run(2);
    animation.RefreshSettings();
    animation.PlayAnimationSequence();
    EXPECT_EQ(Watch(2.5f), "gggggggg..HHHH......");
}

TEST_F(PromoAnimationTest, AnAppMayPlayTheBackgroundItself) {
    // In this mode the intro still plays by itself, but no hop follows unless the app asks for
    // one.
    Settings().iconAnimationControlType = IconAnimationControlType::ManualBckg;
    PromoAnimationBehaviour& animation = Play();
    int ends = 0;
    auto request = [&] { animation.PlayBackgroundClipAsync([&] { ++ends; }); };
    request();
    EXPECT_EQ(ends, 1) << "it hasn't started";
    EXPECT_EQ(Watch(0.5f), "gggg");
    // Asked for during the intro, the background isn't played. The callback is held back until the
    // intro is over, and the story shows rest after it, not a hop.
    request();
    EXPECT_EQ(ends, 1) << "it waits for the intro";
    EXPECT_EQ(Watch(1.5f), "gggg........");
    EXPECT_EQ(ends, 2);
    EXPECT_FALSE(IsCounted());

    // Only now, with the intro done, does a request play the clip: one hop of half a second,
    // counted as playing while it lasts, and no repetition.
    request();
    EXPECT_TRUE(IsCounted());
    EXPECT_EQ(Watch(2), "HHHH............");
    EXPECT_EQ(ends, 3);
    EXPECT_FALSE(IsCounted() || animation.IsPlaying());

    Settings().iconAnimationControlType = IconAnimationControlType::Auto;
    // Under Auto the sequence owns the background. The request is refused with an error, yet its
    // callback is run at once so that the caller can go on.
    request();
    EXPECT_EQ(ends, 4);
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("option to 'ManualBckg').")));
}

TEST_F(PromoAnimationTest, ContentThatLacksSomethingStandsStillButGetsReady) {
    UseScenarios();
    const TestBundle::Parts whole = parts;
    // Each case breaks one name in otherwise whole content. The one that changes nothing fails by
    // its revision: 1 wants a background clip, and UseScenarios() has taken that out.
    const struct {
        const char *from, *to;
        int revision;
        const char* fault;
    } cases[] = {
        {R"("CTRL")", R"("x")", 2, "No child object named 'CTRL' found. Animation playback is disabled"},
        {"ICO_CTRL", "BANNER_CTRL", 2, "No child object named 'ICO_CTRL' found."},
        {R"("ICO_CTRL")", R"("ICO_CTRL"}, {"name": "x")", 2, "No animation component found on object 'ICO_CTRL'."},
        {R"("intro")", R"("wave")", 2, "No intro animation found."},
        {"", "", 1, "background animation should consist of single clip"},
        {"Scenarios", "x", 2, "can not find scenarios parent ('Scenarios')!"},
        {"background", "x", 2, "can not find background scenarios parent ('background')!"},
        {R"("play")", R"("x")", 2, "should have both 'reset' and 'play' scenarios!"}};
    for (const auto& [from, to, revision, fault] : cases) {
        parts = whole;
        Change("icon.json", from, to);
        // Play() itself must succeed here: the icon gets ready and hands out a copy in spite of
        // the fault, and only its animation refuses to start.
        EXPECT_FALSE(Play(revision).PlayAnimationSequence()) << fault;
        EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr(fault), HasSubstr(fault))) << "the original's and the copy's";
        EXPECT_FALSE(IsCounted());
    }
}

TEST_F(PromoAnimationTest, OneThatNobodyHasSetUpSaysSo) {
    // Added by hand to a plain object, without the preparation that an icon's own behaviour gets.
    auto& animation = Hold("banner", "sea").Add<PromoAnimationBehaviour>();
    bool isTold = false;
    animation.ResetToIdleAsync([&] { isTold = true; });
    EXPECT_TRUE(isTold);
    animation.RefreshSettings();
    // It answers true even with empty settings; the lack shows only in the log.
    EXPECT_TRUE(animation.PlayAnimationSequence());
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Animation (sea): ResetToIdleAsync() call is prohibited."),
                                          HasSubstr("copy has empty settings set")));
}

TEST_F(PromoAnimationTest, ABackgroundThatHasGoneDoesNotHangTheFrame) {
    Timings().bckgDelay = FloatInterval(0);
    PromoAnimationBehaviour& animation = Play();
    Run(1.5f);
    // The clip is destroyed under a running sequence. With no delay and no clip left to wait for,
    // a loop over the background could go round without end inside one frame, so the test is that
    // Run() returns.
    world.Destroy(Part(*icon, "ICO_CTRL").Owner().Get<Animation>()->Find("background")->clip.Get());
    Run(1);
    animation.StopAnimationSequence();
    EXPECT_FALSE(animation.IsPlaying());
}

TEST_F(PromoAnimationTest, InRevisionTwoScriptsStandForTheBackground) {
    UseScenarios();
    auto plays = [] { return Scenario::ScenarioPlayer::Globals().GetVar("[plays]", ""); };
    // The variable is global, so the count has to be put to a known start.
    Scenario::ScenarioPlayer::Globals().SetVar("[plays]", "0");
    Play(2);
    EXPECT_EQ(plays(), "0") << "not while it is prepared";
    // The clone of "play" appears after intro and delay, at 1.25 s, and switches itself off half a
    // second later, at 1.75 s. It is there at 1.5 s and gone at 2 s; by 3 s the second run has
    // begun, which makes two plays.
    Run(1.5f);
    EXPECT_TRUE(world.FindByPath("play(Clone)"));
    Run(0.5f);
    EXPECT_FALSE(world.FindByPath("play(Clone)"));
    Run(1);
    EXPECT_EQ(plays(), "2");

    Animation& waving = *Part(*icon, "Body").Owner().Get<Animation>();
    // Started from outside the sequence, to show that the reset script stops and rewinds it all
    // the same.
    waving.Play().Forget();
    Run(0.1f);
    icon->animationController()->StopAnimationSequence();
    EXPECT_FALSE(waving.IsPlaying() || world.FindByPath("play(Clone)"));
    EXPECT_EQ(waving.GetTransform().LocalEulerAngles().z, 0) << "the script names it";
    EXPECT_TRUE(world.FindByPath("reset(Clone)"));

    icon->animationController()->PlayAnimationSequence();
    // At 1.5 s a clone of "play" is running again, so the copy is destroyed in the middle of a
    // scenario and has to take the clone with it.
    Run(1.5f);
    icon->DestroyThisCopy();
    Run(0.1f);
    EXPECT_EQ(world.FindAll<Scenario::ScenarioPlayer>(Search::InactiveToo).size(), 2) << "those of the original";
}

TEST_F(PromoAnimationTest, AScenarioThatNeverEndsGoesWithItsOriginal) {
    UseScenarios();
    // The object's last key now keeps it switched on, so the scenario doesn't come to an end.
    Change("end.json", "[0.5, 0]", "[0.5, 1]");
    PromoIconOriginal& original = NewIcon(2);
    Run(10);
    // The icon isn't ready until its scenario has ended, so even after 10 s there is no copy to be
    // had.
    EXPECT_FALSE(original.RequestCopy());
    original.Unload();
    Run(0.1f);
    // The search includes inactive objects: neither the prefab's players nor their clones may
    // outlast the original.
    EXPECT_FALSE(world.Find<Scenario::ScenarioPlayer>(Search::InactiveToo));
}

} // namespace
} // namespace Orvel::ToolKit::CrossPromotion
