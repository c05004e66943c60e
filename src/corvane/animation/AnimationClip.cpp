/*
 * Builds curves from a clip's authored keys and poses a tree of objects by them. AfterLoad has to
 * run first: it makes the motions, which share their index with the tracks, and finds the length.
 * Sample gets each track's object from ClipTargets, evaluates the curves, blends them with a
 * former clip if asked, and lets the channel apply the values. RaiseEvents works on the unfolded
 * time instead, so that it can tell one lap from the next.
 */
#include "corvane/animation/AnimationClip.h"

#include "corvane/graphics/SpriteRenderer.h"
#include "corvane/scene/SendMessage.h"
#include "corvane/ui/CanvasGroup.h"
#include "corvane/ui/Picture.h"

#include <algorithm>
#include <cmath>

namespace Corvane {

// A clip without length can't repeat: its laps would mean a division by zero.
static bool Repeats(float length, WrapMode mode) {
    return length > 0 && (mode == WrapMode::Loop || mode == WrapMode::PingPong);
}

// Loop with a length of 2 takes -0.5 to 1.5. PingPong has a period of 4 there, so 3 lies on the
// way back and gives 4 - 3 = 1. Without repeating, 5 is held at 2.
float WrapTime(float time, float length, WrapMode mode) {
    if (!Repeats(length, mode)) return std::clamp(time, 0.0f, length);
    float period = mode == WrapMode::Loop ? length : 2 * length;
    float place = std::fmod(time, period);
    if (place < 0) place += period;
    return place > length ? period - place : place;
}

using Values = std::span<const float>;

/// One thing that a track can change, and how.
struct AnimationClip::Channel {
    const char* name;
    ClipTrack::Keys ClipTrack::* keys;
    std::size_t fewest, most; // numbers in a key, without its time
    void (*apply)(SceneObject& object, Values values);
};

// A key with two numbers leaves z as it is.
static Vector3 Replace(Vector3 present, Values values) {
    return {values[0], values[1], values.size() > 2 ? values[2] : present.z};
}
// A renderer goes before a graphic. Null when the object has neither, and then nothing is changed.
static Color* ColorOf(SceneObject& object) {
    if (auto* renderer = object.Get<Renderer>()) return &renderer->color;
    auto* graphic = object.Get<Graphic>();
    return graphic ? &graphic->color : nullptr;
}

// The functions index their values without a check, because MakeMotion has held each key to fewest
// and most. Color and alpha leave each other alone, so separate keys can drive them.
const AnimationClip::Channel AnimationClip::channels[] = {
    {"position", &ClipTrack::position, 2, 3,
     [](SceneObject& object, Values v) {
         Transform& place = object.GetTransform();
         place.SetLocalPosition(Replace(place.LocalPosition(), v));
     }},
    {"rotation", &ClipTrack::rotation, 1, 3,
     [](SceneObject& object, Values v) {
         // With fewer than three numbers the first is the turn about z.
         object.GetTransform().SetLocalEulerAngles(v.size() < 3 ? Vector3(0, 0, v[0]) : Vector3(v[0], v[1], v[2]));
     }},
    {"scale", &ClipTrack::scale, 2, 3,
     [](SceneObject& object, Values v) {
         Transform& place = object.GetTransform();
         place.SetLocalScale(Replace(place.LocalScale(), v));
     }},
    {"color", &ClipTrack::color, 3, 3,
     [](SceneObject& object, Values v) {
         if (Color* color = ColorOf(object)) *color = {v[0], v[1], v[2], color->a};
     }},
    {"alpha", &ClipTrack::alpha, 1, 1,
     [](SceneObject& object, Values v) {
         if (auto* group = object.Get<CanvasGroup>())
             group->alpha = v[0];
         else if (Color* color = ColorOf(object))
             color->a = v[0];
     }},
    {"active", &ClipTrack::active, 1, 1, [](SceneObject& object, Values v) { object.SetActive(v[0] > 0.5f); }},
};

// Splits keys into one curve for each number: a position key {0.5, 10, 20} puts 10 into the first
// curve and 20 into the second, both at 0.5. All keys of a channel must be as long as its first.
AnimationClip::Motion AnimationClip::MakeMotion(const Channel& channel, const ClipTrack& track) {
    const ClipTrack::Keys& keys = track.*channel.keys;
    bool steps = channel.keys == &ClipTrack::active; // nothing is half active
    Motion motion{&channel, {}};
    // Beginning at 0 also rejects a negative first time.
    float time = 0;
    for (const auto& key : keys) {
        if (key.size() < 1 + channel.fewest || key.size() > 1 + channel.most || key.size() != keys[0].size())
            throw Error(track.path + ": a key of its " + channel.name + " has the wrong number of values");
        if (key[0] < time)
            throw Error(track.path + ": the keys of its " + channel.name + " aren't in the order of their times");
        time = key[0];
        motion.curves.resize(key.size() - 1);
        for (std::size_t i = 0; i < motion.curves.size(); ++i) {
            std::vector<CurveKey>& curve = motion.curves[i].keys;
            // Repeats the old value at the time of the change, so the curve jumps: {0, 1} and {2,
            // 0} become 1 at 0, 1 at 2 and 0 at 2.
            if (steps && !curve.empty()) curve.push_back({time, curve.back().value});
            curve.push_back({time, key[1 + i]});
        }
    }
    if (track.straight)
        for (AnimationCurve& curve : motion.curves) curve = AnimationCurve::Linear(std::move(curve.keys));
    return motion;
}

void AnimationClip::AfterLoad() {
    static std::uint32_t latest = 0;
    // The counter is shared by all clips, so a changed number tells ClipTargets of a reload as
    // well as of another clip.
    tracksVersion = ++latest;
    motions.clear();
    float end = 0;
    for (const ClipTrack& track : tracks) {
        // Added even for a track with nothing but sprites, or the indexes of motions and tracks
        // would drift apart.
        auto& all = motions.emplace_back();
        for (const Channel& channel : channels) {
            const ClipTrack::Keys& keys = track.*channel.keys;
            if (keys.empty()) continue;
            all.push_back(MakeMotion(channel, track));
            end = std::max(end, keys.back()[0]);
        }
        if (!track.sprites.empty()) end = std::max(end, track.sprites.back().time);
    }
    if (!std::ranges::is_sorted(events, {}, &ClipEvent::time))
        throw Error("the events aren't in the order of their times");
    if (!events.empty()) end = std::max(end, events.back().time);
    // An authored length stands; otherwise the clip lasts until its last key, sprite or event.
    if (length <= 0) length = end;
}

// Goes down one name at a time, "body/arm" by way of body, and takes the first child of that name.
// An empty path is the root itself; a missing name gives null.
static SceneObject* FindBelow(SceneObject& root, std::string_view path) {
    SceneObject* object = &root;
    while (object && !path.empty()) {
        std::string_view name = path.substr(0, path.find('/'));
        path.remove_prefix(std::min(path.size(), name.size() + 1));
        const auto& children = object->GetTransform().Children();
        auto child =
            std::ranges::find(children, name, [](Transform* each) -> std::string_view { return each->Owner().name; });
        object = child == children.end() ? nullptr : &(*child)->Owner();
    }
    return object;
}

static void ShowSprite(SceneObject& object, const std::vector<SpriteKey>& keys, float time) {
    auto next = std::ranges::upper_bound(keys, time, {}, &SpriteKey::time);
    // The last key at or before the time, or the first key when the time lies before them all. The
    // list mustn't be empty, which Sample sees to.
    const Ref<Sprite>& sprite = (next == keys.begin() ? next : next - 1)->sprite;
    if (auto* renderer = object.Get<SpriteRenderer>())
        renderer->sprite = sprite;
    else if (auto* picture = object.Get<Picture>())
        picture->sprite = sprite;
}

const AnimationClip::Motion* AnimationClip::FindMotion(const std::string& path, const Channel& channel) const {
    for (std::size_t i = 0; i < motions.size(); ++i)
        for (const Motion& motion : motions[i])
            if (motion.channel == &channel && tracks[i].path == path) return &motion;
    return nullptr;
}

void ClipTargets::Find(const AnimationClip& clip, SceneObject& newRoot) {
    const std::uint32_t newVersion = Transform::TreeVersion();
    if (tracksVersion == clip.tracksVersion && root == &newRoot && treeVersion == newVersion) return;
    tracksVersion = clip.tracksVersion;
    root = &newRoot;
    treeVersion = newVersion;
    objects.resize(clip.tracks.size());
    std::ranges::transform(clip.tracks, objects.begin(),
                           [&](const ClipTrack& track) { return FindBelow(newRoot, track.path); });
}

void AnimationClip::Sample(SceneObject& root, float time, ClipTargets& targets) const {
    // At full weight the former clip isn't looked at, so this one stands in its place.
    Sample(root, time, targets, {*this, time, targets}, 1);
}

void AnimationClip::Sample(SceneObject& root, float time, ClipTargets& targets, const Former& from,
                           float weight) const {
    // The former pose goes on first, so what only that clip moves keeps it while the rest is
    // blended.
    if (weight < 1) from.clip.Sample(root, from.time, from.targets);
    targets.Find(*this, root);
    for (std::size_t i = 0; i < motions.size(); ++i) {
        SceneObject* object = targets.objects[i];
        if (!object) continue;
        for (const Motion& motion : motions[i]) {
            std::array<float, 3> values;
            for (std::size_t k = 0; k < motion.curves.size(); ++k) values[k] = motion.curves[k].Evaluate(time);
            const Motion* former = weight < 1 ? from.clip.FindMotion(tracks[i].path, *motion.channel) : nullptr;
            // Blends only where both clips drive the same channel with as many numbers; elsewhere
            // the new value counts in full. From 10 to 20 at a weight of 0.25 gives 12.5.
            if (former && former->curves.size() == motion.curves.size())
                for (std::size_t k = 0; k < motion.curves.size(); ++k)
                    values[k] = std::lerp(former->curves[k].Evaluate(from.time), values[k], weight);
            motion.channel->apply(*object, Values(values).first(motion.curves.size()));
        }
        if (!tracks[i].sprites.empty()) ShowSprite(*object, tracks[i].sprites, time);
    }
}

static void Raise(SceneObject& object, const ClipEvent& event) {
    const bool isTaken = SendMessage(&object, event.method.c_str(), event.text);
    if (!isTaken) Log(LogLevel::Error, object.Title() + ": no component takes the clip's event " + event.method);
}

void AnimationClip::RaiseEvents(SceneObject& root, float from, float to, WrapMode mode, bool begins) const {
    if (events.empty()) return;
    constexpr double mostLaps = 8; // in one step, however fast it plays
    const double way = to < from ? -1 : 1;
    const bool repeats = Repeats(length, mode);
    // One more lap at each side, since an event on a seam belongs to either.
    const double first = repeats ? std::floor(from / length) - way : 0;
    // From 1.8 to 2.1 in a loop of 2, the laps -1 to 2 are searched, and an event at 0 is found in
    // lap 1, at 2.0.
    const double laps = repeats ? std::abs(std::floor(to / length) + way - first) : 0;
    for (int step = 0; step <= std::min(laps, mostLaps); ++step) {
        const double lap = first + way * step;
        const bool isWayBack = mode == WrapMode::PingPong && std::fmod(lap, 2) != 0;
        for (std::size_t i = 0; i < events.size(); ++i) {
            // Against the clip's own direction the events are taken from last to first, so they
            // are raised in the order in which they are passed.
            const ClipEvent& event = events[(way < 0) == isWayBack ? i : events.size() - 1 - i];
            if (isWayBack && (event.time <= 0 || event.time >= length)) continue; // a turn is passed once
            // The event in unfolded time: at 0.5 in a PingPong of 2, it comes at 0.5 in lap 0 and
            // at 3.5 in lap 1.
            const double at = lap * length + (isWayBack ? length - event.time : event.time);
            // Leaves out the start of the step but takes in its end, so an event on the border of
            // two steps is raised once.
            const bool isPassed = (at - from) * way > 0 && (to - at) * way >= 0;
            // The first step has none before it, so an event right at its start counts too. Asking
            // for lap 0 keeps out the neighbouring lap's event on the same seam when a loop is
            // played backwards from its end.
            if (isPassed || (begins && lap == 0 && at == from)) Raise(root, event);
        }
    }
}

} // namespace Corvane
