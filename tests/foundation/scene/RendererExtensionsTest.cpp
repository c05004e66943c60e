/*
 * Checks how CopyTo carries the settings of one renderer to another object or component. Given an
 * object, it reuses a renderer of the same kind or adds one; given a component, it writes to that
 * one even if the kind differs. Whole settings are compared by turning both sides into JSON, while
 * assets are compared by pointer, since copies share them. One test looks at world bounds instead
 * of copying.
 */
#include "foundation/scene/RendererExtensions.h"

#include "corvane/EngineFixture.h"
#include "corvane/animation/LineRenderer.h"
#include "corvane/core/JsonText.h"
#include "corvane/graphics/BillboardRenderer.h"

using namespace Corvane;
using namespace Orvel::ToolKit;

namespace {

class RendererExtensionsTest : public EngineTest {
protected:
    // The text is placed inside the components array, so it must be a complete JSON object.
    SceneObject& With(const std::string& component) {
        return Read(R"({"name": "thing", "components": [)" + component + "]}");
    }
    // Going through the type's own description lets one comparison cover each field that is
    // written to JSON.
    static std::string Data(Component& component) {
        return ToJson(*component.Type(), component.Type()->fromObject(&component), JsonForm::Compact);
    }
    SceneObject& target = world.Create("target");
};

TEST_F(RendererExtensionsTest, CopiesEachKindOntoItsLike) {
    // Each string starts with the type's name and goes on with further keys, because it is pasted
    // right after "type": below.
    for (std::string kind :
         {R"("SpriteRenderer", "flipX": true, "flipY": true, "drawMode": "Tiled", "size": [2, 3],
             "spriteHints": {"tileMode": 1})",
          R"("MeshRenderer", "meshHints": {})",
          R"("SkinnedMeshRenderer", "quality": "TwoBones", "bones": [null], "skinHints": {"motionVectors": true})",
          R"("ParticleSystem", "particleHints": {"pivot": [1, 2, 3]})",
          R"("TrailRenderer", "time": 1, "minVertexDistance": 2, "emitting": false, "autoDestruct": true,
             "stroke": {"capVertices": 3})",
          R"("LineRenderer", "loop": true, "useWorldSpace": false, "stroke": {"endWidth": 3})"}) {
        Renderer& source =
            *With(
                 R"({"enabled": false, "sortingOrder": 4, "color": [1, 0, 0, 1], "hints": {"lightmapIndex": 2}, "type": )" +
                 kind + "}")
                 .Get<Renderer>();
        Renderer* copy = CopyTo(source, target);
        EXPECT_EQ(Data(*copy), Data(source));
        // A second copy finds the renderer made by the first and adds none.
        EXPECT_EQ(CopyTo(source, target), copy);
    }
    // Six renderers and the transform make seven; the source had no mesh filter to bring along.
    EXPECT_EQ(target.Components().size(), 7u); // with its transform, without a mesh filter
}

TEST_F(RendererExtensionsTest, SharesAssets) {
    std::unique_ptr<Mesh> mesh(Build<Mesh>());
    std::unique_ptr<Material> material(Build<Material>());
    std::unique_ptr<Sprite> sprite(Build<Sprite>());
    std::unique_ptr<BillboardAsset> billboard(Build<BillboardAsset>());
    auto& source = Make<MeshRenderer>();
    // A mesh renderer's mesh sits in a MeshFilter beside it, so the copy has to bring that to the
    // target as well.
    source.Owner().Add<MeshFilter>().sharedMesh = mesh.get();
    source.sharedMaterial = material.get();
    source.sprite = sprite.get();
    CopyTo(source, target);
    EXPECT_EQ(target.Get<MeshFilter>()->sharedMesh, mesh.get());
    EXPECT_EQ(target.Get<MeshRenderer>()->sharedMaterial, material.get());
    EXPECT_EQ(target.Get<MeshRenderer>()->sprite, sprite.get());

    auto& picture = Make<SpriteRenderer>();
    picture.sprite = sprite.get();
    CopyTo(picture, target);
    EXPECT_EQ(target.Get<SpriteRenderer>()->sprite, sprite.get());

    auto& far = Make<BillboardRenderer>();
    far.billboard = billboard.get();
    CopyTo(far, target);
    EXPECT_EQ(target.Get<BillboardRenderer>()->billboard, billboard.get());
}

TEST_F(RendererExtensionsTest, WhatIsNotDrawnStillHasItsPlace) {
    std::unique_ptr<BillboardAsset> billboard(Build<BillboardAsset>());
    billboard->size = {4, 2};
    target.GetTransform().SetPosition({5, 6, 0});
    target.GetTransform().SetLocalScale({3, 3, 3});
    auto& far = target.Add<BillboardRenderer>();
    EXPECT_EQ(far.WorldBounds().extents, Vector3());
    far.billboard = billboard.get();
    // Half the asset's size times the scale: 4 / 2 * 3 = 6 and 2 / 2 * 3 = 3.
    EXPECT_EQ(far.WorldBounds().extents, Vector3(6, 3, 0));
    EXPECT_EQ(far.WorldBounds().center, Vector3(5, 6, 0));
    EXPECT_EQ(target.Add<TrailRenderer>().WorldBounds().center, Vector3(5, 6, 0));
}

TEST_F(RendererExtensionsTest, LeavesWhatIsNoSharedSetting) {
    auto &line = Make<LineRenderer>(), &other = Make<LineRenderer>();
    line.positions = {{1, 1}, {2, 2}};
    line.color = Color::Black;
    line.sortingOrder = 3;
    CopyTo(line, other);
    // The points aren't copied: other keeps the two zero points a new line starts with.
    EXPECT_THAT(other.positions, testing::ElementsAre(Vector3(), Vector3()));
    auto& sprite = Make<SpriteRenderer>();
    CopyTo(line, sprite);
    EXPECT_EQ(sprite.sortingOrder, 3);
    // Between these different kinds the sorting order passes over, but the color stays the
    // sprite's own.
    EXPECT_EQ(sprite.color, Color::White);
}

TEST_F(RendererExtensionsTest, CopiesACanvasRenderer) {
    auto& source = *With(R"({"type": "CanvasRenderer", "cull": true, "cullTransparentMesh": false, "materialCount": 1,
        "hasPopInstruction": true, "popMaterialCount": 2, "clippingSoftness": [3, 4]})")
                        .Get<CanvasRenderer>();
    CopyTo(source, target.Add<CanvasRenderer>());
    EXPECT_EQ(Data(*target.Get<CanvasRenderer>()), Data(source));
}

} // namespace
