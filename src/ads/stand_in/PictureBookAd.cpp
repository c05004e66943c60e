/*
 * Paints a book that turns its pages among stars and clouds. The number of the spread, the angle
 * of the turning leaf and the twinkling all follow from the time alone, so nothing is kept between
 * frames and the pages run on without end. PaintBook decides which pages can be seen, and
 * PaintPage shapes each of them as a row of points for Easel::Bend.
 */
#include "ads/stand_in/InventedAd.h"

#include "corvane/animation/Ease.h"
#include "corvane/core/PerWorld.h"
#include "corvane/math/Interpolate.h"

#include <array>

namespace Orvel::ToolKit::AdvertisementService::StandIn {

using namespace Corvane;

namespace {

/// A book floats in the night and turns its own pages.
class PictureBook final : public InventedAd {
public:
    PictureBook() : InventedAd("book") {}

private:
    void PaintScene(const Stage& stage, float time) const override {
        const Easel& easel = stage.easel;
        easel.Shade(stage.whole, dusk, night);
        const Vector2 words =
            stage.isWide ? Vector2(-322, stage.height * 0.55f) : Vector2(0, stage.height * 0.8f - 130);
        // The stars keep out of the room around the words, so that these can be read.
        PaintStars(easel, stage.whole, Rect::Between(words - Vector2(260, 115), words + Vector2(260, 100)), time);
        PaintClouds(stage, time);

        const Vector2 home = stage.isWide ? Vector2(262, stage.height * 0.52f) : Vector2(0, stage.height * 0.37f);
        const Easel floating = easel.At(home + Vector2(0, 8 * Swing(time, 5))).Scaled(0.9f);
        floating.Scaled({5.2f, 4}).Draw(glow);
        PaintBook(floating.Turned(3 + Swing(time, 7)), time);
        PaintWords(easel.At(words));
    }

    void PaintBackdrop(Easel easel, Rect whole) const override {
        easel.Shade(whole, Lerp<Color>(night, dusk, 0.6f), night);
    }
    void PaintEmblem(Easel easel) const override { PaintBook(easel.At({20, -3}).Turned(3).Scaled(0.18f), 0); }
    void PaintOrnament(Easel easel, int number) const override {
        const float up = number % 3 ? 18 : -18;
        easel.At({-34, up}).Turned(14).Scaled(number % 2 ? 0.42f : 0.32f).Draw(star);
        easel.At({36, -up}).Turned(-20).Scaled(0.2f).Draw(star);
    }

    /// One in each square of the sky, each a little out of its place.
    void PaintStars(Easel easel, Rect sky, Rect keptFree, float time) const {
        // The swings of `number` serve as scatter that is the same in every frame. A star moves at
        // most 54 units from the middle of its square, so neighbours stay at least 42 apart.
        constexpr float square = 150;
        float number = 0;
        for (float y = sky.YMax() - square / 2; y > 150; y -= square) {
            for (float x = sky.x + square / 2; x < sky.XMax() + square / 2; x += square, ++number) {
                const Vector2 place =
                    Vector2(x, y) + Vector2(Swing(number, 2.71f), Swing(number, 3.83f)) * square * 0.36f;
                // The loop still counts a star that is left out, so the others keep their place
                // and size wherever the words are.
                if (keptFree.Contains(place)) continue;
                const float size = 0.22f + 0.1f * Swing(number, 4.37f);
                // From 0.6 to 1. The number shifts the phase, so that the stars don't twinkle
                // together.
                const float light = 0.8f + 0.2f * Swing(time + number * 1.3f, 3);
                easel.At(place).Turned(number * 31).Scaled(size * light).Draw(star, Color::White.WithAlpha(light));
            }
        }
    }

    void PaintClouds(const Stage& stage, float time) const {
        const struct {
            float height, shift;
            Color32 color;
        } rows[] = {{120, 100, {166, 136, 224}}, {56, 0, {204, 178, 242}}, {-4, 120, {236, 220, 255}}};
        // From the back row to the front one, each lower and lighter. The shifts stagger the rows,
        // so that the clouds of one stand before the gaps of another.
        for (const auto& row : rows) {
            const float first = stage.whole.x - row.shift + 14 * Swing(time + row.height, 9);
            // The height follows from the distance to the first cloud, not from x, so a cloud
            // doesn't bob while its row drifts.
            for (float x = first; x < stage.whole.XMax() + 200; x += 250)
                stage.easel.At({x, row.height + 12 * Swing(x - first, 770)}).Scaled(1.4f).Draw(cloud, row.color);
        }
        constexpr Color32 lowest{226, 212, 252};
        // Fills what lies below the safe part; its height is 0 if there is nothing.
        stage.easel.Shade({stage.whole.x, stage.whole.y, stage.whole.width, -stage.whole.y}, lowest, lowest);
    }

    void PaintBook(Easel easel, float time) const {
        constexpr float spreadTime = 4, turnTime = 1.5f;
        // A spread stays for 4 seconds, and its leaf turns in the last 1.5 of them. At 9 seconds
        // `left` is 4: page 4 lies at the left, page 5 at the right on top of page 7, and page 6
        // is the back of page 5. At 12 seconds `left` becomes 6, and pages 6 and 7 already lie
        // where the new spread wants them, so the change can't be seen.
        const std::size_t left = 2 * std::size_t(time / spreadTime);
        const float timeLeft = spreadTime * (1 - Cycle(time, spreadTime));
        const float turn = Eased(Ease::InOutSine, Clamp01(1 - timeLeft / turnTime));
        easel.Draw(binding);
        PaintPage(easel, left, 1);
        PaintPage(easel, left + 3, 0);
        // The leaf shows its back from the middle of the turn on, when it stands upright and has
        // no width, so the change of picture is hidden.
        PaintPage(easel, turn < 0.5f ? left + 1 : left + 2, turn);
    }

    /// `turn` goes from 0, where it lies at the right, to 1 at the left. Even pages are the backs of their leaves.
    void PaintPage(Easel easel, std::size_t number, float turn) const {
        // The count of pictures is even, so coming round again keeps fronts as fronts and backs as
        // backs: page 5 shows the same one as page 1.
        const Sprite& page = *pages[number % pages.size()];
        std::array<Vector2, 13> edge;
        // `lift` is 0 while the page lies at either side and 1 halfway through the turn.
        const float piece = page.Size().x / (edge.size() - 1), lift = Swing(turn, 2);
        edge[0] = {0, -page.Size().y / 2};
        for (std::size_t i = 1; i < edge.size(); ++i) {
            const float out = float(i) / (edge.size() - 1), angle = 180 * turn * DegreesToRadians;
            const float arch = 0.5f * (1 - out) * (1 - out) * (1 - out) - 0.06f;
            // Twelve equal steps from the spine outwards. The cosine takes the page from full
            // width at the right through none to full width at the left; the arch rises steeply
            // near the spine and sinks slightly at the outer edge.
            edge[i] = edge[i - 1] + Vector2(std::cos(angle), arch + 0.5f * lift * (1 - out)) * piece;
        }
        // At the left the points run from the spine to the left, but Bend puts the left side of
        // the picture at the first point. Without this the backs would be mirrored.
        if (number % 2 == 0) std::ranges::reverse(edge);
        const float light = 1 - 0.1f * lift;
        easel.Bend(page, edge, {light, light, light, 1});
    }

    static constexpr Color32 night{40, 38, 110}, dusk{132, 92, 196};
    const Sprite &binding = AdPicture("binding"), &star = AdPicture("star"), &glow = AdPicture("glow"),
                 &cloud = AdPicture("cloud");
    const std::array<const Sprite*, 4> pages{&AdPicture("page_1"), &AdPicture("page_2"), &AdPicture("page_3"),
                                             &AdPicture("page_4")};
};

} // namespace

const InventedAd& PictureBookAd() { return PerWorld<PictureBook>(); }

} // namespace Orvel::ToolKit::AdvertisementService::StandIn
