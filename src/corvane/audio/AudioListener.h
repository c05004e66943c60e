#pragma once
#include "corvane/scene/Component.h"

namespace Corvane {

/// The ears of a scene, mostly on its main camera. While there is none, nothing is heard.
class AudioListener final : public Component {
    FIELDS(AudioListener)
public:
    /// The one that hears: of several, the one that has listened longest. Null when there is none.
    static AudioListener* Present() { return all.empty() ? nullptr : all.front(); }

protected:
    void OnEnable() override { all.push_back(this); }
    void OnDisable() override { std::erase(all, this); }

private:
    static inline std::vector<AudioListener*> all;
};

} // namespace Corvane
