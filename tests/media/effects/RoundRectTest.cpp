/*
 * Draws rounded rectangles with a software painter and checks single pixels, the values handed to
 * the material and the colliders. Shapes are built from JSON, either in the world or on a canvas,
 * and Frame advances the world, draws it and keeps the picture that At reads. One unit is one
 * pixel, so expected edges follow directly from sizes and positions. A painter that counts new
 * textures shows when a shape's picture is computed anew, which is to happen for new values and
 * once a size has come to rest.
 */
#include "corvane/ContentFixture.h"
#include "corvane/graphics/Camera.h"
#include "corvane/graphics/Drawing.h"
#include "corvane/platform/SoftwarePainter.h"
#include "media/MediaTypes.h"
#include "media/effects/RoundRectGraphic.h"
#include "media/effects/RoundRectMesh.h"

namespace Orvel::ToolKit::Effects {
namespace {

using namespace Corvane;

struct CountingPainter final : Painter {
    std::unique_ptr<Texture> AdoptTexture(TexelLevels&& levels) override {
        // The comma yields the texture after counting it, so the count rises by one per computed
        // picture.
        return ++textures, real.AdoptTexture(std::move(levels));
    }
    void Begin(int width, int height, Color32 clear) override { real.Begin(width, height, clear); }
    void SetClip(std::optional<PixelRect> clip) override { real.SetClip(clip); }
    void Draw(std::span<const Vertex> vertices, std::span<const int> indices, const Texture* texture) override {
        real.Draw(vertices, indices, texture);
    }
    Image Picture() override { return real.Picture(); }

    SoftwarePainter real{1};
    int textures = 0;
};

/// A black screen of 200 by 100 pixels, each of them one unit of the world and of the canvas.
class RoundRectTest : public ContentTest {
protected:
    RoundRectTest() {
        RegisterMediaTypes();
        Screen::width = 200, Screen::height = 100;
        // This is half the height of the view, so 100 units fill the 100 pixels.
        Make<Camera>().orthographicSize = 50;
    }
    ~RoundRectTest() override { EndWorld(); } // before the painter

    RoundRectMesh& InWorld(const std::string& fields) {
        return *Read(R"({"name": "x", "components": [{"type": "RoundRectMesh", )" + fields + "}]}")
                    .Get<RoundRectMesh>();
    }
    /// The last of these elements.
    RoundRectGraphic& OnCanvas(const std::string& elements) {
        auto& canvas =
            Read(R"({"name": "x", "rect": {}, "components": [{"type": "Canvas", "referenceSize": [200, 100]}],
                                "children": [)" +
                 elements + "]}");
        return *canvas.GetAllInChildren<RoundRectGraphic>().back();
    }
    void Frame() {
        // Drawing happens inside the world's frame, and the picture is read once that is over.
        world.Frame(1 / 60.f, [&] { DrawFrame(painter); });
        picture = painter.Picture();
    }
    /// Counted from the middle, upwards.
    Color32 At(int x, int y) const { return picture.At(100 + x, 49 - y); }

    CountingPainter painter;
    Image picture;
};

TEST_F(RoundRectTest, TheSourceGivesWhatIsNotOverridden) {
    WriteContent("source.json", R"({"shader": "OrvelUI/RoundRect", "keywords": ["_GRADIENT_RADIAL", "_GRADIENT_LINEAR"],
        "floats": {"_BorderRadius": 7}, "colors": {"_GradientColor1": [1, 0, 0]},
        "vectors": {"_GradientXYWH": [5, 5, 9, 9], "_ShadowXYSB": [1, 2, 3, 4]}})");
    auto& shape = InWorld(R"("material": "source", "roundRect": {"overrides": "gradientPosition", "borderRadius": 3,
        "gradientPosition": [2, 3], "gradientSize": [4, 4], "gradientType": "Radial"})");
    // The shape's own radius of 3 is not named in its overrides, so the source's 7 holds.
    EXPECT_EQ(shape.mat.BorderRadius, 7);
    // Overriding the position replaces the whole vector: the size becomes 1 by 1, neither the
    // source's 9 nor the shape's 4.
    EXPECT_EQ(shape.mat.GradientXYWH, Vector4(2, 3, 1, 1));
    EXPECT_EQ(shape.mat.ShadowXYSB, Vector4(1, 2, 3, 4));
    // The source has both keywords, and linear takes precedence.
    EXPECT_TRUE(shape.mat.isLinear && !shape.mat.isRadial);

    // With a different shader the material no longer acts as a source, so the shape's own values
    // count.
    shape.material->shader = "another";
    world.Frame(0);
    EXPECT_EQ(shape.mat.BorderRadius, 3);
    EXPECT_EQ(shape.mat.GradientXYWH, Vector4(2, 3, 4, 4));
    EXPECT_FALSE(shape.mat.isLinear || shape.mat.isRadial) << "both colours are white";
}

TEST_F(RoundRectTest, DisplacementMovesTheOutlineAndTheQuadLeavesRoom) {
    auto& shape = InWorld(R"("size": [100, 40], "roundRect": {"displaceConst": 0.5, "displaceFactor": 10})");
    EXPECT_EQ(shape.mat.QuadXYWH, Vector4(0, 0, 100, 40));
    const Mesh& mesh = *shape.Owner().Get<MeshFilter>()->sharedMesh;
    // Displacement can reach 0.5 * 10 = 5 units outwards, so the corner moves from (50, 20) to
    // (55, 25). Texture coordinates keep the scale of the plain rectangle: -55 / 100 and -25 / 40.
    EXPECT_EQ(mesh.vertices[2], Vector3(55, 25));
    EXPECT_EQ(mesh.uv[0], Vector2(-0.55f, -0.625f));

    struct BlackThenRed final : TextureSource {
        const Texture* GetTexture(Painter&) override { return nullptr; }
        Image ReadImage() const override {
            Image page(6, 1, Color::Black);
            // The sprite covers columns 2 to 5, black then red. Column 0 is a trap: reading the
            // whole page instead of the sprite's part would find red on the left.
            page.At(0, 0) = page.At(4, 0) = page.At(5, 0) = {255, 0, 0};
            return page;
        }
    };
    OwnAsset<Sprite> sprite;
    sprite.Get().source = std::make_shared<BlackThenRed>();
    sprite.Get().pixels = {2, 0, 4, 1};
    shape.roundRect.displaceTexture = &sprite.Get();
    Frame();
    // Black gives (0 - 0.5) * 10 = -5 and puts the left edge at 15; red gives +5 and puts the
    // right edge at 25.
    EXPECT_THAT((std::vector{At(-35, 14).r, At(-35, 15).r, At(35, 24).r, At(35, 25).r}),
                testing::ElementsAre(255, 0, 255, 0));
}

TEST_F(RoundRectTest, GradientBorderAndShadowLieWhereTheyShould) {
    Camera::All().front()->backgroundColor = Color::White;
    auto& shape = InWorld(R"("size": [100, 40], "roundRect": {"gradientType": "Linear", "gradientRelative": true,
        "gradientAngle": 90, "gradientColor0": [1, 0, 0], "gradientColor1": [0, 1, 0], "borderSize": 2,
        "borderColor": [0, 0, 1], "shadowColor": [0, 0, 0, 0.8], "shadowPosition": [10, -20]})");
    Frame();
    // The pixel's centre at 10.5 is 30.5 above the lower edge of a shape 40 high.
    EXPECT_NEAR(At(0, 10).g, 255 * 30.5 / 40, 1);
    EXPECT_EQ(At(48, 0), Color32(0, 0, 255));
    EXPECT_EQ(At(50, 10), Color32(Color::White));
    // The last pixel of the shadow, which spans x from -40 to 60 and y from -40 to 0: black at 0.8
    // over white leaves 0.2 * 255 = 51.
    EXPECT_NEAR(At(59, -40).r, 51, 1);
    // The union of the body and its shifted shadow.
    EXPECT_EQ(shape.total_rect, Rect(-50, -40, 110, 60));

    shape.color.a = 0.5f;
    // Several frames, so that an alpha multiplied into the stored shadow colour again and again
    // would show. It must stay 0.8 * 0.5 = 0.4, which leaves 0.6 * 255 = 153.
    for (int i = 0; i < 3; ++i) Frame();
    EXPECT_FLOAT_EQ(shape.mat.ShadowColor.a, 0.4f);
    EXPECT_NEAR(At(59, -40).r, 153, 1);

    shape.color = {0, 1, 1, 1};
    shape.roundRect.shadowColor = {1, 0, 0, 1};
    Frame();
    EXPECT_EQ(At(0, 10).r, 0);
    EXPECT_EQ(At(59, -40), Color32(255, 0, 0)) << "the tint is not for the shadow";

    shape.color.a = 0;
    Frame();
    // An invisible shadow no longer widens the rectangle.
    EXPECT_EQ(shape.total_rect, shape.rect());
}

TEST_F(RoundRectTest, AnEdgeIsOnePixelWideAtEverySize) {
    // The radius of 5 is limited to half the size, so this is a circle of radius 1 and the scale
    // below is its radius in pixels.
    auto& disc = InWorld(R"("size": [2, 2], "roundRect": {"borderRadius": 5})");
    for (float radius : {3.f, 47.3f, 11.f}) {
        disc.GetTransform().SetLocalScale(Vector3::One * radius);
        Frame();
        // The second frame has an unchanged size, at which the picture is computed to fit.
        Frame();
        float worst = 0;
        for (int y = -50; y < 50; ++y)
            for (int x = -50; x < 50; ++x) {
                // Ideal coverage falls from 1 to 0 over one pixel across the outline, measured at
                // the pixel's centre.
                const float inside = radius + 0.5f - Length(Vector2(float(x) + 0.5f, float(y) + 0.5f));
                worst = std::max(worst, std::abs(At(x, y).r - 255 * std::clamp(inside, 0.f, 1.f)));
            }
        EXPECT_LT(worst, 3) << radius;
    }
}

TEST_F(RoundRectTest, ThePictureIsComputedOnlyForNewValuesAndForASizeAtRest) {
    auto& shape = OnCanvas(R"({"name": "x", "rect": {"sizeDelta": [30, 20]}, "components": [{"type": "RoundRectGraphic",
        "roundRect": {"borderRadius": 5, "shadowPosition": [2, 2]}}]})");
    ElementRect& rect = shape.GetElement();
    // Applies the change before each frame, with i counting from 1, and returns how many pictures
    // these frames cost.
    auto computedIn = [&](int frames, auto change) {
        const int before = painter.textures;
        for (int i = 1; i <= frames; ++i) change(float(i)), Frame();
        return painter.textures - before;
    };
    auto rest = [](float) {};
    EXPECT_EQ(computedIn(3, rest), 1);
    // Movement, rotation and tint, alpha included, reuse the picture.
    EXPECT_EQ(computedIn(4,
                         [&](float i) {
                             rect.SetAnchoredPosition({0.3f * i, 0});
                             rect.SetLocalEulerAngles({0, 0, 45 * i});
                             shape.color = {1, 1 / i, 1, 1 / i};
                         }),
              0);
    EXPECT_EQ(computedIn(4, [&](float i) { rect.SetSize({30 + 5 * i, 20}); }), 0);
    // The last width is 50 around x = 1.2, so it reaches 26.2; at the first width of 30 this pixel
    // would be empty.
    EXPECT_GT(At(24, 0).r, 0) << "stretched";
    EXPECT_EQ(computedIn(3, rest), 1);
    // The same value is assigned three times, and only the first assignment is a change.
    EXPECT_EQ(computedIn(3, [&](float) { shape.roundRect.borderSize = 1; }), 1);
    EXPECT_EQ(computedIn(4, [&](float i) { rect.SetLocalScale(Vector3::One / (1 + i)); }), 0);
    EXPECT_EQ(computedIn(3, rest), 1);
    // The picture was computed at a scale of 0.2. It serves up to 0.4, is replaced at 0.5, and
    // that one lasts up to 1.0, the final step.
    EXPECT_EQ(computedIn(8, [&](float i) { rect.SetLocalScale(Vector3::One * (0.2f + i / 10)); }), 1)
        << "at more than twice the size";
}

TEST_F(RoundRectTest, ImpossibleSizesDrawNothing) {
    auto& shape = InWorld(R"("roundRect": {"borderRadius": 5, "shadowPosition": [3, 3]})");
    // Neither body nor shadow may appear for a width of zero, a negative size or one that is not
    // finite.
    for (Vector2 size : {Vector2(0, 10), {-10, -10}, {NAN, 10}, {INFINITY, 10}}) {
        shape.size = size;
        Frame();
        EXPECT_EQ(picture, Image(200, 100, Color::Black));
    }
}

TEST_F(RoundRectTest, TheTouchAreaFollowsSizeAndScale) {
    struct Case {
        Vector2 size, scale;
        float radius;
        Vector2 box;
        float edge;
    };
    auto& shape = InWorld(R"("pivot": [0, 0.5])");
    auto& collider = *shape.Owner().Get<BoxCollider2D>();
    // The edge radius is the corner radius times the smaller absolute scale, and the box shrinks
    // by that edge in local units. At scale (2, 1) the edge is 10, so the box loses 2 * 10 / 2 in
    // x and 2 * 10 in y: 90 by 80. The box does not go below 1 by 1, and a scale of zero takes the
    // plain radius off instead of dividing.
    for (Case c : {Case{{100, 100}, {2, 1}, 10, {90, 80}, 10},
                   {{100, 100}, {-1, 2}, 10, {80, 90}, 10},
                   {{10, 10}, {1, 1}, 20, {1, 1}, 20},
                   {{100, 100}, {0, 0}, 10, {80, 80}, 0}}) {
        shape.size = c.size;
        shape.roundRect.borderRadius = c.radius;
        shape.GetTransform().SetLocalScale({c.scale.x, c.scale.y, 1});
        world.Frame(0);
        EXPECT_EQ(collider.size, c.box);
        EXPECT_EQ(collider.edgeRadius, c.edge);
        // The pivot is at the left edge, so the middle lies half a width to the right.
        EXPECT_EQ(collider.offset, Vector2(c.size.x / 2, 0));
    }
    shape.raycastTarget = false;
    world.Frame(0);
    EXPECT_FALSE(collider.enabled);
}

TEST_F(RoundRectTest, BothKindsFitToTheirChildren) {
    // Closes the component and the object that the two texts below leave open.
    const std::string rest = R"("roundRect": {"fitToChildren": true, "fitMargin": [5, 5]}}],
        "children": [{"name": "x", "rect": {"anchoredPosition": [9, 0], "sizeDelta": [80, 30]}}]})";
    auto& graphic = OnCanvas(R"({"name": "x", "rect": {}, "components": [{"type": "RoundRectGraphic", )" + rest);
    auto& mesh = *Read(R"({"name": "x", "components": [{"type": "RoundRectMesh", )" + rest).Get<RoundRectMesh>();
    Run(0.1f);
    // The child's 80 by 30 plus a margin of 5 on both sides.
    EXPECT_EQ(graphic.GetElement().Size(), Vector2(90, 40));
    EXPECT_EQ(mesh.size, Vector2(90, 40));
    // The child sits at x = 9, so the mesh has to be centred there as well as resized.
    EXPECT_NEAR(mesh.Owner().Get<MeshRenderer>()->WorldBounds().center.x, 9, 1e-4);
}

TEST_F(RoundRectTest, AShadowObjectDrawsOnlyTheShadowFollowsAndGoesWithItsOwner) {
    const std::string look = R"("shadowObject": "#shadow",
        "roundRect": {"shadowColor": [1, 0, 0, 0.5], "shadowPosition": [0, -10]}}]})";
    auto check = [&](auto& owner) {
        // Copied, because the owner is destroyed before this reference is looked at again.
        const auto shadow = owner.shadowObject;
        // A frame at scale zero comes first, to show that the shadow object recovers from it.
        owner.GetTransform().SetLocalScale({});
        Frame();
        owner.GetTransform().SetLocalScale({2, 1, 1});
        owner.GetTransform().SetLocalPosition({30, 0});
        Frame();
        Frame();
        EXPECT_EQ(At(49, 0), Color32(Color::White));
        // Half red over black is 128; drawn by both objects it would be about 191.
        EXPECT_EQ(At(49, -20), Color32(128, 0, 0)) << "once, not by both";
        EXPECT_EQ(At(50, -20), Color32(Color::Black));
        owner.color.a = 0;
        Frame();
        // This point lies within the body but above the shadow, so a body drawn by the shadow
        // object would show.
        EXPECT_EQ(At(49, 5), Color32(Color::Black)) << "the shadow object has no body";
        world.Destroy(&owner.Owner());
        world.Frame(0);
        EXPECT_FALSE(shadow);
    };
    auto& graphic = OnCanvas(R"({"name": "x", "rect": {}, "components": [{"type": "RoundRectGraphic", "id": "shadow"}]},
        {"name": "x", "rect": {"sizeDelta": [20, 20]}, "components": [{"type": "RoundRectGraphic", )" +
                             look);
    EXPECT_FALSE(graphic.shadowObject->catchesTouches);
    check(graphic);

    auto& pair =
        Read(R"({"name": "x", "children": [{"name": "x", "components": [{"type": "RoundRectMesh", "id": "shadow"}]},
        {"name": "x", "components": [{"type": "RoundRectMesh", "size": [20, 20], )" +
             look + "]}");
    // The first collider found belongs to the shadow object, which must not take touches.
    EXPECT_FALSE(pair.GetInChildren<BoxCollider2D>()->enabled);
    check(*pair.GetAllInChildren<RoundRectMesh>().back());
}

} // namespace
} // namespace Orvel::ToolKit::Effects
