/*
 * Checks components that fit a dialog to its app's brand and layout as it is shown: which parts
 * are visible, how big texts get and what size a collider takes. ShownFor sets the brand, copies a
 * template and, after a frame, returns the one-letter names of the active parts in order, so that
 * each expectation is a short string.
 */
#include "corvane/text/TextRenderer.h"
#include "foundation/device/BundleInfoBindings.h"
#include "media/effects/RoundRectMesh.h"
#include "menus/kit/KitFixture.h"
#include "services/app_config/PrjSettings.h"

namespace Orvel::ToolKit::StandardMenus {
namespace {

using namespace Corvane;
using enum App::ZomaAppBrand;
using testing::ElementsAre;
using testing::HasSubstr;

class BrandStylesTest : public KitTest {
protected:
    /// The names of one letter that are to be seen in a copy of the dialog.
    std::string ShownFor(App::ZomaAppBrand brand, const SceneObject& dialog) {
        // The brand is set before the copy is made, because the copy's components choose their
        // look by it as they come to life.
        settings.brand = brand;
        const SceneObject& copy = Services().Copy(dialog);
        Frame();
        std::string names;
        // Parts below an inactive parent are left out too, even if they are active themselves.
        copy.Visit(Search::ActiveOnly, [&](SceneObject& part) { names += part.name.size() == 1 ? part.name : ""; });
        return names;
    }
    App::PrjSettings& settings = Bind<App::PrjSettings>("settings/PrjSettings", "{}");
};

TEST_F(BrandStylesTest, TheFirstStyleOfTheBrandIsShown) {
    const SceneObject& dialog =
        Template("Dialog", R"({"name": "Root", "components": [{"type": "BrandStyleSelector", "BrandStyles": [
        {"Brands": ["ORVEL"], "Targets": ["#a", "#c", null]}, {"Brands": ["LUMORA", "ORVEL"], "Targets": ["#b", "#c"]}]}],
        "children": [{"name": "a", "id": "a", "active": false}, {"name": "b", "id": "b"}, {"name": "c", "id": "c", "active": false}]})");
    // Both styles name this brand, but the first one wins. The second is then hidden, and with it
    // c, which belongs to both, so only a is left.
    EXPECT_EQ(ShownFor(ORVEL, dialog), "a");
    EXPECT_EQ(ShownFor(LUMORA, dialog), "bc");
    // No style names this brand, so the parts stay as the template has them: b active, a and c
    // not. An unknown brand does the same and reports an error.
    EXPECT_EQ(ShownFor(DRUMLO, dialog), "b");
    EXPECT_EQ(ShownFor(App::ZomaAppBrand(7), dialog), "b");
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("brand is out of range: 7")));
}

TEST_F(BrandStylesTest, TheStandardFrameHasTwoLooks) {
    const SceneObject& dialog =
        Template("Dialog", R"({"name": "Root", "components": [{"type": "UniversalBrandStyleSwitcher",
        "Additional": "#more", "NoButton": "#no"}], "children": [
        {"name": "body", "components": [{"type": "RoundRectMesh", "size": [300, 200]}]},
        {"name": "bodyStroke", "active": false, "children": [{"name": "s"}]},
        {"name": "closeButton", "children": [{"name": "x"}, {"name": "y", "active": false}]},
        {"name": "more", "id": "more", "children": [{"name": "1"}, {"name": "2", "active": false},
                                                    {"name": "3", "active": false}, {"name": "4", "active": false}]},
        {"name": "no", "id": "no", "components": [{"type": "RoundRectMesh"}],
         "children": [{"name": "text", "components": [{"type": "TextRenderer"}]}]}]})");
    // The stroke appears with its s, the children of the close button swap from x to y, and of the
    // four additional parts the middle two are shown.
    EXPECT_EQ(ShownFor(DRUMLO, dialog), "sy23");
    const auto meshes = world.FindAll<Effects::RoundRectMesh>();
    // The body lost 50 from each side length of its 300 by 200.
    EXPECT_EQ(meshes[0]->size, Vector2(250, 150));
    EXPECT_EQ(meshes[1]->roundRect.borderColor, world.Find<Label>()->style.outlineColor);
    // Equality alone would also hold for two colours that nobody had set.
    EXPECT_NE(meshes[1]->roundRect.borderColor, Color::Black);
    EXPECT_EQ(ShownFor(QUISTARO, dialog), "x14");

    const SceneObject& bare =
        Template("Bare", R"({"name": "Root", "components": [{"type": "UniversalBrandStyleSwitcher"}]})");
    for (App::ZomaAppBrand brand : {ORVEL, QUISTARO, App::ZomaAppBrand(7)}) ShownFor(brand, bare);
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("brand is out of range: 7")));
}

// The list also has an empty entry and an object without text, which have to be passed over.
TEST_F(BrandStylesTest, TextsTakeTheSizeOfOneThatHadToShrink) {
    Read(
        R"({"name": "Root", "components": [{"type": "UniversalTextAdaptiveSize", "TextObjects": ["#a", null, "#b", "#c"]}], "children": [
        {"name": "a", "id": "a", "components": [{"type": "TextRenderer", "text": "Yes", "style": {"size": 30}}]},
        {"name": "b", "id": "b", "components": [{"type": "TextRenderer", "text": "No, thank you", "box": [100, 40],
                                    "style": {"size": 36, "minSize": 5, "wrap": false}}]}, {"name": "c", "id": "c"}]})");
    const auto texts = world.FindAll<Label>();
    // Measured before the first frame, this is the size at which the long text fits its box of 100
    // without wrapping.
    const float shrunk = texts[1]->Layout().size;
    // It has to end below the 30 of the other text, or the comparison after the frame wouldn't
    // show that this one was made smaller.
    ASSERT_LT(shrunk, 30);
    Frame();
    for (const Label* text : texts) EXPECT_EQ(text->Layout().size, shrunk);
}

TEST_F(BrandStylesTest, AColliderTakesTheSizeOfItsRectangle) {
    const auto& box = *Read(R"({"name": "Root", "rect": {"sizeDelta": [30, 20]},
        "components": [{"type": "BoxColliderStretch"}, {"type": "BoxCollider2D", "offset": [5, 5]}]})")
                           .Get<BoxCollider2D>();
    Frame();
    EXPECT_EQ(box.size, Vector2(30, 20));
    // The offset of (5, 5) from the data is dropped, so that the box is centred on its rectangle.
    EXPECT_EQ(box.offset, Vector2());
}

TEST_F(BrandStylesTest, TheProductKeepsItsFirstName) {
    const std::string version = std::exchange(ThisDevice().version, "1.2");
    // The first call builds the name with version 1.2 and keeps it. The real version is put back
    // afterwards, and the second call must still end with the old one.
    BundleInfoBindings::BundleProductName();
    ThisDevice().version = version;
    EXPECT_THAT(BundleInfoBindings::BundleProductName(), testing::EndsWith(" 1.2"));
}

} // namespace
} // namespace Orvel::ToolKit::StandardMenus
