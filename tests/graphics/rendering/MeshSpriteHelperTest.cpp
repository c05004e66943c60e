/*
 * Checks the vertices, texture coordinates and triangles of sprite meshes, first through a
 * finished scene object and then by changing a mesh in place.
 */
#include "graphics/rendering/MeshSpriteHelper.h"

#include "graphics/PictureFixture.h"

using namespace Corvane;
using namespace Orvel::ToolKit::Utilities;
using namespace MeshSpriteHelper;
using namespace testing;
using Points = std::vector<Vector3>;
using Uvs = std::vector<Vector2>;

namespace {

using MeshSpriteHelperTest = PictureTest;

TEST_F(MeshSpriteHelperTest, MakesAnObjectThatLiesFlat) {
    const SceneObject& object = MeshSpriteHelper::Sprite(Bounds::Between({0, 5, 0}, {2, 9, 1}), true);
    EXPECT_EQ(object.name, "sprite");
    EXPECT_TRUE(object.Get<MeshRenderer>());
    const Mesh& mesh = Own(*object.Get<MeshFilter>()->sharedMesh);
    EXPECT_EQ(mesh.vertices, (Points{{0, 0, 0}, {0, 0, 1}, {2, 0, 1}, {2, 0, 0}}));
    EXPECT_EQ(mesh.uv, (Uvs{{0, 0}, {0, 1}, {1, 1}, {1, 0}}));
    EXPECT_EQ(mesh.normals, Points(4, {0, 0, -1}));
    EXPECT_THAT(mesh.triangles, ElementsAre(0, 1, 2, 0, 2, 3));
    // 32 of 128 is a quarter, so X is 10 + 100 / 4 = 35 and the width 25; the full 64 of 64 keeps
    // the height.
    EXPECT_EQ(SpriteSubregion({10, 10, 100, 50}, {32, 0, 32, 64}, {128, 64}), (Rect{35, 10, 25, 50}));
}

TEST_F(MeshSpriteHelperTest, TurnsCornersByTheirIndexAndKeepsWhatIsNotGiven) {
    Mesh& mesh = Own(SpriteMesh(Rect(), false));
    const Uvs before = mesh.uv;
    // Corner i takes the value of corner (i - index) mod 4: index 1 starts the vertices at the
    // last corner, (2, 0), and -5 starts uv2 at the second, (0, 4). The empty argument leaves uv
    // as it was.
    SetSpriteMesh(mesh, Matrix{.origin = {5, 0, 0}}, {0, 0, 2, 1}, 1, {}, 0, Rect{0, 0, 3, 4}, -5);
    EXPECT_EQ(mesh.vertices, (Points{{2, 0}, {0, 0}, {0, 1}, {2, 1}}));
    EXPECT_EQ(mesh.uv2, (Uvs{{0, 4}, {3, 4}, {3, 0}, {0, 0}}));
    EXPECT_EQ(mesh.uv, before);
    EXPECT_THAT(mesh.uv3, IsEmpty());
}

} // namespace
