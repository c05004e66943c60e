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

std::vector<std::string> trace;

struct Customer : Component, IFeedable {
    FIELDS(Customer)
    void Construct(IAudio& audio) {
        this->audio = &audio;
        trace.push_back("customer injected");
    }
    void Wake() override { trace.push_back(audio ? "wakes with audio" : "wakes without"); }
    IAudio* audio = nullptr;
};
struct Boss : Customer {
    FIELDS(Boss)
    void Construct(Every<IFeedable> all) { trace.push_back("boss sees " + std::to_string(all.services.size())); }
};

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
struct NeedsWord {
    NeedsWord(std::string& word, Levels& levels) : word(word), levels(levels) {}
    std::string word;
    Levels& levels;
};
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
        try {
            call();
        } catch (const Error& error) {
            return error.what();
        }
        return "no error";
    }
    Container project;
};

TEST_F(ContainerTest, GivesConstructorsWhatTheyAskFor) {
    auto& customer = Make<Customer>();
    project.Bind<Audio>().To<IAudio>().ToSelf();
    project.Bind<Levels>().WithId("Levels");
    project.Bind<Logger>().FromFactory([](const Asker& asker) { return Logger{std::string(asker.name)}; });
    project.Bind<Customer>().To<IFeedable>().FromInstance(customer);
    {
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
    EXPECT_THAT(trace, ElementsAre("wakes without", "initialize", "tick", "dispose"));
}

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
              "a caller must ask for Levels as std::unique_ptr<T>, because of how it is bound");
}

TEST_F(ContainerTest, WhichBindingAnswers) {
    struct Radio {
        Radio(IAudio& audio, Every<IAudio> all) : audio(audio), all(all) {}
        IAudio& audio;
        Every<IAudio> all;
    };
    project.Bind<QuietAudio>().To<IAudio>().OnlyFor<Radio>();
    project.Bind<QuietAudio>().To<IAudio>();
    project.Bind<Audio>().To<IAudio>();
    project.Bind<Radio>();
    EXPECT_EQ(project.Resolve<IAudio>().Play(), 1); // the last one
    EXPECT_EQ(project.Resolve<Radio>().audio.Play(), 0);
    EXPECT_EQ(project.ResolveAll<IAudio>().size(), 2u);
    EXPECT_EQ(project.Resolve<Radio>().all.services.size(), 3u);
}

TEST_F(ContainerTest, ExtraArguments) {
    project.Bind<Levels>();
    std::string word = "extra";
    EXPECT_EQ(project.Make<NeedsWord>(word)->word, "extra");
    project.Bind<NeedsWord>().Single(std::string("kept"));
    EXPECT_EQ(project.Resolve<NeedsWord>().word, "kept");
}

TEST_F(ContainerTest, WhatNobodyUsedIsNotBuiltAtTheEnd) {
    {
        Container scene(&project);
        scene.Bind<Loader>().To<IDisposable>(); // it couldn't be, without its levels
    }
    EXPECT_THAT(trace, testing::IsEmpty());
}

TEST_F(ContainerTest, WhatCantBeInjectedDoesntStay) {
    auto& customer = Make<Customer>();
    SceneObject& object = world.Create("object");
    EXPECT_THROW(project.Copy(customer.Owner()), Error);
    EXPECT_THROW(project.Add<Customer>(object), Error);
    world.Frame(0.1f);
    EXPECT_THAT(world.FindAll<Customer>(Search::InactiveToo), ElementsAre(&customer));
}

struct Ticker : Component, ITickable {
    FIELDS(Ticker)
    void Tick() override { trace.push_back("tick"); }
};

TEST_F(ContainerTest, AComponentTicksAsLongAsItLives) {
    Register<Ticker>();
    auto& ticker = Make<Ticker>();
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
    EXPECT_THAT(trace, ElementsAre("customer injected", "boss sees 0", "wakes with audio"));
    trace.clear();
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
    project.Bind<Boss>().FromTemplate(source);
    scene.Bind<Customer>().FromNewComponent("a new object");
    auto asks = scene.Make<Asks>();
    EXPECT_EQ(asks->customer->Owner().name, "a new object");
    EXPECT_EQ(asks->boss->Owner().name, "boss(Clone)");
    world.CloseScenes();
    world.Frame(0.1f);
    EXPECT_FALSE(asks->customer);
    EXPECT_TRUE(asks->boss);
}

TEST_F(ContainerTest, LazyAndPerUse) {
    struct Asks {
        Asks(Lazy<Loader> loader, Lazy<IAudio> audio, std::unique_ptr<Levels> levels)
            : loader(loader),
              audio(audio),
              levels(std::move(levels)) {}
        Lazy<Loader> loader;
        Lazy<IAudio> audio;
        std::unique_ptr<Levels> levels;
    };
    project.Bind<Audio>().To<IAudio>();
    std::unique_ptr<Asks> first;
    {
        Container scene(&project);
        scene.Bind<Levels>().PerUse();
        scene.Bind<Loader>(); // it can't be built
        first = scene.Make<Asks>();
        EXPECT_NE(first->levels, scene.Make<Asks>()->levels);
        EXPECT_EQ(first->audio->Play(), 1);
    }
    EXPECT_EQ(first->audio->Play(), 2);
    EXPECT_EQ(ErrorOf([&] { *first->loader; }), "Asks outlived the container that it asks");
}

} // namespace
