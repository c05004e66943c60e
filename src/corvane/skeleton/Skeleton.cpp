/*
 * Plays clips on a tree of bones and shows the pictures that hang on them. Calls that pick a skin
 * or an animation leave the pose marked as stale, and it is worked out again when someone needs
 * it. Update moves the time on and tells the listeners. Drawing and measuring share one walk over
 * the pictures, which first brings the pose up to date.
 */
#include "corvane/skeleton/Skeleton.h"

#include "corvane/core/detail/FramePool.h"
#include "corvane/math/Interpolate.h"

#include <cmath>

namespace Corvane {

namespace {
/// Figures change their animations all the time, and that shall not ask the heap.
template<class T> struct FromFramePool {
    using value_type = T;
    FromFramePool() = default;
    template<class Other> FromFramePool(FromFramePool<Other>) {}
    T* allocate(std::size_t count) { return static_cast<T*>(FramePool::operator new(count * sizeof(T))); }
    void deallocate(T* block, std::size_t count) { FramePool::operator delete(block, count * sizeof(T)); }
    bool operator==(const FromFramePool&) const = default;
};
} // namespace

bool Skeleton::Prepare() {
    if (!data) return false;
    if (prepared == data) return true;
    prepared = data;
    // The entry refers to a clip of the old data and is dropped without onEnd. The mix time of 0
    // keeps UpdatePose away from mixFrom, which is still laid out for that data.
    current = nullptr;
    pose = data->AtRest();
    mixTime = 0;
    isStale = true;
    Dress();
    return true;
}

void Skeleton::SetSkin(const std::string& name) {
    skin = name;
    if (Prepare()) Dress();
}

// Lays the base skin and then the other one over the slots' own pictures, so the second wins where
// both fill a slot. Pictures from SetPicture are lost here.
void Skeleton::Dress() {
    isStale = true;
    pictures.clear();
    build.clear();
    for (const SkeletonSlot& slot : data->slots) pictures.push_back(slot.picture);
    for (const std::string& name : {baseSkin, skin}) {
        if (name.empty()) continue;
        const SkeletonSkin* worn = data->skins.Find(name);
        if (!worn) throw Error(data->name + " has no skin \"" + name + "\"");
        for (const auto& [slot, picture] : worn->pictures)
            for (std::size_t i : data->FindSlots(slot)) pictures[i] = picture;
        build.insert(build.end(), worn->changes.begin(), worn->changes.end());
    }
}

void Skeleton::SetPicture(const std::string& slot, Sprite* picture) {
    if (Prepare())
        for (std::size_t i : data->FindSlots(slot)) pictures[i] = picture;
}

void Skeleton::Wake() {
    if (Prepare() && !animation.empty()) SetAnimation(animation, true, 0);
}

std::shared_ptr<SkeletonEntry> Skeleton::SetAnimation(const std::string& name, bool loop,
                                                      std::optional<float> newMixTime) {
    if (!Prepare()) throw InvalidOperation("a skeleton without data can't play \"" + name + "\"");
    const SkeletonClip* clip = data->animations.Find(name);
    if (!clip) throw Error(data->name + " has no animation \"" + name + "\"");
    EndCurrent(newMixTime.value_or(data->mixTime));
    current = std::allocate_shared<SkeletonEntry>(FromFramePool<SkeletonEntry>(), *clip, loop);
    return current;
}

void Skeleton::SetEmptyAnimation(float newMixTime) {
    if (Prepare()) EndCurrent(newMixTime);
}

/// Whatever comes now begins from what was seen last.
void Skeleton::EndCurrent(float newMixTime) {
    // Brings a stale pose up to date first. In the middle of a mix the blended result is kept, so
    // the figure doesn't jump.
    UpdatePose();
    mixFrom = pose;
    mixed = 0;
    mixTime = newMixTime;
    // The entry leaves current before its onEnd, so a listener that sets an animation doesn't end
    // it twice. What that listener began is ended by the next turn of the loop.
    isStale = true;
    while (std::shared_ptr<SkeletonEntry> ended = std::exchange(current, nullptr)) ended->onEnd();
    mixTime = newMixTime; // unless they have begun something else meanwhile
}

// Works out the pose with nothing playing, then puts the entry back with its time untouched.
// isStale stays false, so this pose is shown until Update or another change sets it.
void Skeleton::ResetPose() {
    if (!Prepare()) return;
    mixTime = 0;
    auto playing = std::exchange(current, nullptr);
    isStale = true;
    UpdatePose();
    current = std::move(playing);
}

void Skeleton::Update() {
    if (!Prepare()) return;
    float seconds = Time().delta * timeScale;
    mixed += seconds;
    isStale = true;
    Advance(seconds);
}

/// Whoever is told of something may set another animation, and then this one is over.
void Skeleton::Advance(float seconds) {
    // This pointer keeps the entry alive when a listener replaces it. A loop of length 1 at 0.75
    // that gets 0.5 seconds reaches 1 with 0.25 left, starts again at 0 and stops at 0.25.
    std::shared_ptr<SkeletonEntry> entry = current;
    while (entry && entry == current && !entry->isComplete) {
        float from = entry->time, end = entry->clip.length;
        entry->time = std::min(from + seconds, end);
        RaiseEvents(*entry, from, entry->time);
        if (entry != current || entry->time < end) return;
        seconds -= end - from;
        entry->isComplete = !entry->loop;
        if (entry->loop) entry->time = 0;
        entry->onComplete();
    }
}

void Skeleton::RaiseEvents(SkeletonEntry& entry, float from, float to) {
    // A moment on the border of two updates comes once, with the later one, because `to` is
    // excluded.
    for (const auto& [name, times] : entry.clip.events)
        for (float time : times)
            if (time >= from && time < to && current.get() == &entry) entry.onEvent(name);
}

void Skeleton::UpdatePose() const {
    if (!isStale) return;
    isStale = false;
    pose = current ? current->clip.base : data->AtRest();
    if (current)
        for (const auto& [number, curve] : current->clip.curves) pose[number] = curve.Evaluate(current->time);
    // After the curves, or an animated bone would lose the skins' changes; before the mix, because
    // mixFrom has them already.
    for (const SkeletonChange& change : build) pose[change.number] = change.On(pose[change.number]);
    if (mixed < mixTime) {
        // Eases in and out: 0.05 of 0.2 seconds gives t = 0.25 and a weight of 0.15625.
        float t = mixed / mixTime, weight = t * t * (3 - 2 * t);
        for (std::size_t i = 0; i < pose.size(); ++i) pose[i] = LerpUnclamped(mixFrom[i], pose[i], weight);
    }
    UpdatePlaces();
}

void Skeleton::UpdatePlaces() const {
    places.resize(data->bones.size());
    for (std::size_t i = 0; i < places.size(); ++i) {
        const float* bone = &pose[data->BonePlace(i)];
        float angle = bone[0] * DegreesToRadians, c = std::cos(angle), s = std::sin(angle);
        Matrix place{{c * bone[3], s * bone[3]}, {-s * bone[4], c * bone[4]}, {0, 0, 1}, {bone[1], bone[2]}};
        // A root is its own parent, and other parents come earlier in the list, so their places
        // are ready here.
        std::size_t parent = data->ParentOf(i);
        places[i] = parent == i ? place : places[parent] * place;
    }
}

/// Calls `visit` with each picture that can be seen, the place of its bone and its colour.
template<class Visit> void Skeleton::VisitPictures(Visit visit) const {
    // After a swap of data, pose and pictures fit the old one until Prepare has run; meanwhile
    // nothing is shown.
    if (!data || prepared != data) return;
    UpdatePose();
    for (std::size_t i = 0; i < pictures.size(); ++i) {
        const float* color = &pose[data->SlotPlace(i)];
        const Sprite* picture = pictures[i].Get();
        if (picture && color[3] > 0)
            visit(*picture, places[data->BoneOf(i)], Color{color[0], color[1], color[2], color[3]});
    }
}

Bounds Skeleton::WorldBounds() const {
    const Matrix& toWorld = GetTransform().ToWorld();
    std::optional<Bounds> all;
    VisitPictures([&](const Sprite& picture, const Matrix& bone, Color) {
        Bounds bounds = BoundsOf(picture.GetRect(), toWorld * bone);
        all ? all->Encapsulate(bounds) : void(all = bounds);
    });
    return all.value_or(Bounds{toWorld.origin, {}});
}

void Skeleton::Draw(DrawList& list) const {
    const Matrix& toWorld = GetTransform().ToWorld();
    Color tint = FinalColor();
    VisitPictures([&](const Sprite& picture, const Matrix& bone, Color color) {
        list.AddSprite(picture, toWorld * bone, picture.GetRect(), color * tint);
    });
}

} // namespace Corvane
