/*
 * Runs a phase as a script: Begin copies one of two switched-off scenario objects and switches the
 * copy on, and RunToEnd waits until it has switched itself off and then destroys it. At most one
 * copy is held at a time, in activeScenario, and activeOneIsPlay tells which of the two it came
 * from. Rewinding first puts the clips named in the reset script to their first frames, then runs
 * that script.
 */
#include "cross_promo/views/PromoAnimationScenario.h"

#include "corvane/graphics/Enclosure.h"
#include "corvane/scene/World.h"
#include "scenario/player/ScenarioPlayer.h"
#include "scenario/text/StringExtensions.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace Corvane;
using Scenario::ScenarioPlayer;
using Scenario::TextWithFields;

/// What the first reference in a line of a script leads to, or null.
static SceneObject* FirstObjectIn(std::string_view line, const ScenarioPlayer& player) {
    const Scenario::SerializableObjectArray& objects = player.SourceCode->Objects;
    while (!line.empty()) {
        std::string element(TextWithFields::TakeElement(line));
        if (!TextWithFields::IsTag(element, TextWithFields::TagObject)) continue;
        TextWithFields::TagAndData(element);
        // A reference without a readable index is passed over and the search goes on. The first
        // readable one decides, and gives null if it leads to something other than a SceneObject.
        if (const std::optional<std::size_t> index = objects.IndexFrom(element))
            return dynamic_cast<SceneObject*>(objects.Get(*index, &player.Owner()));
    }
    return nullptr;
}

static std::vector<PromoAnimationClip> ClipsNamedBy(const ScenarioPlayer& player) {
    std::vector<PromoAnimationClip> clips;
    if (!player.SourceCode) return clips;
    for (const std::string& line : player.SourceCode->Lines) {
        const std::vector<std::string_view> words = Scenario::SplitWords(line);
        // With fewer than three words there is no object to look for. "*anim hide" followed by an
        // object reference gives the clip "hide" on that object.
        if (words.size() < 3 || words[0] != "*anim") continue;
        const SceneObject* object = FirstObjectIn(line, player);
        if (Animation* animation = object ? object->Get<Animation>() : nullptr)
            clips.emplace_back(animation, std::string(words[1]));
    }
    return clips;
}

PromoAnimationScenario::PromoAnimationScenario(SceneObject& rootAnimGObj, SceneObject& resetScenarioGObj,
                                               SceneObject& playScenarioGObj) {
    resetScenarioGObj.SetActive(false);
    playScenarioGObj.SetActive(false);
    const auto* resetPlayer = resetScenarioGObj.Get<ScenarioPlayer>();
    // Both references stay null if either player is missing, which makes disabled() true and the
    // other calls do nothing.
    if (!resetPlayer || !playScenarioGObj.Get<ScenarioPlayer>()) return;

    resetScenario = &resetScenarioGObj;
    playScenario = &playScenarioGObj;
    animationsToReset = ClipsNamedBy(*resetPlayer);
    for (Animation* each : rootAnimGObj.GetAllInChildren<Animation>(Search::InactiveToo)) allAnimations.push_back(each);
}

void PromoAnimationScenario::SetFirstFrame() {
    if (disabled()) return;
    Stop();
    for (PromoAnimationClip& clip : animationsToReset) clip.SetFirstFrame();
    // Nothing waits for this copy here; it is removed by the next Begin, Stop or the destructor,
    // or by RunToEnd in SetFirstFrameAsync.
    Begin(*resetScenario);
}

Routine PromoAnimationScenario::SetFirstFrameAsync() {
    if (disabled()) co_return;
    SetFirstFrame();
    co_yield RunToEnd();
    co_yield EndOfFrame();
}

Routine PromoAnimationScenario::PlayAsync() {
    if (disabled()) co_return;
    Begin(*playScenario);
    co_yield RunToEnd();
}

void PromoAnimationScenario::Stop() {
    if (!activeScenario) return;
    EndActiveScenario();
    for (const Ref<Animation>& animation : allAnimations)
        if (animation) animation->Stop();
}

void PromoAnimationScenario::Begin(SceneObject& scenario) {
    EndActiveScenario();
    activeScenario = &world->Copy(scenario);
    // Remembered because isPlaying must not take a rewinding copy for playback.
    activeOneIsPlay = &scenario == playScenario.Get();
    world->KeepAcrossScenes(*activeScenario);       // it ends with its promotion, which may outlast the scene
    activeScenario->Add<Enclosure>().area = Rect(); // it is there to move others, not to be seen itself
    // Comes last, so that the copy is already set up when it starts to run.
    activeScenario->SetActive(true);
}

Routine PromoAnimationScenario::RunToEnd() {
    co_yield Until([this] { return activeScenario && !activeScenario->IsSwitchedOn(); });
    EndActiveScenario();
}

void PromoAnimationScenario::EndActiveScenario() {
    // The field is emptied first, so a second call finds nothing to do.
    SceneObject* copy = std::exchange(activeScenario, nullptr).Get();
    if (!copy) return;
    copy->SetActive(false);
    world->Destroy(copy);
}

} // namespace Orvel::ToolKit::CrossPromotion
