/*
 * Runs a whole small game headless, led by a script of presses and moves, and judges it afterwards
 * by three traces: the order of what happened, the loudness of its sound and three pictures. The
 * program calls Open, which loads the scene; from then on a dish dropped on the guest, or the
 * button, leads to Feed, whose tweens finish the meal over the next frames. Story and loudness are
 * globals, since the scene and not the test creates the components, and must be set up before the
 * program starts.
 */
#include "corvane/TemporaryFolder.h"
#include "corvane/animation/ParticleSystem.h"
#include "corvane/animation/Tween.h"
#include "corvane/app/Application.h"
#include "corvane/app/Splash.h"
#include "corvane/assets/Assets.h"
#include "corvane/audio/AudioSource.h"
#include "corvane/core/Register.h"
#include "corvane/graphics/Camera.h"
#include "corvane/graphics/SpriteRenderer.h"
#include "corvane/input/PointerEvents.h"
#include "corvane/physics/Physics2D.h"
#include "corvane/platform/Files.h"
#include "corvane/scene/SceneLoader.h"
#include "corvane/scene/World.h"
#include "corvane/skeleton/Skeleton.h"
#include "corvane/system/Format.h"
#include "corvane/text/TextRenderer.h"
#include "corvane/ui/CanvasGroup.h"
#include "corvane/ui/Picture.h"
#include "corvane/ui/Slider.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Corvane;
using testing::ElementsAre;

namespace {

std::vector<std::string> story; // what has happened
std::vector<float> loudness;    // before the first meal, and since each of them
Speaker* ears = nullptr;

class Dish;

/// A small game that needs everything the engine has: a guest is fed by hand, or by a button.
class SnackBar final : public Component {
    FIELDS(SnackBar, guest, wish, praise, confetti, hunger, stars, volume, next, belt, bite, Serve)
public:
    Ref<Skeleton> guest;
    Ref<CanvasGroup> wish;
    Ref<TextRenderer> praise;
    Ref<ParticleSystem> confetti;
    Ref<Picture> hunger;
    std::vector<Ref<Picture>> stars;
    Ref<Slider> volume;
    Ref<Dish> next;
    Ref<SpriteRenderer> belt;
    Ref<AudioClip> bite;

    // The guest's colliders are recognised by the object they sit on, so any one of them will do.
    bool IsGuestAt(Vector2 world) const {
        return std::ranges::any_of(Physics2D::At(world), [&](auto* each) { return &each->Owner() == &guest->Owner(); });
    }
    void Feed(SceneObject& dish);
    void Serve();

protected:
    void Start() override {
        volume->onValueChanged.Add(this, [this](float value) { Owner().Get<AudioSource>()->volume = value; });
    }
    void Update() override { belt->material.textureOffset.x += Time().delta * 0.05f; }
    // Renders a 60th of a second of sound and keeps its peak in the newest entry of loudness, so
    // that list must not be empty here. Feed adds an entry, which splits the peaks by meal.
    void LateUpdate() override {
        loudness.back() = std::max(loudness.back(), std::ranges::max(ears->Render(Speaker::RenderRate / 60)));
    }

private:
    Vector3 Mouth() const { return guest->GetTransform().TransformPoint({0, 2.3f}); }

    std::size_t meals = 0;
};

/// Follows the finger; let go anywhere but at the guest, it returns.
class Dish final : public Component, public IDrag, public IEndDrag {
    FIELDS(Dish, bar)
public:
    Ref<SnackBar> bar;

    void OnDrag(const PointerEvent& event) override {
        GetTransform().SetPosition(event.camera->ScreenToWorldPoint(event.position));
    }
    void OnEndDrag(const PointerEvent&) override {
        story.push_back(Owner().name + " is let go");
        if (bar->IsGuestAt(GetTransform().Position()))
            bar->Feed(Owner());
        else
            Tweens::Move(GetTransform(), home, 0.2f);
    }

protected:
    void Start() override { home = GetTransform().Position(); }

private:
    Vector3 home;
};

void SnackBar::Feed(SceneObject& dish) {
    Transform &food = dish.GetTransform(), &word = praise->GetTransform();
    // Tied to the snack bar and not to the dish, which is destroyed halfway: 0.1 to the mouth and
    // 0.2 to shrink make 0.3 seconds until the callback, and the word takes 0.3 more.
    Tweens::Sequence(this)
        .Append(Tweens::Move(food, Mouth(), 0.1f))
        .Append(Tweens::Scale(food, 0, 0.2f))
        .AppendCallback([this, eaten = Ref(&dish)] {
            story.push_back(eaten->name + " is eaten");
            world->Destroy(eaten.Get());
            Owner().Get<AudioSource>()->PlayOneShot(*bite);
            confetti->Play();
            guest->SetAnimation("happy", false)->onComplete.Add(this, [this] {
                story.push_back("the guest was happy");
                guest->SetAnimation("idle", true);
            });
        })
        .Append(Tweens::Scale(word, 1.25f, 0.2f))
        .Append(Tweens::Scale(word, 1, 0.1f))
        .OnComplete([] { story.push_back("praise"); });
    // From here on nothing waits for the tweens above. The new entry has to be there before the
    // bite sounds, 0.3 seconds later, or the bite would count for the time before the meal.
    loudness.push_back(0);
    // Uses the old count as the index and leaves the new one for the lines below: with two stars
    // the first meal lights star 0 and sets hunger to 1 - 1/2 = 0.5. There must be a star for each
    // meal.
    stars[meals++]->sprite = &Assets::Get<Sprite>("star");
    Tweens::Fill(*hunger, 1 - float(meals) / float(stars.size()), 0.5f);
    Tweens::Fade(*wish, meals == stars.size() ? 0.0f : 1.0f, 0.3f);
}

void SnackBar::Serve() {
    story.push_back("the button");
    // Feed starts only when the jump has landed, so the dish is already at the mouth and just
    // shrinks.
    Tweens::Jump(next->GetTransform(), Mouth(), 4, 1, 0.6f).OnComplete([this] { Feed(next->Owner()); });
}

Task<> Open() {
    // EXPECT and not ASSERT, which would return and so can't stand in a coroutine. A speaker must
    // exist by now; it is replaced before the scene loads, so that the game's sounds can be
    // measured.
    EXPECT_TRUE(AudioClip::speaker) << "the program would be silent";
    AudioClip::speaker = ears;
    Register<SnackBar, Dish>();
    co_await SceneLoader::Load("SnackBar");
    Splash::Hide();
}

/// Whether a part of the screen, counted from 0 to 1 from the top left, looks different in two pictures.
bool Differs(const Image& a, const Image& b, Rect part) {
    // A picture that is cut into other triangles may be rounded the other way.
    auto differ = [](Color32 c, Color32 d) {
        return std::max({std::abs(c.r - d.r), std::abs(c.g - d.g), std::abs(c.b - d.b)}) > 1;
    };
    // The far edge isn't included, and fractions are cut to whole pixels: in a picture 720 high,
    // 0.87 with a height of 0.12 means rows 626 to 711.
    for (int y = int(part.y * float(a.height)); y < int(part.YMax() * float(a.height)); ++y)
        for (int x = int(part.x * float(a.width)); x < int(part.XMax() * float(a.width)); ++x)
            if (differ(a.At(x, y), b.At(x, y))) return true;
    return false;
}

} // namespace

/// The pictures stay beside the test program, for people to look at.
TEST(SnackBarTest, AllPartsOfTheEnginePlayTogether) {
    TemporaryFolder folder;
    Speaker speaker(Speaker::Output::Memory);
    ears = &speaker;
    story.clear();
    loudness = {0};
    const std::string data = folder / "data", script = folder / "script", pictures = "tests/SnackBar";
    // Positions are fractions of the screen from its top left, like the parts compared below. The
    // second picture comes 0.6 seconds after the drop, the third long after the button, whose jump
    // and meal take 0.6 seconds each.
    WriteFileAtomically(script, Format(R"(
        wait 1
        shot {0}1.png

        press 0.6 0.75 # the burger
        move 0.38 0.4 0.4
        release
        wait 0.6
        shot {0}2.png
        wait 1

        press 0.7 0.93 # the volume
        move 0.594 0.93 0.3
        release
        tap 0.9 0.93 # the button
        wait 3
        shot {0}3.png)",
                                       pictures));
    const char* arguments[] = {"--headless", "--data", data.c_str(), "--script", script.c_str()};
    const Application program{.name = "sample",
                              .id = "id",
                              .version = "1",
                              .content = {ORVEL_ASSETS, ORVEL_CONTENT, ORVEL_TEST_CONTENT},
                              .start = Open};
    EXPECT_EQ(Corvane::Run(program, arguments), 0);

    EXPECT_THAT(story, ElementsAre("Burger is let go", "Burger is eaten", "praise", "the guest was happy", "the button",
                                   "Donut is eaten", "praise", "the guest was happy"));
    ASSERT_EQ(loudness.size(), 3u);
    EXPECT_EQ(loudness[0], 0);
    EXPECT_GT(loudness[1], 0.1f);
    EXPECT_NEAR(loudness[2] / loudness[1], 0.5f, 0.02f) << "half the volume";

    const Image first = LoadImage(pictures + "1.png"), second = LoadImage(pictures + "2.png"),
                last = LoadImage(pictures + "3.png");
    // The first flag compares pictures 1 and 2, the second 2 and 3. The first star is won by the
    // first meal and then stays, so true, false; the wish fades only with the last, so false,
    // true. Title and button must look the same throughout.
    const struct {
        const char* what;
        Rect part;
        bool changesFirst, changesThen;
    } parts[] = {
        {"title", {0.33f, 0, 0.34f, 0.17f}, false, false},
        {"swinging lamp", {0.2f, 0.1f, 0.1f, 0.1f}, true, true},
        {"guest", {0.3f, 0.3f, 0.1f, 0.1f}, true, true},
        {"guest close up", {0.78f, 0.15f, 0.15f, 0.3f}, true, true},
        {"wish", {0.64f, 0.25f, 0.04f, 0.1f}, false, true},
        {"moving belt", {0, 0.75f, 0.5f, 0.1f}, true, true},
        {"first star", {0.02f, 0.87f, 0.06f, 0.12f}, true, false},
        {"second star", {0.09f, 0.87f, 0.06f, 0.12f}, false, true},
        {"left half of the cookie", {0.23f, 0.87f, 0.025f, 0.12f}, true, false},
        {"right half of the cookie", {0.26f, 0.87f, 0.025f, 0.12f}, false, true},
        {"volume", {0.48f, 0.87f, 0.25f, 0.12f}, false, true},
        {"button", {0.8f, 0.87f, 0.2f, 0.12f}, false, false},
    };
    for (const auto& each : parts) {
        EXPECT_EQ(Differs(first, second, each.part), each.changesFirst) << each.what;
        EXPECT_EQ(Differs(second, last, each.part), each.changesThen) << each.what;
    }
}
