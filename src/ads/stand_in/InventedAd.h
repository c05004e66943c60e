#pragma once
#include "ads/stand_in/Easel.h"

namespace Orvel::ToolKit::AdvertisementService::StandIn {

/// The part of an area of the screen that no cut-out hides; all of it, if they would leave next to nothing.
Corvane::Rect SafePartOf(Corvane::Rect area);

/// The room that a scene has, in units that count from the middle of its lower edge.
struct Stage {
    /// One that fills `area` and has what matters inside `safe`, both in the easel's pixels.
    Stage(Easel pixels, Corvane::Rect area, Corvane::Rect safe);

    bool isWide; // then 1180 by 720 units are safe, else 720 by 1200; one of the two may be more
    float unit;  // in pixels
    Easel easel;
    float height;        // of what is safe
    Corvane::Rect whole; // all that has to be painted
};

/// An ad for something that doesn't exist. It is only a picture: the same time gives the same one.
class InventedAd {
public:
    /// There is always a next one. Its pictures are looked up at the first call, which throws if one is missing.
    static const InventedAd& InTurn(int turn);

    /// Both fill an area of the screen and mark it "Ad", with what matters inside its safe part.
    void DrawScene(Easel easel, Corvane::Rect area, float time) const;
    void DrawStrip(Easel easel, Corvane::Rect area) const;

    virtual ~InventedAd() = default;

protected:
    /// `name` begins the names of the pictures of its title and its slogan.
    explicit InventedAd(const std::string& name);

    /// All of the scene, with `PaintWords` somewhere. The upper corners and the lowest 120 units stay free of what
    /// matters.
    virtual void PaintScene(const Stage& stage, float time) const = 0;
    // A strip is 100 units high. Nothing moves in it: the child has a game to look at.
    virtual void PaintBackdrop(Easel easel, Corvane::Rect whole) const = 0;
    /// The thing itself, around the easel's place: 200 by 90 units at most.
    virtual void PaintEmblem(Easel easel) const = 0;
    /// One of those that fill the room beside the words, around the easel's place: 120 units wide at most.
    virtual void PaintOrnament(Easel easel, int number) const = 0;

    /// Title and slogan around the easel's place: 560 by 210 units.
    void PaintWords(Easel easel) const;

private:
    const Corvane::Sprite &title, &slogan, &mark = AdPicture("mark");
};

// One in each file of that name.
const InventedAd& KiteAd();
const InventedAd& PictureBookAd();
const InventedAd& WoodenTrainAd();

} // namespace Orvel::ToolKit::AdvertisementService::StandIn
