/*
 * Holds the named groups and the current listener in one state per world, which the static
 * functions share. Late in each frame the listener is checked first and the groups are updated
 * after it, so a fade that its loss sets off is already under way in that update. Searches go
 * through the groups one by one as the caller walks.
 */
#include "media/audio/AudioController.h"

#include "corvane/graphics/Camera.h"
#include "foundation/scene/SceneObjects.h"

#include <deque>

namespace Orvel::ToolKit::Audio {

using namespace Corvane;

namespace {

struct State {
    // GetGroup hands out references, and a deque leaves its elements in place when one is added at
    // the end.
    std::deque<Group> groups;
    Ref<AudioListener> listener; // absent when the last search found none
};

std::deque<Group>& Groups() { return PerWorld<State>().groups; }

template<class Key> Sequence<SoundPtr> FindInAll(Key key) {
    return Sequence<SoundPtr>([key]() -> Walk<SoundPtr> {
        // The pointers are collected before the walk, so whoever walks may make new groups
        // meanwhile; those aren't visited.
        for (const Group* group : AudioController::IterGroups())
            for (const SoundPtr& sound : group->Find(key)) co_yield sound;
    });
}

void FadeUnload() {
    // The end of -1 fades to 0 and then ends the sound. A negative UnloadFade exempts a sound, and
    // 0 ends it without a fade.
    for (const Group& group : Groups())
        for (const SoundPtr& sound : group.Sounds())
            if (!sound->DontDestroy && sound->UnloadFade >= 0) sound->Fade(sound->UnloadFade, -1);
}

AudioListener* FindListener() {
    Camera* camera = Camera::Main();
    auto* listener = camera ? camera->Owner().Get<AudioListener>() : nullptr;
    return listener && listener->IsActiveAndEnabled() ? listener : SceneObjects::Any<AudioListener>(false, false);
}

} // namespace

Group& AudioController::GetGroup(const std::string& name) {
    for (Group& group : Groups())
        if (group.Name == name) return group;
    return Groups().emplace_back(name);
}

std::vector<Group*> AudioController::IterGroups() {
    std::vector<Group*> all;
    for (Group& group : Groups()) all.push_back(&group);
    return all;
}

Sequence<SoundPtr> AudioController::Find(Group::ClipRef clip) { return FindInAll(clip); }

Sequence<SoundPtr> AudioController::Find(std::string clipName) { return FindInAll(std::move(clipName)); }

void AudioController::StopAll() {
    for (Group& group : Groups()) group.StopAll();
}

void AudioController::FadeAll(float duration, float volume) {
    for (Group& group : Groups()) group.FadeAll(duration, volume);
}

int AudioController::SoundsCount() {
    int count = 0;
    for (const Group& group : Groups()) count += group.SoundsCount();
    return count;
}

AudioListener* AudioController::Listener() {
    Ref<AudioListener>& listener = PerWorld<State>().listener;
    if (listener && listener->IsActiveAndEnabled()) return listener.Get();
    // Only a listener that was destroyed gets here: one that is merely disabled still counts as
    // set, and one that was never found is absent. The search below then stores a live one or an
    // absent one, so each loss starts the fade once.
    if (!listener && !listener.IsAbsent()) FadeUnload();
    listener = FindListener();
    return listener.Get();
}

void AudioController::LateUpdate() {
    // Any further controller stays idle, so that the groups are updated once a frame.
    if (&Instance() != this) return;
    Listener();
    for (Group& group : Groups()) group.Update();
}

} // namespace Orvel::ToolKit::Audio
