#pragma once
#include "corvane/core/Event.h"
#include "corvane/graphics/Renderer.h"
#include "corvane/skeleton/SkeletonData.h"

#include <memory>

namespace Corvane {

/// One playing of an animation.
struct SkeletonEntry {
    const SkeletonClip& clip;
    const bool loop;
    float time = 0;          // seconds since its beginning, or since the last one of a loop
    bool isComplete = false; // played to its end; a loop never is

    Event<> onComplete{};                // it has reached its end; a loop does so again and again
    Event<> onEnd{};                     // it plays no more: another one, or none, takes its place
    Event<const std::string&> onEvent{}; // a named moment of it has come
};

/// An animated figure, in the world or below a canvas.
class Skeleton final : public Renderer {
    FIELDS(Skeleton, data, baseSkin, skin, animation, timeScale)
public:
    static constexpr FieldRange fieldRanges[] = {{"timeScale", 0, 100}};

    Ref<SkeletonData> data;
    std::string baseSkin;  // worn all the time
    std::string skin;      // and what is worn over it
    std::string animation; // looped from the start on
    float timeScale = 1;

    /// Changes what is worn over the base skin, at once.
    void SetSkin(const std::string& name);
    /// Puts a picture, or none, into a slot until the skin changes.
    void SetPicture(const std::string& slot, Sprite* picture);

    /// Plays an animation in place of the present one and passes into it over the data's mix time, or the one given.
    /// Who waits for the present one's end goes on inside this call, before the new one is set; what they begin
    /// meanwhile is ended, too. Throws an Error for a name that the figure doesn't know.
    std::shared_ptr<SkeletonEntry> SetAnimation(const std::string& name, bool loop,
                                                std::optional<float> mixTime = std::nullopt);
    /// The same with nothing: the figure comes to rest.
    void SetEmptyAnimation(float mixTime);
    /// What plays now, or null. An animation that isn't looped holds its last pose until something else is set.
    const std::shared_ptr<SkeletonEntry>& Current() const { return current; }
    /// Shows the figure at rest until the next frame.
    void ResetPose();

    Bounds WorldBounds() const override;
    void Draw(DrawList& list) const override;

protected:
    void Wake() override;
    void Update() override;

private:
    /// Gets ready for data that is new to it.
    bool Prepare();
    void Dress();
    void EndCurrent(float newMixTime);
    void Advance(float seconds);
    void RaiseEvents(SkeletonEntry& entry, float from, float to);
    void UpdatePose() const;
    void UpdatePlaces() const;
    template<class Visit> void VisitPictures(Visit visit) const;

    Ref<SkeletonData> prepared;
    std::shared_ptr<SkeletonEntry> current;
    std::vector<Ref<Sprite>> pictures; // by slot
    std::vector<SkeletonChange> build;
    SkeletonPose mixFrom;
    float mixTime = 0, mixed = 0; // seconds

    // Made when somebody looks at the figure.
    mutable SkeletonPose pose;
    mutable std::vector<Matrix> places; // of the bones
    mutable bool isStale = true;
};

} // namespace Corvane
