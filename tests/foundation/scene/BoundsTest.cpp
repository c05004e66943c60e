/*
 * Measures boxes around the renderers and interface elements below a transform, by their vertices
 * or by the corners of their own boxes, in a space the caller picks. UpdateBounds returns the
 * number of points it took in, which the tests check along with the box. The skin tests put bones
 * under the same fixture and work out by hand where each vertex ends up. Errors in the skin's data
 * have to show as OutOfRange.
 */
#include "corvane/EngineFixture.h"
#include "corvane/animation/LineRenderer.h"
#include "corvane/core/PerWorld.h"
#include "foundation/scene/MeshUtils.h"
#include "foundation/scene/RendererExtensions.h"
#include "foundation/scene/SkinnedMeshHelper.h"

using namespace Corvane;
using namespace Orvel::ToolKit;
using namespace Orvel::ToolKit::MeshUtils;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Optional;

namespace {

// Compares all three coordinates with a small tolerance, since turned points aren't exact; the
// message shows just x and y.
MATCHER_P2(Spans, min, max, "") {
    *result_listener << arg.Min().x << " " << arg.Min().y << " to " << arg.Max().x << " " << arg.Max().y;
    return Distance(arg.Min(), Vector3(min)) < 1e-4f && Distance(arg.Max(), Vector3(max)) < 1e-4f;
}
using At = Vector3;

class BoundsTest : public EngineTest {
protected:
    BoundsTest() {
        mesh->vertices = {{0, 0}, {2, 0}, {0, 2}};
        // These 200 by 100 pixels make 2 by 1 units, starting at the object's origin because the
        // pivot is zero.
        sprite->pixels = {0, 0, 200, 100};
        sprite->pivot = {0, 0};
    }
    SceneObject& Child() { return world.Create("child", &root); }
    SceneObject& Element() {
        SceneObject& element = Read(R"({"name": "element", "rect": {"sizeDelta": [4, 2]}})");
        element.GetTransform().SetParent(&root, false);
        return element;
    }
    std::unique_ptr<Mesh> mesh{Build<Mesh>()};
    std::unique_ptr<Sprite> sprite{Build<Sprite>()};
    Transform& root = world.Create("root").GetTransform();
    // Far from everything the tests build, so a result that wrongly kept the old box would stand
    // out.
    Bounds bounds{{50, 50, 50}, {1, 1, 1}};
};

TEST_F(BoundsTest, WithoutPointsTheBoxStays) {
    root.Owner().Add<SpriteRenderer>().sprite = sprite.get();
    Element().Add<MeshRenderer>();
    Child().Add<MeshFilter>().sharedMesh = mesh.get();
    Child().Add<SpriteRenderer>();
    Child().Add<SkinnedMeshRenderer>();
    // The sprite here doesn't count although it is there: the object also has a line renderer,
    // added first and without points.
    SceneObject& both = Child();
    both.Add<LineRenderer>();
    both.Add<SpriteRenderer>().sprite = sprite.get();
    EXPECT_EQ(UpdateBounds(root, bounds, true, false), 0);
    EXPECT_THAT(bounds, Spans(At(49, 49, 49), At(51, 51, 51)));
    EXPECT_THROW(UpdateBounds(root, bounds, false, false), NullReference); // no sprite, no corners
}

TEST_F(BoundsTest, VerticesFitATurnedMeshMoreCloselyThanCorners) {
    SceneObject& child = Child();
    child.Add<MeshRenderer>();
    child.Add<MeshFilter>().sharedMesh = mesh.get();
    child.GetTransform().SetLocalEulerAngles({0, 0, 45});
    const float r = std::sqrt(2.f);
    // The three vertices turn to (0, 0), (r, r) and (-r, r). The box of the mesh also has a corner
    // at (2, 2), which turns to (0, 2r) and makes the result by corners twice as high.
    EXPECT_EQ(UpdateBounds(root, bounds), 3);
    EXPECT_THAT(bounds, Spans(At(-r, 0), At(r, r)));
    EXPECT_EQ(UpdateBounds(root, bounds, false), 8);
    EXPECT_THAT(bounds, Spans(At(-r, 0), At(r, 2 * r)));
}

TEST_F(BoundsTest, MirroredAndInactiveObjectsCountInTheSpaceThatIsAskedFor) {
    SceneObject& element = Element();
    element.SetActive(false);
    auto& renderer = world.Create("deep", &element.GetTransform()).Add<SpriteRenderer>();
    renderer.sprite = sprite.get();
    renderer.enabled = false;
    renderer.GetTransform().SetLocalScale({-3, 2, 1});
    root.SetLocalPosition({10, 0});
    root.SetLocalEulerAngles({0, 0, 90});
    root.SetLocalScale({2, -1, 1});

    // Four corners of the sprite, scaled to x from -6 to 0 and y from 0 to 2, and four of the
    // element, which reaches from (-2, -1) to (2, 1). Neither the inactive object nor the disabled
    // renderer is left out, and the root's own placement has no influence on this box.
    EXPECT_EQ(UpdateBounds(root, bounds), 8);
    EXPECT_THAT(bounds, Spans(At(-6, -1), At(2, 2)));
    // This form starts from world space and applies the matrix. The point (-6, 2) is scaled to
    // (-12, -2), turned to (2, -12) and moved to (12, -12); the matrix makes it (24, -12, 1). By
    // corners the sprite gives 8 points instead of 4.
    EXPECT_EQ(UpdateBounds(root, Matrix::Of({0, 0, 1}, {}, {2, 1, 1}), bounds, false), 12);
    EXPECT_THAT(bounds, Spans(At(18, -12, 1), At(24, 4, 1)));

    // A count above zero means the box already holds points, so the element's four are added to it
    // rather than replacing it.
    int count = 12;
    UpdateBounds(*element.Get<ElementRect>(), Matrix(), bounds, count);
    EXPECT_EQ(count, 16);
    EXPECT_THAT(bounds, Spans(At(9, -12, 0), At(24, 4, 1)));
}

TEST_F(BoundsTest, CornersAndVerticesComeInTheirOrder) {
    EXPECT_THAT(IterateTransformedBoundingBoxCorners(Bounds::Between({}, {1, 2, 3}), Matrix()),
                ElementsAre(At(0, 0, 0), At(0, 0, 3), At(0, 2, 0), At(0, 2, 3), At(1, 0, 0), At(1, 0, 3), At(1, 2, 0),
                            At(1, 2, 3)));
    auto& filter = Make<MeshFilter>();
    auto& renderer = filter.Owner().Add<SpriteRenderer>();
    const Matrix wide = Matrix::Of({}, {}, {2, 1, 1});
    // Made before mesh and sprite are set: the ranges read them when they are walked through, so
    // the same two give nothing now and points later.
    auto ofMesh = IterateTransformedVertices(filter, wide), ofSprite = IterateTransformedVertices(renderer, wide);
    EXPECT_THAT(ofMesh.ToVector(), IsEmpty());
    EXPECT_THAT(ofSprite.ToVector(), IsEmpty());
    filter.sharedMesh = mesh.get();
    renderer.sprite = sprite.get();
    filter.GetTransform().SetLocalPosition({1, 0});
    // The object's own place comes first and the matrix after it: (2, 0) moves to (3, 0) and
    // widens to (6, 0).
    EXPECT_THAT(ofMesh.ToVector(), ElementsAre(At(2, 0), At(6, 0), At(2, 2)));
    EXPECT_THAT(ofSprite.ToVector(), ElementsAre(At(2, 0), At(2, 1), At(6, 0), At(6, 1)));
}

TEST_F(BoundsTest, MeasuresAndCopiesTextureCoordinates) {
    mesh->vertices = {{-1, -1}, {1, 1}};
    mesh->uv = {{0.25f, 0.75f}, {0.75f, 0.25f}};
    mesh->uv4 = {{3, 1}, {1, 2}};
    mesh->bindPoses.resize(2);
    std::unique_ptr<Mesh> copy(Build<Mesh>());
    // Whatever the target held has to go, even where the source has nothing to put in its place.
    copy->subMeshes.resize(1);
    CopyMesh(*mesh, *copy);
    // Copying a mesh onto itself must not empty it.
    CopyMesh(*copy, *copy);
    EXPECT_EQ(copy->bindPoses.size(), 2u);
    EXPECT_THAT(copy->subMeshes, IsEmpty());
    // The vertices span 2 units but use half of the texture, from 0.25 to 0.75, so the whole
    // texture would span 4. That one direction runs backwards makes no difference.
    EXPECT_EQ(FullUVRect(copy.get()), Rect(-2, -2, 4, 4));
    EXPECT_EQ(CalculateUVBounds(*copy, 3), Rect(1, 1, 2, 1));
    // Sets outside the range and sets without data give an empty rectangle.
    for (int set : {-1, 1, 4}) EXPECT_EQ(CalculateUVBounds(*copy, set), Rect());
    // Both points now have the same height in the texture, which leaves no range to divide by.
    copy->uv[1].y = 0.75f;
    EXPECT_EQ(FullUVRect(copy.get()), Rect());
    EXPECT_EQ(FullUVRect(nullptr), Rect());
}

/// The first vertex hangs on both bones, the second on one by its last slot, the third on none.
class SkinTest : public BoundsTest {
protected:
    SkinTest() {
        // The weights of the first vertex add up to a half and have to be scaled up to one.
        mesh->boneWeights = {{{0, 1}, {0.25f, 0.25f}}, {{0, 0, 0, 1}, {0, 0, 0, 1}}, {}};
        mesh->bindPoses = {Matrix(), Matrix::Of({-1, 0}, {}, Vector3::One)};
        skin.sharedMesh = mesh.get();
        skin.bones = {&Child().GetTransform(), &Child().GetTransform()};
        skin.GetTransform().SetLocalPosition({100, 0});
        skin.bones[0]->SetLocalPosition({0, 4});
        skin.bones[1]->SetLocalScale({-6, 1, 1});
    }
    SkinnedMeshRenderer& skin = Child().Add<SkinnedMeshRenderer>();
};

TEST_F(SkinTest, BonesMoveVerticesByTheirShare) {
    // Bone 0 takes the first vertex to (0, 4). Bone 1 first shifts it to (-1, 0), then scales it
    // to (6, 0); equal shares give (3, 2). The vertex without bones keeps its place and isn't
    // moved by the renderer's own 100.
    EXPECT_THAT(GetSkinnedVertices(&skin, Space::World), Optional(ElementsAre(At(3, 2), At(-6, 0), At(0, 2))));
    // With one bone allowed, just the first slot counts. The second vertex has its weight in the
    // last slot and so stays at (2, 0), which is -98 seen from the renderer.
    EXPECT_THAT(GetSkinnedVertices(&skin, Space::Self, 1), Optional(ElementsAre(At(-100, 4), At(-98, 0), At(-100, 2))));
    world.Destroy(&skin.bones[0]->Owner());
    world.Frame(0.1f);
    // The renderer's own transform stands in for a bone that was destroyed.
    EXPECT_EQ(GetSkinnedVertices(&skin, Space::World, 1)->front(), At(100, 0));
}

TEST_F(SkinTest, TheQualityLimitsTheBones) {
    PerWorld<QualitySettings>().skinWeights = SkinWeights::Unlimited;
    // Zero means that there is no limit.
    EXPECT_EQ(SkinnedMeshHelper::GetMaxBoneCount(&skin), 0);
    EXPECT_EQ(UpdateBounds(root, bounds), 3);
    EXPECT_THAT(bounds, Spans(At(-6, 0), At(3, 2)));

    PerWorld<QualitySettings>().skinWeights = SkinWeights::OneBone;
    UpdateBounds(root, bounds);
    EXPECT_THAT(bounds, Spans(At(0, 0), At(2, 4)));
    // The renderer's own setting goes before the general one: the first vertex is at (3, 2) again,
    // while the second still misses its fourth slot.
    skin.quality = SkinQuality::TwoBones;
    UpdateBounds(root, bounds);
    EXPECT_THAT(bounds, Spans(At(0, 0), At(3, 2)));

    skin.localBounds = {{}, {1, 1, 1}};
    // By corners the stored box is used at the renderer's place, and the bones have no say.
    EXPECT_EQ(UpdateBounds(root, bounds, false), 8);
    EXPECT_THAT(bounds, Spans(At(99, -1, -1), At(101, 1, 1)));
}

TEST_F(SkinTest, NothingIsReadBeyondTheData) {
    skin.bones.resize(80);
    // There are 80 bones but two bind poses, and the lists have to match in length.
    EXPECT_THROW(UpdateBounds(root, bounds), OutOfRange);
    mesh->bindPoses.resize(80);
    mesh->boneWeights[1].bones[3] = 79;
    EXPECT_EQ(GetSkinnedVertices(&skin, Space::World)->at(1), At(102, 0));

    skin.bones.resize(2); // the matrices of the 80 are no longer valid
    int count = 0;
    EXPECT_THROW(UpdateBounds(skin, Matrix(), bounds, count), OutOfRange);
    // The first vertex was taken in before the second asked for bone 79, so after an exception
    // count and box hold a partial result.
    EXPECT_EQ(count, 1);
    mesh->boneWeights.resize(1);
    EXPECT_THROW(UpdateBounds(root, bounds), OutOfRange);
    skin.bones.clear();
    // Without bones there is still one point for each vertex, all of them zero; without a mesh
    // there is no list at all.
    EXPECT_THAT(GetSkinnedVertices(&skin, Space::Self), Optional(ElementsAre(At(), At(), At())));
    skin.sharedMesh = nullptr;
    EXPECT_FALSE(GetSkinnedVertices(&skin, Space::Self));
}

} // namespace
