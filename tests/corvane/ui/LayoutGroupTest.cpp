/*
 * Checks where layout groups put their elements and when they do it again. Begin reads a group
 * with three elements around the given component and runs a frame, so that the layout is done when
 * it returns. All pivots are at the lower left, so PlaceOf gives the lower left corner of an
 * element measured from that of the group. The later tests run another frame after each change
 * before they look at the places.
 */
#include "corvane/ui/LayoutGroup.h"

#include "corvane/EngineFixture.h"

#include <array>

using namespace Corvane;
using testing::ElementsAre;

namespace {

class LayoutGroupTest : public EngineTest {
protected:
    /// A group of 200 x 100 with its lower left corner at 0, 0, and three elements of 20 x 10, 40 x 20 and 20 x 10.
    void Begin(const char* values) {
        // The third element is anchored to the upper right corner, yet its expected places are
        // measured like those of the others, so the group has to make up for anchors.
        group = &Read(R"({"name": "group", "rect": {"sizeDelta": [200, 100], "pivot": [0, 0]}, "components": [)" +
                      std::string(values) + R"(], "children": [
            {"name": "a", "rect": {"sizeDelta": [20, 10], "pivot": [0, 0]}},
            {"name": "b", "rect": {"sizeDelta": [40, 20], "pivot": [0, 0]}},
            {"name": "c", "rect": {"sizeDelta": [20, 10], "pivot": [0, 0], "anchorMin": [1, 1], "anchorMax": [1, 1]}}]})");
        Run(0.01f);
    }
    // A switched-off element keeps its index, which lets a test switch it on again.
    SceneObject& Element(std::size_t i) { return group->GetTransform().Children()[i]->Owner(); }
    Vector2 PlaceOf(std::size_t i) { return Element(i).GetTransform().LocalPosition(); }

    Ref<SceneObject> group;
};

TEST_F(LayoutGroupTest, PlacesItsElements) {
    struct Case {
        const char* values;
        Vector2 first, second, third;
    };
    // Without an alignment the elements start at the top left, the first at 100 - 10 = 90. Centred
    // with a spacing of 10, they take 20 + 40 + 20 + 2 * 10 = 100 of 200 and start at 50. Aligned
    // to the right, they start at 200 - 5 - 80 = 115, and the left padding has no effect.
    for (const Case& each : {
             // In the grids, two cells of 95 and a spacing of 10 fill 200 exactly, so the third
             // goes to the next row at 100 - 30 - 5 - 30 = 35. A cell wider than the group still
             // gets a column, and cells of no size all land on the upper left corner. The fixed
             // counts are left at their default, which gives two columns or two rows.
             Case{R"({"type": "LayoutGroup"})", {0, 90}, {20, 80}, {60, 90}},
             Case{R"({"type": "LayoutGroup", "alignment": [0.5, 0.5], "spacing": 10})", {50, 45}, {80, 40}, {130, 45}},
             Case{R"({"type": "LayoutGroup", "alignment": [1, 0], "padding": {"right": 5, "bottom": 7, "left": 50}})",
                  {115, 7},
                  {135, 7},
                  {175, 7}},
             Case{R"({"type": "LayoutGroup", "vertical": true, "spacing": 5, "padding": {"top": 3}})",
                  {0, 87},
                  {0, 62},
                  {0, 47}},
             Case{R"({"type": "LayoutGroup", "vertical": true, "alignment": [0.5, 0]})", {90, 30}, {80, 10}, {90, 0}},
             Case{R"({"type": "GridLayoutGroup", "cellSize": [95, 30], "spacing": [10, 5]})",
                  {0, 70},
                  {105, 70},
                  {0, 35}},
             Case{R"({"type": "GridLayoutGroup", "cellSize": [500, 30]})", {0, 70}, {0, 40}, {0, 10}},
             Case{R"({"type": "GridLayoutGroup", "cellSize": [0, 0]})", {0, 100}, {0, 100}, {0, 100}},
             Case{R"({"type": "GridLayoutGroup", "cellSize": [40, 30], "constraint": "FixedColumnCount",
                      "startCorner": "LowerRight", "alignment": [0.5, 0.5]})",
                  {100, 20},
                  {60, 20},
                  {100, 50}},
             Case{R"({"type": "GridLayoutGroup", "cellSize": [40, 30], "constraint": "FixedRowCount",
                      "startAxis": "Vertical", "padding": {"left": 4, "top": 10}})",
                  {4, 60},
                  {4, 30},
                  {44, 60}},
         }) {
        Begin(each.values);
        EXPECT_THAT((std::array{PlaceOf(0), PlaceOf(1), PlaceOf(2)}), ElementsAre(each.first, each.second, each.third))
            << each.values;
    }
}

TEST_F(LayoutGroupTest, ClosesTheGapOfWhatIsSwitchedOff) {
    Begin(R"({"type": "LayoutGroup"})");
    Element(1).SetActive(false);
    Run(0.01f);
    // Without the 40 of the second element, the third moves from 60 to 20, right behind the first.
    EXPECT_EQ(PlaceOf(2), Vector2(20, 90));
    Element(1).SetActive(true);
    Run(0.01f);
    EXPECT_EQ(PlaceOf(2), Vector2(60, 90));
}

TEST_F(LayoutGroupTest, LetsElementsMoveUntilSomethingChanges) {
    Begin(R"({"type": "LayoutGroup"})");
    auto& layout = *group->Get<LayoutGroup>();
    // Moving an element is no reason for a new layout, so it must still be at its new place a
    // frame later.
    auto moveAway = [&] {
        Element(0).GetTransform().SetLocalPosition({7, 7});
        Run(0.01f);
        EXPECT_EQ(PlaceOf(0), Vector2(7, 7));
    };
    moveAway();
    // A plain write to the field is enough; the group notices the new value in the next frame.
    layout.padding.left = 12;
    Run(0.01f);
    EXPECT_EQ(PlaceOf(0), Vector2(12, 90));
    moveAway();
    // Only the element's place differs from the last layout, so a new one has to be asked for.
    layout.MarkForRebuild();
    Run(0.01f);
    EXPECT_EQ(PlaceOf(0), Vector2(12, 90));
}

} // namespace
