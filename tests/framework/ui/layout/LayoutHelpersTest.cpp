/*
 * Lays out small element trees on a screen of known size and compares the outcome with numbers
 * worked out by hand. Element() builds a canvas with one element of 1000 by 400 from JSON, lets
 * the world run a moment so that the component under test does its work, and returns the element.
 * Tests then read its anchors, its children's places or the canvas's own settings. Where only
 * drawing shows the result, a painter that notes columns takes the place of a real one.
 */
#include "corvane/EngineFixture.h"
#include "corvane/graphics/Drawing.h"
#include "corvane/system/Device.h"
#include "corvane/ui/Picture.h"
#include "framework/FrameworkTypes.h"
#include "framework/ui/layout/CanvasScalers.h"
#include "framework/ui/layout/GridLayoutGroups.h"

#include <set>

using namespace Corvane;
using namespace Orvel::Template::Vizu;

namespace {

/// Notes the columns of the screen in which corners lie.
struct ColumnPainter final : Painter {
    // Rounded to whole pixels, and a set, so corners that share a column count once.
    std::set<long> columns;

    std::unique_ptr<Texture> AdoptTexture(TexelLevels&&) override { return nullptr; }
    // A new frame forgets the columns of the one before.
    void Begin(int, int, Color32) override { columns.clear(); }
    void SetClip(std::optional<PixelRect>) override {}
    void Draw(std::span<const Vertex> vertices, std::span<const int>, const Texture*) override {
        for (const Vertex& vertex : vertices) columns.insert(std::lround(vertex.position.x));
    }
    Image Picture() override { return {}; }
};

class LayoutHelpersTest : public EngineTest {
protected:
    LayoutHelpersTest() {
        RegisterFrameworkTypes();
        camera.Owner().tag = "MainCamera";
        Screen::width = 2000;
        Screen::height = 1000;
    }

    /// An element of 1000 by 400 with a component and some children, on a canvas before the camera.
    ElementRect& Element(const std::string& component, int children = 0) {
        std::string list;
        // The comma goes before each child but the first; with no children the list stays empty
        // and the JSON valid.
        for (int i = 0; i < children; ++i) list += std::string(i ? "," : "") + R"({"name": "Part", "rect": {}})";
        SceneObject& root =
            Read(R"({"name": "Part", "rect": {}, "components": [{"type": "Canvas", "space": "Camera"}], "children": [
            {"name": "Own", "id": "own", "rect": {"sizeDelta": [1000, 400]}, "components": [)" +
                 component + R"(], "children": [)" + list + "]}]}");
        // Each call builds another canvas, and this names the latest one.
        canvas = root.Get<Canvas>();
        Run(0.05f);
        return *root.GetTransform().Children()[0]->Owner().Get<ElementRect>();
    }
    static Rect Anchors(const ElementRect& element) { return Rect::Between(element.AnchorMin(), element.AnchorMax()); }

    Camera& camera = Make<Camera>();
    Ref<Canvas> canvas;
};

TEST_F(LayoutHelpersTest, TheSafeAreaCountsFromTheCanvasesOwnPartOfTheScreen) {
    // On a screen of 2000 by 1000 this gives 250 / 2000 = 0.125 to 1 across and 0.125 to 0.875
    // upwards. A direction that is switched off keeps its anchors at 0.5.
    ThisDevice().safeArea = Rect::Between({250, 125}, {2000, 875});
    const std::string safe = R"({"type": "CanvasSafeArea", "FindCanvasOnParents": true, "SafeAreaRect": "#own")";
    EXPECT_EQ(Anchors(Element(safe + R"(, "SafeByHeight": false})")), Rect::Between({0.125f, 0.5f}, {1, 0.5f}));
    EXPECT_EQ(Anchors(Element(safe + R"(, "SafeByWidth": false})")), Rect::Between({0.5f, 0.125f}, {0.5f, 0.875f}));
    ElementRect& element = Element(safe + "}");
    EXPECT_EQ(Anchors(element), Rect::Between({0.125f, 0.125f}, {1, 0.875f}));

    // The canvas now has pixels 500 to 1000 of the height. The lower edge, (125 - 500) / 500, is
    // negative and becomes 0; the upper one is (875 - 500) / 500 = 0.75.
    camera.rect = {0, 0.5f, 1, 0.5f}; // above a banner
    Run(0.05f);
    EXPECT_EQ(Anchors(element), Rect::Between({0.125f, 0}, {1, 0.75f}));
    // With the clock standing still the anchors must follow all the same: 1750 / 2000 = 0.875.
    world.clock.scale = 0;
    ThisDevice().safeArea = Rect::Between({0, 0}, {1750, 1000}); // turned round while the settings are open
    Run(0.05f);
    EXPECT_EQ(Anchors(element), Rect::Between({0, 0}, {0.875f, 1}));
    // An empty safe area is passed over, and the last good anchors stay.
    ThisDevice().safeArea = {}; // a window in the background
    Run(0.05f);
    EXPECT_EQ(Anchors(element), Rect::Between({0, 0}, {0.875f, 1}));
}

TEST_F(LayoutHelpersTest, OnlyAWiderScreenExpands) {
    // The ratios are about 2.22, 1.78 and 1.33. At 1600 by 900, which is 16:9, the canvas still
    // shrinks, so the limit itself doesn't count as wider.
    for (auto [width, match] :
         {std::pair(2000, ScreenMatch::Expand), {1600, ScreenMatch::Shrink}, {1200, ScreenMatch::Shrink}}) {
        Screen::width = width;
        Screen::height = 900;
        Element(R"({"type": "CanvasScalerModeUpdater", "FindCanvasScalerOnParents": true})");
        EXPECT_EQ(canvas->screenMatch, match) << width;
    }
    // Neither told to search its parents nor given a canvas, the component reports one error.
    Element(R"({"type": "CanvasScalerModeUpdater"})");
    EXPECT_THAT(TakeErrors(), testing::ElementsAre(testing::HasSubstr("Miss Canvas")));
}

TEST_F(LayoutHelpersTest, ASettersValuesHoldWhileItIsEnabled) {
    ElementRect& element = Element(R"({"type": "CanvasScalerSetter", "FindCanvasScalerOnParents": true,
                                       "ScaleMode": "ConstantPixelSize", "ReferencePixelsPerUnit": 2})");
    // At a constant pixel size one unit is one pixel, so the canvas is as large as the screen.
    EXPECT_EQ(canvas->Owner().Get<ElementRect>()->Size(), Vector2(2000, 1000));
    EXPECT_EQ(canvas->referencePixelsPerUnit, 2);
    // Switching the object off has to bring back the height of 720 and the 1 pixel per unit from
    // before.
    element.Owner().SetActive(false);
    Run(0.05f);
    EXPECT_NEAR(canvas->Owner().Get<ElementRect>()->Size().y, 720, 0.01f);
    EXPECT_EQ(canvas->referencePixelsPerUnit, 1);
}

TEST_F(LayoutHelpersTest, ASettersPixelsPerUnitSizeBordersAndTiles) {
    Sprite sprite; // 30 units wide, with borders of 5
    sprite.pixels = {0, 0, 60, 60};
    sprite.pixelsPerUnit = 2;
    sprite.borders = {10, 10, 10, 10};
    SceneObject& element =
        Element(R"({"type": "Picture"}, {"type": "CanvasScalerSetter", "FindCanvasScalerOnParents": true,
                                      "ScaleMode": "ConstantPixelSize", "ReferencePixelsPerUnit": 20})")
            .Owner();
    Picture& picture = *element.Get<Picture>();
    picture.sprite = &sprite;
    auto columns = [&](DrawMode mode) {
        // A fresh painter for each mode keeps the columns of one from helping the other to pass.
        ColumnPainter painter;
        picture.drawMode = mode;
        DrawFrame(painter);
        return painter.columns;
    };
    // The element covers columns 500 to 1500. A border is 10 / 2 * 20 = 100 pixels wide, which
    // puts the inner edges at 600 and 1400.
    EXPECT_THAT(columns(DrawMode::Sliced), testing::IsSupersetOf({500, 600, 1400, 1500}));
    // A tile is 60 / 2 * 20 = 600 pixels wide, so the second begins at 1100 and is cut off at
    // 1500.
    EXPECT_THAT(columns(DrawMode::Tiled), testing::IsSupersetOf({500, 1100, 1500}));
}

TEST_F(LayoutHelpersTest, TheAdaptiveGridSpreadsWhatFits) {
    struct Case {
        int cell, children;
        float spacing;
    };
    // Three cells of 200 leave 400 of the 1000, shared among three. Of seven, five fit and leave
    // nothing. With no children, or a cell wider than the grid, the authored 9 stays. The vertical
    // 8 never changes.
    for (Case each : {Case{200, 3, 400 / 3.f}, {200, 7, 0}, {200, 0, 9}, {1001, 2, 9}}) {
        ElementRect& grid = Element(R"({"type": "AdaptiveGridLayoutGroup", "spacing": [9, 8], "cellSize": [)" +
                                        std::to_string(each.cell) + ", 50]}",
                                    each.children);
        EXPECT_EQ(grid.Owner().Get<GridLayoutGroup>()->spacing, Vector2(each.spacing, 8)) << each.children;
    }
}

TEST_F(LayoutHelpersTest, TheCentredGridCentresItsLastLine) {
    auto places = [&](const std::string& values) {
        std::vector<Vector2> all;
        const std::string grid = R"({"type": "CenterGridLayoutGroup", "alignment": [0.5, 0.5], "spacing": [20, 20], )";
        for (Transform* cell : Element(grid + values + "}", 5).Children()) all.push_back(cell->LocalPosition());
        return all;
    };
    // The places are 120 apart, 20 of it spacing, so a cell is 100 wide. The last line has two
    // cells, which stand at -60 and 60 and not under the first two columns.
    EXPECT_EQ(places(R"("constraint": "FixedColumnCount", "constraintCount": 3)"),
              (std::vector<Vector2>{{-120, 60}, {0, 60}, {120, 60}, {-60, -60}, {60, -60}}));
    // Without a fixed count the height decides: three cells need 340 of the 400, four would need
    // 460. The second column then centres its two.
    EXPECT_EQ(places(R"("startAxis": "Vertical")"),
              (std::vector<Vector2>{{-60, 120}, {-60, 0}, {-60, -120}, {60, 60}, {60, -60}}));
}

} // namespace
