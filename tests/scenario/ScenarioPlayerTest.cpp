/*
 * Plays scenario scripts in a test world and checks what they leave behind: global variables,
 * start and finish events, log lines and the places of scene objects. Scripts come as lists of
 * lines through PlayerOf and Start, or with the loaded scene Jumpers, in which Lifter turns the
 * script's variables into movement. The tests run frames between their steps, because loops,
 * threads and endings go on from frame to frame. Line numbers in the expectations count from zero.
 */
#include "corvane/Shots.h"
#include "corvane/assets/Assets.h"
#include "corvane/assets/Content.h"
#include "corvane/core/Register.h"
#include "corvane/graphics/Atlas.h"
#include "corvane/system/Device.h"
#include "scenario/ScenarioFixture.h"
#include "scenario/stages/ScenarioStages.h"
#include "scenario/tree/Scenario.h"

namespace Orvel::ToolKit::Scenario {
namespace {

/// Shows what the script computes.
class Lifter : public Component {
    FIELDS(Lifter)
    void LateUpdate() override {
        const VariableSet& variables = ScenarioPlayer::Globals();
        auto* jumper = dynamic_cast<SceneObject*>(variables.GetObjVar("{jumper}").Get());
        // Until the script has put a scene object into {jumper}, the cast gives null and nothing
        // is moved.
        if (!jumper) return;
        Transform& place = jumper->GetTransform();
        // Height is the script's business alone: x stays as the scene has it and z is set to 0.
        place.SetLocalPosition({place.LocalPosition().x, variables.GetFloatVar("[height]"), 0});
    }
};

class ScenarioPlayerTest : public ScenarioTest {
protected:
    ScenarioPlayerTest() {
        Register<Lifter>();
        Content::AddFolder(ORVEL_CONTENT);
        Content::AddFolder(ORVEL_TEST_CONTENT);
    }
    // The world ends here, while events and atlas still exist; they are destroyed before the base
    // class's destructor runs, and the listeners write to events.
    ~ScenarioPlayerTest() override { EndWorld(); }

    // A test may call this more than once, so the atlas is made on the first call and kept. The
    // task stays in a local variable while the three frames run.
    void Open(SceneLoader::Mode mode = SceneLoader::Mode::InPlaceOfOthers) {
        if (!atlas) atlas.emplace();
        const Task<Scene*> load = SceneLoader::Load("Jumpers", mode);
        Frames(3);
    }
    // Appends a word and a blank for each event, so that one string shows both order and number:
    // "start finish " means one start, then one finish.
    void Listen(ScenarioPlayer& player) {
        player.OnScenarioStart.Add(this, [this](ScenarioPlayer&) { events += "start "; });
        player.OnScenarioFinish.Add(this, [this](ScenarioPlayer&) { events += "finish "; });
    }

    std::string events;
    std::optional<Atlas> atlas;
};

TEST_F(ScenarioPlayerTest, ThreeAnimalsJumpOneAfterAnother) {
    Open();
    ScenarioPlayer& player = *world.Find<ScenarioPlayer>();
    // Joins the names in the order of the children, so a fox and a rabbit both above the ground
    // give "FoxRabbit", and nobody in the air gives an empty text.
    auto inTheAir = [&] {
        std::string names;
        for (Transform* animal : player.GetTransform().Children())
            if (animal->LocalPosition().y > 0) names += animal->Owner().name;
        return names;
    };
    auto nextJumpToItsTop = [&] {
        // The limit of 99 frames ends the wait even if no animal takes off.
        for (int i = 0; i < 99 && inTheAir().empty(); ++i) Frames();
        for (float last = 0; std::exchange(last, std::stof(Var("[height]"))) < last;) Frames();
        EXPECT_THAT(std::stof(Var("[height]")), testing::AllOf(testing::Gt(0.5f), testing::Lt(4.7f)));
        return inTheAir();
    };
    for (const char* animal : {"Fox", "Rabbit", "Panda", "Fox", "Rabbit"}) {
        // Lets the previous animal land first. While "Fox" or "FoxRabbit" is in the air and
        // "Rabbit" is expected, frames go on; the loop ends when the air is empty or the rabbit is
        // there alone.
        for (int i = 0; i < 99 && !inTheAir().empty() && inTheAir() != animal; ++i) Frames();
        EXPECT_EQ(nextJumpToItsTop(), animal);
        KeepShot(Format("jumpers_{0}", animal));
    }

    // Stopping freezes the script where it is: after 30 more frames the height is the same text,
    // and the rabbit still hangs in the air because nothing resets it.
    const std::string height = Var("[height]");
    player.TryStop();
    Frames(30);
    EXPECT_FALSE(player.IsPlaying());
    EXPECT_EQ(Var("[height]"), height);
    EXPECT_EQ(inTheAir(), "Rabbit");

    player.TryStart();
    Frames(8);
    EXPECT_EQ(inTheAir(), "FoxRabbit"); // it begins at the top; nobody has put the rabbit down
    KeepShot("jumpers_again");
}

TEST_F(ScenarioPlayerTest, StartsOnceAndFinishesOnce) {
    ScenarioPlayer& player = PlayerOf({"nested -1 thread=blink", "\tnested -1", "\t\t// a", "nested -1", "\t// b"});
    Listen(player);
    EXPECT_FALSE(player.TryStop());
    EXPECT_TRUE(player.TryStart());
    EXPECT_FALSE(player.TryStart());
    Frames();
    EXPECT_THAT(player.ActiveLines(), ElementsAre(3, 1));
    EXPECT_THAT(ScenarioPlayer::AllThreadTags(), ElementsAre("Player", "Player (blink)"));
    EXPECT_TRUE(player.TryStop());
    // A second stop is still accepted, since the player has not ended yet: finish is recorded
    // during the frames that follow, not by TryStop itself.
    EXPECT_TRUE(player.TryStop());
    EXPECT_EQ(events, "start ");
    EXPECT_EQ(PlayToEnd(player), 1);
    // One more frame shows that the finish is not repeated.
    Frames();
    EXPECT_EQ(events, "start finish ");
    EXPECT_EQ(player.ActiveLine(), std::nullopt);
}

TEST_F(ScenarioPlayerTest, WithoutAScriptItStartsAndNeverPlays) {
    auto& player = Make<ScenarioPlayer>();
    Listen(player);
    Frames(2);
    EXPECT_EQ(events, "start ");
    EXPECT_THAT(TakeLines(), ElementsAre("Missing script asset"));
}

// The finish event is raised while the player is ending, so its listeners must be free to restart
// or destroy it. The handler starts it again before it looks at [runs], so at "4" it destroys a
// player that it has just restarted. The Ref then reads as empty.
TEST_F(ScenarioPlayerTest, ItsEndMayStartItAgainOrDestroyIt) {
    Ref<ScenarioPlayer> player = &Start({"[runs] := [runs] + 1"});
    player->OnScenarioFinish.Add(this, [&](ScenarioPlayer& ended) {
        ended.TryStart();
        if (Var("[runs]") == "4") world.Destroy(&ended.Owner());
    });
    Frames(2);
    EXPECT_EQ(Var("[runs]"), "3");
    Frames(2);
    EXPECT_FALSE(player);
}

TEST_F(ScenarioPlayerTest, AFailureEndsAllItsThreadsAndNoOtherScript) {
    const std::pair<Lines, const char*> cases[] = {
        {{":= 5"}, "script: Line: 2, Assignment without a name"},
        {{"$ := 5"}, "script: Line: 2, Assignment without a name"},
        {{"macro m =1", "m"}, "script: Line: 3, Macro parameter without a name"},
        {{"macro m a a=1", "m"}, "script: Line: 3, Macro parameter given twice: a"},
        {{"macro m", "m", "\t" + ObjectTag(0)}, "script: Line: 3, Macro parameter without a name"}};
    ScenarioPlayer& other = Start({"nested -1", "\t[n] := [n] + 1"});
    for (auto [lines, error] : cases) {
        lines.insert(lines.begin(), {"nested -1 thread=t", "\t[after] := thread"});
        lines.push_back("[after] := root");
        ScenarioPlayer& player = PlayerOf(lines);
        Listen(player);
        EXPECT_TRUE(player.TryStart());
        EXPECT_EQ(PlayToEnd(player), 1);
        EXPECT_THAT(TakeErrors(), ElementsAre(error));
        EXPECT_EQ(std::exchange(events, ""), "start finish ");
    }
    // The failure came before the thread reached its assignment, and the last line of the script
    // was not reached either.
    EXPECT_EQ(Var("[after]"), "unset");
    EXPECT_TRUE(other.IsPlaying());
}

TEST_F(ScenarioPlayerTest, AMacroOutlivesItsPlayerAndItsOwnReplacement) {
    world.Destroy(&Start({"macro m", "\tnested 3", "\t\tmacro m", "\t:= 1"}, "library").Owner());
    Frames();
    EXPECT_EQ(PlayToEnd(Start({"m"})), 2);
    EXPECT_THAT(TakeErrors(), ElementsAre("library: Line: 3, Assignment without a name"));
}

TEST_F(ScenarioPlayerTest, AReadyMadeTreeGoesBeforeTheText) {
    ScenarioPlayer& player = PlayerOf({"[from] := text"});
    auto& ready = player.Owner().Add<Scenario>();
    ready.RootEntry.Add("nested 3");
    ready.RootEntry.Subentries[0].Add("[from] := [from].");
    player.TryStart();
    // The tree may go once the player has started: the three passes still happen, each adding a
    // dot to the unset "[from]". The next start finds no tree and takes the text.
    world.Destroy(&ready);
    PlayToEnd(player);
    EXPECT_EQ(Var("[from]"), "[from]...");
    player.TryStart();
    EXPECT_EQ(Var("[from]"), "text");
}

TEST_F(ScenarioPlayerTest, TheCheckListsLinesAndRunsNothing) {
    Start({"macro known"});
    ScenarioPlayer& player = PlayerOf({"[x] := 1", "// >", "nested", "\tknown", "\tif 0 ^", "\t\twrong", "^",
                                       "\"quoted\"", "macro new", "new", ":= 5"});
    Frames();
    EXPECT_THAT(player.ErrorsLines(), ElementsAre(1, 5, 6, 9));
    EXPECT_THAT(TakeErrors(), IsEmpty());
    player.CheckErrors(false);
    EXPECT_THAT(TakeErrors(),
                ElementsAre(testing::StartsWith("Line: 5, Command not found: "), testing::StartsWith("Line: 9, ")));
    EXPECT_EQ(Var("[x]"), "unset");
}

TEST_F(ScenarioPlayerTest, TimeAndHooksFollowStartsFramesAndScenes) {
    ScenarioStages::Register(
        {"hooks", Stage::Create<Stage>, false, [&] { events += "init "; }, [&] { events += "loaded "; }});
    world.Frame(0.25f);
    ScenarioPlayer& player = Start({"nested 2", "\t[seen] := [Time.time]"});
    EXPECT_EQ(Var("[seen]"), "0.25");
    Time().scale = 0.5f;
    world.Frame(0.25f);
    // The second pass of the loop comes a frame later and sees scaled time: 0.25 + 0.25 * 0.5 =
    // 0.375. Real time, read below, is 0.25 + 0.25 = 0.5.
    EXPECT_EQ(Var("[seen]"), "0.375");
    ScenarioPlayer::SyncTimeRealtime() = true;
    EXPECT_EQ(ScenarioPlayer::SyncTime(), 0.5f);
    auto& sound = Make<AudioSource>();
    sound.clip = &Assets::Get<AudioClip>("click");
    sound.Play();
    // A hundredth of the rate in samples is 0.01 seconds. The sound goes before real time, which
    // is still switched on.
    sound.SetSamplePosition(sound.clip->Rate() / 100);
    ScenarioPlayer::SyncTimeSound() = &sound;
    EXPECT_NEAR(ScenarioPlayer::SyncTime(), 0.01f, 1e-4f);

    // Without this the player would go with its scene when Open replaces it, and the last check
    // would see one "loaded" fewer.
    world.KeepAcrossScenes(player.Owner());
    EXPECT_EQ(std::exchange(events, ""), "init ");
    Open(SceneLoader::Mode::BesideOthers);
    EXPECT_THAT(events, testing::Not(testing::HasSubstr("loaded")));
    Open();
    EXPECT_THAT(events, testing::HasSubstr("loaded loaded ")); // the one that was kept, and the new scene's
}

TEST_F(ScenarioPlayerTest, FormerSettingsStartItAtOnceWithATrace) {
    // The flag is put back right after the read; the object must already be playing by then, as no
    // frame is run here.
    const bool before = std::exchange(ThisDevice().isDevelopmentBuild, true);
    SceneObject& object = Read(R"({"name": "a", "components": [
        {"type": "ScenarioPlayer", "sourceCode": "scenario/Jump", "initOnAwake": true, "printTrace": true}]})");
    ThisDevice().isDevelopmentBuild = before;
    EXPECT_TRUE(object.Get<ScenarioPlayer>()->IsPlaying());
    EXPECT_THAT(TakeLines(), testing::Contains(testing::EndsWith(": [speed]$ := 0.1:0.3")));
}

} // namespace
} // namespace Orvel::ToolKit::Scenario
