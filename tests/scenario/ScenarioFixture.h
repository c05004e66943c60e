/*
 * Gives the scenario tests a world in which a script can be written as a list of lines, played
 * frame by frame and judged by its global variables. A test either starts a script at once, or
 * takes a waiting player, changes it and starts it itself.
 */
#pragma once
#include "corvane/EngineFixture.h"
#include "corvane/assets/OwnAsset.h"
#include "corvane/system/Format.h"
#include "corvane/system/Random.h"
#include "scenario/ScenarioTypes.h"
#include "scenario/player/ScenarioPlayer.h"

#include <list>

namespace Orvel::ToolKit::Scenario {

using namespace Corvane;
using testing::ElementsAre;
using testing::IsEmpty;
using Lines = std::vector<std::string>;

class ScenarioTest : public EngineTest {
protected:
    ScenarioTest() {
        RegisterScenarioTypes();
        // Makes everything random come out the same in each run.
        Random::Seed(1);
    }

    /// A player that waits to be started.
    ScenarioPlayer& PlayerOf(Lines lines, const std::string& address = "script") {
        TextWithFieldsAsset& script = scripts.emplace_back().Get();
        script.address = address;
        script.Lines = std::move(lines);
        auto& player = Make<ScenarioPlayer>("Player");
        // Otherwise it could begin before the test has finished setting it up.
        player.InitOnStart = false;
        player.SourceCode = &script;
        return player;
    }
    ScenarioPlayer& Start(Lines lines, const std::string& address = "script") {
        ScenarioPlayer& player = PlayerOf(std::move(lines), address);
        // Plays the first pass right here, before any frame.
        player.TryStart();
        return player;
    }
    void Frames(int count = 1) {
        for (int i = 0; i < count; ++i) world.Frame(1 / 60.f);
    }
    /// How many frames it took, 5,000 at most.
    int PlayToEnd(const ScenarioPlayer& player) {
        // Gives 0 if the player has already ended, and 5,000 if it is still playing then.
        int frames = 0;
        for (; player.IsPlaying() && frames < 5'000; ++frames) Frames();
        return frames;
    }

    // The default tells a variable that was never set from an empty one.
    static std::string Var(const std::string& name) { return ScenarioPlayer::Globals().GetVar(name, "unset"); }
    static Object* ObjVar(const std::string& name) { return ScenarioPlayer::Globals().GetObjVar(name).Get(); }
    static std::string ObjectTag(int index) { return TextWithFields::MakeMeta(Format("&object={0}", index)); }
    SceneObject& Child(const SceneObject& parent, const std::string& name) {
        return world.Create(name, &parent.GetTransform());
    }

private:
    // A list, because players keep pointers to these scripts and adding another must not move
    // them.
    std::list<OwnAsset<TextWithFieldsAsset>> scripts;
};

} // namespace Orvel::ToolKit::Scenario
