#pragma once
#include "corvane/audio/AudioListener.h"
#include "foundation/singletons/SingletonComponent.h"
#include "media/audio/Group.h"

namespace Orvel::ToolKit::Audio {

/// Keeps the groups that are known by name, and updates them late in each frame. When the listener is destroyed, as
/// with its scene, the sounds that aren't persistent fade out.
///
/// It comes with the first sound and stays. Put none into a scene: when that has gone, no sound can be played any more.
class AudioController final : public SingletonComponent<AudioController> {
    FIELDS(AudioController)
public:
    /// Made when it is first asked for; it stays as long as the world.
    static Group& GetGroup(const std::string& name);
    /// In the order of their making.
    static std::vector<Group*> IterGroups();

    /// Any form of Group::Play, in the group of this name.
    template<class... Arguments> static SoundPtr Play(const std::string& groupName, Arguments... arguments) {
        return GetGroup(groupName).Play(arguments...);
    }

    // What a group does, for all of them.
    static Corvane::Sequence<SoundPtr> Find(Group::ClipRef clip);
    static Corvane::Sequence<SoundPtr> Find(std::string clipName);
    static void StopAll();
    static void FadeAll(float duration, float volume);
    static int SoundsCount();

    /// That of the main camera, else any; or null.
    static Corvane::AudioListener* Listener();

protected:
    void LateUpdate() override;
};

} // namespace Orvel::ToolKit::Audio
