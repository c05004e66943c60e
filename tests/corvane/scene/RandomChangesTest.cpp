/*
 * Lets components change the tree at random from within their own callbacks, to show that the
 * engine survives it. Chaos calls Act from its callbacks, routines, tasks and events, and Act
 * creates, copies, destroys, moves or switches objects, often others than its own. The dice and
 * the count of actions left are shared by all of them, so a seed decides the whole course and a
 * failure can be repeated. Each seed gets a world of its own, after which no object may be left.
 */
#include "corvane/EngineFixture.h"
#include "corvane/core/Event.h"
#include "corvane/core/Register.h"
#include "corvane/core/Waits.h"

#include <random>

using namespace Corvane;

namespace {

std::mt19937 dice;
// Bounds the work of a frame, as one action can set off callbacks that act again. At zero Act does
// nothing.
int actionsLeft = 0;
int Roll(int sides) { return int(dice() % unsigned(sides)); }

/// Does something at random to the tree in each of its callbacks, routines and tasks.
struct Chaos : Component {
    FIELDS(Chaos, other, list)
    Ref<Chaos> other;
    // Filled with up to three references to the same object, so that copies and destruction also
    // meet references in a list.
    std::vector<Ref<Component>> list;
    Event<int> OnNoise;
    // Walk and Work wait for this, and actions 12 and 13 of any Chaos may complete or reset it
    // meanwhile.
    TaskSource<int> source;
    RoutineHandle handle;

    void Wake() override { Act(); }
    void OnEnable() override { Act(); }
    void Start() override { Act(); }
    void Update() override {
        if (Roll(4) == 0) Act();
    }
    void LateUpdate() override {
        if (Roll(8) == 0) Act();
    }
    void OnDisable() override { Act(); }
    void OnDestroy() override { Act(); }
    void Hear(int) { Act(); }

    // Passes through several kinds of waiting, including a nested routine, so that it can be
    // stopped or lose its owner in each of them.
    Routine Walk() {
        Act();
        co_yield OneFrame();
        Act();
        co_yield Seconds(0.05f);
        Act();
        co_yield Stand();
        Act();
        co_yield EndOfFrame();
        Act();
        co_yield source.Get();
    }
    Routine Stand() {
        Act();
        co_yield OneFrame();
        Act();
    }
    Task<> Work() {
        Act();
        co_await NextFrame();
        Act();
        // Settled lets the wait end without throwing when the source is cancelled, so the task
        // goes on and just skips this action.
        if (co_await source.Get().Settled() == TaskStatus::Done) Act();
        co_await Delay(0.1f);
        Act();
    }

    // Despite its name it may return the caller too, and null if the search finds none, as when
    // the last Chaos is inactive.
    static Chaos* AnyOther() {
        auto all = world->FindAll<Chaos>(Roll(2) ? Search::ActiveOnly : Search::InactiveToo);
        return all.empty() ? nullptr : all[std::size_t(Roll(int(all.size())))];
    }

    void Act() {
        if (actionsLeft <= 0) return;
        // Counted down before anything is done: OnNoise, for one, leads through Hear straight back
        // to Act, and the count ends that recursion.
        --actionsLeft;
        Chaos* found = AnyOther();
        Chaos& target = found ? *found : *this;
        // Copies take whole branches along, so the tree could grow faster than it is destroyed;
        // from 800 living objects on, nothing is added.
        bool mayGrow = Object::Count().living < 800;
        switch (Roll(17)) {
        case 0:
        case 1:
            if (mayGrow) world->Create("c", Roll(2) ? &target.GetTransform() : nullptr).Add<Chaos>();
            break;
        case 2:
            if (mayGrow) world->Copy(target.Owner(), Roll(3) ? nullptr : &GetTransform());
            break;
        case 3: world->Destroy(&target.Owner()); break;
        case 4: world->Destroy(this); break;
        case 5: world->Destroy(&target, 0.1f); break;
        case 6: target.Owner().SetActive(Roll(2)); break;
        case 7: Owner().SetActive(Roll(2)); break;
        // The target may be a descendant of this object or the object itself. Such a move is
        // refused with a message that the test expects.
        case 8: GetTransform().SetParent(Roll(4) ? &target.GetTransform() : nullptr); break;
        case 9: handle = Run(Walk()); break;
        case 10: target.StopRoutines(); break;
        case 11: target.Work().Forget(); break;
        case 12: target.source.TrySet(1); break;
        case 13: target.source.Reset(); break;
        case 14:
            target.OnNoise.Add(this, &Chaos::Hear);
            other = &target;
            list.assign(std::size_t(Roll(4)), &target);
            break;
        case 15: target.OnNoise(1); break;
        case 16:
            if (mayGrow)
                Owner().Add<Chaos>();
            else
                enabled = !enabled;
            break;
        }
    }
};

class RandomChangesTest : public testing::TestWithParam<int> {};

/// Nothing may crash, hang or stay behind, whatever callbacks do to the tree while the engine walks over it.
TEST_P(RandomChangesTest, TheTreeSurvivesItsCallbacks) {
    Register<Chaos>();
    std::vector<std::string> unexpected;
    LogHandler former = SetLogHandler([&](LogLevel, const std::string& text) {
        // These three refusals are what random actions must run into; any other message counts as
        // a failure.
        for (const char* refused : {"null reference", "is being destroyed", "its own ancestor"})
            if (text.find(refused) != text.npos) return;
        unexpected.push_back(text);
    });
    for (int seed = GetParam(); seed < GetParam() + 12; ++seed) {
        dice.seed(unsigned(seed));
        {
            // Building the roots happens with no actions left, so a seed's changes begin with its
            // first frame.
            World own;
            for (int i = 0; i < 5; ++i) own.Create("root").Add<Chaos>();
            for (int frame = 0; frame < 60; ++frame) {
                actionsLeft = 60;
                own.Frame(0.016f);
            }
            // Without this, the callbacks that run while the world is taken down could still
            // create new objects.
            actionsLeft = 0;
        }
        ASSERT_EQ(Object::Count().living, 0u) << "seed " << seed;
        ASSERT_EQ(Object::Count().held, 0u) << "seed " << seed;
    }
    SetLogHandler(former);
    EXPECT_THAT(unexpected, testing::IsEmpty());
}

// Gives the starts 0, 12 and so on to 84. With twelve seeds from each, the eight runs cover 0 to
// 95 without overlap.
INSTANTIATE_TEST_SUITE_P(Seeds, RandomChangesTest, testing::Range(0, 96, 12));

} // namespace
