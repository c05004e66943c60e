#pragma once
#include "corvane/animation/AnimationCurve.h"
#include "corvane/assets/Asset.h"
#include "corvane/core/EnumNames.h"
#include "corvane/graphics/Sprite.h"

namespace Corvane {

class SceneObject;

enum class WrapMode {
    Default = 0, // as the clip says; for a clip itself, once
    Once = 1,
    Loop = 2,
    PingPong = 4,
    ClampForever = 8 // stays at its end, and counts as playing
};
ENUM_NAMES(WrapMode, Default, Once, Loop, PingPong, ClampForever)

/// A time folded into a clip of this length.
float WrapTime(float time, float length, WrapMode mode);

/// When a playing clip comes by, this method is called with the text, on each component of the animated object that
/// lists it in its FIELDS.
struct ClipEvent {
    FIELDS(ClipEvent, time, method, text)
    float time = 0;
    std::string method, text;
};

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

class AnimationClip;

/// What the tracks of a clip move, for who samples it again and again: their objects are looked for anew only when a
/// tree or the tracks have changed, or for another clip or object. A new name alone goes unnoticed until then.
class ClipTargets {
    friend AnimationClip;
    void Find(const AnimationClip& clip, SceneObject& root);

    std::vector<SceneObject*> objects; // of each track; null where it isn't there
    const SceneObject* root = nullptr;
    std::uint32_t tracksVersion = 0, treeVersion = 0;
};

/// A movement of an object and those below it, as data.
class AnimationClip final : public Asset {
    FIELDS(AnimationClip, length, wrapMode, tracks, events)
public:
    static constexpr FieldRange fieldRanges[] = {{"length", 0, 3600}};

    float length = 0; // seconds; 0: until the last key or event
    WrapMode wrapMode = WrapMode::Once;
    std::vector<ClipTrack> tracks; // code that changes them calls AfterLoad before the next Sample
    std::vector<ClipEvent> events;

    /// Puts everything where it is at this time. Objects that aren't there are passed over.
    void Sample(SceneObject& root, float time, ClipTargets& targets) const;

    /// A clip on the way to another one.
    struct Former {
        const AnimationClip& clip;
        float time;
        ClipTargets& targets;
    };
    /// The same on the way from another clip: what both move is mixed, with `weight` (0 to 1) for this one.
    void Sample(SceneObject& root, float time, ClipTargets& targets, const Former& from, float weight) const;

    /// Raises the events between two times that aren't folded, in the order in which they are passed; those right at
    /// `from` only if the clip begins there. One that fails, or that nobody takes, is an error line.
    void RaiseEvents(SceneObject& root, float from, float to, WrapMode mode, bool begins) const;

    /// Makes the tracks ready to be sampled, and works out the length if that is 0. Throws an Error for keys and events
    /// that are out of order, and for keys with the wrong number of values.
    void AfterLoad();

private:
    friend ClipTargets;
    struct Channel;
    struct Motion {
        const Channel* channel;
        std::vector<AnimationCurve> curves; // one for each number
    };
    static const Channel channels[];
    static Motion MakeMotion(const Channel& channel, const ClipTrack& track);
    const Motion* FindMotion(const std::string& path, const Channel& channel) const;
    std::vector<std::vector<Motion>> motions; // of each track
    std::uint32_t tracksVersion = 0;          // another one after each AfterLoad, and in each clip
};

} // namespace Corvane
