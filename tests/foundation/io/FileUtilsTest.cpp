/*
 * Checks the text functions for paths first, then the loading of resources by name from a content
 * folder that the tests fill themselves. Single loads return null for what is missing or of
 * another kind, whereas loads of a whole folder gather what fits, in the order of the names. Names
 * have to stay below the content folder; others find nothing.
 */
#include "foundation/io/FileUtils.h"

#include "corvane/ContentFixture.h"
#include "corvane/audio/AudioClip.h"
#include "corvane/graphics/Atlas.h"
#include "corvane/graphics/Camera.h"
#include "corvane/graphics/Sprite.h"

using namespace Corvane;
using namespace Orvel::ToolKit::FileUtils;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

TEST(FileUtilsTest, FindsTheWayBetweenPaths) {
    // The start is taken as a folder: from a/b/c/ one step up reaches a/b, and "d/e.txt" remains.
    // Doubled slashes count as one step up but are kept in the part taken from the target. Paths
    // without a common beginning give the target as it is, and case matters, so "a/b" to "a/B" is
    // "../B".
    const char* cases[][3] = {{"a/b/c/", "a/b/d/e.txt", "../d/e.txt"},
                              {"a/b", "a/b", ""},
                              {"x/y", "a/b", "a/b"},
                              {"/a/b", "/c", "../../c"},
                              {"a/b//c", "a", "../../"},
                              {"a", "a/b//c/", "b//c/"},
                              {"a/b", "a/B", "../B"},
                              {"", "a", "a"}};
    for (auto [from, to, way] : cases) EXPECT_EQ(GetRelativePath(from, to), way) << from << " to " << to;
}

TEST(FileUtilsTest, SplitsPaths) {
    // The extension starts at the last dot after the last slash, so "file.tar.gz" splits into
    // "file.tar" and ".gz", and the dot in "a.b/c" doesn't count. A name that starts with its
    // single dot is all extension. A dot at the very end is lost: "end." gives "end" and no
    // extension.
    const char* cases[][4] = {{"dir\\sub/file.tar.gz", "dir/sub/", "file.tar", ".gz"},
                              {"", "", "", ""},
                              {"a.b/c", "a.b/", "c", ""},
                              {"/.hidden", "/", "", ".hidden"},
                              {"end.", "", "end", ""},
                              {"a/b/", "a/b/", "", ""}};
    for (auto [path, directory, file, extension] : cases) {
        PathParts parts = SplitPath(path);
        // The inner parentheses keep the commas between the braces from splitting the macro's
        // argument.
        EXPECT_THAT((std::array{parts.directory, parts.file, parts.extension}),
                    ElementsAre(directory, file, extension));
    }
    EXPECT_EQ(SplitPath("a/b.txt", true).file, "b.txt");
    EXPECT_EQ(StripExtension("a\\b/file.txt"), "a/b/file");
    EXPECT_EQ(StripFilename("a\\b/c.txt", false), "a\\b/");
    // Of two separators in a row one is left, even when they are of different kinds.
    EXPECT_EQ(StripFilename("a\\/c.txt", false), "a\\");
    EXPECT_EQ(StripFilename("c.txt", true), "");
}

using ResourcesTest = ContentTest;

TEST_F(ResourcesTest, LoadsWhatIsThereAndOfTheKind) {
    for (const char* name : {"eyes/b.json", "eyes/deep/a.json", "eyesore/c.json"})
        WriteContent(name, R"({"name": "thing", "components": [{"type": "Camera"}]})");
    // This object is sound but has no camera, so loading it as one gives null, unlike the broken
    // file after it, which throws.
    WriteContent("eyes/blind.json", R"({"name": "bare"})");
    WriteContent("eyes/broken.json", "{");
    WriteContent("eyes/notes.txt", "");

    EXPECT_EQ(LoadResource<Camera>("eyes/none"), nullptr);
    EXPECT_EQ(LoadResource<Camera>("eyes/blind"), nullptr);
    EXPECT_EQ(LoadResource<Sprite>("eyes/b"), nullptr);
    EXPECT_THROW(LoadResource<Camera>("eyes/broken"), Error);

    Camera *b = LoadResource<Camera>("eyes/b"), *a = LoadResource<Camera>("eyes/deep/a");
    ASSERT_TRUE(a && b);
    // Both objects are the ones loaded before, not fresh copies. The folder's name has to match in
    // full, so "eyesore" stays out, and the broken file costs a log line instead of an exception.
    EXPECT_THAT(LoadResources<Camera>("eyes"), ElementsAre(b, a));
    EXPECT_THAT(TakeLines(), ElementsAre(HasSubstr("eyes/broken")));
    EXPECT_THAT(LoadResources<Camera>("eyes/deep/"), ElementsAre(a));
    EXPECT_THAT(LoadResources<Camera>("eyes/b"), ElementsAre(b));
    EXPECT_THAT(LoadResources<Camera>("none"), IsEmpty());
}

TEST_F(ResourcesTest, ListsPicturesAndSoundsByTheirNames) {
    WriteContent("art/page.png", "");
    WriteContent("art/atlas.json", R"({"pages": ["page.png"], "sprites":
        {"fruit/pear": {"page": 0}, "fruit/apple": {"page": 0}, "fruitcake": {"page": 0}}})");
    // Made after its description and its page have been written.
    const Atlas atlas;
    Sprite *apple = LoadResource<Sprite>("fruit/apple"), *pear = LoadResource<Sprite>("fruit/pear");
    // Sprites are found by their names in the atlas, which needn't be files. They come sorted,
    // though the pear is listed first, and "fruitcake" isn't below "fruit".
    EXPECT_THAT(LoadResources<Sprite>("fruit"), ElementsAre(apple, pear));
    EXPECT_THAT(LoadResources<Sprite>(""), ElementsAre(apple, pear, LoadResource<Sprite>("fruitcake")));

    for (const char* file : {"sound/owl/b.wav", "sound/owl/b.ogg", "sound/owl/a.1.wav", "sound/owl/c.json"})
        WriteContent(file, "");
    // The two files named b give one name, and just the last extension is cut off, leaving
    // "owl/a.1". Asked for clips, the names are relative to the sound folder; asked for
    // everything, they keep it.
    EXPECT_THAT(Assets::Below<AudioClip>("owl"), ElementsAre("owl/a.1", "owl/b"));
    EXPECT_THAT(Assets::Below(""), testing::Contains("sound/owl/c"));
}

TEST_F(ResourcesTest, NoNameLeadsOutside) {
    WriteContent("eyes/a.json", R"({"name": "bare"})");
    const std::string whole = Content::Find("eyes/a.json").parent_path();
    // A full path, a detour through ".." that ends in the same folder, and a text with a zero
    // character in it. The last needs its length of 9, since otherwise the string would end at the
    // zero.
    for (const std::string& name : {whole, std::string("eyes/../eyes"), std::string("eyes/..\0/", 9)}) {
        EXPECT_THAT(Content::Below(name), IsEmpty());
        EXPECT_THAT(LoadResources<SceneObject>(name), IsEmpty());
        EXPECT_EQ(LoadResource<SceneObject>(name + "/a"), nullptr);
    }
}

} // namespace
