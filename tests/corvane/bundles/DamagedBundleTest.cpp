/*
 * Damages a bundle at random and plays whatever is still accepted, to see that nothing crashes,
 * leaks or fails frame after frame. OfEverything supplies the undamaged parts; DamageBytes changes
 * raw bytes, DamageValues changes JSON that stays well-formed. Play does the whole round: open,
 * load, copy, click, draw, unload and destroy, comparing the number of living objects before and
 * after. Errors of the first frames gather in a list that the tests can look at.
 */
#include "corvane/bundles/BundleFixture.h"
#include "corvane/core/JsonText.h"
#include "corvane/input/Input.h"
#include "corvane/physics/Physics.h"
#include "corvane/physics/Physics2D.h"
#include "corvane/system/Random.h"
#include "corvane/text/Font.h"

#include <nlohmann/json.hpp>

using namespace Corvane;
using namespace TestBundle;

namespace {

/// Each component that the engine lets a bundle make, with most of its fields.
Parts OfEverything() {
    // The parts refer to each other by name, so damage in one can surface in another: all uses
    // limb twice and page once, and plays intro. That clip lasts 0.03 seconds, less than two
    // frames of 1/60, so it wraps around within the few frames that Play draws.
    const Parts data{
        {"all.json",
         R"({"name": "all", "id": "root", "layer": 0, "position": [0, 0, 0], "rotation": 5, "scale": [1, 1, 1],
            "components": [{"type": "Animation", "clips": ["intro"], "playOnStart": true},
                           {"type": "AudioSource", "clip": "hello", "playOnAwake": true, "loop": true, "pitch": 1,
                            "spatialBlend": 0.5},
                           {"type": "BoxCollider", "center": [0, 0, 0], "size": [9, 9, 1]}],
            "children": [{"template": "limb", "name": "arm", "position": [1, 0]}, {"template": "limb", "name": "leg"},
                {"name": "tiles", "components": [
                    {"type": "SpriteRenderer", "sprite": "body", "drawMode": "Tiled", "size": [2, 2],
                     "material": {"textureOffset": [0.5, 0]}},
                    {"type": "BoxCollider2D", "size": [2, 2], "edgeRadius": 0.1},
                    {"type": "CircleCollider2D", "radius": 1, "offset": [0, 0]}]},
                {"name": "sparks", "components": [
                    {"type": "ParticleSystem", "sprites": ["body"], "burst": 3, "rate": 30, "limit": 9, "loop": true,
                     "duration": 0.1, "life": [1, 2], "size": [1, 2], "speed": [1, 2], "rotation": [0, 9],
                     "spin": [0, 9], "gravity": 1, "drag": 0.1, "shape": "Circle", "shapeSize": [1, 1],
                     "sizeOverLife": {"keys": [{"time": 0, "value": 1}, {"time": 1, "value": 0, "inTangent": 1}]},
                     "startColor": {"keys": [{"time": 0, "color": [1, 0, 0, 1]}, {"time": 1, "color": [0, 1, 0, 1]}]}}]},
                {"name": "line", "components": [
                    {"type": "LineRenderer", "positions": [[0, 0, 0], [1, 1, 0], [2, 0, 0]], "loop": false,
                     "stroke": {"startWidth": 0.2, "endWidth": 0.1, "cornerVertices": 2, "capVertices": 2}}]},
                {"name": "mesh", "components": [{"type": "MeshFilter", "sharedMesh": "triangle"},
                                                {"type": "MeshRenderer", "sprite": "body"}]},
                {"name": "word", "components": [{"type": "TextRenderer", "text": "Go on", "box": [3, 1],
                    "style": {"size": 1, "minSize": 0.5, "outline": 0.1, "alignment": [0.5, 0.5]}}]},
                {"template": "page"}]})"},
        {"limb.json", R"({"name": "limb", "components": [
            {"type": "SpriteRenderer", "sprite": "body", "color": [1, 1, 1, 1], "sortingOrder": 0},
            {"type": "Animator", "speed": 1, "states": [{"name": "a", "clip": "intro", "next": "a", "transition": 0.01}]}]})"},
        {"page.json", R"({"name": "page", "rect": {},
            "components": [{"type": "Canvas", "space": "Overlay", "planeDistance": 1, "referenceSize": [64, 36]},
                           {"type": "CanvasGroup", "alpha": 0.9}, {"type": "LayoutGroup", "spacing": 1}],
            "children": [
                {"name": "button", "rect": {"sizeDelta": [40, 30], "pivot": [0.5, 0.5], "anchorMin": [0, 0]},
                 "components": [{"type": "Picture", "sprite": "body", "drawMode": "Sliced"}, {"type": "Button"}]},
                {"name": "grid", "rect": {"sizeDelta": [20, 20]},
                 "components": [{"type": "GridLayoutGroup", "cellSize": [9, 9], "spacing": [1, 1], "constraintCount": 2}],
                 "children": [
                    {"name": "pie", "rect": {}, "components": [{"type": "CanvasRenderer"},
                        {"type": "Picture", "sprite": "body", "fillMethod": "Radial", "fillAmount": 0.5}]},
                    {"name": "text", "rect": {}, "components": [{"type": "TextGraphic", "text": "<color=#FF0000>Hi"}]}]}]})"},
        {"intro.json", R"({"length": 0.03, "wrapMode": "Loop", "tracks": [
            {"path": "arm", "position": [[0, 0, 0], [0.03, 1, 1]], "rotation": [[0, 0], [0.03, 90]], "active": [[0, 1]]},
            {"path": "", "scale": [[0, 1, 1], [0.03, 2, 2]], "alpha": [[0, 0], [0.03, 1]], "color": [[0, 1, 1, 1]],
             "sprites": [{"time": 0, "sprite": "body"}]}]})"},
        {"triangle.json", R"({"vertices": [[-1, -1, 0], [0, 1, 0], [1, -1, 0]], "uv": [[0, 0], [0, 1], [1, 0]],
                              "triangles": [0, 1, 2]})"}};
    return WithSound(WithPicture(data, "body"), "hello", 100);
}

// Lists the value itself and everything below it. The pointers lead into the tree and can dangle
// once a value above them is overwritten, so DamageValues collects them anew for each fault.
void Collect(Json& value, std::vector<Json*>& all) {
    all.push_back(&value);
    if (value.is_structured())
        for (Json& part : value) Collect(part, all);
}

/// The sanitizers are the judges: whatever a bundle holds, it is refused, or plays and goes without a trace.
class DamagedBundleTest : public BundleTest {
protected:
    /// Whether anything came of it.
    bool Play(const std::string& bytes) {
        BundleFilePtr file;
        try {
            // A refusal here is a fair end for a damaged bundle; an exception from any later step
            // isn't caught and fails the test.
            file = BundleFile::Open(bytes);
        } catch (const Error&) {
            return false;
        }
        // Counted before the bundle is made, so that the bundle and all that comes of it must be
        // gone again at the end.
        const std::size_t before = Object::Count().living;
        AssetBundle& bundle = AssetBundle::Make(file, "damaged");
        const AssetHandle<SceneObject> all = Load(bundle, "all");
        const bool isLoaded = bool(all);
        // Loading may fail and give an empty handle; the steps below then run without a copy.
        const Ref<SceneObject> copy = all ? &world.Copy(*all) : nullptr;
        // Press and release get a frame each, so that both are handled separately by whatever is
        // under the pointer.
        for (const auto kind : {DeviceEvent::Kind::MouseDown, DeviceEvent::Kind::MouseUp}) {
            Input::Feed({kind, 0, {0.5f, 0.5f}, {}});
            Seen();
        }
        // Errors from loading and from the first two frames are allowed and kept for the tests.
        // Taking them empties the list, so the check after the next frame sees only what still
        // fails.
        for (std::string& error : TakeErrors()) errors.push_back(std::move(error));
        Seen();
        EXPECT_THAT(TakeErrors(), testing::IsEmpty()) << "nothing fails frame after frame";
        // The answers don't matter: the queries are there to compute with colliders whose numbers
        // may be damaged.
        Physics::FirstBox({{0, 0, -10}, {0, 0, 1}});
        Physics2D::At(Vector2());
        // The assets go first, while the copy still lives, so the next frame draws an object whose
        // pictures, sounds and clips were destroyed under it.
        bundle.Unload(AssetBundle::Loaded::Destroy);
        world.Frame(0);
        Seen();
        world.Destroy(copy.Get());
        // What is destroyed goes with the next frame, so the count is right only after this one.
        world.Frame(0);
        EXPECT_EQ(Object::Count().living, before);
        return isLoaded;
    }

    std::string DamageBytes(std::string bytes) {
        // The upper bound of Range is excluded, so there are one to three faults, and a byte may
        // become any value from 0 to 255.
        for (int faults = random.Range(1, 4); faults > 0; --faults) random.Pick(bytes) = char(random.Range(0, 256));
        // One time in eight the end is cut off as well, possibly down to nothing.
        if (random.Range(0, 8) == 0) bytes.resize(std::size_t(random.Range(0, int(bytes.size()))));
        return bytes;
    }

    /// Mostly a number becomes another number: that passes the reader, and so reaches those who compute with it.
    std::string DamageValues(const std::string& text) {
        // Picked for their edges: 1e-38 is below the smallest normal float, 1e19 is beyond a
        // signed 64-bit integer, and 3e38 still fits a float while its double does not.
        static const Json numbers =
            ParseJson("[0, -1, 1e-38, 1e-9, 3, 255, 9999, 2147483647, -2147483648, 1e19, 3e38, -3e38]");
        // Values of the wrong type, and names that exist but may not fit: "all" in place of "limb"
        // makes the bundle contain itself.
        static const Json others =
            ParseJson(R"([null, true, "", "#root", "all", "limb", "intro", "body", "../x", [], {}, [null]])");
        Json data = ParseJson(text);
        for (int faults = random.Range(1, 5); faults > 0; --faults) {
            std::vector<Json*> values;
            Collect(data, values);
            // Of ten kinds, 0 copies another value of the same text, 1 takes one of the others,
            // and the remaining eight put a number in place of a number.
            const int kind = random.Range(0, 10);
            // Without any number left the list stays whole, because there would be nothing to pick
            // from.
            if (kind > 1 && std::ranges::any_of(values, &Json::is_number))
                std::erase_if(values, [](const Json* value) { return !value->is_number(); });
            // This must be a copy: the value picked may lie inside the one it replaces, and would
            // be destroyed during the assignment.
            const Json other = kind == 0 ? *random.Pick(values) : random.Pick(kind == 1 ? others : numbers);
            *random.Pick(values) = other;
        }
        return data.dump();
    }

    /// Each run tries the same ones; with --gtest_shuffle, others.
    RandomGenerator random{GTEST_FLAG_GET(shuffle) ? std::uint64_t(testing::UnitTest::GetInstance()->random_seed())
                                                   : 1};
    const Parts whole = OfEverything();
    std::vector<std::string> errors; // of loads and first frames
    void SetUp() override {
        // Loaded before the first count; otherwise the first bundle with text would seem to leave
        // an object behind.
        Font::Main(); // it stays
        // If the undamaged bundle failed, the runs with damage would prove nothing.
        ASSERT_TRUE(Play(Pack(whole)));
        ASSERT_THAT(errors, testing::IsEmpty());
    }
};

TEST_F(DamagedBundleTest, DamagedOnItsWay) {
    const std::string bytes = Pack(whole);
    int played = 0;
    for (int i = 0; i < 150; ++i) played += Play(DamageBytes(bytes));
    // The archive's checksums should catch nearly all of it, so fewer than one bundle in five may
    // still load.
    EXPECT_LT(played, 30) << "only where nothing that counts was hit";
    EXPECT_THAT(errors, testing::Each(testing::HasSubstr("The bundle damaged: ")));
}

TEST_F(DamagedBundleTest, DamagedBeforeItWasPacked) {
    int played = 0;
    for (int i = 0; i < 200; ++i) {
        Parts parts = whole;
        // Every third run takes the first part and the others take any, the first included. The
        // references lead into this run's own copy, so the original parts stay whole.
        auto& [name, bytes] = *std::next(parts.begin(), i % 3 == 0 ? 0 : random.Range(0, int(parts.size())));
        bytes = name.ends_with(".json") ? DamageValues(bytes) : DamageBytes(bytes);
        // Packing after the damage gives the archive checksums that match, so the faults get past
        // them to the readers of each part.
        played += Play(Pack(parts));
    }
    // Both bounds guard the test itself: enough bundles must load to put the engine to work, and
    // some must fail, or the damage is too mild.
    EXPECT_GT(played, 50);
    EXPECT_LT(played, 200);
}

} // namespace
