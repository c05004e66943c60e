/*
 * Paints a toy train in motion, and a backdrop, emblem and ornaments from the same sprites. No
 * state is kept between frames: every position follows from the time passed in. PaintScene lays
 * its layers from back to front in land units, where height 0 is the ground that the wheels stand
 * on, and Repeat fills the width of a layer with copies that slide to the left.
 */
#include "ads/stand_in/InventedAd.h"

#include "corvane/core/PerWorld.h"

namespace Orvel::ToolKit::AdvertisementService::StandIn {

using namespace Corvane;

namespace {

/// A toy train with its passengers; we ride along, so it is the land that moves.
class WoodenTrain final : public InventedAd {
public:
    WoodenTrain() : InventedAd("train") {}

private:
    void PaintScene(const Stage& stage, float time) const override {
        // A wide stage 1020 high has its ground at 156 + 300 * 0.3 = 246.
        const float ground = stage.isWide ? 156 + (stage.height - 720) * 0.3f : stage.height * 0.26f;
        const float scale = stage.isWide ? 0.96f : 0.8f;
        const Easel land = stage.easel.At({0, ground}).Scaled(scale);
        // The stage's edges in land units: the shift and scale of land undone, so that what is
        // painted through it still reaches them.
        const Rect whole = Rect::Between((stage.whole.Min() - Vector2(0, ground)) / scale,
                                         (stage.whole.Max() - Vector2(0, ground)) / scale);
        PaintDistance(land, whole, time);
        PaintLawn(land, whole, time);
        Repeat(land, whole, railLength, time * speed, [&](Easel at) { at.Draw(rail); });
        PaintSteam(land.At({332, 250}), time);
        PaintTrain(land, time);
        PaintWords(stage.easel.At(stage.isWide ? Vector2(-90, (stage.height + ground + 260) / 2)
                                               : Vector2(0, stage.height * 0.8f - 130)));
    }

    void PaintBackdrop(Easel easel, Rect whole) const override {
        easel.Shade(whole, horizon, sky);
        easel.Shade(Rect::Between(whole.Min(), {whole.XMax(), 12}), grass, grass);
    }
    // Time 0 keeps the train still.
    void PaintEmblem(Easel easel) const override { PaintTrain(easel.At({-4, -40}).Scaled(0.25f), 0); }
    void PaintOrnament(Easel easel, int number) const override {
        easel.At({-28, -42}).Scaled(0.3f).Draw(number % 2 ? house : tree);
        easel.At({30, -42}).Scaled(0.26f).Draw(fir);
    }

    /// In a haze, so that the train stands out.
    void PaintDistance(Easel land, Rect whole, float time) const {
        land.Shade(Rect::Between({whole.x, 0}, whole.Max()), horizon, sky);
        Repeat(land, whole, 980, time * 8 - 560, [&](Easel at) {
            at.At({0, whole.YMax() * 0.52f + 30}).Scaled(0.75f).Draw(cloud);
            at.At({-330, whole.YMax() * 0.93f}).Scaled(0.45f).Draw(cloud, Color::White.WithAlpha(0.8f));
        });
        land.Stretch(farHills, {whole.x, 20, whole.width, 210}, Color32(255, 250, 200));
        // The rectangle is divided by 0.7 because Repeat measures in the units of the scaled
        // easel. There the trees move 55 a second, which is 38.5 on the land, against 110 for the
        // rails.
        Repeat(land.At({0, 58}).Scaled(0.7f), {whole.x / 0.7f, 0, whole.width / 0.7f, 0}, 1000, time * speed / 2,
               [&](Easel at) {
                   at.Draw(tree);
                   at.At({130, 0}).Scaled(0.8f).Draw(fir);
                   at.At({440, 0}).Draw(house);
                   at.At({720, 0}).Draw(fir);
               });
        const Color haze = horizon;
        // The two strips meet at 240 with the same alpha, so no edge shows; the upper one fades
        // out by 500.
        land.Shade({whole.x, 20, whole.width, 220}, haze.WithAlpha(0.4f), haze.WithAlpha(0.4f));
        land.Shade({whole.x, 240, whole.width, 260}, haze.WithAlpha(0.4f), haze.WithAlpha(0));
    }

    /// What is nearer goes by faster.
    void PaintLawn(Easel land, Rect whole, float time) const {
        land.Shade(Rect::Between(whole.Min(), {whole.XMax(), 60}), Color32(88, 186, 104), grass);
        for (float y = -120; y > whole.y; y -= 130) {
            // The row at -120 moves 1.2 times as fast as the rails, the one at -250 about 1.42
            // times. The offset from y keeps the rows from lining up.
            Repeat(land.At({0, y}), whole, 390, time * speed * (1 - y / 600) + y * 2.2f, [&](Easel at) {
                at.Scaled(0.7f).Draw(daisy);
                at.At({170, -30}).Scaled(0.8f).Draw(poppy);
            });
        }
    }

    /// Paints the same again and again across the stage, after it has moved so far to the left.
    static void Repeat(Easel easel, Rect across, float distance, float moved, const auto& paint) {
        // Begins at least one copy to the left of the edge, and only the part of a distance moved
        // counts. With an edge at -640, a distance of 240 and 110 moved, it is -4 * 240 - 110 =
        // -1070.
        const float first = (std::floor(across.x / distance) - 1 - Cycle(moved, distance)) * distance;
        for (float x = first; x < across.XMax() + distance; x += distance) paint(easel.At({x, 0}));
    }

    void PaintTrain(Easel easel, float time) const {
        // The delay grows towards the front, so the bobbing runs along the train: the engine
        // follows the rear wagon by 540 / 900 = 0.6 seconds.
        auto body = [&](float x) { return easel.At({x, 2 + 2 * Swing(time - x / 900, 0.6f)}); };
        body(-290).At({0, 168}).Turned(5 * Swing(time, 1.8f)).Draw(teddy);
        body(-290).Draw(blueWagon);
        body(-40).At({0, 120}).Draw(blocks);
        body(-40).Draw(yellowWagon);
        body(250).Draw(engine);
        const struct {
            float x, radius;
        } wheels[] = {{-345, 36}, {-235, 36}, {-95, 36}, {15, 36}, {176, 52}, {278, 36}, {356, 36}};
        // They roll without slipping, turning by the way gone over the radius: 110 / 36 is about
        // 3.1 radians a second, 110 / 52 about 2.1. The one sprite has a radius of 52 at full
        // size.
        for (const auto& [x, radius] : wheels)
            easel.At({x, radius}).Turned(-time * speed / radius * RadiansToDegrees).Scaled(radius / 52).Draw(wheel);
    }

    void PaintSteam(Easel chimney, float time) const {
        constexpr int puffs = 5;
        constexpr float life = 3.5f;
        for (int index = 0; index < puffs; ++index) {
            // The five are one puff at ages 0.7 seconds apart, and age runs from 0 to 1 in 3.5
            // seconds.
            const float age = Cycle(time + life * float(index) / puffs, life);
            const Easel at = chimney.At({-90 * age * age, 230 * age - 20}).Turned(50 * age + 70 * float(index));
            // Opaque until two thirds of its life, then fading to nothing, so its jump back to the
            // chimney isn't seen.
            at.Scaled(0.3f + 0.8f * age).Draw(puff, Color::White.WithAlpha(std::min(1.0f, 3 * (1 - age))));
        }
    }

    static constexpr float speed = 110, railLength = 240;
    static constexpr Color32 sky{255, 186, 116}, horizon{255, 246, 212}, grass{166, 224, 136};
    const Sprite &engine = AdPicture("engine"), &blueWagon = AdPicture("wagon_blue"),
                 &yellowWagon = AdPicture("wagon_yellow"), &wheel = AdPicture("wheel"), &rail = AdPicture("rail"),
                 &teddy = AdPicture("teddy"), &blocks = AdPicture("blocks"), &puff = AdPicture("puff"),
                 &tree = AdPicture("tree"), &fir = AdPicture("fir"), &house = AdPicture("house"),
                 &cloud = AdPicture("cloud"), &farHills = AdPicture("far_hills"), &daisy = AdPicture("daisy"),
                 &poppy = AdPicture("poppy");
};

} // namespace

const InventedAd& WoodenTrainAd() { return PerWorld<WoodenTrain>(); }

} // namespace Orvel::ToolKit::AdvertisementService::StandIn
