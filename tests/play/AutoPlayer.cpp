/*
 * Plays the game from inside it: a component finds buttons, plates and guests in the scene, works
 * out where they appear on the screen and feeds touches there. Play stores the plan and an empty
 * report in variables of this file, runs the program and returns the report. At the start, the
 * preferences are set before the game loads, and the player is added once it has loaded. The
 * player first touches things at random for as long as the plan says, then plays level after level
 * and quits. As plan and report are shared, two plays can't run at the same time.
 */
#include "play/AutoPlayer.h"

#include "corvane/TemporaryFolder.h"
#include "corvane/app/Application.h"
#include "corvane/app/Overlays.h"
#include "corvane/audio/AudioClip.h"
#include "corvane/core/Log.h"
#include "corvane/core/Register.h"
#include "corvane/graphics/Camera.h"
#include "corvane/input/Input.h"
#include "corvane/math/Interpolate.h"
#include "corvane/scene/World.h"
#include "corvane/system/Device.h"
#include "corvane/system/Messenger.h"
#include "corvane/system/Preferences.h"
#include "corvane/system/Random.h"
#include "corvane/ui/Button.h"
#include "corvane/ui/Canvas.h"
#include "corvane/ui/Picture.h"
#include "cross_promo/service/OpenAppLinkButton.h"
#include "cross_promo/views/gallery/BannerGallery.h"
#include "game/StartGame.h"
#include "game/chef_table/ChefDish.h"
#include "game/conveyor/FoodItem.h"
#include "game/customers/Customer.h"
#include "game/game_ui/VictoryScreen.h"
#include "game/reward_character/RewardMan.h"
#include "services/app_config/AMEvents.h"
#include "storage/server/SampleStorage.h"

#include <malloc.h>

using namespace Corvane;
using namespace Orvel::Yumbalo;
using Orvel::ToolKit::CrossPromotion::BannerGallery, Orvel::ToolKit::CrossPromotion::OpenAppLinkButton;

namespace {

// The start function takes no arguments, so the plan reaches it and the player through here, and
// the results come back the same way.
PlayPlan plan;
PlayReport report;
// Filled only when the plan listens. The engine holds a pointer to it, so it must stay in place
// while the game runs.
std::optional<Speaker> ears;

/// A place in the world or on an overlay as the player sees it: from 0 to 1, from the top left.
Vector2 OnScreen(const Component& shown, Vector3 above = {}) {
    // What lies on an overlay is in screen pixels already, the rest has to pass through the
    // camera. Pixels count from the bottom and touches from the top: on 1280 by 720, the pixel
    // (640, 180) becomes (0.5, 0.75).
    Vector3 at = shown.GetTransform().Position() + above;
    Canvas* canvas = Canvas::Of(shown);
    if (!canvas || canvas->Root().space != CanvasSpace::Overlay) at = Camera::Main()->WorldToScreenPoint(at);
    return {at.x / float(Screen::width), 1 - at.y / float(Screen::height)};
}

// Leaves out what is at or beyond the left and right edges, where things are still coming in or
// already leaving. Height isn't looked at.
bool IsInReach(Vector2 place) { return place.x > 0.04f && place.x < 0.96f; }

class AutoPlayer : public Component {
    FIELDS(AutoPlayer)
protected:
    void Start() override {
        Messenger::Add(Orvel::ToolKit::App::AMEvents::pgShowUIView, this, &AutoPlayer::OnGate);
        // The gallery and the victory screen may be hidden when the player arrives, so the search
        // takes in inactive objects.
        gallery = world->Find<BannerGallery>(Search::InactiveToo);
        gallery->OnItemActivated.Add(this, [](auto) { ++report.otherGames; });
        // Adds one or nothing: levels closed after the wild time are counted by their stars
        // instead.
        world->Find<VictoryScreen>(Search::InactiveToo)->OnClose.Add(this, [] { report.wildLevels += IsWild(); });
        Overlays::CoveredFrame().Add(this, &AutoPlayer::PokeAd);
        Run(PlayAll());
    }
    void Update() override {
        // Adds a sixtieth of a second of sound for each update, so the recording keeps pace with
        // the game at 60 frames a second.
        if (ears) std::ranges::copy(ears->Render(Speaker::RenderRate / 60), std::back_inserter(report.heard));
    }

private:
    void OnGate(bool isShown) { report.gates += isShown; }

    // One step in each round, chosen anew from what the scene shows. The order matters: open
    // windows are closed first, then the buttons that lead on are pressed, and plates are served
    // only when nothing of that is there.
    Routine PlayAll() {
        while (IsWild()) co_yield PlayWildly();
        // Wild play may leave the second finger down, since it lifts only the first at its end.
        Touch(DeviceEvent::Kind::TouchEnded, {}, 2); // who plays well does so with one hand
        report.wildPlay = float(Time().game);
        // Counts for both the pause after ten seconds and the limit of 600. It starts afresh with
        // each finished level.
        float levelBegan = Time().RealTime();
        while (int(report.stars.size()) < plan.levels && !isStuck) {
            if (SceneObject* cross = world->FindByPath("Close_Button")) // of the gallery
                co_yield Tap(OnScreen(cross->GetTransform()));
            else if (SceneObject* close = world->FindByPath("Close"))
                co_yield Tap(OnScreen(close->GetTransform()));
            else if (Button* play = FindButton("Play"))
                co_yield Tap(OnScreen(*play));
            else if (FindButton("Continue")) {
                co_yield FinishLevel();
                levelBegan = Time().RealTime();
                hasPaused = false;
            } else if (plan.pauses && !hasPaused && Time().RealTime() - levelBegan > 10)
                co_yield Pause();
            else if (std::optional<Vector2> gift = plan.takesGifts ? FindGift() : std::nullopt)
                co_yield Tap(*gift);
            else if (Serving next = plan.serves ? FindServing() : Serving(); next.plate)
                co_yield plan.isSlow ? ServeSlowly(next) : Drag(next.plate, next.target, next.above);
            else
                co_yield OneFrame();
            // Adds to the flag rather than setting it, or a level that FinishLevel couldn't leave
            // would be forgotten here.
            isStuck |= Time().RealTime() - levelBegan > 600;
        }
        // Logged as an error so that the exit code tells of it, too.
        if (isStuck) Log(LogLevel::Error, "the player is stuck");
        report.coins = Preferences::Get("TotalCoins", 0);
        world->Quit();
    }

    // With no wild seconds in the plan this is false from the start.
    static bool IsWild() { return Time().RealTime() < plan.wildSeconds; }

    /// As small children do: pokes, wipes, a second hand, the window pulled about, and the tablet put away in the
    /// middle of it. What leads back to the belts tempts more than what leads away, or there would hardly be any play.
    Routine PlayWildly() {
        // The number is how rare the tap is: about one round in 60 for Pause, one in 12 for the
        // crosses and Continue. The scene is searched only when the draw succeeds.
        for (auto [tempting, rounds] : {std::pair("Pause", 60),
                                        {"Website", 30},
                                        {"IconBackground", 12},
                                        {"Arrow_Right", 12},
                                        {"Close_Button", 12},
                                        {"Close", 12},
                                        {"Continue", 12}})
            if (SceneObject* button = Random::Range(0, rounds) == 0 ? world->FindByPath(tempting) : nullptr)
                co_yield Tap(OnScreen(button->GetTransform()), Random::Range(0.0f, 0.5f));
        if (std::optional<Vector2> gift = Random::Range(0, 12) == 0 ? FindGift() : std::nullopt) co_yield Tap(*gift, 0);
        // Now and then a plate is served properly, so that levels can move on during wild play.
        if (Serving next = Random::Range(0, 4) == 0 ? FindServing() : Serving(); next.plate)
            co_yield Drag(next.plate, next.target, next.above);
        if (plan.withSamples) co_yield FollowBanner();
        Vector2 place{Random::Value(), Random::Value()};
        Touch(DeviceEvent::Kind::TouchBegan, place);
        // With no moves drawn, the finger goes down and up within one frame. Otherwise it wanders
        // by at most a tenth of the screen in each direction, held to 0 to 1: from 0.95, a step of
        // 0.1 ends at 1.
        for (int moves = Random::Range(0, 20); moves > 0; --moves) {
            place = {Clamp01(place.x + Random::Range(-0.1f, 0.1f)), Clamp01(place.y + Random::Range(-0.1f, 0.1f))};
            Touch(DeviceEvent::Kind::TouchMoved, place);
            // The second finger comes and goes by separate draws, so it may go down twice, or up
            // without having been down.
            if (Random::Range(0, 20) == 0) Touch(DeviceEvent::Kind::TouchBegan, place, 2);
            if (Random::Range(0, 20) == 0) Touch(DeviceEvent::Kind::TouchEnded, place, 2);
            if (Random::Range(0, 200) == 0) Resize(Random::Range(400, 1700), Random::Range(600, 900));
            // Losing the focus is always followed by getting it back a frame later, so the game
            // isn't left in the background.
            if (Random::Range(0, 100) == 0)
                for (auto kind : {DeviceEvent::Kind::FocusLost, DeviceEvent::Kind::FocusGained}) {
                    Overlays::Feed({.kind = kind, .position = {}, .key = {}});
                    co_yield OneFrame();
                }
            co_yield OneFrame();
        }
        Touch(DeviceEvent::Kind::TouchEnded, place);
        if (Random::Range(0, 2))
            co_yield RealSeconds(Random::Range(0.0f, 1.0f));
        else
            co_yield OneFrame();
    }

    /// To the store page of another game.
    Routine FollowBanner() {
        auto* link = gallery->Owner().GetInChildren<OpenAppLinkButton>();
        if (link && gallery->ItemsCount() > 0 && Random::Range(0, 4) == 0)
            co_yield Tap(OnScreen(*link), Random::Range(0.0f, 0.5f));
    }

    /// Under a full-screen ad the world stands still, and this with it.
    void PokeAd() {
        // Called in each covered frame, but only about one in 30 brings a touch, and none after
        // the wild time, so that a gift's ad can be watched to its end.
        if (!IsWild() || Random::Range(0, 30) > 0) return;
        const Vector2 cross{0.06f, 0.1f}, any{Random::Value(), Random::Value()};
        // One poke in four or so goes to the corner where an ad is closed; the rest land anywhere.
        const Vector2 place = Random::Range(0, 4) == 0 ? cross : any;
        // Down and up come in one call, because no routine runs here that could wait a frame
        // between them.
        Touch(DeviceEvent::Kind::TouchBegan, place);
        Touch(DeviceEvent::Kind::TouchEnded, place);
    }

    static void Resize(int width, int height) {
        Screen::width = width;
        Screen::height = height;
        // The safe area has to change with the size, or the layout would go by the old window. All
        // of the new one counts as safe.
        ThisDevice().safeArea = {0, 0, float(width), float(height)};
    }

    static Button* FindButton(const std::string& name) {
        for (Button* button : world->FindAll<Button>())
            if (button->Owner().name == name) return button;
        return nullptr;
    }

    static std::optional<Vector2> FindGift() {
        RewardMan* bringer = world->Find<RewardMan>();
        // The friend walks across the screen, so he is tapped only while his own position is in
        // reach. The tap itself goes three units above it.
        if (!bringer || !IsInReach(OnScreen(*bringer))) return std::nullopt;
        return OnScreen(*bringer, {0, 3});
    }

    static void Touch(DeviceEvent::Kind kind, Vector2 place, int finger = 1) {
        Overlays::Feed({.kind = kind, .id = finger, .position = place, .key = {}});
    }

    // The frame between down and up lets the game see the finger resting before it is lifted. The
    // rest is in real seconds, so it also passes while the game's own time is stopped.
    Routine Tap(Vector2 place, float rest = 0.5f) {
        Touch(DeviceEvent::Kind::TouchBegan, place);
        co_yield OneFrame();
        Touch(DeviceEvent::Kind::TouchEnded, place);
        co_yield RealSeconds(rest);
    }

    Routine Pause() {
        // Set before the search: if there is no such button, the player doesn't try again in this
        // level.
        hasPaused = true;
        if (Button* pause = FindButton("Pause")) co_yield Tap(OnScreen(*pause), 2);
    }

    /// Waits until the stars have come, as a child does, and goes on.
    Routine FinishLevel() {
        co_yield RealSeconds(6);
        int stars = 0;
        // Counts the pictures that show the star sprite, so the result is what the player sees and
        // not what the game has stored.
        for (Picture* picture : world->FindAll<Picture>())
            if (picture->sprite && picture->sprite->name == "star") ++stars;
        report.stars.push_back(stars);
        // The bytes in use as the C library counts them, taken at the same point of each level so
        // that the figures can be compared.
        report.memory.push_back(mallinfo2().uordblks);
        // Relies on the button that PlayAll has seen still being there after the six seconds.
        co_yield Tap(OnScreen(*FindButton("Continue")));
        // If it is still there half a second after the tap, the level can't be left, and PlayAll
        // gives up.
        isStuck = FindButton("Continue");
    }

    /// A plate that somebody waits for, and where it goes.
    struct Serving {
        FoodItem* plate = nullptr;
        Component* target = nullptr;
        Vector3 above;
    };
    static Serving FindServing() {
        // Missing parts of the chef's dishes come before the customers, and a part already added
        // is passed over.
        for (ChefDish* dish : world->FindAll<ChefDish>())
            for (const Ref<DishComponent>& part : dish->Components())
                if (FoodItem* plate = part->IsAdded ? nullptr : FindPlate(part->ComponentName()))
                    return {plate, dish, {}};
        // The boss is left out. The target is one unit above the customer's position.
        for (Customer* customer : world->FindAll<Customer>())
            if (!customer->IsBoss() && customer->IsWaiting())
                if (FoodItem* plate = FindPlate(customer->CurrentDish()->name)) return {plate, customer, {0, 1}};
        return {};
    }

    // Takes the first plate that can be dragged, isn't eaten, is in reach and has a fitting name,
    // or gives null.
    static FoodItem* FindPlate(const std::function<bool(const std::string& dish)>& isMeant) {
        for (FoodItem* plate : world->FindAll<FoodItem>())
            if (plate->IsDraggable && !plate->IsEaten && isMeant(plate->FoodItemName()) && IsInReach(OnScreen(*plate)))
                return plate;
        return nullptr;
    }
    static FoodItem* FindPlate(const std::string& wanted) {
        return FindPlate([&](const std::string& dish) { return dish == wanted; });
    }

    /// So that some wait in vain, and some get what they didn't ask for.
    Routine ServeSlowly(Serving next) {
        const std::string wanted = next.plate->FoodItemName();
        // True for the third, sixth, ninth and so on. If no other dish is on the belt then,
        // nothing is served, but the turn and the eight seconds are used up all the same.
        const bool isMistaken = ++dishesServed % 3 == 0;
        if (isMistaken) next.plate = FindPlate([&](const std::string& dish) { return dish != wanted; });
        if (next.plate) co_yield Drag(next.plate, next.target, next.above);
        co_yield RealSeconds(8);
    }

    /// The finger goes where the eye sees them: both may move, or go, meanwhile.
    Routine Drag(Ref<FoodItem> plate, Ref<Component> target, Vector3 above) {
        Vector2 from = OnScreen(*plate);
        Touch(DeviceEvent::Kind::TouchBegan, from);
        co_yield OneFrame();
        Vector2 to = from;
        for (int step = 1; step <= 15; ++step) {
            // Once the target has gone, the finger goes on to the last place it was seen at.
            if (target) to = OnScreen(*target, above);
            // Goes the whole way in 15 frames. From 0.2 to 0.8, step 5 is at 0.4, and step 15 is
            // exactly on the target, even if it has moved.
            Touch(DeviceEvent::Kind::TouchMoved, from + (to - from) * (float(step) / 15));
            co_yield OneFrame();
        }
        Touch(DeviceEvent::Kind::TouchEnded, to);
        co_yield RealSeconds(plan.rest);
    }

    Ref<BannerGallery> gallery;
    bool isStuck = false, hasPaused = false;
    int dishesServed = 0;
};

// The preferences, the samples and the speaker have to be ready before the game starts, because it
// meets them while loading.
Task<> StartWithPlayer() {
    if (plan.knowsTheGame) Preferences::Set("TutorialPassed", 1);
    // The index counts from zero, so level 5 is stored as 4. For level 1 the stored value stays as
    // it is.
    if (plan.firstLevel > 1) Preferences::Set("LastLevelIndex", plan.firstLevel - 1);
    if (plan.withSamples) Orvel::ToolKit::Storage::ServeSamples("samples");
    if (plan.listens) AudioClip::speaker = &ears.emplace(Speaker::Output::Memory);
    Register<AutoPlayer>();
    if (plan.beforeGame) plan.beforeGame();
    // A start that fails is reported here and ends the program; otherwise it would wait for a
    // player who never comes.
    if (co_await StartGame().Settled() != TaskStatus::Done) {
        Log(LogLevel::Error, "the game doesn't begin");
        co_return world->Quit();
    }
    SceneObject& player = world->Create("player");
    // Without this the player would vanish with the scene it was made in.
    world->KeepAcrossScenes(player);
    player.Add<AutoPlayer>();
}

} // namespace

PlayReport Play(const PlayPlan& newPlan) {
    plan = newPlan;
    // Clears what an earlier play has left, so the exit code is -1 until the run returns.
    report = {};
    // Must outlive the run, since the game's data may lie in it. With a folder from the plan, the
    // saved game stays for the next play.
    TemporaryFolder folder;
    if (plan.dataFolder.empty()) plan.dataFolder = folder / "data";
    std::string data = plan.dataFolder, seed = std::to_string(plan.seed);
    const char* arguments[] = {"--headless",      "--data", data.c_str(), "--size",
                               plan.size.c_str(), "--seed", seed.c_str()};
    report.exitCode = Run({.name = "yumbalo",
                           .id = "test",
                           .version = "1.0.0",
                           .content = {ORVEL_ASSETS, ORVEL_CONTENT},
                           .start = StartWithPlayer,
                           .endsItself = true},
                          arguments);
    ears.reset();
    return report;
}
