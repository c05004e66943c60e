#pragma once
#include "corvane/animation/AnimationCurve.h"
#include "corvane/assets/Asset.h"
#include "corvane/core/EnumNames.h"
#include "corvane/graphics/Sprite.h"

namespace Corvane {

class SceneObject;

enum class WrapMode { Once, Loop, PingPong };
ENUM_NAMES(WrapMode, Once, Loop, PingPong)

struct SpriteKey {
    FIELDS(SpriteKey, time, sprite)
    float time = 0;
    Ref<Sprite> sprite;
};

/// What a clip does to one object. Each key is a time in seconds and its values:
///
///     { "path": "Arm/Hand", "scale": [[0, 1, 1], [0.2, 1.3, 0.8], [0.4, 1, 1]], "alpha": [[0, 0], [0.1, 1]] }
struct ClipTrack {
    FIELDS(ClipTrack, path, position, rotation, scale, color, alpha, sprites, active, straight)
    using Keys = std::vector<std::vector<float>>;

    std::string path; // names of children from the animated object on; empty: itself
    Keys position;    // local: x, y and perhaps z
    Keys rotation;    // local degrees: about z, or about x, y and z
    Keys scale;       // x, y and perhaps z
    Keys color;       // red, green, blue
    Keys alpha;
    std::vector<SpriteKey> sprites;
    Keys active;           // 1 or 0
    bool straight = false; // between keys the values go straight on, in place of smoothly
};

/// A movement of an object and those below it, as data.
class AnimationClip final : public Asset {
    FIELDS(AnimationClip, length, wrapMode, tracks)
public:
    static constexpr FieldRange fieldRanges[] = {{"length", 0, 3600}};

    float length = 0; // seconds; 0: until the last key
    WrapMode wrapMode = WrapMode::Once;
    std::vector<ClipTrack> tracks;

    /// Puts everything where it is at this time. Objects that aren't there are passed over.
    void Sample(SceneObject& root, float time) const;

    /// Throws an Error for keys that are out of order or have the wrong number of values.
    void AfterLoad();

private:
    struct Channel;
    struct Motion {
        const Channel* channel;
        std::vector<AnimationCurve> curves; // one for each number
    };
    static const Channel channels[];
    static Motion MakeMotion(const Channel& channel, const ClipTrack& track);
    std::vector<std::vector<Motion>> motions; // of each track
};

} // namespace Corvane
