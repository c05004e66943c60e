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
        const Rect& whole = stage.whole;
        const float ground = stage.isWide ? 130 + (stage.height - 720) * 0.3f : stage.height * 0.26f;
        const Easel land = stage.easel.At({0, ground});
        stage.easel.Shade(whole, horizon, sky);
        Repeat(land.At({0, (stage.height - ground) * 0.6f}), whole, 760, time * 10 - 200, [&](Easel at) {
            at.Scaled(0.7f).Draw(cloud, Color::White.WithAlpha(0.7f));
            at.At({350, stage.height * 0.25f}).Scaled(0.5f).Draw(cloud, Color::White.WithAlpha(0.7f));
        });
        land.Stretch(farHills, {whole.x, 20, whole.width, 220}, Color32(255, 246, 190));
        Repeat(land.At({0, 36}), whole, 820, time * speed * 0.45f, [&](Easel at) {
            at.Draw(tree);
            at.At({130, 0}).Scaled(0.8f).Draw(fir);
            at.At({370, 0}).Draw(house);
            at.At({600, 0}).Draw(fir);
        });
        stage.easel.Shade(Rect::Between(whole.Min(), {whole.XMax(), ground + 44}), Color32(88, 182, 110), grass);
        Repeat(land.At({0, -70}), whole, 390, time * speed * 1.25f, [&](Easel at) {
            at.At({0, -24}).Scaled(0.7f).Draw(daisy);
            at.At({170, -50}).Scaled(0.8f).Draw(poppy);
        });

        const float scale = stage.isWide ? 1 : 0.8f;
        const Rect wider{whole.x / scale, 0, whole.width / scale, 0};
        Repeat(land.Scaled(scale), wider, railLength, time * speed, [&](Easel at) { at.Draw(rail); });
        PaintSteam(land.Scaled(scale).At({332, 250}), time);
        PaintTrain(land.Scaled(scale), time);
        PaintWords(stage.easel.At(stage.isWide ? Vector2(-90, (stage.height + ground + 290) / 2)
                                               : Vector2(0, stage.height * 0.8f - 130)));
    }

    void PaintBackdrop(Easel easel, Rect whole) const override {
        easel.Shade(whole, horizon, sky);
        for (float x = 610; x < whole.width; x += 190) {
            for (float side : {-1.0f, 1.0f}) {
                easel.At({side * x, 6}).Scaled(0.32f).Draw(tree);
                easel.At({side * (x + 80), 6}).Scaled(0.28f).Draw(fir);
            }
        }
        easel.Shade({whole.x, 0, whole.width, 12}, grass, grass);
    }

    void PaintEmblem(Easel easel) const override { PaintTrain(easel.At({-4, -40}).Scaled(0.25f), 0); }

    /// Paints the same again and again across the stage, after it has moved so far to the left.
    static void Repeat(Easel easel, Rect across, float distance, float moved, const auto& paint) {
        const float first = (std::floor(across.x / distance) - 1 - Cycle(moved, distance)) * distance;
        for (float x = first; x < across.XMax() + distance; x += distance) paint(easel.At({x, 0}));
    }

    void PaintTrain(Easel easel, float time) const {
        auto body = [&](float x) { return easel.At({x, 2 + 2 * Swing(time - x / 900, 0.6f)}); };
        body(-290).At({0, 168}).Turned(5 * Swing(time, 1.8f)).Draw(teddy);
        body(-290).Draw(blueWagon);
        body(-40).At({0, 120}).Draw(blocks);
        body(-40).Draw(yellowWagon);
        body(250).Draw(engine);
        const struct {
            float x, radius;
        } wheels[] = {{-345, 36}, {-235, 36}, {-95, 36}, {15, 36}, {176, 52}, {278, 36}, {356, 36}};
        for (const auto& [x, radius] : wheels)
            easel.At({x, radius}).Turned(-time * speed / radius * RadiansToDegrees).Scaled(radius / 52).Draw(wheel);
    }

    void PaintSteam(Easel chimney, float time) const {
        constexpr int puffs = 5;
        constexpr float life = 3.5f;
        for (int index = 0; index < puffs; ++index) {
            const float age = Cycle(time + life * float(index) / puffs, life);
            const Easel at = chimney.At({-90 * age * age, 230 * age - 20}).Turned(50 * age + 70 * float(index));
            at.Scaled(0.3f + 0.8f * age).Draw(puff, Color::White.WithAlpha(std::min(1.0f, 3 * (1 - age))));
        }
    }

    static constexpr float speed = 110, railLength = 240;
    static constexpr Color32 sky{255, 196, 128}, horizon{255, 248, 218}, grass{150, 216, 128};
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
