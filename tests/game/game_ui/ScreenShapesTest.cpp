/*
 * Checks on many screen shapes that what a player must see or touch is whole, inside the safe area
 * and free of overlaps. Begin loads a level with a chosen number of rows and belts, and
 * ThingsToSee, TouchAreas and SeenPlates turn objects into flat rectangles in world units.
 * ExpectAllToFit measures these again and again while the figures move, because a single look
 * could miss the widest pose. Other tests change the window in the middle of a level, follow
 * plates past the edges of the picture, or look at the tutorial's first plate.
 */
#include "corvane/system/Format.h"
#include "corvane/system/Random.h"
#include "game/game_ui/VictoryScreen.h"
#include "game/settings/SettingsPopupView.h"
#include "game/tutorial/TutorialFixture.h"
#include "game/views/DefaultViewFactory.h"
#include "storage/server/SampleStorage.h"

using namespace Corvane;

namespace Orvel::Yumbalo {
namespace {

// Drops the depth, so that things at different distances can be compared.
Rect Flat(Bounds bounds) { return Rect::Between(bounds.Min(), bounds.Max()); }

Rect AreaOf(const SceneObject& element) {
    const auto corners = element.Get<ElementRect>()->WorldCorners();
    // Begins as a point at the first corner; beginning at the origin would stretch the area to it.
    Bounds all{corners[0], {}};
    for (Vector3 corner : corners) all.Encapsulate(corner);
    return Flat(all);
}

Rect AreaOf(const BoxCollider2D& box) {
    // The corners are worked out in local space and then transformed, so the object's scale
    // counts. An offset of (0, 1) and a size of (2, 4) give (-1, -1) and (1, 3) before that. Two
    // corners are enough only while the box isn't rotated.
    const Transform& place = box.GetTransform();
    return Rect::Between(place.TransformPoint(box.offset - box.size / 2),
                         place.TransformPoint(box.offset + box.size / 2));
}

// Two opposite corners are enough, as both rectangles are upright.
bool Holds(Rect outer, Rect inner) { return outer.Contains(inner.Min()) && outer.Contains(inner.Max()); }

/// The parameter is the screen's width divided by its height.
class ScreenShapesTest : public TutorialTest, public testing::WithParamInterface<float> {
protected:
    struct Thing {
        std::string name;
        Rect area; // in the world
    };

    ScreenShapesTest() {
        // The shape is set before a test opens the game, so the first layout is already made for
        // it.
        Resize(GetParam());
        ToolKit::Storage::ServeSamples("samples");
    }
    ~ScreenShapesTest() override { EndWorld(); }

    void Begin(int rows, bool twoBelts, bool boss) {
        // The settings come from a real level, and only rows and belts are replaced. They have to
        // be in place before LoadLevel.
        const auto& model = Assets::Get<LevelSettings>(boss ? "settings/levels/Level10" : "settings/levels/Level09");
        level->generalConfig = model.generalConfig;
        level->conveyorConfig = model.conveyorConfig;
        level->customerConfig = model.customerConfig;
        level->customerConfig.customerRows = rows;
        level->conveyorConfig.twoConveyorMode = twoBelts;
        Service<LevelLoader>().LoadLevel(0);
        // Gives the guests time to arrive; ExpectAllToFit counts only those who are waiting.
        Run(4.5f, 0.1f);
    }

    /// A boss is left with nothing but its crown.
    static Rect CrownOf(const Customer& boss) {
        // The bounds cover whatever pictures are left, so emptying the other slots leaves the
        // crown's own area. A repeated call just empties them again.
        Skeleton& art = boss.Animator().CustomerArt();
        for (const SkeletonSlot& slot : art.data->slots)
            if (slot.name != "crown") art.SetPicture(slot.name, nullptr);
        return Flat(art.WorldBounds());
    }
    static SceneObject& Part(const Component& whole, const std::string& name) {
        auto parts = whole.Owner().GetAllInChildren<ElementRect>();
        // The name has to exist among the children, since the result of the search isn't checked.
        // The first match wins.
        return (*std::ranges::find(parts, name, [](ElementRect* part) { return part->Owner().name; }))->Owner();
    }

    std::vector<Thing> ThingsToSee() {
        std::vector<Thing> things;
        // Names that are hidden at the moment are skipped; the count in ExpectAllToFit notices if
        // too many are.
        for (const char* name : {"Pill", "Pause", "IconBackground", "Receipt"})
            if (SceneObject* shown = world.FindByPath(name)) things.push_back({name, AreaOf(*shown)});
        for (Customer* guest : world.FindAll<Customer>())
            if (guest->IsWaiting())
                things.push_back(guest->IsBoss() ? Thing{"crown", CrownOf(*guest)}
                                                 : Thing{"wish", AreaOf(Part(*guest, "Back"))});
        return things;
    }
    std::vector<Thing> TouchAreas() {
        std::vector<Thing> areas;
        for (Customer* guest : world.FindAll<Customer>()) {
            // Only waiting guests with a wish are measured; a boss is left out.
            if (!guest->IsWaiting() || guest->IsBoss()) continue;
            Rect area = AreaOf(*guest->Owner().Get<BoxCollider2D>());
            EXPECT_TRUE(Holds(area, AreaOf(Part(*guest, "Food")))) << "a dish dropped on the wish misses";
            EXPECT_TRUE(area.Contains(Mouth(*guest)));
            // Areas that share an edge are allowed, and the sliver taken off keeps rounding from
            // reporting them as an overlap.
            area.width -= 0.001f; // they may meet
            areas.push_back({"touch area", area});
        }
        return areas;
    }
    /// What is to be seen of each plate on the belts.
    std::map<FoodItem*, Rect> SeenPlates() {
        std::map<FoodItem*, Rect> areas;
        for (FoodItem* plate : Plates()) {
            const auto parts = plate->Owner().GetAllInChildren<SpriteRenderer>();
            // Starts from the first sprite and grows over the rest. A plate without sprites makes
            // at throw.
            Bounds all = parts.at(0)->WorldBounds();
            for (const SpriteRenderer* part : parts) all.Encapsulate(part->WorldBounds());
            areas[plate] = Flat(all);
        }
        return areas;
    }
    /// Figures wave, steam and fume well into their neighbours' places.
    void ExpectWishesInFront() {
        // A smaller z is nearer to the camera. Each wish is compared with all figures, not just
        // with its own.
        for (CustomerUI* wish : world.FindAll<CustomerUI>())
            for (Skeleton* figure : world.FindAll<Skeleton>())
                EXPECT_LT(wish->GetTransform().Position().z, figure->GetTransform().Position().z);
    }
    static void ExpectApart(const std::vector<Thing>& things) {
        // With j below i each pair is compared once and nothing with itself: four things make six
        // comparisons.
        for (std::size_t i = 0; i < things.size(); ++i)
            for (std::size_t j = 0; j < i; ++j)
                EXPECT_FALSE(things[i].area.Overlaps(things[j].area)) << things[i].name << " and " << things[j].name;
    }
    static Rect SafeView() {
        // The safe area is in pixels, while the things are measured in the world.
        const Rect safe = ThisDevice().safeArea;
        return Rect::Between(Camera::Main()->ScreenToWorldPoint(safe.Min()),
                             Camera::Main()->ScreenToWorldPoint(safe.Max()));
    }
    /// For as long as a figure takes to go through all that it does while it waits.
    void ExpectAllToFit(std::size_t wishesAndCrowns) {
        ExpectWishesInFront();
        // 24 looks half a second apart cover 12 seconds. HasFailure speaks for the whole test, so
        // after one failure the remaining levels are not looked at either, which keeps the report
        // short.
        for (int look = 0; look < 24 && !HasFailure(); ++look) {
            const std::vector<Thing> things = ThingsToSee();
            // An exact count, because a wish that is missing would otherwise pass as one that
            // fits.
            ASSERT_EQ(things.size(), wishesAndCrowns + 3);
            for (const Thing& thing : things) EXPECT_TRUE(Holds(SafeView(), thing.area)) << thing.name << " is cut off";
            ExpectApart(things);
            ExpectApart(TouchAreas());
            Run(0.5f, 0.25f);
        }
    }
    void ExpectEveryKindOfLevelToFit() {
        // Two belt settings times four kinds of guests make eight levels.
        for (bool twoBelts : {false, true})
            for (auto [rows, boss] : {std::pair(1, false), {2, false}, {3, false}, {1, true}}) {
                SCOPED_TRACE(Format("rows: {0}, two belts: {1}, boss: {2}", rows, twoBelts, boss));
                Begin(rows, twoBelts, boss);
                ExpectAllToFit(boss ? 2 : std::size_t(rows));
            }
    }
};

TEST_P(ScreenShapesTest, EverythingIsWholeAndNothingCoversAnother) {
    // Set before Play, so that the lesson doesn't run in these levels.
    Preferences::Set("TutorialPassed", 1);
    Play();
    ExpectEveryKindOfLevelToFit();
}

using CutOutsTest = ScreenShapesTest;

TEST_P(CutOutsTest, NothingHidesUnderThemWhicheverWayThePhoneIsTurned) {
    Preferences::Set("TutorialPassed", 1);
    Play();
    for (CutOuts cutOuts : {CutOuts{.left = 90}, {.right = 90}, {.left = 90, .right = 90, .bottom = 40}}) {
        SCOPED_TRACE(Format("left: {0}, right: {1}", cutOuts.left, cutOuts.right));
        // Changed while the game is already running, so the views have to follow it without a
        // restart.
        ThisDevice().safeArea = cutOuts.SafeAreaOf({float(Screen::width), float(Screen::height)});
        ExpectEveryKindOfLevelToFit();
    }
}

TEST_P(CutOutsTest, TheViewsGiveWayToOneAboveOrBelow) {
    Preferences::Set("TutorialPassed", 1);
    Play();
    for (CutOuts cutOuts : {CutOuts{.top = 90}, {.bottom = 90}}) {
        ThisDevice().safeArea = cutOuts.SafeAreaOf({float(Screen::width), float(Screen::height)});
        auto& settings = Service<DefaultViewFactory>().Instantiate(SettingsPopupViewType::SettingsPopup);
        settings.Show().Forget();
        VictoryScreen& victory = *world.Find<VictoryScreen>(Search::InactiveToo);
        // Switched on directly, without Show, as only its layout matters here.
        victory.Owner().SetActive(true);
        Run(1, 0.1f);
        for (const char* name : {"Ribbon", "Close", "Panel"}) // on an overlay, so in pixels
            EXPECT_TRUE(Holds(ThisDevice().safeArea, AreaOf(Part(dynamic_cast<Component&>(settings), name)))) << name;
        // Unlike the popup, this screen lies in the world, so it is compared with the safe area in
        // world units.
        for (const char* name : {"Ribbon", "Continue"})
            EXPECT_TRUE(Holds(SafeView(), AreaOf(Part(victory, name)))) << name;
        // Closed again, so that the next cut-out gets a popup of its own.
        settings.Hide(Template::Vizu::ViewAction::Close).Forget();
    }
}

// The alias gives these tests a suite name of their own, and with it four shapes instead of the
// eleven below.
INSTANTIATE_TEST_SUITE_P(Phones, CutOutsTest, testing::Values(1.6f, 1.78f, 1.9f, 2.22f));

TEST_P(ScreenShapesTest, ItAllFitsWhenTheWindowGetsThisShapeInTheMiddleOfALevel) {
    Preferences::Set("TutorialPassed", 1);
    Resize(16 / 9.0f);
    Play();
    Begin(3, true, false);
    // The level was laid out for 16:9 and gets just a tenth of a second to adapt.
    Resize(GetParam());
    Run(0.1f);
    ExpectAllToFit(3);
}

/// The dish of a plate that rides on unseen can't be served, and no other plate brings it meanwhile.
TEST_P(ScreenShapesTest, PlatesComeAndGoJustOutsideThePicture) {
    Preferences::Set("TutorialPassed", 1);
    Play();
    Begin(3, true, false);
    for (float shape : {GetParam(), 7 / 3.0f}) { // the window gets wider in the middle of a level
        SCOPED_TRACE(shape);
        Resize(shape);
        Run(0.1f);
        // Taken after the resize, as the edges move with the shape.
        const Rect picture = Flat(Camera::Main()->View());
        int changes = 0;
        std::map<FoodItem*, Rect> before = SeenPlates();
        for (int frame = 0; frame < 120; ++frame) {
            world.Frame(0.1f);
            std::map<FoodItem*, Rect> now = SeenPlates();
            // Plates found only in now have just come, and those only in before have just gone.
            // Each is measured in the frame where it was still there, so a plate that has gone is
            // never touched through its pointer.
            for (auto [plates, others] : {std::pair(&now, &before), {&before, &now}})
                for (const auto& [plate, area] : *plates) {
                    if (others->contains(plate)) continue;
                    ++changes;
                    // The distance to the nearer side edge, negative if the plate reaches into the
                    // picture. With edges at -8 and 8, a plate from 8.3 to 9.8 gives 0.3 and
                    // passes; one from 7.5 to 9 gives -0.5 and fails.
                    const float gap = std::max(area.x - picture.XMax(), picture.x - area.XMax());
                    EXPECT_GE(gap, 0);
                    EXPECT_LT(gap, 1);
                }
            before = now;
        }
        // Without this the test would also pass if no plate ever came or went.
        EXPECT_GT(changes, 10);
    }
}

TEST_P(ScreenShapesTest, TheFirstCustomerGivesTheLessonBeforeItGetsAngry) {
    Play();
    // Several seeds, so that the result doesn't hang on one lucky draw.
    for (unsigned seed = 1; seed <= 5; ++seed) {
        Random::Seed(seed);
        Service<LevelLoader>().LoadLevel(0);
        // Waits up to 20 seconds for the lesson's plate and stops as soon as it is there.
        for (int step = 0; step < 200 && !Target(); ++step) world.Frame(0.1f);
        ASSERT_TRUE(Target()) << "seed " << seed;
        EXPECT_FALSE(Guest()->Animator().IsAngry());
        const std::vector<FoodItem*> plates = Plates();
        // The plate's place in the list, counted from 0. Only the shape 1.33 falls under the first
        // case; 1.35 isn't below the limit and belongs to the second.
        EXPECT_THAT(std::ranges::find(plates, Target()) - plates.begin(),
                    GetParam() < 1.35f ? testing::AnyOf(2, 3) : testing::AnyOf(3, 4));
    }
}

INSTANTIATE_TEST_SUITE_P(Shapes, ScreenShapesTest,
                         testing::Values(1.33f, 1.35f, 1.36f, 1.43f, 1.5f, 1.6f, 1.69f, 1.78f, 2.0f, 2.22f, 2.33f));

} // namespace
} // namespace Orvel::Yumbalo
