/*
 * Loads sound groups through loader components and checks which groups exist, which clips can be
 * found by name and how loud they are heard. A loader brings in its groups, their clips are
 * entered in a shared container, and code, animator states and animation events play them from
 * there by name. Localized groups carry the language in their name and are exchanged when it
 * changes. Most checks first let time run, because loading and removal take frames.
 */
#include "corvane/assets/Content.h"
#include "corvane/audio/ListeningFixture.h"
#include "corvane/scene/SceneReader.h"
#include "framework/FrameworkTypes.h"
#include "framework/sound_groups/AudioBinder.h"
#include "framework/sound_groups/SoundActionsForAnimation.h"
#include "framework/sound_groups/SoundBehaviours.h"

#include <nlohmann/json.hpp>

namespace {

using namespace Corvane;
using namespace Orvel::Template::Vizu;
using Orvel::ToolKit::ZomaAppUILang;
using Orvel::ToolKit::App::ILanguageState;
using testing::ElementsAre, testing::HasSubstr;

struct Language final : ILanguageState {
    ZomaAppUILang current = ZomaAppUILang::en;
    ZomaAppUILang DefaultLanguage() override { return ZomaAppUILang::en; }
    ZomaAppUILang CurrentLanguage() override { return current; }
    // The new language is stored before the event goes out, so a listener that asks for the
    // current one already gets it. The event carries the old and the new.
    void SetCurrentLanguage(ZomaAppUILang next) override { AppLanguageChanged({std::exchange(current, next), next}); }
    void SetLanguageFromStringCode(std::string_view code) override {
        // The code has to be a known name, since the parsed value is used without a check.
        SetCurrentLanguage(*ParseEnum<ZomaAppUILang>(code));
    }
};

/// Tones stand in for the sounds of the groups: "Hello" is 0.3 loud in English and 0.6 in German, "Hum" 0.8.
class SoundGroupsTest : public ListeningTest {
protected:
    // Kitchen is loaded under its plain name, and Voice under one with the language added, such as
    // "Voice_en".
    static constexpr char both[] = R"("Groups": [{"Name": "Kitchen"}, {"Name": "Voice", "Localized": true}])";

    SoundGroupsTest() {
        RegisterFrameworkTypes();
        Content::AddFolder(ORVEL_TEST_CONTENT);
        WriteSound("happy", 0.5f, 0.3f, 0.3f);
        WriteSound("angry1", 0.5f, 0.6f, 0.6f);
        WriteSound("belt", 1);
        // Has to be written before it is read as an asset below. The empty object leaves all
        // settings at their defaults.
        WriteContent("Settings.json", "{}");
        world.container->Bind<Language>().To<ILanguageState>();
        DiAudioSystem(*world.container)
            .BindAudioDependencies()
            .BindSoundGroupsLoadServiceSettings(Assets::Get<SoundGroupsLoadServiceSettings>("Settings"));
    }
    SceneObject& Add(const std::string& data) {
        return world.container->Copy(*SceneReader(world.Templates()).Read(ParseJson(data)).front());
    }
    // The fields are put in after a comma, so they must be a non-empty list of JSON members
    // without braces.
    SceneObject& Loader(const std::string& fields = both) {
        return Add(R"({"name": "it", "components": [{"type": "SoundGroupsLoader", )" + fields + "}]}");
    }
    void Speak(std::string_view code) { world.container->Resolve<ILanguageState>().SetLanguageFromStringCode(code); }
    const PooledAudioClip& Clip(const std::string& name) {
        return world.container->Resolve<AudioClipsContainer>().GetAudioClip(name);
    }
    SoundsLoadingStatus& Status() { return world.container->Resolve<SoundsLoadingStatus>(); }
    // Lets loads and removals settle before it looks, so some tests call it only to wait.
    std::vector<std::string> Loaded() {
        Run(0.1f);
        std::vector<std::string> names;
        for (const SoundGroup* group : world.FindAll<SoundGroup>()) names.push_back(group->Owner().name);
        return names;
    }
};

TEST_F(SoundGroupsTest, AGroupSpeaksTheLanguageOfTheInterface) {
    Loader();
    const Task<> waiting = Status().WaitLoadingGroupsForScene();
    EXPECT_TRUE(waiting.IsRunning());
    EXPECT_THAT(Loaded(), ElementsAre("Kitchen", "Voice_en"));
    EXPECT_EQ(waiting.Status(), TaskStatus::Done);
    Clip("Hello").Play();
    EXPECT_THAT(Hear(0.1f), Loud(0.3f));

    // Played at volume 0 as a silent witness: it adds nothing to what is heard, but its state
    // shows whether Kitchen was touched by the change of language.
    Clip("Hum").Play(0);
    Speak("de");
    EXPECT_TRUE(Status().Loaded());
    EXPECT_THAT(Hear(0.1f), Loud(0));
    Clip("Hello").Play();
    EXPECT_THAT(Hear(0.1f), Loud(0.6f));
    EXPECT_TRUE(Clip("Hum").IsPlay()) << "the other group wasn't touched";
}

// Two loaders and a change of language start their loads before a single frame has passed.
TEST_F(SoundGroupsTest, LoadsThatOverlapLeaveOneCopyInTheLastLanguage) {
    Loader();
    Loader();
    Speak("de");
    EXPECT_THAT(Loaded(), ElementsAre("Kitchen", "Voice_de"));
    // The English load gets from none to three frames before the German one overtakes it, so it is
    // caught at different stages. The frames take no time.
    for (int frames = 0; frames < 4; ++frames) {
        Speak("en");
        for (int i = 0; i < frames; ++i) world.Frame(0);
        Speak("de");
        EXPECT_THAT(Loaded(), ElementsAre("Kitchen", "Voice_de")) << frames;
        // The name must lead to the group that remained, not to one that was unloaded on the way.
        EXPECT_EQ(Clip("Hello").Group, "Voice_de");
    }
}

TEST_F(SoundGroupsTest, TheFirstLoaderThatGoesReleasesForAll) {
    // The second loader is told not to release, so its end leaves both groups in place.
    SceneObject &first = Loader(), &keeper = Loader(R"("Groups": [{"Name": "Kitchen"}], "ReleaseOnDestroy": false)");
    Loaded();
    world.Destroy(&keeper);
    EXPECT_THAT(Loaded(), ElementsAre("Kitchen", "Voice_en"));
    // This one has loaded nothing itself, and its presence doesn't stop the first loader from
    // releasing the groups when it goes.
    Loader(std::string(both) + R"(, "LoadOnAwake": false)");
    world.Destroy(&first);
    EXPECT_THAT(Loaded(), ElementsAre());
    EXPECT_THROW(Clip("Hum"), AudioClipsContainerException);
    // The remaining loader still follows the language, but that brings in only the localized
    // group. Kitchen stays away.
    Speak("de");
    EXPECT_THAT(Loaded(), ElementsAre("Voice_de"));
}

TEST_F(SoundGroupsTest, ALoaderThatGoesEarlyLeavesNothing) {
    world.Frame(0, [&] { // so that it has gone before anything can have loaded
        world.Destroy(&Loader());
        Speak("de");
    });
    EXPECT_THAT(Loaded(), ElementsAre());
    EXPECT_FALSE(Status().Loaded());
}

TEST_F(SoundGroupsTest, AMissingGroupIsOneErrorAndCanBeTriedAgain) {
    // There is no group for this language yet. The failure costs only Voice, and Kitchen is loaded
    // all the same.
    Speak("fr");
    auto& loader = *Loader().Get<SoundGroupsLoader>();
    EXPECT_THAT(Loaded(), ElementsAre("Kitchen"));
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Voice_fr")));
    EXPECT_FALSE(Status().Loaded());
    // Supplies the missing group, and the second try must add it without a second Kitchen.
    WriteContent("Voice_fr.json", R"({"name": "Voice_fr", "template": "Voice_en"})");
    loader.LoadGroups().Forget();
    EXPECT_THAT(Loaded(), ElementsAre("Kitchen", "Voice_fr"));
    EXPECT_TRUE(Status().Loaded());
}

TEST_F(SoundGroupsTest, ANameBelongsToTheFirstGroupAndGoesWithAny) {
    Add(R"({"name": "it", "components": [{"type": "GlobalAudioClipsContainerFiller"}], "children": [{"name": "Own",
        "components": [{"type": "SoundGroup"}], "children": [{"name": "Hum", "components": [{"type": "SoundVariation"}]}]}]})");
    SceneObject& loader = Loader();
    Loaded();
    // Both "Own" and Kitchen have a "Hum", and the one entered first keeps the name.
    EXPECT_EQ(Clip("Hum").Group, "Own");
    world.Destroy(&loader);
    Loaded();
    // Releasing Kitchen takes the name away even though it led to "Own", which is still in the
    // scene.
    EXPECT_THROW(Clip("Hum"), AudioClipsContainerException);
}

TEST_F(SoundGroupsTest, AClipWaitsPausesAndFadesWhileTheGameStandsStill) {
    Loader();
    Loaded();
    // The game's clock stands still, so the delay and the fades below must count real time.
    world.clock.scale = 0;
    // Nothing is heard for 0.2 seconds. Then the tone of 0.3 at half volume gives 0.15.
    const Task<> hello = Clip("Hello").PlayAsync(0.5f, 2, 0.2f);
    EXPECT_THAT(Hear(0.15f), Loud(0));
    EXPECT_THAT(Hear(0.2f), Loud(0.15f));
    EXPECT_TRUE(hello.IsRunning());
    EXPECT_THAT(Hear(0.2f), Loud(0));
    EXPECT_EQ(hello.Status(), TaskStatus::Done);

    const PooledAudioClip& hum = Clip("Hum");
    int calls = 0;
    hum.Play();
    hum.Pause();
    EXPECT_THAT(Hear(0.1f), Loud(0));
    hum.Resume();
    // From 0.8 to 0.4 in one second: 0.6 after half of it, and 0.4 once it is over.
    hum.Fade(0.4f, 1, [&] { ++calls; });
    EXPECT_THAT(Hear(0.5f), Loud(0.6f));
    EXPECT_THAT(Hear(0.6f), Loud(0.4f));
    hum.FadeOutAndStop([&] { ++calls; });
    EXPECT_THAT(Hear(0.6f), Loud(0));
    EXPECT_FALSE(hum.IsPlay());
    // The sound has already stopped and is played again at once. This third function is never
    // called, so the count ends at 2.
    hum.FadeOutAndStop([&] { ++calls; });
    hum.Play();
    EXPECT_THAT(Hear(1), Loud(0.8f)) << "playing ends a fade";
    EXPECT_EQ(calls, 2);

    // A clip that no group holds does nothing when used: its task has already ended, it isn't
    // playing and its volume is 0.
    const PooledAudioClip lost{"Garden", "Bird"};
    EXPECT_FALSE(lost.PlayAsync().IsRunning() || lost.IsPlay() || lost.Volume() > 0);
}

TEST_F(SoundGroupsTest, StatesPlayAndFadeSounds) {
    Loader();
    Loaded();
    SceneObject& cook = Add(R"({"name": "it", "components": [
        {"type": "Animator", "states": [{"name": "Cook"}, {"name": "Rush"}, {"name": "Rest"}]},
        {"type": "SoundBehaviour", "state": "Cook", "SoundActionsMap": {"keys": ["Hum", "Bang", "Hello"], "values": ["Play", "Play", "Play"]}},
        {"type": "SoundFadeBehaviour", "state": "Rush", "SoundName": "Hum", "FadeType": "OnPercent", "FadePercent": 0.3, "FadeTime": 0.1},
        {"type": "SoundFadeBehaviour", "state": "Rush", "BehaviourState": "OnExit", "SoundName": "Hum", "TargetVolume": 0.4, "FadeTime": 0}]})");
    EXPECT_THAT(Hear(0.1f), Loud(0.8f));
    // Bang comes before Hello in the map, and its missing clip ends the list, so Hello is not
    // played.
    EXPECT_FALSE(Clip("Hello").IsPlay());
    EXPECT_THAT(TakeErrors(),
                ElementsAre(HasSubstr("Clip with name Bang not found.\n Check that the groups are loaded.")));
    cook.Get<Animator>()->Play("Rush");
    // A raise by 0.3 would take Hum from 0.8 past 1, and 1 is what is heard.
    EXPECT_THAT(Hear(0.2f), Loud(1));
    // Leaving Rush sets the volume to 0.4 with no fade time.
    cook.Get<Animator>()->Play("Rest");
    EXPECT_THAT(Hear(0.1f), Loud(0.4f));
    // At twice the near distance half of the loudness is left, so 0.4 becomes 0.2.
    cook.GetTransform().SetPosition({2 * AudioSource::NearDistance, 0, 0});
    EXPECT_THAT(Hear(0.1f), Loud(0.2f)) << "it follows the cook";
}

TEST_F(SoundGroupsTest, EventsOfAClipPlaySounds) {
    WriteContent("Stir.json", R"({"wrapMode": "Loop", "length": 1, "events": [
        {"time": 0.1, "method": "PlaySound", "text": "Hum"}, {"time": 0.3, "method": "PauseSound", "text": "Hum"},
        {"time": 0.5, "method": "ResumeSound", "text": "Hum"}, {"time": 0.7, "method": "StopSound", "text": "Hum"}]})");
    Loader();
    Loaded();
    SceneObject& spoon = Add(
        R"({"name": "it", "components": [{"type": "SoundActionsForAnimation"}, {"type": "Animation", "clips": ["Stir"], "playOnStart": true}]})");
    // Each step of 0.2 seconds takes in one event: play at 0.1, pause at 0.3, resume at 0.5 and
    // stop at 0.7.
    for (float heard : {0.8f, 0.0f, 0.8f, 0.0f}) EXPECT_THAT(Hear(0.2f), Loud(heard));
    auto& actions = *spoon.Get<SoundActionsForAnimation>();
    actions.Enable = false;
    // This goes from 0.8 to 1.2, past the play event of the next loop at 1.1, so silence shows
    // that the switch works.
    EXPECT_THAT(Hear(0.4f), Loud(0));
    EXPECT_NO_THROW(actions.FadeOutAndStop("Bang"));
}

} // namespace
