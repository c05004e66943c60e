#pragma once
#include "corvane/animation/AnimationCurve.h"
#include "corvane/assets/Asset.h"
#include "corvane/core/OrderedMap.h"
#include "corvane/graphics/Sprite.h"
#include "corvane/math/Color.h"

#include <span>

namespace Corvane {

/// A joint of a figure, at rest and relative to its parent.
struct SkeletonBone {
    FIELDS(SkeletonBone, name, parent, position, rotation, scale)
    std::string name, parent; // parents are listed before their children
    Vector2 position;
    float rotation = 0; // degrees, counter-clockwise
    Vector2 scale{1, 1};
};

/// A place for a picture, which moves with a bone. Slots are drawn in the order in which they are listed.
struct SkeletonSlot {
    FIELDS(SkeletonSlot, name, bone, picture, color)
    std::string name, bone;
    Ref<Sprite> picture; // unless a skin has another one for this slot
    Color color;
};

/// All numbers of a pose in one list, so that mixing poses is mixing numbers: for each bone its rotation, position and
/// scale, then for each slot its colour.
using SkeletonPose = std::vector<float>;

/// What a value of the data does to one number of a pose.
struct SkeletonChange {
    enum class Kind : std::uint8_t { Add, Multiply, Replace };

    std::size_t number; // its place in the pose
    Kind kind;
    float value;

    float On(float present) const {
        return kind == Kind::Add ? present + value : kind == Kind::Multiply ? present * value : value;
    }
};

/// One number of a pose over time.
struct SkeletonCurve {
    std::size_t number = 0; // its place in the pose
    AnimationCurve curve;
};

/// A posture, by what differs from the figure at rest. "arm" also means all bones or slots whose names begin with
/// "arm_".
///
///     "head rotate": [8]               degrees
///     "head move": [0, 0.2]            units
///     "head scale": [1.1, 0.9]         factors
///     "brow alpha": [1]                of a slot, in place of its own
///     "head tint": [1, 0.8, 0.8]       likewise; red, green and blue
using SkeletonPosture = OrderedMap<std::string, std::vector<float>>;

/// Pictures for slots, and what differs in the build of those who wear it.
struct SkeletonSkin {
    FIELDS(SkeletonSkin, pictures, build)
    OrderedMap<std::string, Ref<Sprite>> pictures;
    SkeletonPosture build;

    std::vector<SkeletonChange> changes; // the same build, ready for use
};

/// What a figure does over a time. Its tracks are like the values of a posture, but with keys, each a time in seconds
/// and the values then: "head rotate": [[0, 0], [0.5, 8], [1, 0]]. They count from the posture that the clip names, or
/// from the figure at rest. Two keys at one time make a jump.
struct SkeletonClip {
    FIELDS(SkeletonClip, length, posture, tracks, events)
    float length = 0;    // seconds
    std::string posture; // one of the figure's, or none
    OrderedMap<std::string, std::vector<std::vector<float>>> tracks;
    OrderedMap<std::string, std::vector<float>> events; // names and their times

    // The same, ready for use:
    SkeletonPose base;
    std::vector<SkeletonCurve> curves;
};

/// A figure of pictures, with everything that it can do.
class SkeletonData final : public Asset {
    FIELDS(SkeletonData, bones, slots, skins, postures, animations, mixTime)
public:
    std::vector<SkeletonBone> bones;
    std::vector<SkeletonSlot> slots;
    OrderedMap<std::string, SkeletonSkin> skins;
    OrderedMap<std::string, SkeletonPosture> postures;
    OrderedMap<std::string, SkeletonClip> animations;
    float mixTime = 0.15f; // how long one animation takes to pass into the next

    /// Throws an Error that names the place where the data is wrong.
    void AfterLoad();

    const SkeletonPose& AtRest() const { return rest; }
    std::size_t ParentOf(std::size_t bone) const { return parents[bone]; } // the bone itself if it has none
    std::size_t BoneOf(std::size_t slot) const { return slotBones[slot]; }
    /// The slots that a name means, as in postures.
    std::vector<std::size_t> FindSlots(const std::string& name) const;

    // Where a bone's and a slot's numbers begin in a pose.
    static constexpr std::size_t BoneNumbers = 5, SlotNumbers = 4;
    std::size_t BonePlace(std::size_t bone) const { return bone * BoneNumbers; }
    std::size_t SlotPlace(std::size_t slot) const { return bones.size() * BoneNumbers + slot * SlotNumbers; }

private:
    std::vector<SkeletonChange> ChangesOf(const std::string& track, std::span<const float> values) const;
    std::vector<SkeletonChange> ChangesOf(const SkeletonPosture& posture) const;
    void Prepare(SkeletonClip& clip) const;

    SkeletonPose rest;
    std::vector<std::size_t> parents, slotBones;
};

} // namespace Corvane
