#pragma once
#include "corvane/scene/Component.h"

namespace Corvane {

/// The ears of a scene, mostly on its main camera. While there is none, nothing is heard.
class AudioListener final : public Component {
    FIELDS(AudioListener)
public:
    static bool IsThere() { return count > 0; }

protected:
    void OnEnable() override { ++count; }
    void OnDisable() override { --count; }

private:
    static inline int count = 0;
};

} // namespace Corvane
