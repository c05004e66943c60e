#include "corvane/skeleton/SkeletonData.h"

#include <algorithm>
#include <cmath>

namespace Corvane {

// ---- Curves ----

/// Between two slopes of one direction, the gentler one rules, so that a curve never swings beyond its keys.
static float SlopeBetween(float before, float after) {
    return before * after <= 0 ? 0 : 2 * before * after / (before + after);
}

static float Slope(const SkeletonCurve::Key& a, const SkeletonCurve::Key& b) {
    return b.time > a.time ? (b.value - a.value) / (b.time - a.time) : 0;
}

static void Smooth(std::vector<SkeletonCurve::Key>& keys) {
    for (std::size_t i = 1; i + 1 < keys.size(); ++i)
        keys[i].slope = SlopeBetween(Slope(keys[i - 1], keys[i]), Slope(keys[i], keys[i + 1]));
    if (keys.size() < 3 || keys.front().value != keys.back().value) return;
    // It ends as it began, so it may be a loop, which runs on over its seam.
    std::size_t last = keys.size() - 1;
    keys.front().slope = keys.back().slope = SlopeBetween(Slope(keys[last - 1], keys[last]), Slope(keys[0], keys[1]));
}

float SkeletonCurve::At(float time) const {
    auto next = std::ranges::upper_bound(keys, time, {}, &Key::time);
    if (next == keys.begin()) return next->value;
    const Key& a = next[-1];
    if (next == keys.end()) return a.value;
    const Key& b = *next;
    float span = b.time - a.time, t = (time - a.time) / span, u = 1 - t;
    return u * u * (1 + 2 * t) * a.value + t * t * (3 - 2 * t) * b.value + t * u * span * (u * a.slope - t * b.slope);
}

// ---- Names ----

static bool Means(const std::string& wanted, const std::string& name) {
    return name.starts_with(wanted) && (name.size() == wanted.size() || name[wanted.size()] == '_');
}

template<class Parts> static std::size_t IndexOf(const Parts& parts, const std::string& name) {
    auto found = std::ranges::find(parts, name, [](const auto& part) { return part.name; });
    if (found == parts.end()) throw Error("there is no bone \"" + name + "\" above");
    return std::size_t(found - parts.begin());
}

std::vector<std::size_t> SkeletonData::FindSlots(const std::string& name) const {
    std::vector<std::size_t> found;
    for (std::size_t i = 0; i < slots.size(); ++i)
        if (Means(name, slots[i].name)) found.push_back(i);
    if (found.empty()) throw Error("there is no slot \"" + name + "\"");
    return found;
}

namespace {
enum class Change { Add, Multiply, Replace };
struct Property {
    std::string_view name;
    bool ofBones;
    std::size_t first, count; // among the numbers of its bone or slot
    Change change;
};
constexpr Property properties[] = {{"rotate", true, 0, 1, Change::Add},
                                   {"move", true, 1, 2, Change::Add},
                                   {"scale", true, 3, 2, Change::Multiply},
                                   {"tint", false, 0, 3, Change::Replace},
                                   {"alpha", false, 3, 1, Change::Replace}};
} // namespace

/// What a track changes: the places of its numbers in the pose, and how.
struct SkeletonData::Target {
    std::size_t place;
    Change change;

    float Apply(float below, float value) const {
        return change == Change::Add ? below + value : change == Change::Multiply ? below * value : value;
    }
};

/// One target for each value, bone after bone or slot after slot.
std::vector<SkeletonData::Target> SkeletonData::FindTargets(const std::string& track, std::size_t valueCount) const {
    std::size_t space = track.find(' ');
    std::string name = track.substr(0, space);
    auto property = std::ranges::find(properties, space == track.npos ? "" : track.substr(space + 1), &Property::name);
    if (property == std::end(properties)) throw Error("nobody knows what it changes");
    if (valueCount != property->count)
        throw Error("it needs " + std::to_string(property->count) + " values, not " + std::to_string(valueCount));

    std::vector<std::size_t> starts;
    if (property->ofBones) {
        for (std::size_t i = 0; i < bones.size(); ++i)
            if (Means(name, bones[i].name)) starts.push_back(BonePlace(i));
    } else {
        for (std::size_t slot : FindSlots(name)) starts.push_back(SlotPlace(slot));
    }
    if (starts.empty()) throw Error("there is no bone \"" + name + "\"");

    std::vector<Target> targets;
    for (std::size_t start : starts)
        for (std::size_t i = 0; i < property->count; ++i)
            targets.push_back({start + property->first + i, property->change});
    return targets;
}

// ---- Loading ----

template<class Work> static void Naming(const std::string& what, const std::string& name, Work&& work) {
    try {
        work();
    } catch (const Error& error) {
        throw Error(what + " \"" + name + "\": " + error.what());
    }
}

void SkeletonData::AfterLoad() {
    rest.clear();
    parents.clear();
    slotBones.clear();
    for (std::size_t i = 0; i < bones.size(); ++i) {
        const SkeletonBone& bone = bones[i];
        Naming("bone", bone.name,
               [&] { parents.push_back(bone.parent.empty() ? i : IndexOf(std::span(bones).first(i), bone.parent)); });
        rest.insert(rest.end(), {bone.rotation, bone.position.x, bone.position.y, bone.scale.x, bone.scale.y});
    }
    for (const SkeletonSlot& slot : slots) {
        Naming("slot", slot.name, [&] { slotBones.push_back(IndexOf(bones, slot.bone)); });
        rest.insert(rest.end(), {slot.color.r, slot.color.g, slot.color.b, slot.color.a});
    }
    for (const auto& [name, pictures] : skins)
        Naming("skin", name, [&] {
            for (const auto& [slot, picture] : pictures) FindSlots(slot);
        });
    for (const auto& [name, clip] : animations) Naming("animation", name, [&] { Prepare(*animations.Find(name)); });
}

void SkeletonData::Prepare(SkeletonClip& clip) const {
    if (clip.length <= 0) throw Error("its length must be above 0");
    clip.base = rest;
    clip.curves.clear();
    if (!clip.pose.empty()) {
        const auto* pose = poses.Find(clip.pose);
        if (!pose) throw Error("there is no pose \"" + clip.pose + "\"");
        for (const auto& [track, values] : *pose)
            Naming("pose track", track, [&] {
                std::vector<Target> targets = FindTargets(track, values.size());
                for (std::size_t i = 0; i < targets.size(); ++i) {
                    float& number = clip.base[targets[i].place];
                    number = targets[i].Apply(number, values[i % values.size()]);
                }
            });
    }
    for (const auto& [track, keys] : clip.tracks)
        Naming("track", track, [&] {
            if (keys.empty() || keys[0].empty()) throw Error("it has no keys");
            std::size_t count = keys[0].size() - 1;
            std::vector<Target> targets = FindTargets(track, count);
            for (std::size_t i = 0; i < targets.size(); ++i) {
                SkeletonCurve curve{targets[i].place, {}};
                for (const std::vector<float>& key : keys) {
                    if (key.size() != count + 1) throw Error("its keys differ in their number of values");
                    if (!curve.keys.empty() && key[0] < curve.keys.back().time) throw Error("its keys are in disorder");
                    curve.keys.push_back({key[0], targets[i].Apply(clip.base[curve.number], key[1 + i % count])});
                }
                Smooth(curve.keys);
                clip.curves.push_back(std::move(curve));
            }
        });
}

} // namespace Corvane
