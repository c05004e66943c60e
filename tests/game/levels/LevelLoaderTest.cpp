/*
 * Loads the real gameplay scene and checks what LevelLoader does to it: the order of its steps,
 * the level it picks, and the pictures that the level gets. The fixture takes the place of the
 * audio manager, so the loader's calls for sound and music reach the test and are written down
 * together with the level events. The first call for sound also hands the test its loader. Later
 * tests compare sprite names found by their path in the scene with the indices in the level
 * records.
 */
#include "game/levels/LevelLoader.h"

#include "corvane/scene/SceneLoader.h"
#include "corvane/system/Preferences.h"
#include "game/GameFixture.h"
#include "game/ReadyAds.h"
#include "game/analytics/MiniGameEventData.h"
#include "game/conveyor/ConveyorLine.h"
#include "game/customers/CustomerController.h"
#include "game/levels/GameStatisticsModel.h"
#include "game/levels/LevelSkinManager.h"

#include <map>

using namespace Corvane;
using namespace Orvel::Yumbalo;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;
using testing::SizeIs;

namespace {

/// The gameplay scene as players have it. Each load writes down its steps.
class LevelLoaderTest : public GameTest, public Silence {
protected:
    LevelLoaderTest() {
        InstallServicesWithReadyAds(*world.container);
        // The scene load asks for the audio manager, so this binding and the ready ads have to be
        // in place before it starts.
        world.container->Bind<IAudioManager>().FromInstance(*this);
        SceneLoader::Load("Gameplay").Forget();
        // The load runs on over several frames. It has come far enough once UpdateSound has set
        // the loader; the limit of 100 frames keeps a failed load from hanging the test.
        for (int frame = 0; frame < 100 && !loader; ++frame) world.Frame(0.01f);
    }
    // The world still refers to this object as its audio manager and event listener, so it has to
    // end while the fields below exist.
    ~LevelLoaderTest() override { EndWorld(); }

    void Note(const std::string& step) {
        // The pause is read at the moment of the call, which lets a test see on which side of a
        // step it ended.
        steps.push_back(step + (Service<IGameplayModel>().IsPaused() ? " in a pause" : ""));
    }
    // Leaves an empty list behind, so the next call returns just the steps that came since.
    std::vector<std::string> TakeSteps() { return std::exchange(steps, {}); }
    std::string Picture(const char* path) { return world.FindByPath(path)->Get<SpriteRenderer>()->sprite->name; }

    void UpdateSound() override {
        EXPECT_THAT(Service<IGameplayModel>().CurrentlyAvailableFood(), Not(IsEmpty())) << "the belts come first";
        Note("sound");
        // The listeners are added once. A second round would write down every later event twice.
        if (loader) return;
        loader = &Service<LevelLoader>();
        loader->OnLevelChange.Add(this, [this] { Note("change"); });
        loader->OnLevelStart.Add(this, [this] { Note("start"); });
    }
    void UpdateMusic() override { Note("music"); }

    LevelLoader* loader = nullptr;
    std::vector<std::string> steps;
};

TEST_F(LevelLoaderTest, EndsThePauseBeforeItTellsOfTheLevel) {
    // The listeners were already there when this first load reached its events, so the missing
    // "change" means that only a later load reports one.
    EXPECT_THAT(TakeSteps(), ElementsAre("sound in a pause", "music in a pause", "start"));
    Service<IGameplayModel>().SetPaused(true);
    Run(1);
    loader->StartNextLevel();
    EXPECT_THAT(TakeSteps(), ElementsAre("sound in a pause", "music in a pause", "change", "start"));
    EXPECT_EQ(loader->PlayedTimeOnLevel(), DateTime::UtcNow());
    EXPECT_EQ(Preferences::Get("LastLevelIndex", 0), 1) << "whoever leaves now plays this level again";
    EXPECT_EQ(Service<GameStatisticsModel>().currentLevel, 2);
}

TEST_F(LevelLoaderTest, LaysOutLevelsPastTheLastOne) {
    // With 20 records, counter 24 falls back to 10 + 4 = 14, which is the index of the fifteenth
    // level.
    loader->LoadLevel(24); // the boss of the fifteenth level
    auto& customers = Service<IGameplayModel>().CustomerConfig();
    EXPECT_TRUE(Service<IGameplayModel>().IsBossLevel());
    EXPECT_THAT(world.FindAll<CustomerController>().front()->Rows(), SizeIs(1));
    EXPECT_EQ(Service<MiniGameStartEventData>().allTasks,
              customers.customersPerRowCount * customers.platesPerCustomer * 3);
    // The load in the constructor was the first game, so this one is the second.
    EXPECT_EQ(Service<MiniGameStartEventData>().miniGameNumber, 2);
    EXPECT_EQ(Service<GameStatisticsModel>().currentLevel, 2) << "the counter goes its own way";
}

TEST_F(LevelLoaderTest, EachLevelHasThePicturesOfItsRecord) {
    const auto& levels = Assets::Get<LevelContainer>("settings/Levels").levels;
    std::map<int, std::string> walls, belts; // by their index
    for (int i = 0; i < int(levels.size()); ++i) {
        loader->LoadLevel(i);
        const GeneralLevelConfig& level = levels[std::size_t(i)]->generalConfig;
        // emplace keeps an existing entry. A new index is compared with its own picture, and a
        // repeated one with the picture that it had the first time.
        EXPECT_EQ(walls.emplace(level.backgroundIndex, Picture("Room/Wall")).first->second, Picture("Room/Wall"));
        const std::string belt = Picture("Conveyor/BottomBelt/Picture");
        EXPECT_EQ(belts.emplace(level.conveyorArtIndex, belt).first->second, belt);
    }
    for (const auto& pictures : {walls, belts}) {
        std::set<std::string> different;
        for (const auto& [index, picture] : pictures) different.insert(picture);
        EXPECT_GT(different.size(), 1u);
        // Equal sizes mean that no two indices share a picture. The check before it makes sure
        // that there is more than one to compare.
        EXPECT_EQ(different.size(), pictures.size());
    }
}

TEST_F(LevelLoaderTest, SkinsWithoutPicturesAreRefusedWhenRead) {
    // Each case supplies one more list than the one before, and the error has to name the first
    // list that is still absent or empty.
    for (auto [pictures, error] : {std::pair{R"("backgrounds": [])", "LevelSkinManager.backgrounds"},
                                   {R"("backgrounds": ["wall"])", "LevelSkinManager.lineArt"},
                                   {R"("backgrounds": ["wall"], "lineArt": ["belt"])", "conveyorTopArt"}}) {
        auto data = std::string(R"({"name": "a", "components": [{"type": "LevelSkinManager", )") + pictures + "}]}";
        // Reading alone must throw, before anything asks the component for a picture.
        EXPECT_THAT([&] { Read(data); }, testing::ThrowsMessage<Error>(testing::HasSubstr(error)));
    }
}

TEST_F(LevelLoaderTest, PicturesPastTheLastOneAreRandom) {
    auto& skins = *world.FindAll<LevelSkinManager>().front();
    std::map<std::string, int> walls;
    std::map<std::string, std::set<std::string>> countersOfBelts;
    // An index of 99 is drawn anew on each round, so 50 rounds are enough to see more than one
    // picture.
    for (int i = 0; i < 50; ++i) {
        skins.SetBackgroundArt(99);
        ++walls[Picture("Room/Wall")];
        skins.SetConveyorArt(99);
        countersOfBelts[Picture("Conveyor/BottomBelt/Picture")].insert(Picture("Conveyor/CounterOneLine/Counter"));
    }
    EXPECT_GT(walls.size(), 1u);
    EXPECT_GT(countersOfBelts.size(), 1u);
    // Belt and counter must come from the same draw. If each were drawn for itself, one belt would
    // sooner or later appear with two counters.
    for (const auto& [belt, counters] : countersOfBelts) EXPECT_THAT(counters, SizeIs(1)) << belt;
    skins.SetBackgroundArt(0);
    std::string first = Picture("Room/Wall");
    skins.SetBackgroundArt(1);
    EXPECT_NE(Picture("Room/Wall"), first);
}

} // namespace
