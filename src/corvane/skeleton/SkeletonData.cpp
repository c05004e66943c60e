/*
 * Turns authored bones, slots, skins and clips into rows of numbers, so that playing needs no
 * search for bone or property names. AfterLoad first lays out the figure at rest, then resolves
 * the skins and clips against that layout. Both go through ChangesOf, which translates a track's
 * name into positions in the row. Names that fit nothing throw during loading, with the part that
 * used them in the message.
 */
#include "corvane/skeleton/SkeletonData.h"

#include <algorithm>

namespace Corvane {

// "arm" means "arm" and "arm_left" but not "armour", so one track or skin entry can reach several
// parts.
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
struct Property {
    std::string_view name;
    bool ofBones;
    std::size_t first, count; // among the numbers of a bone or slot
    SkeletonChange::Kind kind;
};
// The offsets follow the order in which AfterLoad fills `rest`: rotation, position and scale for a
// bone, the colour with its alpha last for a slot.
constexpr Property properties[] = {{"rotate", true, 0, 1, SkeletonChange::Kind::Add},
                                   {"move", true, 1, 2, SkeletonChange::Kind::Add},
                                   {"scale", true, 3, 2, SkeletonChange::Kind::Multiply},
                                   {"tint", false, 0, 3, SkeletonChange::Kind::Replace},
                                   {"alpha", false, 3, 1, SkeletonChange::Kind::Replace}};
} // namespace

std::vector<SkeletonChange> SkeletonData::ChangesOf(const std::string& track, std::span<const float> values) const {
    std::size_t space = track.find(' ');
    std::string name = track.substr(0, space);
    auto property = std::ranges::find(properties, space == track.npos ? "" : track.substr(space + 1), &Property::name);
    if (property == std::end(properties)) throw Error("\"" + track + "\" says nothing that could change");
    if (values.size() != property->count)
        throw Error("\"" + track + "\" needs " + std::to_string(property->count) + " values, not " +
                    std::to_string(values.size()));

    std::vector<std::size_t> starts;
    if (!property->ofBones)
        for (std::size_t slot : FindSlots(name)) starts.push_back(SlotPlace(slot));
    else
        for (std::size_t i = 0; i < bones.size(); ++i)
            if (Means(name, bones[i].name)) starts.push_back(BonePlace(i));
    if (starts.empty()) throw Error("there is no bone \"" + name + "\"");

    std::vector<SkeletonChange> changes;
    // Part by part, and value by value within each: "arm move" with 2 and 5 on two matching bones
    // gives four changes, x and y of the first bone, then x and y of the second. Prepare relies on
    // this order being the same for each key.
    for (std::size_t start : starts)
        for (std::size_t i = 0; i < values.size(); ++i)
            changes.push_back({start + property->first + i, property->kind, values[i]});
    return changes;
}

std::vector<SkeletonChange> SkeletonData::ChangesOf(const SkeletonPosture& posture) const {
    std::vector<SkeletonChange> all;
    // The order of the tracks counts where two reach the same number, as "arm" and "arm_left" can.
    for (const auto& [track, values] : posture) {
        std::vector<SkeletonChange> changes = ChangesOf(track, values);
        all.insert(all.end(), changes.begin(), changes.end());
    }
    return all;
}

// Puts the owner in front of the message, as in: bone "hand": there is no bone "arm" above.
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
        // Only the bones before this one are searched. That rules out circles and lets
        // UpdatePlaces manage with a single pass; a bone without a parent gets its own index.
        Naming("bone", bone.name,
               [&] { parents.push_back(bone.parent.empty() ? i : IndexOf(std::span(bones).first(i), bone.parent)); });
        rest.insert(rest.end(), {bone.rotation, bone.position.x, bone.position.y, bone.scale.x, bone.scale.y});
    }
    for (const SkeletonSlot& slot : slots) {
        Naming("slot", slot.name, [&] { slotBones.push_back(IndexOf(bones, slot.bone)); });
        rest.insert(rest.end(), {slot.color.r, slot.color.g, slot.color.b, slot.color.a});
    }
    for (const auto& [name, unused] : skins)
        Naming("skin", name, [&] {
            SkeletonSkin& skin = *skins.Find(name);
            // The result isn't needed; the call throws for an unknown slot now rather than when
            // the skin is put on.
            for (const auto& [slot, picture] : skin.pictures) FindSlots(slot);
            skin.changes = ChangesOf(skin.build);
        });
    for (const auto& [name, unused] : animations) Naming("animation", name, [&] { Prepare(*animations.Find(name)); });
}

void SkeletonData::Prepare(SkeletonClip& clip) const {
    if (clip.length < 0.01f) throw Error("its length must be 0.01 at least"); // or one frame would loop it without end
    // A copy of the complete rest row, which is why the clips are prepared last. The posture is
    // worked into it, and the keys build on the result.
    clip.base = rest;
    if (!clip.posture.empty()) {
        const SkeletonPosture* posture = postures.Find(clip.posture);
        if (!posture) throw Error("there is no posture \"" + clip.posture + "\"");
        for (const SkeletonChange& change : ChangesOf(*posture))
            clip.base[change.number] = change.On(clip.base[change.number]);
    }
    clip.curves.clear();
    for (const auto& [track, keys] : clip.tracks) {
        std::size_t first = clip.curves.size(); // of this track's curves
        float time = 0;
        for (const std::vector<float>& key : keys) {
            // Equal times pass, but a key before 0 or before its predecessor doesn't.
            if (key.empty() || key[0] < time) throw Error("the keys of \"" + track + "\" are in disorder");
            time = key[0];
            std::vector<SkeletonChange> changes = ChangesOf(track, std::span(key).subspan(1));
            // Only a track's first key adds curves, since the later ones yield the same number of
            // changes.
            clip.curves.resize(first + changes.size());
            for (std::size_t i = 0; i < changes.size(); ++i) {
                auto& [number, curve] = clip.curves[first + i];
                number = changes[i].number;
                // Keys are stored as final values: a "rotate" key of 10 over a base of 30 becomes
                // 40. Each track starts from the base, so two tracks on one number don't add up;
                // the later one wins in UpdatePose.
                curve.keys.push_back({time, changes[i].On(clip.base[number])});
            }
        }
    }
    for (SkeletonCurve& each : clip.curves) each.curve.JoinEnds(); // it may be a loop
}

} // namespace Corvane
