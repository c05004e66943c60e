/*
 * Follows a log line from a logger through the filters and targets of LoggerKernel to the engine's
 * log, whose handler the fixture replaces by one that collects the lines. The kernel is shared by
 * all tests, so the filters and targets made here register on construction and leave on
 * destruction; their scope decides how long they take part. Further tests set logging up by a
 * container, by an asset or by the bootstrap, and check the tags, the thread changes and the texts
 * made from exceptions.
 */
#include "corvane/EngineFixture.h"
#include "corvane/core/Register.h"
#include "foundation/threading/CorvaneDispatcher.h"
#include "services/logging/DebugConsoleFormatLogTarget.h"
#include "services/logging/ExceptionExtension.h"
#include "services/logging/LogFactory.h"
#include "services/logging/LoggerAssetInstaller.h"
#include "services/logging/LoggerKernel.h"
#include "services/logging/LoggingTargetsBootstrap.h"

#include <thread>

using namespace Orvel::ToolKit;
using Corvane::Container;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace Orvel::ToolKit::Kitchens {

struct Kitchen {
    explicit Kitchen(ILog& log) : log(log) {}
    void Burn() { log.Error("burnt"); }
    void Cook() {
        log.Info("cooking");
        // A lambda stands between Cook and Burn, yet the trace expected further down names the two
        // directly after each other.
        [this] { Burn(); }();
    }
    ILog& log;

    struct Shelf {};
};
template<class T> struct Pot {
    struct Lid {};
};
namespace {
struct Secret {};
} // namespace

} // namespace Orvel::ToolKit::Kitchens

namespace {

enum class Fruit { Apple, Pear };
ENUM_NAMES(Fruit, Apple, Pear)

/// What reaches the engine's log.
class LoggingTest : public EngineTest {
protected:
    LoggingTest() {
        // The handler that was set before comes back as the result and is put back by the
        // destructor, because this lambda holds the fixture and must not be called after it is
        // gone.
        fixtureHandler = Corvane::SetLogHandler([this](Corvane::LogLevel level, const std::string& text) {
            lines.push_back((level == Corvane::LogLevel::Error ? "error: " : "") + text);
        });
    }
    ~LoggingTest() override { Corvane::SetLogHandler(fixtureHandler); }
    // Empties the list as well, so an expectation sees only the lines since the last call.
    std::vector<std::string> TakeLines() { return std::exchange(lines, {}); }

    ILog& log = LogFactory::CreateFor<LoggingTest>("Area");

private:
    std::vector<std::string> lines;
    Corvane::LogHandler fixtureHandler;
};

struct Target : ILoggerTarget {
    explicit Target(std::function<void(const std::string&)> log) : log(std::move(log)) {
        // Registers the same target twice on purpose: the tests expect each message once, so a
        // duplicate must be ignored, and one RemoveTarget must be enough.
        LoggerKernel::RegisterTargets(std::array<ILoggerTarget*, 2>{this, this});
    }
    ~Target() override { LoggerKernel::RemoveTarget(*this); }
    void Log(LogLevel, SourceType, std::string_view, const std::string& message, const std::exception_ptr&) override {
        log(message);
    }
    std::function<void(const std::string&)> log;
};

struct Filter : ILoggerFilter {
    explicit Filter(std::function<bool(LogLevel)> accepts) : accepts(std::move(accepts)) {
        LoggerKernel::RegisterFilters(std::array<ILoggerFilter*, 1>{this});
    }
    ~Filter() override { LoggerKernel::RemoveFilter(*this); }
    bool Accepts(LogLevel level, SourceType, std::string_view, const std::exception_ptr&) override {
        return accepts(level);
    }
    std::function<bool(LogLevel)> accepts;
};

TEST_F(LoggingTest, MessagesAreValuesTextsOrFunctions) {
    // Without arguments a message is taken as it stands, braces included. With arguments the
    // placeholders are filled, and one without an argument throws, as "{1}" with a single value
    // does below.
    log.Debug("{x} {0}");
    log.Info("{0} of {1}", Fruit::Pear, 2.5f);
    log.Warning(std::optional<int>());
    log.Debug([] { return 7; });
    log.Error(std::make_exception_ptr(Corvane::Error("no plum")));
    // With a message of its own the exception's text follows it after a colon and ends the line;
    // without one, as above, that text is the whole message.
    log.Error(std::make_exception_ptr(Corvane::Error("no pear")), "sorry");
    EXPECT_THAT(TakeLines(), ElementsAre("Area: {x} {0}", "Area: Pear of 2.5", "Area: ", "Area: 7",
                                         "error: Area: no plum", "error: Area: sorry: no pear\n"));
    EXPECT_THROW(log.Info("{1}", 1), Corvane::Error);
    // Type and category together identify a logger: the same pair gives the same object, and
    // leaving out the category gives another.
    EXPECT_EQ(&log, &LogFactory::CreateFor<LoggingTest>("Area"));
    EXPECT_NE(&log, &LogFactory::CreateFor<LoggingTest>());
}

TEST_F(LoggingTest, DroppedLinesCostNoText) {
    Filter filter([](LogLevel level) { return level >= LogLevel::Warning; });
    // The function would throw if it were called. That no error is reported shows that the filter
    // is asked before the text is made.
    log.Info([]() -> std::string { throw Corvane::Error("called"); });
    log.Warning("kept");
    EXPECT_THAT(TakeLines(), ElementsAre("Area: kept"));
}

TEST_F(LoggingTest, FiltersAreAskedInOrder) {
    std::string asked;
    // The comma expression notes the name and then accepts, so that the next filter is asked, too.
    auto note = [&](char name) { return [&asked, name](auto&&...) { return asked += name, true; }; };
    // Here b registers before a, yet a is asked first: RegisterFilters puts its filters in front,
    // while RegisterFilter below adds c at the end.
    Filter second(note('b')), first(note('a'));
    FuncFilter last(note('c'));
    LoggerKernel::RegisterFilter(last);
    // It is registered already and must keep its place; moved to the end it would give "acb",
    // asked twice "abcb".
    LoggerKernel::RegisterFilter(second);
    log.Info("line");
    LoggerKernel::RemoveFilter(last);
    EXPECT_EQ(asked, "abc");
}

TEST_F(LoggingTest, FailingFiltersAndTargetsAreReportedAndTheLineGoesOn) {
    std::vector<std::string> received;
    Filter filter([](LogLevel) -> bool { throw Corvane::Error("bad filter"); });
    Target bad([](const std::string&) { throw Corvane::Error("bad target"); });
    Target good([&](const std::string& message) { received.push_back(message); });
    // A filter that throws counts as one that accepts, and a target that throws doesn't keep the
    // line from the next one.
    log.Info("line");
    EXPECT_THAT(received, ElementsAre("line"));
    // The line itself is not among these: while targets are registered, they take the place of the
    // direct way to the engine's log. Only the failures are reported there.
    EXPECT_THAT(TakeLines(), ElementsAre("error: Area: bad filter\n", "error: Area: bad target\n"));
}

TEST_F(LoggingTest, TargetsMayLogAndChangeTheTargets) {
    std::vector<std::string> received;
    std::optional<Target> added;
    Target target([&](const std::string& message) {
        received.push_back(message);
        // Without this return the message logged below would come back here and log again without
        // end.
        if (message != "first") return;
        // The new target gets "second" but not "first": a line goes to the targets that were there
        // when it began.
        added.emplace([&](const std::string& late) { received.push_back("added " + late); });
        log.Info("second");
    });
    log.Info("first");
    EXPECT_THAT(received, ElementsAre("first", "second", "added second"));
}

TEST_F(LoggingTest, EngineLinesGoThroughTheFilters) {
    // The kernel takes over the engine's own lines only once a logger has written something, so
    // without this line the filter would not see them.
    log.Info("the first line begins it");
    Filter filter([](LogLevel level) { return level > LogLevel::Debug; });
    TakeLines();
    // The filter lets through what is above Debug, and this line is still dropped: an Info line of
    // the engine counts as no more than Debug here.
    Corvane::Log(Corvane::LogLevel::Info, "dropped");
    Corvane::Log(Corvane::LogLevel::Error, "{0} kept");
    EXPECT_THAT(TakeLines(), ElementsAre("error: {0} kept"));
}

TEST_F(LoggingTest, AContainerSetsItUpAsLongAsItLives) {
    Corvane::Register<CorvaneDispatcher>();
    {
        Container container;
        BindCorvaneDispatcher(container);
        DiLogger(container).BindReleaseFilter(LogLevel::Info).BindLogger().BindDebugConsoleFormatLog();
        container.Bind<Kitchens::Kitchen>();
        ILog& injected = container.Resolve<Kitchens::Kitchen>().log;
        container.BuildEagerServices();
        // The release filter and the tags work only from Initialize on, so this Debug line still
        // passes, without a tag.
        injected.Debug("early");
        container.Initialize();
        injected.Debug("dropped");
        injected.Info("no tag");
        LogFactory::CreateFor<Kitchens::Kitchen>("Area").Info("tag");
        // A message that begins with a tag of its own gets no second one.
        log.Info("[own] beginning");
        Corvane::Log(Corvane::LogLevel::Warning, "of the engine");
        EXPECT_THAT(TakeLines(), ElementsAre("early", "[Kitchens] no tag", "[Kitchens,Area] tag", "[own] beginning",
                                             "[Logging.Vizu] of the engine"));

        // A line from another thread waits for the dispatcher. Nothing is written after the join,
        // and the line appears once Run has let a frame pass.
        std::thread([&] { injected.Warning("from a thread"); }).join();
        EXPECT_THAT(TakeLines(), IsEmpty());
        Run(0.01f);
        EXPECT_THAT(TakeLines(), ElementsAre(HasSubstr("from a thread")));
    }
    // With the container gone its filter and format are gone, too: Debug passes again, and the
    // plain "Area: " is back.
    log.Debug("late");
    EXPECT_THAT(TakeLines(), ElementsAre("Area: late"));
}

TEST_F(LoggingTest, ALineNamesTheAreaOfItsClass) {
    using Corvane::FullNameOf;
    // The area has no fixed place in the name: in Orvel::Yumbalo::Customer::Wish it is the second
    // part, in Orvel::Template::Vizu::HelpHand the third. Enclosing classes, template arguments
    // and unnamed namespaces don't count, so Pot<Target> belongs to Kitchens. A class without a
    // named namespace, such as Target, stands for itself.
    const std::pair<std::string_view, std::string> cases[] = {
        {FullNameOf<Kitchens::Kitchen::Shelf>(), "Kitchens"},
        {FullNameOf<Kitchens::Pot<Corvane::Object>::Lid>(), "Kitchens"},
        {FullNameOf<Kitchens::Pot<Target>>(), "Kitchens"},
        {FullNameOf<Kitchens::Secret>(), "Kitchens"},
        {FullNameOf<CorvaneDispatcher>(), "ToolKit"},
        {FullNameOf<Corvane::Object::Census>(), "Corvane"},
        {FullNameOf<Target>(), "Target"},
        {"Orvel::Yumbalo::Customer::Wish", "Yumbalo"},
        {"Orvel::Template::Vizu::HelpHand", "Vizu"},
    };
    for (const auto& [name, area] : cases) {
        // Called directly and not through the kernel, so that a mere name can be given as the
        // source without a class behind it.
        DebugConsoleFormatLogTarget().Log(LogLevel::Info, {name}, "", "line", nullptr);
        EXPECT_THAT(TakeLines(), ElementsAre("[" + area + "] line")) << name;
    }
}

TEST_F(LoggingTest, TheLastLinesOfOtherThreadsAreWrittenAndErrorsNameTheirFunctions) {
    DiLogger(*world.container).BindLogger().BindDebugConsoleFormatLog();
    world.container->Bind<Kitchens::Kitchen>();
    world.container->BuildEagerServices();
    world.container->Initialize();
    Corvane::WorkerThreads::Run([&kitchen = world.container->Resolve<Kitchens::Kitchen>()] { kitchen.Cook(); });
    // No frame runs after the work, so the end of the world has to write the lines that still wait
    // for the main thread.
    EndWorld();
    EXPECT_THAT(TakeLines(),
                ElementsAre("[Kitchens] cooking", testing::StartsWith("error: [Kitchens] burnt\n"
                                                                      "    in Orvel::ToolKit::Kitchens::Kitchen::Burn\n"
                                                                      "    in Orvel::ToolKit::Kitchens::Kitchen::Cook\n"
                                                                      "    in LoggingTest_TheLastLines")));
}

TEST_F(LoggingTest, AnAssetSetsItUpForTheEnginesLog) {
    std::vector<std::string> received;
    Target other([&](const std::string& message) { received.push_back(message); });
    Container container;
    LoggerAssetInstaller().InstallServices(container);
    container.BuildEagerServices();
    container.Initialize();
    // An asset with its default settings drops Debug and keeps Info. The other target goes on
    // receiving, and gets the bare message: "Area: " is added only on the way to the engine's log.
    log.Debug("dropped");
    log.Info("kept");
    EXPECT_THAT(TakeLines(), ElementsAre("Area: kept"));
    EXPECT_THAT(received, ElementsAre("kept"));
}

TEST_F(LoggingTest, WithoutAContainerItIsSetUpOnce) {
    std::vector<std::string> received;
    Target target([&](const std::string& message) { received.push_back(message); });
    // The constructor has registered the target already; it is taken out so that only Configure
    // can bring it in.
    LoggerKernel::RemoveTarget(target);
    FuncFilter warnings([](LogLevel level, auto&&...) { return level == LogLevel::Warning; });
    // A call without targets sets nothing up and leaves the way open for the next one.
    LoggingTargetsBootstrap::Configure({}, &warnings);
    EXPECT_FALSE(LoggingTargetsBootstrap::Initialized());
    // This call counts: the null is skipped, and the filter given along lets only warnings pass,
    // so even an error is dropped below.
    LoggingTargetsBootstrap::Configure(std::array<ILoggerTarget*, 2>{nullptr, &target}, &warnings);
    LoggingTargetsBootstrap::Configure(std::array<ILoggerTarget*, 1>{&target}); // too late for its filter
    log.Error("dropped");
    log.Warning("kept");
    LoggerKernel::RemoveFilter(warnings);
    log.Debug("all again");
    EXPECT_THAT(received, ElementsAre("kept", "all again"));
}

TEST(ExceptionExtension, ListsAllMessages) {
    auto nested = [](const char* outer, const char* inner) {
        try {
            try {
                throw Corvane::Error(inner);
            } catch (...) {
                // Keeps the inner exception inside the outer one, from where the text below has to
                // dig it out.
                std::throw_with_nested(Corvane::Error(outer));
            }
        } catch (...) {
            return std::current_exception();
        }
    };
    // Messages are trimmed, and one that is blank gets no line: of "  \n" and " why " only "why"
    // remains.
    EXPECT_EQ(ToFormattedString(nested("  \n", " why ")), "why");
    auto both = std::make_exception_ptr(Corvane::AggregateError({nested("a", "b"), nested("c", "d")}));
    // The number of errors comes first, then each error with its outer message before its inner
    // one.
    EXPECT_EQ(ToFormattedString(both), "2 errors\na\nb\nc\nd");
}

} // namespace
