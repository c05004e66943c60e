/*
 * Checks what an Enclosure does to the things under it: they are cut off at its area, ordered as
 * one with it against what stands outside, and held to limits on layers, triangles and new
 * letters. Scenes come from JSON or from components added in code; a test then draws frames
 * through Seen or SeenAt and compares colours, or asks Physics what a ray or a touch meets. The
 * tests of layers and triangles put green last, so its absence shows that drawing stopped before
 * it. All scenes share the fixture's world, so loops destroy theirs before they build the next.
 */
#include "corvane/graphics/Enclosure.h"

#include "corvane/bundles/BundleFixture.h"
#include "corvane/graphics/SpriteRenderer.h"
#include "corvane/physics/BoxCollider.h"
#include "corvane/physics/Physics.h"
#include "corvane/physics/Physics2D.h"
#include "corvane/system/Random.h"
#include "corvane/text/TextRenderer.h"

using namespace Corvane;
using testing::ElementsAre, testing::HasSubstr;

namespace {

constexpr Color32 red{255, 0, 0, 255}, green{0, 255, 0, 255}, black{0, 0, 0, 255};

class EnclosureTest : public BundleTest {
protected:
    /// An enclosure from (-2, -2) to (2, 2) with these children.
    SceneObject& Enclose(const std::string& children) {
        return Read(R"({"name": "box", "components": [{"type": "Enclosure", "area": [-2, -2, 4, 4]}], "children": [)" +
                    children + "]}");
    }
    /// Its vertices 0 to 2 make a red triangle that fills the screen, 3 to 5 a green one.
    std::string Mesh(const std::string& name, const std::string& triangles) {
        // The name serves as file name and as reference, so two meshes of one test need different
        // names. The triangles are a bare list of vertex numbers with no comma at its end. Later
        // ones cover earlier ones, as all vertices are equally deep.
        WriteContent(name + ".json", R"({"vertices": [[-9, -9], [0, 9], [9, -9], [-9, -9], [0, 9], [9, -9]], "colors":
            [[1, 0, 0], [1, 0, 0], [1, 0, 0], [0, 1, 0], [0, 1, 0], [0, 1, 0]], "triangles": [)" +
                                         triangles + "]}");
        return R"({"name": "m", "components": [{"type": "MeshFilter", "sharedMesh": ")" + name +
               R"("}, {"type": "MeshRenderer"}]})";
    }
    // Text that more is to follow must bring its own comma, as "0, 1, 2, " does. Zero times gives
    // an empty string.
    static std::string Repeated(const std::string& text, int times) {
        std::string all;
        while (times-- > 0) all += text;
        return all;
    }
    /// The colour at a place of the world.
    Color32 SeenAt(Vector2 place) {
        // Draws the frame that is read below; the colour it returns is not needed here.
        Seen();
        const Vector2 pixel = Camera::Main()->WorldToScreenPoint(place);
        // Screen points count y from the bottom, the picture counts rows from the top, so y 0
        // becomes row height - 1.
        return painter.Picture().At(int(pixel.x), Screen::height - 1 - int(pixel.y));
    }
};

// The child at depth -9 with sorting order 9 would win on its own, but the curtain at -1 lies
// before the box at 0. The curtain is 2 wide, so x -1.5 is beside it and within the area: red. At
// 0 the curtain covers the child: green. At -3 the area, which ends at -2, leaves black. All three
// kinds of canvas must give the same.
TEST_F(EnclosureTest, NothingInItIsSeenOutsideItsAreaOrRisesAboveWhatLiesBeforeIt) {
    Read(R"({"name": "curtain", "position": [0, 0, -1], "rect": {"sizeDelta": [2, 20]},
             "components": [{"type": "Canvas", "space": "World"}, {"type": "Picture", "color": [0, 1, 0]}]})");
    for (const std::string space : {"Overlay", "Camera", "World"}) {
        SCOPED_TRACE(space);
        SceneObject& box =
            Enclose(R"({"name": "c", "position": [0, 0, -9], "rect": {"sizeDelta": [99, 99]}, "components":
            [{"type": "Canvas", "space": ")" +
                    space + R"(", "sortingOrder": 9}, {"type": "Picture", "color": [1, 0, 0]}]})");
        EXPECT_EQ(SeenAt({-1.5f, 0}), red);
        EXPECT_EQ(SeenAt({0, 0}), green);
        EXPECT_EQ(SeenAt({-3, 0}), black);
        world.Destroy(&box);
    }
}

// The order of the siblings decides: blue, then the box, then green. Depth -9 and sorting order 99
// don't lift the red line out of its box, so green is seen. With green switched off red shows, so
// the box does cover blue.
TEST_F(EnclosureTest, OnACanvasItStandsAmongTheElementsLikeOneOfThem) {
    const std::string picture = R"("rect": {"sizeDelta": [999, 999]}, "components": [{"type": "Picture", "color": )";
    for (const std::string space : {"Overlay", "Camera", "World"}) {
        SCOPED_TRACE(space);
        SceneObject& canvas =
            Read(R"({"name": "a", "rect": {}, "components": [{"type": "Canvas", "space": ")" + space +
                 R"("}], "children": [{"name": "below", )" + picture +
                 R"([0, 0, 1]}]}, {"name": "box", "rect": {}, "components": [{"type": "Enclosure"}], "children":
                    [{"name": "c", "position": [0, 0, -9], "components": [{"type": "LineRenderer", "sortingOrder": 99,
                        "useWorldSpace": false, "positions": [[-999, 0], [999, 0]],
                        "stroke": {"startWidth": 999, "endWidth": 999, "startColor": [1, 0, 0], "endColor": [1, 0, 0]}}]}]},
                    {"name": "above", )" +
                 picture + "[0, 1, 0]}]}]}");
        EXPECT_EQ(Seen(), green);
        // The last child is "above"; this relies on the order of the children in the JSON.
        canvas.GetTransform().Children().back()->Owner().SetActive(false);
        EXPECT_EQ(Seen(), red);
        world.Destroy(&canvas);
        world.Frame(0);
    }
}

TEST_F(EnclosureTest, OnlySoManyLayersAreDrawn) {
    const std::string layer =
        R"({"name": "x", "rect": {"sizeDelta": [99, 99]}, "components": [{"type": "Picture", "color": [)";
    // The height is lowered before it is tested, so pile(5) gives four red layers and a green one
    // on top, and pile(50) gives 49 red ones under the green.
    const auto pile = [&](int height) {
        std::string layers;
        while (--height > 0) layers += layer + "1, 0, 0]}]}, ";
        return R"({"name": "c", "rect": {}, "components": [{"type": "Canvas"}], "children": [)" + layers + layer +
               "0, 1, 0]}]}]}";
    };
    SceneObject& honest = Enclose(pile(5));
    EXPECT_EQ(Seen(), green);
    world.Destroy(&honest);
    EXPECT_THAT(TakeLines(), testing::IsEmpty());
    Enclose(pile(50));
    EXPECT_EQ(Seen(), red);
    // A second frame over the limit, so that the single line expected below shows that the message
    // doesn't come again with each frame.
    EXPECT_EQ(Seen(), red);
    EXPECT_THAT(TakeLines(), ElementsAre(HasSubstr("box")));
}

// Here a single renderer piles up the layers: five triangles over each other are all drawn, but of
// 500 the last, green one is not. So the limit can't be a mere count of renderers.
TEST_F(EnclosureTest, OfOneMeshOnlySoManyLayersAreDrawn) {
    SceneObject& honest = Enclose(Mesh("honest", Repeated("0, 1, 2, ", 4) + "3, 4, 5"));
    EXPECT_EQ(Seen(), green);
    world.Destroy(&honest);
    Enclose(Mesh("costly", Repeated("0, 1, 2, ", 499) + "3, 4, 5"));
    EXPECT_EQ(Seen(), red);
}

TEST_F(EnclosureTest, OnlySoManyTrianglesAreDrawnHoweverSmall) {
    // The triangle 0, 0, 0 has no area, so the layers it covers can't be what stops the drawing.
    // Triangles - 2 repeats and one more make Triangles - 1, which leaves room for exactly one.
    const std::string most = Mesh("most", Repeated("0, 0, 0, ", Enclosure::Triangles - 2) + "0, 0, 0");
    SceneObject& honest = Enclose(most + ", " + Mesh("one", "3, 4, 5"));
    EXPECT_EQ(Seen(), green);
    EXPECT_EQ(Seen(), green) << "each frame may have as many";
    EXPECT_THAT(TakeLines(), testing::IsEmpty());
    world.Destroy(&honest);
    world.Frame(0);
    // One triangle more than the limit. The empty one comes before the green one, so even if the
    // last free place were filled, green would not get it.
    Enclose(most + ", " + Mesh("two", "0, 0, 0, 3, 4, 5"));
    EXPECT_EQ(Seen(), black);
    EXPECT_EQ(Seen(), black);
    EXPECT_THAT(TakeLines(), ElementsAre(HasSubstr("box")));
}

TEST_F(EnclosureTest, ManyNewLettersComeInSeveralFrames) {
    std::string letters;
    for (char letter = '#'; letter <= '~'; ++letter)
        if (letter != '\\' && letter != 'I') letters += letter;
    ASSERT_GT(letters.size() * 2, Enclosure::NewLetters) << "each has an outline, too";
    SceneObject& box = Enclose(R"({"name": "many", "components": [{"type": "TextRenderer", "text": ")" + letters +
                               R"(", "style": {"size": 3, "outline": 0.1}}]}, {"name": "one", "components": [
                {"type": "TextRenderer", "text": "I", "color": [1, 0, 0], "style": {"size": 9}}]})");
    EXPECT_EQ(Seen(), black);
    EXPECT_EQ(Seen(), red);
    box.GetTransform().SetLocalScale(Vector3::One * 1.5f);
    EXPECT_EQ(Seen(), red) << "in its former size, until its turn comes";

    auto& game = Make<TextRenderer>(); // needs so much room that the font begins anew
    game.SetText(letters);
    game.style.size = 40;
    Seen();
    world.Destroy(&game.Owner());
    box.GetTransform().SetLocalScale(Vector3::One);
    EXPECT_NE(Seen(), red);
    EXPECT_EQ(Seen(), red);
}

// c at depth -5 is nearer to the start of the ray than b at -2, but against b the depth of the box
// counts, which is 0. b is 9 * 0.1 = 0.9 wide, so it is met in the middle and missed at (1, 1),
// where c answers. (3, 3) is within c's half width of 4.5, but beyond the edge of the area at 2.
TEST_F(EnclosureTest, NothingInItTakesATouchFromWhatLiesBeforeIt) {
    for (const std::string type : {"BoxCollider", "BoxCollider2D"}) {
        const std::string collider = R"("components": [{"type": ")" + type + R"(", "size": [9, 9]}])";
        SceneObject& box = Enclose(R"({"name": "c", "position": [0, 0, -5], )" + collider + "}");
        SceneObject& before =
            Read(R"({"name": "b", "position": [0, 0, -2], "scale": [0.1, 0.1, 1], )" + collider + "}");
        auto found = [&](Vector3 place) {
            const Ray ray{place + Vector3(0, 0, -10), {0, 0, 1}};
            const Ref<Collider> hit =
                type == "BoxCollider" ? Physics::FirstBox(ray).collider : Physics::FirstFlat(ray).collider;
            return hit ? hit->Owner().name.substr(0, 1) : "";
        };
        EXPECT_EQ(found({}), "b") << type;
        EXPECT_EQ(found({1, 1}), "c") << type;
        EXPECT_EQ(found({3, 3}), "") << type;
        EXPECT_EQ(Physics2D::At({3, 3}).size(), 0);
        world.Destroy(&box);
        world.Destroy(&before);
        world.Frame(0);
    }
}

// The collider is 999 wide, far wider than the area, so the miss at the second place comes from
// the edge of the area and not from its own.
TEST_F(EnclosureTest, OnTheScreenNothingInItIsTouchedOutsideItsArea) {
    Read(R"({"name": "a", "rect": {}, "components": [{"type": "Canvas"}], "children": [
        {"name": "box", "rect": {}, "components": [{"type": "Enclosure", "area": [-100, -100, 200, 200]}], "children": [
            {"name": "c", "rect": {}, "components": [{"type": "BoxCollider2D", "size": [999, 999]}]}]}]})");
    world.Frame(0);
    EXPECT_TRUE(Physics::TopmostOnScreen({32, 18}));
    EXPECT_FALSE(Physics::TopmostOnScreen({44, 18}));
}

TEST_F(EnclosureTest, TheNearestInItIsTouchedButNoneRisesAboveWhatLiesOnIt) {
    for (const std::string collider : {R"("BoxCollider", "size": [1, 1, 0])", R"("BoxCollider2D", "size": [1, 1])"}) {
        SCOPED_TRACE(collider);
        auto at = [&](const std::string& z) {
            return R"({"name": "c", "position": [0, 0, )" + z + R"(], "components": [{"type": )" + collider + "}]}";
        };
        SceneObject& box = Enclose(at("-5") + ", " + at("5"));
        SceneObject& lid = Read(at("0"));
        auto foundAt = [] {
            const Ray ray{{0, 0, -10}, {0, 0, 1}};
            // Flat colliders are asked only if no box was hit. One of the two has to hit, as the
            // collider is used without a test.
            const RaycastHit deep = Physics::FirstBox(ray);
            return (deep.collider ? deep : Physics::FirstFlat(ray)).collider->GetTransform().Position().z;
        };
        // The lid is as deep as the box itself, between the two children, and is met before the
        // one at -5.
        EXPECT_EQ(foundAt(), 0);
        lid.SetActive(false);
        EXPECT_EQ(foundAt(), -5);
        // The first child now lies behind the second, so the nearest is at 5. Local and world
        // places agree because the box stands at the origin.
        box.GetTransform().Children()[0]->SetLocalPosition({0, 0, 6});
        EXPECT_EQ(foundAt(), 5);
        world.Destroy(&box);
        world.Destroy(&lid);
        world.Frame(0);
    }
}

// "near" shows nothing, so it is the sprite of "far" that is compared with "other". At sorting
// order 1 "other" lies above and is met. At -1 the box wins, and then the touch goes to "near" at
// -5, not to the sprite that decided.
TEST_F(EnclosureTest, ATouchMeetsTheNearestInItWhateverThatShowsIfItLiesAboveTheOthers) {
    const auto add = [&](const std::string& name, float z, Transform* parent) -> SceneObject& {
        SceneObject& object = world.Create(name, parent);
        object.GetTransform().SetPosition({0, 0, z});
        object.Add<BoxCollider>().size = {1, 1, 0};
        return object;
    };
    Transform& box = Make<Enclosure>().GetTransform();
    add("near", -5, &box);
    add("far", 5, &box).Add<SpriteRenderer>();
    auto& other = add("other", 0, nullptr).Add<SpriteRenderer>();
    for (auto [sortingOrder, met] : {std::pair(1, "other"), {-1, "near"}}) {
        other.sortingOrder = sortingOrder;
        EXPECT_EQ(Physics::FirstBox({{0, 0, -10}, {0, 0, 1}}).collider->Owner().name, met);
    }
}

/// Three that lay before each other in a circle would be told apart only by who came last.
TEST_F(EnclosureTest, WhatATouchMeetsDoesNotDependOnWhoCameFirst) {
    // Joins the answers of three queries, with a dash for a miss, so that one comparison covers
    // them all.
    const auto met = [] {
        const Ray ray{{0, 0, -10}, {0, 0, 1}};
        std::string names;
        for (const Collider* each : {Physics::FirstBox(ray).collider.Get(), Physics::FirstFlat(ray).collider.Get(),
                                     Physics::TopmostOnScreen(Screen::Size() / 2)})
            names += each ? each->Owner().name : "-";
        return names;
    };
    // The seed is fixed, so a round that fails can be repeated.
    RandomGenerator random(1);
    for (int round = 0; round < 200; ++round) {
        SceneObject& all = round % 4 ? world.Create("all")
                                     : Read(R"({"name": "all", "rect": {}, "components": [{"type": "Canvas"}]})");
        const Vector3 middle = all.GetTransform().Position();
        // Each box joins this list once it is made, so the second may lie in the first, and the
        // objects at the root or in either box.
        std::vector<Transform*> places{&all.GetTransform()};
        const auto add = [&](const std::string& name) -> SceneObject& {
            SceneObject& object = world.Create(name, random.Pick(places));
            // With so few depths many objects tie, and in a tie the order of arrival could show.
            object.GetTransform().SetPosition(middle + Vector3(0, 0, float(random.Range(0, 2))));
            return object;
        };
        for (int i = 0; i < 2; ++i) places.push_back(&add("box").Add<Enclosure>().GetTransform());
        std::vector<SceneObject*> objects;
        for (const char* name : {"a", "b", "c", "d"}) {
            SceneObject& object = *objects.emplace_back(&add(name));
            if (random.Range(0, 2)) object.Add<SpriteRenderer>().sortingOrder = random.Range(0, 2);
            object.Add<BoxCollider>().size = {9, 9, 0};
            object.Add<BoxCollider2D>().size = {9, 9};
        }
        const std::string first = met();
        // A round in which no query hits would compare nothing.
        EXPECT_NE(first, "---");
        // next_permutation goes on from where it starts to the last order, so only a sorted start
        // gives all 4! = 24. The addresses serve merely as something to sort by.
        std::ranges::sort(objects);
        do {
            // All are switched off before the first comes back, so they return in exactly the
            // order of this permutation.
            for (SceneObject* each : objects) each->SetActive(false);
            for (SceneObject* each : objects) each->SetActive(true);
            EXPECT_EQ(met(), first) << round;
        } while (std::ranges::next_permutation(objects).found);
        world.Destroy(&all);
        world.Frame(0);
    }
}

} // namespace
