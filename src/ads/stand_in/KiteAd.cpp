/*
 * Paints a hedgehog with a kite, from back to front: sky, clouds, hills, meadow, flowers, then the
 * string and the two it joins. All movement comes from Swing and Cycle of the time that is passed
 * in, with nothing kept between frames, so any moment can be painted by itself. The strip uses the
 * same kite at time 0.
 */
#include "ads/stand_in/InventedAd.h"

#include "corvane/core/PerWorld.h"
#include "corvane/math/Interpolate.h"

namespace Orvel::ToolKit::AdvertisementService::StandIn {

using namespace Corvane;

namespace {

/// A hedgehog flies a kite over a meadow.
class Kite final : public InventedAd {
public:
    // The base class makes "ad_kite_title" and "ad_kite_slogan" of this.
    Kite() : InventedAd("kite") {}

private:
    void PaintScene(const Stage& stage, float time) const override {
        const Easel& easel = stage.easel;
        const Rect& whole = stage.whole;
        easel.Shade(whole, horizon, sky);
        PaintClouds(stage, time);
        easel.Stretch(farHills, {whole.x, 90, whole.width, 190});
        // Fills what lies below the safe part, where y is negative, and goes 2 units up under the
        // meadow so that no gap shows between them. With whole.y = -40 it is 42 high.
        easel.Shade({whole.x, whole.y, whole.width, 2 - whole.y}, grass, grass);
        easel.Stretch(meadow, {whole.x, 0, whole.width, 190});
        PaintFlowers(stage, time);

        const Vector2 home = stage.isWide ? Vector2(310, stage.height * 0.66f) : Vector2(50, stage.height * 0.44f);
        // The two periods meet only every 217 seconds, so the kite's path doesn't seem to repeat.
        const Vector2 place = home + Vector2(26 * Swing(time, 7), 18 * Swing(time, 3.1f));
        const Vector2 feet = stage.isWide ? Vector2(-210, 132) : Vector2(-240, 132);
        // The absolute value turns the swing into hops, one every 0.55 seconds and up to 7 units
        // high. The shadow stays at the feet.
        const Vector2 flyer = feet + Vector2(0, 60 + 7 * std::abs(Swing(time, 1.1f)));
        easel.At(feet).Draw(shadow, Color::White.WithAlpha(0.6f));
        // Drawn before the hedgehog and the kite, so that both cover its ends.
        PaintString(easel, flyer, place, time);
        easel.At(flyer).Turned(2 * Swing(time, 1.1f)).Draw(hedgehog);
        PaintKite(easel.At(place).Turned(20 + 7 * Swing(time + 1, 3.5f)), time);
        PaintWords(easel.At(stage.isWide ? Vector2(-250, stage.height * 0.6f) : Vector2(0, stage.height * 0.8f - 120)));
    }

    void PaintBackdrop(Easel easel, Rect whole) const override { easel.Shade(whole, horizon, sky); }
    // Turned by 70 degrees, the tail points to the right instead of down; hanging, it would reach
    // about 108 units below the middle of a strip that is 100 high.
    void PaintEmblem(Easel easel) const override { PaintKite(easel.At({-42, 0}).Scaled(0.28f).Turned(70), 0); }
    void PaintOrnament(Easel easel, int number) const override {
        const bool isHigh = number % 2;
        easel.At({0, isHigh ? 12.f : -12.f}).Scaled(isHigh ? 0.3f : 0.42f).Draw(cloud);
    }

    void PaintClouds(const Stage& stage, float time) const {
        const struct {
            float start, height, size, seconds;
        } clouds[] = {{0.3f, 0.9f, 0.7f, 150},
                      {0.53f, 0.45f, 0.55f, 190},
                      {0.86f, 0.52f, 1, 110},
                      {0.04f, 0.46f, 0.7f, 130},
                      {0.56f, 0.83f, 0.9f, 120}};
        for (const auto& each : clouds) {
            // `start` is the share of its way that a cloud has behind it at time 0, and `seconds`
            // is how long the whole way takes. The first one begins at 0.3 and starts over after
            // 105 seconds. Its way begins and ends 150 units outside the picture, so that the jump
            // back doesn't show.
            const float way = Cycle(time + each.start * each.seconds, each.seconds);
            const float x = Lerp(stage.whole.x - 150, stage.whole.XMax() + 150, way);
            stage.easel.At({x, each.height * stage.height})
                .Scaled(each.size)
                .Draw(cloud, Color::White.WithAlpha(0.92f));
        }
    }

    void PaintFlowers(const Stage& stage, float time) const {
        constexpr Vector2 places[] = {{-730, 60}, {-585, 84}, {-500, 28}, {-410, 76}, {-320, 20},
                                      {325, 26},  {410, 70},  {505, 22},  {580, 64},  {720, 36}};
        int index = 0;
        for (Vector2 place : places) {
            // Flowers further right lag behind, by one second for 500 units, so that a gust seems
            // to cross the meadow from left to right.
            const Easel stalk = stage.easel.At(place).Turned(-5 + 6 * Swing(time - place.x / 500, 2.6f));
            // Those higher up are further away and thus smaller: 0.97 at y = 20, 0.73 at y = 84.
            stalk.Scaled(1.05f - place.y / 260).Draw(*flowers[index++ % 2]);
        }
    }

    void PaintString(Easel easel, Vector2 from, Vector2 to, float time) const {
        constexpr int pieces = 24;
        // The string is a curve that is pulled towards this point without touching it. The point
        // moves with the same period as the kite's rise and fall, so the two stay in step.
        const Vector2 sag = Lerp(from, to, 0.6f) + Vector2(40, -90 + 14 * Swing(time, 3.1f));
        auto at = [&](int piece) {
            const float way = float(piece) / pieces;
            return Lerp(Lerp(from, sag, way), Lerp(sag, to, way), way);
        };
        for (int piece = 0; piece < pieces; ++piece) easel.Line(thread, at(piece), at(piece + 1));
    }

    /// A wave runs down the tail, wider towards its end.
    void PaintKite(Easel easel, float time) const {
        constexpr int pieces = 30;
        constexpr Color32 colors[] = {{255, 110, 110}, {255, 208, 70}, {176, 126, 240}, {255, 150, 70}};
        auto at = [&](int piece) {
            const float way = float(piece) / pieces;
            // `way` is 0 at the kite and 1 at the tip. It scales the swing, so the tail stays
            // fixed at the top, and it delays it, so the tip follows 1.5 seconds later.
            return Vector2(46 * way * way + 24 * way * Swing(time - 1.5f * way, 1.9f), -185 - 200 * way);
        };
        for (int piece = 0; piece < pieces; ++piece) easel.Line(thread, at(piece), at(piece + 1));
        for (int index = 0; index < 4; ++index) {
            // The bows sit at the points 9, 16, 23 and 30, the last of them at the tip.
            const int piece = 9 + 7 * index;
            const Vector2 way = at(piece) - at(piece - 1);
            // The angle is measured from straight down: a hanging piece gives atan2(0, positive) =
            // 0, and one that leads to the right turns its bow against the clock.
            easel.At(at(piece))
                .Turned(std::atan2(way.x, -way.y) * RadiansToDegrees)
                .Scaled(0.88f)
                .Draw(bow, colors[index]);
        }
        // Comes last, to cover the upper end of the tail.
        easel.Draw(kite);
    }

    static constexpr Color32 sky{74, 168, 244}, horizon{206, 240, 255}, grass{86, 184, 96};
    const Sprite &kite = AdPicture("kite"), &bow = AdPicture("bow"), &thread = AdPicture("thread"),
                 &cloud = AdPicture("cloud"), &farHills = AdPicture("far_hills"), &meadow = AdPicture("meadow"),
                 &hedgehog = AdPicture("hedgehog"), &shadow = AdPicture("shadow");
    // Pointers, since an array can't hold references.
    const Sprite* flowers[2] = {&AdPicture("daisy"), &AdPicture("poppy")};
};

} // namespace

const InventedAd& KiteAd() { return PerWorld<Kite>(); }

} // namespace Orvel::ToolKit::AdvertisementService::StandIn
