/*
 * Loads small assets that refer to one another and checks how long each lives. A handle holds an
 * asset and, through it, whatever that refers to, while a Ref in a test only watches; so the tests
 * keep Refs, release handles and look whether the object is still alive. The constructor writes
 * the common content: a stall with the menu Lunch, which leads on to Supper. Released assets get a
 * little time to go before they are checked, which is what Stays and Run are for.
 */
#include "corvane/assets/Assets.h"

#include "corvane/ContentFixture.h"
#include "corvane/MemorySource.h"
#include "corvane/audio/AudioSource.h"
#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "corvane/graphics/Atlas.h"
#include "corvane/graphics/Sprite.h"
#include "corvane/scene/SceneLoader.h"

using namespace Corvane;
using namespace std::string_literals;
using testing::HasSubstr;

namespace {

struct Menu : Asset {
    FIELDS(Menu, price, next, other)
    int price = 0;
    Ref<Menu> next, other;
};
struct Stall : Component {
    FIELDS(Stall, menu, neighbour, bell)
    Ref<Menu> menu;
    Ref<Stall> neighbour;
    Ref<AudioClip> bell;
};

/// Four samples, at four a second.
const std::string wav = "RIFF\x2C\0\0\0WAVEfmt \x10\0\0\0\1\0\1\0\4\0\0\0\x08\0\0\0\2\0\x10\0data\x08\0\0\0"
                        "\1\0\xFF\xFF\0\1\0\x80"s;

class AssetsTest : public ContentTest {
protected:
    AssetsTest() {
        Register<Menu, Stall>();
        WriteContent("Lunch.json", R"({"price": 1, "next": "Supper"})");
        WriteContent("Supper.json", R"({"price": 2})");
        WriteContent("sound/ding.wav", wav);
        WriteContent("Stall.json", R"({"name": "Stall", "children": [
            {"name": "Counter", "components": [{"type": "Stall", "menu": "Lunch", "bell": "ding"}]}]})");
    }
    /// Empty when it fails.
    template<class T> AssetHandle<T> Load(const std::string& address, SourcePtr source = ContentSource()) {
        // The load has to finish within 0.03 seconds. A failed one is marked as observed, since
        // its error is passed on as text in failure while the caller gets an empty handle.
        Task<AssetHandle<T>> task = Assets::Load<T>(address, source);
        Run(0.03f);
        if (task.Status() == TaskStatus::Done) return *task.State()->value;
        task.State()->observed = true;
        failure = Describe(task.State()->error);
        return {};
    }
    bool Stays(Ref<Object> object) {
        Run(0.05f);
        return object.IsAlive();
    }
    std::string failure;
};

TEST_F(AssetsTest, WhatAnAssetRefersToGoesWithItsLastHolder) {
    AssetHandle<Menu> lunch = Load<Menu>("Lunch"), supper = Load<Menu>("Supper");
    Ref<Menu> first = &*lunch, second = lunch->next;
    EXPECT_EQ(second, &*supper);
    // Lunch still refers to the supper and keeps it. Below it is the other way round: lunch goes,
    // and the supper's own handle keeps it.
    supper.Release();
    EXPECT_TRUE(Stays(second));
    supper = Load<Menu>("Supper");
    lunch.Release();
    EXPECT_FALSE(Stays(first));
    EXPECT_TRUE(Stays(second));
    supper.Release();
    EXPECT_FALSE(Stays(second));
}

TEST_F(AssetsTest, GetKeepsForGoodAlsoWhatItRefersTo) {
    AssetHandle<Menu> lunch = Load<Menu>("Lunch");
    Ref<Menu> supper = Assets::Get<Menu>("Lunch").next;
    lunch.Release();
    EXPECT_TRUE(Stays(supper));
}

TEST_F(AssetsTest, CirclesAreLoadedAndGoTogether) {
    // Lunch and Supper form a circle, so do Left and Right, and Supper also refers to itself: if
    // they kept each other alive, none would ever go. The count of living objects shows that
    // nothing stays.
    WriteContent("Supper.json", R"({"next": "Lunch", "other": "Supper"})");
    WriteContent("Left.json", R"({"name": "a", "components": [{"type": "Stall", "neighbour": "Right"}]})");
    WriteContent("Right.json",
                 R"({"name": "b", "components": [{"type": "Stall", "neighbour": "Left", "menu": "Lunch"}]})");
    std::size_t before = Object::Count().living;
    AssetHandle<Stall> left = Load<Stall>("Left");
    ASSERT_TRUE(left) << failure;
    Ref<Menu> lunch = left->neighbour->menu;
    EXPECT_TRUE(Stays(lunch));
    EXPECT_EQ(left->neighbour->neighbour, &*left);
    EXPECT_EQ(lunch->next->next, lunch);
    left.Release();
    Run(0.01f);
    EXPECT_EQ(Object::Count().living, before);
}

TEST_F(AssetsTest, EachPartOfACopyHoldsWhatItsTemplateRefersTo) {
    AssetHandle<SceneObject> source = Load<SceneObject>("Stall");
    Ref<SceneObject> original = &*source;
    SceneObject& copy = world.Copy(*source);
    source.Release();
    Ref<Stall> counter = copy.GetInChildren<Stall>();
    Ref<Menu> supper = counter->menu->next;
    EXPECT_TRUE(Stays(supper));

    // A copy of the child alone holds the menu by itself, so the supper outlives the first copy.
    // It has to be made before that one is destroyed, as counter is part of it.
    SceneObject& copyOfAPart = world.Copy(counter->Owner());
    world.Destroy(&copy);
    EXPECT_TRUE(Stays(supper));
    world.Destroy(&copyOfAPart);
    EXPECT_FALSE(Stays(supper));
    EXPECT_FALSE(original);
}

TEST_F(AssetsTest, AScenesAssetsGoWithItUnlessTheNextOneOrAKeptObjectNeedsThem) {
    WriteContent("scenes/Market.json", R"([{"template": "Stall"}])");
    WriteContent("scenes/Home.json", R"([{"name": "Table", "components": [{"type": "Stall", "menu": "Supper"}]}])");
    WriteContent("scenes/Void.json", "[]");
    auto open = [](const char* name) {
        SceneLoader::Load(name).Forget();
        Run(0.1f);
    };
    open("Market");
    Ref<Menu> lunch = world.Find<Stall>()->menu, supper = lunch->next;
    // Home needs the Supper that Market brought along through Lunch; the same object must carry
    // over, or the Ref would be dead.
    open("Home");
    EXPECT_FALSE(lunch);
    EXPECT_TRUE(supper) << "it was loaded anew";

    SceneObject& table = world.Find<Stall>()->Owner();
    world.KeepAcrossScenes(table);
    open("Void");
    EXPECT_TRUE(supper);
    world.Destroy(&table);
    EXPECT_FALSE(Stays(supper));
}

TEST_F(AssetsTest, ASoundStaysUntilItWasHeard) {
    AssetHandle<AudioClip> handle = Load<AudioClip>("ding");
    Ref<AudioClip> ding = &*handle;
    Make<AudioSource>().PlayOneShot(*ding);
    handle.Release();
    // Four samples at four a second last 1 second: at 0.9 the clip still plays and is kept by that
    // alone, at 1.4 it is over.
    Run(0.9f);
    EXPECT_TRUE(ding);
    Run(0.5f);
    EXPECT_FALSE(ding);
}

TEST_F(AssetsTest, ALoadThatFailsHalfWayLeavesNothing) {
    // Lunch and Supper form a circle and only "Missing" can't be had; whatever was loaded by then
    // must go too, hence the equal counts.
    WriteContent("Lunch.json", R"({"next": "Supper", "other": "Missing"})");
    WriteContent("Supper.json", R"({"next": "Lunch"})");
    std::size_t before = Object::Count().living;
    EXPECT_FALSE(Load<SceneObject>("Stall"));
    EXPECT_THAT(failure, HasSubstr("there is no Missing.json"));
    EXPECT_EQ(Object::Count().living, before);

    EXPECT_THROW(Assets::Get<Menu>("Lunch"), Error);
    EXPECT_THROW(Assets::Get<Menu>("Supper"), Error) << "it would refer to half a lunch";
    // A failure isn't remembered: with the missing part there, the same call succeeds.
    WriteContent("Missing.json", "{}");
    EXPECT_TRUE(Stays(Assets::Get<Menu>("Supper").next->other));
}

TEST_F(AssetsTest, ASourceOfOnesOwnIsReadOnWorkersAndHasItsOwnNames) {
    auto parcel = std::make_shared<MemorySource>(MemorySource::Files{
        {"Stall.json", R"({"name": "Broken", "components": [{"type": "Stall", "menu": "Lunch", "bell": "ding"}]})"},
        {"Lunch.json", R"({"price": 7})"},
        {"sound/ding.wav", wav},
        {"Broken.json", "only a name says so"},
        {"Greedy.json", R"({"next": "Supper"})"}});
    Menu& ours = Assets::Get<Menu>("Lunch");

    AssetHandle<Stall> stall = Load<Stall>("Stall", parcel);
    ASSERT_TRUE(stall) << failure;
    EXPECT_EQ(stall->menu->price, 7);
    EXPECT_EQ(stall->bell->Length(), 4);
    EXPECT_EQ(ours.price, 1);
    EXPECT_EQ(parcel->readByMain, 0);

    EXPECT_FALSE(Load<Menu>("Broken", parcel));
    EXPECT_THAT(failure, HasSubstr("Broken.json: "));
    // Supper exists only in the common content, and loading from another source doesn't fall back
    // on that.
    EXPECT_FALSE(Load<Menu>("Greedy", parcel)) << "the supper is ours";
    stall.Release();
    Run(0.01f);
    // With the handle gone no asset holds on to the source; just the local pointer is left.
    EXPECT_EQ(parcel.use_count(), 1);
}

TEST_F(AssetsTest, TheWorldMayEndBeforeLoadsAndHandles) {
    AssetHandle<Menu> lunch = Load<Menu>("Lunch");
    // Both are still under way when the world ends, so even the one that would fail is cancelled
    // instead.
    auto good = Assets::Load<SceneObject>("Stall"), bad = Assets::Load<SceneObject>("Missing");
    EndWorld();
    EXPECT_FALSE(lunch);
    EXPECT_EQ(good.Status(), TaskStatus::Cancelled);
    EXPECT_EQ(bad.Status(), TaskStatus::Cancelled);
}

TEST_F(AssetsTest, ABindingKeepsItsTemplateUntilItIsUsed) {
    struct Market {
        explicit Market(Ref<Stall> stall) : stall(stall) {}
        Ref<Stall> stall;
    };
    // The handle is a temporary and gone after this line, so from here the binding alone keeps the
    // template alive.
    world.container->Bind<Stall>().FromTemplate(*Load<SceneObject>("Stall"));
    Run(0.05f);
    EXPECT_EQ(world.container->Make<Market>()->stall->menu->price, 1);
}

TEST_F(AssetsTest, ACancelledLoadOfASceneLetsGoOfWhatItHeld) {
    WriteContent("scenes/Market.json", R"([{"template": "Stall"}])");
    WriteContent("scenes/Empty.json", "[]");
    SceneLoader::Load("Market").Forget();
    Run(0.05f);
    Ref<Menu> lunch = world.Find<Stall>()->menu;
    auto overtaken = SceneLoader::Load("Market");
    // One frame lets the second load get started before another scene overtakes it. It needs the
    // same Lunch as the open scene, so the menu only goes if the cancelled load lets go as well.
    world.Frame(0.01f);
    SceneLoader::Load("Empty").Forget();
    EXPECT_FALSE(Stays(lunch));
    EXPECT_EQ(overtaken.Status(), TaskStatus::Cancelled);
}

TEST_F(AssetsTest, WhatIsWrongInAnAtlasComesWithItsFile) {
    WriteContent("page.png", "");
    // Each sprite is wrong in its own way: a width of 1e9, a page that isn't there, no page at
    // all. The atlas itself is still made, and the error comes with the sprite. In bad.json the
    // shape of the file is wrong, so the constructor throws.
    WriteContent("odd.json", R"({"pages": ["page.png"], "sprites": {
        "wide": {"page": 0, "rect": [0, 0, 1e9, 1]}, "lost": {"page": 1}, "loose": {}}})");
    Atlas atlas("odd.json");
    for (std::string name : {"wide", "lost", "loose"}) {
        EXPECT_FALSE(Load<Sprite>(name));
        EXPECT_THAT(failure, testing::StartsWith(name + ": odd.json: "));
    }
    for (const char* text : {"[]", R"({"pages": []})", R"({"pages": [7], "sprites": {}})"}) {
        WriteContent("bad.json", text);
        EXPECT_THAT([] { Atlas("bad.json"); }, testing::ThrowsMessage<Error>(testing::StartsWith("bad.json: ")));
    }
}

} // namespace
