/*
 * Reads labels from JSON or makes them in code, then checks their text, their measured size and
 * the pixels they leave in a picture. Text comes either from SetText or from a term, which is
 * looked up in the table of the current language and follows its changes. The drawing tests render
 * with SoftwarePainter and need a camera. Since the painter is a local of the test, they end the
 * world themselves; the fixture would do so after the painter is gone.
 */
#include "corvane/ContentFixture.h"
#include "corvane/assets/Assets.h"
#include "corvane/assets/Content.h"
#include "corvane/graphics/Camera.h"
#include "corvane/graphics/Drawing.h"
#include "corvane/platform/SoftwarePainter.h"
#include "corvane/text/TextGraphic.h"
#include "corvane/text/TextRenderer.h"
#include "corvane/text/Translation.h"

using namespace Corvane;
using testing::HasSubstr;

namespace {

class LabelTest : public ContentTest {
protected:
    LabelTest() {
        Content::AddFolder(ORVEL_CONTENT);
        WriteContent("texts/en.json", R"({"texts": {"greeting": "Good morning"}})");
    }
    void AddCamera() {
        SceneObject& camera = world.Create("Camera");
        camera.tag = "MainCamera";
        camera.Add<Camera>();
    }
};

TEST_F(LabelTest, ShowsATextOrTheTranslationOfATerm) {
    auto& label =
        *Read(R"({"name": "a", "rect": {}, "components": [{"type": "TextGraphic", "term": "greeting"}]})").Get<Label>();
    EXPECT_EQ(label.Text(), "Good morning");
    label.SetText("5");
    EXPECT_EQ(label.Text(), "5");
    // A term that no table knows is shown as it stands.
    label.SetTerm("unknown");
    EXPECT_EQ(label.Text(), "unknown");
}

TEST_F(LabelTest, FollowsTheLanguageByTheNearestTable) {
    WriteContent("texts/pt.json", R"({"texts": {"greeting": "Bom dia"}})");
    // A broken table: pt-PT must fall back to pt and be reported once.
    WriteContent("texts/pt-PT.json", "{");
    WriteContent("texts/zh-Hant.json", R"({"texts": {"greeting": "Zao an"}})");
    // A table without the term, so that German falls back to English for this one text.
    WriteContent("texts/de.json", R"({"texts": {}})");
    WriteContent("Sign.json", R"({"name": "a", "components": [{"type": "TextRenderer", "term": "greeting"}]})");
    auto copy = [&]() -> SceneObject& { return world.Copy(Assets::Get<SceneObject>("Sign")); };
    // These three cover an inactive object, one that is kept across scenes, and one whose own text
    // has replaced its term.
    SceneObject &hidden = copy(), &kept = copy(), &counter = copy();
    hidden.SetActive(false);
    world.KeepAcrossScenes(kept);
    counter.Get<Label>()->SetText("5");

    // Parts are cut from the end of a tag until a table fits: zh-Hant-TW finds zh-Hant. The tag
    // "../Sign" names an existing file outside the texts folder, which must not be taken for a
    // table.
    const std::pair<const char*, const char*> cases[] = {
        {"pt-BR", "Bom dia"}, {"fr", "Good morning"},      {"zh-Hant-TW", "Zao an"},
        {"", "Good morning"}, {"pt-PT", "Bom dia"},        {"de", "Good morning"},
        {"pt-", "Bom dia"},   {"../Sign", "Good morning"}, {"-", "Good morning"}};
    for (auto [tag, text] : cases) {
        SetTextLanguage(tag);
        // The fresh copy in each round shows that a label made after the change gets the right
        // text too.
        for (SceneObject* sign : {&hidden, &kept, &copy()}) EXPECT_EQ(sign->Get<Label>()->Text(), text) << tag;
    }
    EXPECT_EQ(counter.Get<Label>()->Text(), "5");
    EXPECT_THAT(TakeErrors(), testing::ElementsAre(HasSubstr("pt-PT")));
}

TEST_F(LabelTest, ALanguageFromRightToLeftIsTurnedRoundButForNumbersAndLatinWords) {
    // The words change places and the Hebrew letters are reversed, while 12 and the Latin word
    // keep their inner order.
    WriteContent("texts/he.json", R"({"isRightToLeft": true, "texts": {"greeting": "\u05d0\u05d1 12 Yumbalo"}})");
    EXPECT_EQ(LocalizeInDrawingOrder("greeting"), "Good morning");
    SetTextLanguage("he-IL");
    EXPECT_EQ(LocalizeInDrawingOrder("greeting"), "Yumbalo 12 \u05d1\u05d0");
}

using LabelWithoutFontTest = ContentTest;
// Uses the plain content fixture, which doesn't add the folder that LabelTest does. The bad font
// must be noticed on reading the object, not at the first drawing.
TEST_F(LabelWithoutFontTest, ItIsRefusedWhenItIsRead) {
    WriteContent("fonts/Fredoka.ttf", "no font");
    EXPECT_THROW(Read(R"({"name": "a", "components": [{"type": "TextRenderer", "text": "5"}]})"), Error);
}

TEST_F(LabelTest, KnowsItsSizeAtOnce) {
    SceneObject& object = Read(R"({"name": "a", "rect": {"sizeDelta": [1000, 100]}, "components": [
        {"type": "TextGraphic", "text": "Serve the bear", "style": {"size": 50}}]})");
    auto& label = *object.Get<Label>();
    // No frame has run yet, so the size has to be worked out on request.
    Vector2 oneLine = label.RenderedSize();
    // At 0.6 of its width the text must wrap, hence a height of nearly two lines or more.
    float narrow = oneLine.x * 0.6f;
    EXPECT_GT(label.HeightAt(narrow), oneLine.y * 1.9f);
    static_cast<ElementRect&>(object.GetTransform()).SetSize({narrow, 100});
    EXPECT_FLOAT_EQ(label.RenderedSize().y, label.HeightAt(narrow));
    // Half the size needs 0.5 of the old width, which fits into the 0.6 given above, so the text
    // is one line again.
    label.style.size = 25;
    EXPECT_FLOAT_EQ(label.RenderedSize().x, oneLine.x / 2);
}

TEST_F(LabelTest, DrawsEachLetterWhereItsBoxSays) {
    AddCamera();
    // The corner element fills the canvas less 20 units each way, which leaves a margin of 10 on
    // every side.
    Read(R"({"name": "canvas", "rect": {}, "components": [{"type": "Canvas"}], "children": [
        {"name": "corner", "rect": {"anchorMin": [0, 0], "anchorMax": [1, 1], "sizeDelta": [-20, -20]}, "components": [
            {"type": "TextGraphic", "text": "H", "style": {"size": 100, "alignment": [0, 1]}}]}]})");
    Read(R"({"name": "sign", "position": [2, 0], "components": [
        {"type": "TextRenderer", "text": "H", "style": {"alignment": [0, 0.5]}}]})");
    Run(0.01f);

    SoftwarePainter painter;
    DrawFrame(painter);
    Image picture = painter.Picture();
    auto inkIn = [&](PixelRect area) {
        // Starts inside out, with the minimum at the far edge and the maximum at 0, so the first
        // bright pixel sets all four values.
        PixelRect ink{area.x + area.width, area.y + area.height, 0, 0}; // width and height: the last column and row
        for (int y = area.y; y < area.y + area.height; ++y)
            for (int x = area.x; x < area.x + area.width; ++x)
                if (picture.At(x, y).r > 128)
                    ink = {std::min(ink.x, x), std::min(ink.y, y), std::max(ink.width, x), std::max(ink.height, y)};
        return ink;
    };
    // The two searches cover separate parts of the picture, so neither letter is counted for the
    // other.
    PixelRect corner = inkIn({0, 0, 640, 300});
    EXPECT_NEAR(corner.x, 18, 4);
    // The 10 is the margin of the element, and the rest is the way from the top of its box down to
    // the base line.
    EXPECT_NEAR(corner.height, 10 + 97, 2);       // its base line
    PixelRect sign = inkIn({640, 200, 640, 400}); // 72 pixels are one unit
    // The sign stands 2 units right of the middle, so its box begins at 640 + 144 = 784 and the
    // ink a little later.
    EXPECT_NEAR(sign.x, 640 + 2 * 72 + 6, 3);
    EXPECT_NEAR((sign.y + sign.height) / 2.0f, 360, 3);
    EndWorld(); // before the painter
}

TEST_F(LabelTest, AColourTagKeepsTheOpacityAndTheOutline) {
    AddCamera();
    // On black, the red of a half transparent letter can be read straight from the pixel.
    Camera::Main()->backgroundColor = Color::Black;
    auto& text = Make<TextRenderer>();
    text.style = {.size = 3, .outline = 0.1f, .outlineColor = {0, 0, 1, 1}};
    text.SetText("<color=#FF0000>I");
    SoftwarePainter painter;
    DrawFrame(painter);
    // The middle of the picture lies in the stem of the I, which takes its red from the tag while
    // the outline stays blue.
    EXPECT_EQ(painter.Picture().At(640, 360), Color32(255, 0, 0));
    EXPECT_GT(std::ranges::count(painter.Picture().pixels, Color32(0, 0, 255)), 1000);
    text.color.a = 0.5f;
    DrawFrame(painter);
    // The tag gives no opacity, so the label's own 0.5 applies: 255 * 0.5 is about 128.
    EXPECT_NEAR(painter.Picture().At(640, 360).r, 128, 2);
    EndWorld(); // before the painter
}

TEST_F(LabelTest, DrawsMoreLettersThanATextureHolds) {
    AddCamera();
    // Twelve sizes from 0.4 to 2.05, so the same letters are needed in many versions.
    for (int i = 0; i < 12; ++i) {
        auto& text = Make<TextRenderer>();
        text.SetText("Serve a donut");
        text.style.size = 0.4f + 0.15f * float(i);
        // The whole division puts two labels into a row, one on either side, with rows from -4 to
        // 3.5.
        text.GetTransform().SetLocalPosition({i % 2 ? -4.0f : 4.0f, float(i / 2) * 1.5f - 4});
    }
    SoftwarePainter painter;
    DrawFrame(painter); // begins a new texture on the way
    Image first = painter.Picture();
    // The second frame starts with the textures already filled. If the change of texture had
    // spoilt letters placed earlier in the first frame, the two pictures would differ.
    DrawFrame(painter);
    Image second = painter.Picture();
    int changed = 0;
    for (std::size_t i = 0; i < first.pixels.size(); ++i)
        changed += std::abs(first.pixels[i].r - second.pixels[i].r) > 8;
    EXPECT_EQ(changed, 0);
    EndWorld(); // before the painter
}

} // namespace
