/*
 * Checks who hears an Event when it is raised: after removals, while handlers change the list, and
 * once an owner or the event itself is gone. Listener components record the values that reach
 * them, and the fixture's world brings about their end through Destroy and the frames that follow.
 */
#include "corvane/core/Event.h"

#include "corvane/EngineFixture.h"
#include "corvane/core/Container.h"
#include "corvane/core/Register.h"

using namespace Corvane;

namespace {

struct Listener : Component {
    FIELDS(Listener)
    std::vector<int> heard;
    void Hear(int value) { heard.push_back(value); }
};

class EventTest : public EngineTest {
protected:
    EventTest() { Register<Listener>(); }
    Event<int> event;
};

TEST_F(EventTest, RemovingTakesOffTheLastEqualSubscription) {
    auto &a = Make<Listener>(), &b = Make<Listener>();
    for (Listener* each : {&a, &b, &a}) event.Add(each, &Listener::Hear);
    // a was added twice, so this leaves one of its subscriptions and it hears 1 once.
    event.Remove(&a, &Listener::Hear);
    event.Remove(&b, &Listener::Hear);
    event.Remove(&b, &Listener::Hear);
    event(1);
    EXPECT_EQ(a.heard, std::vector{1});
    EXPECT_TRUE(b.heard.empty());
}

TEST_F(EventTest, ChangesDuringARaise) {
    auto &first = Make<Listener>(), &removed = Make<Listener>(), &added = Make<Listener>();
    event.Add(&first, [&](int value) {
        if (value > 1) return;
        event.Remove(&removed, &Listener::Hear);
        event.Add(&added, &Listener::Hear);
        throw Error("a bad handler");
    });
    event.Add(&removed, &Listener::Hear);
    event.Add(&first, &Listener::Hear);
    // The removal made inside counts at once, but the addition waits for the next raise, so added
    // hears 2 and not 1. The throw ends just its own handler: first still hears 1 through its
    // other subscription.
    event(1);
    EXPECT_TRUE(removed.heard.empty());
    EXPECT_TRUE(added.heard.empty());
    EXPECT_EQ(first.heard, std::vector{1});
    EXPECT_THAT(TakeErrors(), testing::ElementsAre("Listener on object: event: a bad handler"));
    event(2);
    EXPECT_EQ(added.heard, std::vector{2});
}

TEST_F(EventTest, AListTakenAlongReachesWhoWasRemovedButNotWhoHasEnded) {
    auto &removed = Make<Listener>(), &added = Make<Listener>(), &ended = Make<Listener>();
    event.Add(&removed, &Listener::Hear);
    event.Add(&ended, [](int) { ADD_FAILURE(); });
    // The list is fixed here: the later Remove and Add don't change it, but a call whose owner has
    // ended does nothing.
    const auto calls = event.TakeAlong();
    event.Remove(&removed, &Listener::Hear);
    event.Add(&added, &Listener::Hear);
    world.Destroy(&ended);
    Run(0.1f);
    for (const auto& call : calls) call(1);
    EXPECT_EQ(removed.heard, std::vector{1});
    EXPECT_TRUE(added.heard.empty());
}

TEST_F(EventTest, TheEventItselfMayGoDuringARaise) {
    auto& listener = Make<Listener>();
    auto shortLived = std::make_unique<Event<int>>();
    // The handler destroys the event that holds it, yet the raise must go on to Hear with the same
    // 5.
    shortLived->Add(&listener, [&](int) { shortLived.reset(); });
    shortLived->Add(&listener, &Listener::Hear);
    (*shortLived)(5);
    EXPECT_EQ(listener.heard, std::vector{5});
}

TEST_F(EventTest, SubscriptionsEndWithTheirOwner) {
    auto& listener = Make<Listener>();
    event.Add(&listener, &Listener::Hear);
    world.Destroy(&listener);
    Run(0.1f);
    EXPECT_FALSE(event.HasSubscribers());
    event(1);

    struct Service {
        Service(Event<int>& event, int& heard) : heard(heard) { event.Add(this, &Service::Hear); }
        void Hear(int value) { heard += value; }
        int& heard;
    };
    int heard = 0;
    {
        Container container;
        container.Bind<Event<int>>().FromInstance(event);
        container.Bind<int>().FromInstance(heard);
        container.Bind<Service>().NonLazy();
        // NonLazy services are built here; without this call no Service would have subscribed
        // before the raise of 3.
        container.BuildEagerServices();
        event(3);
    }
    event(4);
    EXPECT_EQ(heard, 3);
}

TEST_F(EventTest, RefusesAnOwnerWhoseEndItWouldNeverLearn) {
    // A plain object on the stack, neither a component nor built by a container, so nothing would
    // tell the event of its end.
    struct Stranger {
        void Hear(int) {}
    } stranger;
    auto refusal = testing::ThrowsMessage<InvalidOperation>(testing::HasSubstr("the end of this Stranger"));
    EXPECT_THAT([&] { event.Add(&stranger, &Stranger::Hear); }, refusal);
    EXPECT_THAT([&] { event.Add(&stranger, [](int) {}); }, refusal);
    EXPECT_FALSE(event.HasSubscribers());
}

} // namespace
