/*
 * Checks the container that builds services and gives constructors and components what they ask
 * for. The small types below each ask in a certain form, such as a reference, Ref, Maybe, Lazy,
 * Owned or Every, and the tests bind them, resolve them and compare identities, return values or
 * error texts. Many report into one shared trace, which shows the order in which things were
 * injected, woken, ticked and disposed. Several tests put a scene's container below the project's,
 * to see what is passed down and what outlives the scene.
 */
#include "corvane/core/Container.h"

#include "corvane/EngineFixture.h"
#include "corvane/core/Register.h"

using namespace Corvane;
using testing::ElementsAre;

namespace {

struct IAudio {
    virtual ~IAudio() = default;
    virtual int Play() = 0;
};
// Each instance counts its own calls, so the number returned tells both which class answered and
// whether the same instance was used before.
struct Audio : IAudio {
    int played = 0;
    int Play() override { return ++played; }
};
struct QuietAudio : IAudio {
    int Play() override { return 0; }
};
struct Levels {
    int count = 20;
};
struct Logger {
    std::string owner;
};
struct IFeedable {
    virtual ~IFeedable() = default;
};

// Shared by all types here; the fixture clears it before each test.
std::vector<std::string> trace;

// The container calls Construct before Wake. Made by the world alone, a customer wakes without
// audio, and the trace tells the two apart.
struct Customer : Component, IFeedable {
    FIELDS(Customer)
    void Construct(IAudio& audio) {
        this->audio = &audio;
        trace.push_back("customer injected");
    }
    void Wake() override { trace.push_back(audio ? "wakes with audio" : "wakes without"); }
    Injected<IAudio> audio;
};
// It doesn't call Customer's Construct: the container runs that of the base first and then this
// one.
struct Boss : Customer {
    FIELDS(Boss)
    void Construct(Every<IFeedable> all) { trace.push_back("boss sees " + std::to_string(std::ranges::distance(all))); }
};

// Asks in five forms at once. It expects that no Boss is bound, so a test that builds a Loader
// must leave Boss out.
struct Loader : IInitializable, ITickable, IDisposable {
    Loader(Named<"Levels", Levels> levels, IAudio& audio, Logger& log, Maybe<Boss> none, Ref<IFeedable> customer)
        : levels(levels),
          audio(audio),
          log(log),
          customer(customer) {
        EXPECT_FALSE(none);
    }
    void Initialize() override { trace.push_back("initialize"); }
    void Tick() override { trace.push_back("tick"); }
    void Dispose() override { trace.push_back("dispose"); }
    Named<"Levels", Levels> levels;
    IAudio& audio;
    Logger& log;
    Ref<IFeedable> customer;
};
struct NeedsLoader {
    explicit NeedsLoader(Loader&) {}
};
// Mixes an argument handed in by the caller with a service from the container. The word is copied,
// so the caller's string may go.
struct NeedsWord {
    NeedsWord(std::string& word, Levels& levels) : word(word), levels(levels) {}
    std::string word;
    Levels& levels;
};
// Egg and Chicken need each other, so neither can be built.
struct Chicken;
struct Egg {
    explicit Egg(Chicken&) {}
};
struct Chicken {
    explicit Chicken(Egg&) {}
};

class ContainerTest : public EngineTest {
protected:
    ContainerTest() {
        Register<Customer, Boss>();
        trace.clear();
    }
    static std::string ErrorOf(const auto& call) {
        // Only the engine's Error is turned into text; any other exception passes through and
        // fails the test.
        try {
            call();
        } catch (const Error& error) {
            return error.what();
        }
        return "no error";
    }
    // As a member of the derived class it is destroyed before the parts of EngineTest.
    Container project;
};

TEST_F(ContainerTest, GivesConstructorsWhatTheyAskFor) {
    // Made without the container, hence the "wakes without" at the start of the trace. Binding it
    // by FromInstance later doesn't inject it.
    auto& customer = Make<Customer>();
    project.Bind<Audio>().To<IAudio>().ToSelf();
    project.Bind<Levels>().WithId("Levels");
    // The factory learns who asks, so the Loader gets a logger with its own name.
    project.Bind<Logger>().FromFactory([](const Asker& asker) { return Logger{std::string(asker.name)}; });
    project.Bind<Customer>().To<IFeedable>().FromInstance(customer);
    {
        // What the scene doesn't bind itself it finds in the project, but not the other way round:
        // the project knows no Loader.
        Container scene(&project);
        scene.Bind<Loader>().ToSelf().To<IInitializable, ITickable, IDisposable>().NonLazy();
        scene.BuildEagerServices();
        scene.Initialize();
        scene.Tick();
        auto& loader = scene.Resolve<Loader>();
        EXPECT_EQ(&loader.audio, &project.Resolve<IAudio>());
        EXPECT_EQ(loader.log.owner, "Loader");
        EXPECT_EQ(loader.levels->count, 20);
        EXPECT_EQ(loader.customer, &customer);
        EXPECT_FALSE(project.IsBound<Loader>());
    }
    // The scene has ended with its block, and that brought the "dispose".
    EXPECT_THAT(trace, ElementsAre("wakes without", "initialize", "tick", "dispose"));
}

// The messages name the chain of askers; a direct Resolve appears as "a caller". The last two
// refuse a plain reference, which could neither notice that a component was destroyed nor own a
// service made per use.
TEST_F(ContainerTest, ErrorsNameWhoAskedForWhat) {
    project.Bind<NeedsLoader>();
    project.Bind<Egg>();
    project.Bind<Chicken>();
    auto& customer = Make<Customer>();
    project.Bind<Customer>().To<IFeedable>().FromInstance(customer);
    project.Bind<Levels>().PerUse();
    EXPECT_EQ(ErrorOf([&] { project.Resolve<NeedsLoader>(); }),
              "NeedsLoader asks for Loader, which is not bound, needed by a caller");
    EXPECT_EQ(ErrorOf([&] { project.Resolve<Egg>(); }), "Egg needs itself, by way of Chicken");
    EXPECT_EQ(ErrorOf([&] { project.Resolve<IFeedable>(); }),
              "a caller must ask for IFeedable as Ref<T>, because of how it is bound");
    EXPECT_EQ(ErrorOf([&] { project.Resolve<Levels>(); }),
              "a caller must ask for Levels as Owned<T>, because of how it is bound");
}

TEST_F(ContainerTest, WhichBindingAnswers) {
    struct Radio {
        Radio(IAudio& audio, Every<IAudio> all) : audio(audio), all(all) {}
        IAudio& audio;
        Every<IAudio> all;
    };
    // This binding is visible to Radio alone and wins there, although others are bound after it. A
    // caller therefore sees two bindings and Radio three.
    project.Bind<QuietAudio>().To<IAudio>().OnlyFor<Radio>();
    project.Bind<QuietAudio>().To<IAudio>();
    project.Bind<Audio>().To<IAudio>();
    project.Bind<Radio>();
    // Of several fitting bindings the last one answers: Audio gives 1 on its first call, where
    // QuietAudio would give 0.
    EXPECT_EQ(project.Resolve<IAudio>().Play(), 1); // the last one
    EXPECT_EQ(project.Resolve<Radio>().audio.Play(), 0);
    EXPECT_EQ(project.ResolveAll<IAudio>().size(), 2u);
    EXPECT_EQ(std::ranges::distance(project.Resolve<Radio>().all), 3);
}

TEST_F(ContainerTest, ExtraArguments) {
    project.Bind<Levels>();
    // A named string, because NeedsWord takes its word by reference that isn't const.
    std::string word = "extra";
    EXPECT_EQ(project.Make<NeedsWord>(word)->word, "extra");
    // The argument is kept with the binding until the service is built, so a temporary will do
    // here.
    project.Bind<NeedsWord>().Single(std::string("kept"));
    EXPECT_EQ(project.Resolve<NeedsWord>().word, "kept");
}

TEST_F(ContainerTest, WhatNobodyUsedIsNotBuiltAtTheEnd) {
    {
        Container scene(&project);
        // Nothing asked for the Loader, so the end of the scene must not build it just to dispose
        // it.
        scene.Bind<Loader>().To<IDisposable>(); // it couldn't be, without its levels
    }
    EXPECT_THAT(trace, testing::IsEmpty());
}

TEST_F(ContainerTest, WhatCantBeInjectedDoesntStay) {
    auto& customer = Make<Customer>();
    SceneObject& object = world.Create("object");
    // No IAudio is bound, so Construct can't be served, and both calls throw after a component was
    // already due to be made.
    EXPECT_THROW(project.Copy(customer.Owner()), Error);
    EXPECT_THROW(project.Add<Customer>(object), Error);
    world.Frame(0.1f);
    // Inactive ones are searched too, so that a half-made component couldn't hide; the frame
    // before lets destroyed ones go.
    EXPECT_THAT(world.FindAll<Customer>(Search::InactiveToo), ElementsAre(&customer));
}

struct Ticker : Component, ITickable {
    FIELDS(Ticker)
    void Tick() override { trace.push_back("tick"); }
};

TEST_F(ContainerTest, AComponentTicksAsLongAsItLives) {
    Register<Ticker>();
    auto& ticker = Make<Ticker>();
    // The container holds a component it doesn't own: once the world has destroyed it, the second
    // Tick passes it over.
    project.Bind<Ticker>().To<ITickable>().FromInstance(ticker);
    project.Tick();
    world.Destroy(&ticker);
    world.Frame(0.1f);
    project.Tick();
    EXPECT_THAT(trace, ElementsAre("tick"));
}

TEST_F(ContainerTest, ComponentsAreInjectedBeforeTheyWake) {
    project.Bind<Audio>().To<IAudio>();
    SceneObject& object = world.Create("boss");
    project.Add<Boss>(object);
    // The boss sees 0 because Every goes by bindings: being an IFeedable itself doesn't count.
    EXPECT_THAT(trace, ElementsAre("customer injected", "boss sees 0", "wakes with audio"));
    trace.clear();
    // A copy made through the container is injected anew, again before it wakes.
    SceneObject& copy = project.Copy(object);
    EXPECT_THAT(trace, ElementsAre("customer injected", "boss sees 0", "wakes with audio"));
    EXPECT_EQ(copy.name, "boss(Clone)");
}

TEST_F(ContainerTest, OnlyWhatTheProgramsContainerMakesOutlivesTheScene) {
    struct Asks {
        Asks(Ref<Customer> customer, Maybe<Boss> boss) : customer(customer), boss(boss) {}
        Ref<Customer> customer;
        Maybe<Boss> boss;
    };
    project.Bind<Audio>().To<IAudio>();
    Container scene(&project);
    SceneObject& source = world.Create("boss");
    scene.Add<Boss>(source);
    // Bound in the project, so the copy belongs to the program even though the scene's container
    // asks for it. The Customer is bound in the scene and goes with it.
    project.Bind<Boss>().FromTemplate(source);
    scene.Bind<Customer>().FromNewComponent("a new object");
    auto asks = scene.Make<Asks>();
    EXPECT_EQ(asks->customer->Owner().name, "a new object");
    EXPECT_EQ(asks->boss->Owner().name, "boss(Clone)");
    world.CloseScenes();
    world.Frame(0.1f);
    EXPECT_FALSE(asks->customer);
    // The template was closed with its scene, but the copy made from it lives on.
    EXPECT_TRUE(asks->boss);
}

TEST_F(ContainerTest, LazyAndPerUse) {
    struct Asks {
        Asks(Lazy<Loader> loader, Lazy<IAudio> audio, Owned<Levels> levels)
            : loader(loader),
              audio(audio),
              levels(std::move(levels)) {}
        Lazy<Loader> loader;
        Lazy<IAudio> audio;
        Owned<Levels> levels;
    };
    project.Bind<Audio>().To<IAudio>();
    Owned<Asks> first;
    {
        Container scene(&project);
        scene.Bind<Levels>().PerUse();
        // The Loader's own needs aren't bound, yet Asks can be made, because Lazy resolves only at
        // its first use.
        scene.Bind<Loader>(); // it can't be built
        first = scene.Make<Asks>();
        // Each Asks gets Levels of its own. The first is still alive here, so its address can't
        // have been used again.
        EXPECT_NE(first->levels.Get(), scene.Make<Asks>()->levels.Get());
        EXPECT_EQ(first->audio->Play(), 1);
    }
    // The audio was resolved while the scene lived and belongs to the project, so it goes on
    // counting. The loader was not, and its container is gone.
    EXPECT_EQ(first->audio->Play(), 2);
    EXPECT_EQ(ErrorOf([&] { *first->loader; }), "Asks outlived the container that it asks");
}

TEST_F(ContainerTest, ACopyWithoutInjectionSaysSo) {
    project.Bind<Audio>().To<IAudio>();
    auto& injected = project.Add<Customer>(world.Create("customer"));
    // The world copies without the container, and an Injected field doesn't take its service
    // along: using it gives an error instead of a shared or dangling audio.
    Customer& copy = *world.Copy(injected.Owner()).Get<Customer>();
    EXPECT_EQ(injected.audio->Play(), 1);
    EXPECT_FALSE(copy.audio);
    EXPECT_EQ(ErrorOf([&] { copy.audio->Play(); }), "IAudio was not injected");
}

TEST_F(ContainerTest, OptionalAndLazyArgumentsTakeAnIdentifier) {
    struct Asks {
        Asks(Maybe<Named<"quiet", IAudio>> quiet, Maybe<Named<"loud", IAudio>> loud, Lazy<Named<"late", IAudio>> late,
             Maybe<const Levels> levels)
            : quiet(quiet),
              loud(loud),
              late(late),
              levels(levels) {}
        Maybe<Named<"quiet", IAudio>> quiet;
        Maybe<Named<"loud", IAudio>> loud;
        Lazy<Named<"late", IAudio>> late;
        Maybe<const Levels> levels;
    };
    project.Bind<QuietAudio>().To<IAudio>().WithId("quiet");
    // A binding without an identifier doesn't answer for "loud", so that argument stays empty.
    project.Bind<Audio>().To<IAudio>();
    project.Bind<Levels>();
    auto asks = project.Make<Asks>();
    EXPECT_EQ(asks->quiet->Play(), 0);
    EXPECT_FALSE(asks->loud);
    EXPECT_THROW(asks->loud->Play(), NullReference);
    EXPECT_EQ(asks->levels->count, 20);
    // The failed attempt isn't remembered: after the binding below, the same Lazy finds its
    // service.
    EXPECT_EQ(ErrorOf([&] { asks->late->Play(); }), "Asks asks for IAudio \"late\", which is not bound");
    project.Bind<Audio>().To<IAudio>().WithId("late");
    EXPECT_EQ(&*asks->late, &project.Resolve<IAudio>("late"));
}

struct Feeder {
    Feeder(Every<IFeedable> all, Maybe<IFeedable> last, Lazy<IFeedable> later) : all(all), last(last), later(later) {}
    Every<IFeedable> all;
    Maybe<IFeedable> last;
    Lazy<IFeedable> later;
};

// Bindings in order are first, Pet, second and third. The first is destroyed before the walk and
// the third in the midst of it, so only Pet and second may turn up.
TEST_F(ContainerTest, NoFormHandsOutADestroyedComponent) {
    struct Pet : IFeedable {};
    auto &first = Make<Customer>(), &second = Make<Customer>(), &third = Make<Customer>();
    project.Bind<Customer>().To<IFeedable>().FromInstance(first);
    project.Bind<Pet>().To<IFeedable>().ToSelf();
    project.Bind<Customer>().To<IFeedable>().FromInstance(second);
    project.Bind<IFeedable>().FromInstance(third); // known by its interface only
    auto feeder = project.Make<Feeder>();
    EXPECT_EQ(&*feeder->later, &third);

    world.Destroy(&first);
    world.Frame(0.1f);
    std::vector<IFeedable*> fed;
    for (IFeedable* each : feeder->all) {
        fed.push_back(each);
        if (fed.size() == 1) world.Destroy(&third);
        // Without a frame the destroyed component would not be gone yet when the walk reaches its
        // binding.
        world.Frame(0.1f);
    }
    EXPECT_THAT(fed, ElementsAre(&project.Resolve<Pet>(), &second));
    // The last binding was the third customer; when it is gone, Maybe is empty and doesn't fall
    // back to an earlier one.
    EXPECT_FALSE(feeder->last);
    EXPECT_THROW(*feeder->later, NullReference);
}

// It asks for the contract it implements, which is what Wrap needs: the inner service goes in and
// this one answers in its place.
struct Echo : IAudio {
    Echo(IAudio& inner, Levels& levels) : inner(inner), levels(levels) {}
    int Play() override { return inner.Play() + levels.count; }
    IAudio& inner;
    Levels& levels;
};

TEST_F(ContainerTest, WrapsAllBindingsOfAContract) {
    project.Bind<Levels>();
    project.Bind<QuietAudio>().To<IAudio>();
    // Wraps what was bound before as well as what is bound after: 0 + 20 for the quiet one, 1 + 20
    // for the other.
    project.Wrap<IAudio, Echo>();
    project.Bind<Audio>().To<IAudio>().ToSelf();
    std::vector<IAudio*> all = project.ResolveAll<IAudio>();
    ASSERT_EQ(all.size(), 2u);
    EXPECT_EQ(all[0]->Play(), 20);
    EXPECT_EQ(all[1]->Play(), 21);
    EXPECT_EQ(&project.Resolve<IAudio>(), all[1]);
    // The same Audio without its wrapper, so this is just its second call.
    EXPECT_EQ(project.Resolve<Audio>().Play(), 2); // another contract

    Container scene(&project);
    scene.Wrap<IAudio, Echo>();
    // The scene wraps what the project already wrapped: the third call gives 3 + 20 + 20. The
    // project itself still has one layer, 4 + 20.
    EXPECT_EQ(scene.Resolve<IAudio>().Play(), 43);
    EXPECT_EQ(project.Resolve<IAudio>().Play(), 24);
}

TEST_F(ContainerTest, ListsAndRemovesBindings) {
    project.Bind<Audio>().To<IAudio>().ToSelf();
    project.Bind<QuietAudio>().To<IAudio>().WithId("quiet");
    IAudio& former = project.Resolve<IAudio>();

    EXPECT_TRUE(project.Unbind<IAudio>());
    // The binding with the identifier "quiet" is left, but it doesn't count when none is given.
    EXPECT_FALSE(project.Unbind<IAudio>());
    project.Bind<QuietAudio>().To<IAudio>();
    EXPECT_EQ(project.Resolve<IAudio>().Play(), 0);
    // Unbinding only ends the lookup; the service was already built and lives on.
    EXPECT_EQ(former.Play(), 1);

    // Bindings are removed during the walk, so the list must not change along with the container.
    for (const BindingInfo& each : project.Bindings()) {
        trace.push_back(std::string(each.contract->name) + " " + std::string(each.type->name) + " " + each.id);
        if (each.contract != each.type) project.Unbind(each);
    }
    EXPECT_THAT(trace, ElementsAre("Audio Audio ", "IAudio QuietAudio quiet", "IAudio QuietAudio "));
    EXPECT_TRUE(project.ResolveAll<IAudio>().empty());
    EXPECT_EQ(&project.Resolve<Audio>(), &former);
}

TEST_F(ContainerTest, DisposesInTheReverseOrderOfMaking) {
    struct Store : IDisposable {
        void Dispose() override { trace.push_back("store"); }
    };
    struct Saver : IDisposable {
        explicit Saver(Store&) {}
        void Dispose() override { trace.push_back("saver"); }
    };
    struct Game : IDisposable {
        explicit Game(Saver&) {}
        void Dispose() override { trace.push_back("game"); }
    };
    {
        // Building the Game first needs the Saver, and that needs the Store, so they are made as
        // Store, Saver, Game. The disposal reverses this order, whatever the order of the bindings
        // was.
        Container scene;
        scene.Bind<Saver>().ToSelf().To<IDisposable>();
        scene.Bind<Game>().To<IDisposable>().NonLazy();
        scene.Bind<Store>().ToSelf().To<IDisposable>();
        scene.BuildEagerServices();
    }
    EXPECT_THAT(trace, ElementsAre("game", "saver", "store"));
}

TEST_F(ContainerTest, RefusesWhatItCannotServe) {
    struct Pet : IFeedable, IDisposable {
        void Dispose() override {}
    };
    struct Keeper {
        explicit Keeper(Owned<Pet>) {}
    };
    // Its default argument would let it be built with nothing, and the missing service would go
    // unnoticed; Plain has the same trouble as an aggregate.
    struct Modest {
        explicit Modest(Maybe<Levels> = {}) {}
    };
    struct Plain {
        Maybe<Levels> levels;
    };
    struct Waiter {
        explicit Waiter(Ref<Customer>) {}
    };
    // Every asks for all audio, including the one that is just being wrapped by this class, so it
    // ends up needing itself.
    struct Greedy : IAudio {
        Greedy(IAudio&, Every<IAudio>) {}
        int Play() override { return 0; }
    };
    // The lambdas capture nothing, so that they convert to plain function pointers; this is why
    // they reach the world through the global.
    const std::pair<void (*)(Container&), const char*> cases[] = {
        {[](Container& c) {
             c.Bind<Pet>().To<IFeedable>().PerUse();
             c.Make<Feeder>();
         },
         "Feeder must ask for IFeedable as Owned<T>, because of how it is bound"},
        {[](Container& c) {
             c.Bind<Levels>().PerUse().NonLazy();
             c.BuildEagerServices();
         },
         "the container must ask for Levels as Owned<T>, because of how it is bound"},
        {[](Container& c) {
             c.Bind<Pet>().ToSelf().To<IDisposable>().PerUse();
             c.Make<Keeper>();
         },
         "Keeper asks for Pet, which is bound per use, so the container can't dispose it"},
        {[](Container& c) { c.Bind<Levels>().PerUse().Single(); },
         "the binding of Levels says twice where it comes from"},
        {[](Container& c) {
             c.Bind<Customer>();
             c.Make<Waiter>();
         },
         "Waiter asks for Customer, whose binding doesn't say where it comes from"},
        {[](Container& c) {
             auto& customer = Corvane::world->Create("customer").Add<Customer>();
             c.Bind<Customer>().FromInstance(customer);
             Corvane::world->Destroy(&customer);
             Corvane::world->Frame(0.1f);
             c.Make<Waiter>();
         },
         "Waiter asks for Customer, which was destroyed"},
        {[](Container& c) { c.Make<Modest>(); },
         "Modest can be built with fewer arguments than it takes, and would never get the others"},
        {[](Container& c) { c.Make<Plain>(); },
         "Plain can be built with fewer arguments than it takes, and would never get the others"},
        {[](Container& c) {
             c.Bind<Levels>().Single(5);
             c.Resolve<Levels>();
         },
         "Levels is given int, which it doesn't ask for, needed by a caller"},
        {[](Container& c) {
             c.Bind<Audio>().To<IAudio>().PerUse();
             c.Wrap<IAudio, Echo>();
             c.Resolve<IAudio>();
         },
         "a caller asks for IAudio, but Echo can't wrap Audio, which is no single service"},
        {[](Container& c) {
             c.Bind<Audio>().To<IAudio>();
             c.Wrap<IAudio, Greedy>();
             c.Resolve<IAudio>();
         },
         "Greedy needs itself, by way of Greedy"},
    };
    for (const auto& [attempt, error] : cases) {
        // A new container for each case, so that no binding is left over from the one before.
        Container container;
        // The container goes in by std::ref, since bind_front would otherwise try to store a copy.
        EXPECT_EQ(ErrorOf(std::bind_front(attempt, std::ref(container))), error);
    }
}

} // namespace
