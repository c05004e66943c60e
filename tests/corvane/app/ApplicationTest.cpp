/*
 * Runs whole programs through Corvane::Run inside this process and judges them from outside, by
 * exit code, standard output, standard error and the pictures they save. Play writes a script file
 * and adds the usual options for a run without a window; Start adds none and captures both
 * streams. A test sets start, and ownOptions where needed, before it calls either. The data folder
 * stays for the whole test, so a run finds what an earlier one stored or what the test put there,
 * such as phone.json.
 */
#include "corvane/app/Application.h"

#include "corvane/TemporaryFolder.h"
#include "corvane/app/OtherApps.h"
#include "corvane/app/Overlays.h"
#include "corvane/app/Phone.h"
#include "corvane/app/Splash.h"
#include "corvane/app/Vibrator.h"
#include "corvane/core/Register.h"
#include "corvane/core/Waits.h"
#include "corvane/graphics/Camera.h"
#include "corvane/graphics/Renderer.h"
#include "corvane/graphics/Screen.h"
#include "corvane/input/Input.h"
#include "corvane/platform/Files.h"
#include "corvane/platform/FolderLock.h"
#include "corvane/scene/World.h"
#include "corvane/system/DateTime.h"
#include "corvane/system/Device.h"
#include "corvane/system/Format.h"
#include "corvane/system/Preferences.h"
#include "corvane/system/Random.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <regex>

using namespace Corvane;
using testing::HasSubstr;
namespace fs = std::filesystem;

/// Jumps about by chance, coloured by the time of the day, and grows when work on another thread is done.
class Jumper final : public Renderer {
    FIELDS(Jumper)
public:
    Bounds WorldBounds() const override { return BoundsOf(Area(), GetTransform().ToWorld()); }
    void Draw(DrawList& list) const override { list.AddRect(GetTransform().ToWorld(), Area(), color); }

protected:
    void Start() override { Grow().Forget(); }
    void Update() override {
        GetTransform().SetLocalPosition({Random::Range(-4.0f, 4.0f), Random::Range(-3.0f, 3.0f)});
        color = {float(DateTime::Now().Parts().millisecond) / 1000, 1, 0};
    }

private:
    Rect Area() const { return {-size / 2, -size / 2, size, size}; }
    Task<> Grow() {
        // The frame number is taken on this thread and copied into the work; the size that comes
        // back, 1 to 2.9, is part of the picture. A repeatable run therefore also needs the
        // results of other threads to arrive in the same frames.
        while (CanRun())
            size = 1 + 0.1f * co_await OnWorkerThread([frame = Time().frame] { return float(frame % 20); });
    }
    float size = 1;
};

/// Notes in the log what reaches it.
class Diary final : public Component {
    FIELDS(Diary)
protected:
    void Update() override {
        // A finger that rests is passed over, as it would fill the log with a line per frame.
        for (const Touch& touch : Input::Touches())
            if (touch.phase != TouchPhase::Stationary)
                Log(LogLevel::Info,
                    Format("finger {0} at {1}, {2}", int(touch.phase), touch.position.x, touch.position.y));
        if (Input::Key("Escape").wentUp) Log(LogLevel::Info, "escape");
    }
    void OnFocus(bool focused) override { Log(LogLevel::Info, Format("focus {0}", focused)); }
    void OnPause(bool paused) override {
        Log(LogLevel::Info,
            Format("pause {0} at {1:HH:mm:ss}, {2} s stalled", paused, DateTime::UtcNow(), Time().stalled));
    }
    void OnQuit() override {
        // The count is kept in the preferences, so a later run with the same data folder goes on
        // from it.
        Preferences::Set("farewells", Preferences::Get("farewells", 0) + 1);
        Log(LogLevel::Info, Format("farewell {0}", Preferences::Get("farewells", 0)));
    }
};

static Task<> ShowJumper() {
    world->Create("camera").Add<Camera>();
    world->Create("jumper").Add<Jumper>();
    Splash::Hide();
    co_return;
}

static Task<> KeepDiary() {
    world->Create("diary").Add<Diary>();
    co_return;
}

// This is no coroutine: the error leaves the call itself, before there is a task. FailLater throws
// a frame later, from within its task, so the two cover both ways to fail.
static Task<> Fail() { throw Error("the program's own fault"); }

static Task<> FailLater() {
    co_await NextFrame();
    co_await Fail();
}

static Task<> LogAnError() {
    Log(LogLevel::Error, "a small fault");
    co_return;
}

/// Runs programs in this process, without a window, in a folder of their own.
class ApplicationTest : public testing::Test {
protected:
    ApplicationTest() {
        Register<Jumper, Diary>();
        fs::create_directories(folder / "content" / "art");
        Image splash(4, 2, {250, 200, 50});
        splash.At(0, 0) = splash.At(1, 0) = {40, 90, 200};
        SaveImage(folder / "content" / "art" / "splash.png", splash);
        WriteFileAtomically(folder / "content" / "art" / "atlas.json", R"({"pages": ["splash.png"], "sprites": {
            "logo": {"page": 0, "rect": [0, 0, 2, 2], "pixelsPerUnit": 0.01},
            "splash_back": {"page": 0, "rect": [2, 0, 2, 2], "pixelsPerUnit": 0.01}}})");
    }

    struct Outcome {
        int exitCode;
        std::string output, complaint;
    };
    Outcome Start(std::vector<std::string> arguments) {
        // These point into arguments, which has to live until Run returns.
        std::vector<const char*> texts;
        for (const std::string& argument : arguments) texts.push_back(argument.c_str());
        testing::internal::CaptureStdout();
        testing::internal::CaptureStderr();
        // Named in full, as testing::Test has a Run of its own that would be found first.
        int exitCode = Corvane::Run({.name = "sample",
                                     .id = "id",
                                     .version = "1",
                                     .content = {folder / "content"},
                                     .start = start,
                                     .ownOptions = ownOptions},
                                    texts);
        return {exitCode, testing::internal::GetCapturedStdout(), testing::internal::GetCapturedStderr()};
    }
    Outcome Play(const std::string& script, std::vector<std::string> more = {}) {
        WriteFileAtomically(folder / "script", script);
        std::vector<std::string> arguments{"--headless",    "--size",   "64x36",          "--data",
                                           folder / "data", "--script", folder / "script"};
        arguments.insert(arguments.end(), more.begin(), more.end());
        return Start(arguments);
    }

    TemporaryFolder folder;
    std::function<Task<>()> start = [] { return Task<>(); };
    std::vector<OwnOption> ownOptions;
};

TEST_F(ApplicationTest, SameScriptAndSeedGiveTheSamePictures) {
    start = ShowJumper;
    auto pictures = [&](const std::string& seed) {
        std::string first = folder / "first.png", second = folder / "second.png";
        EXPECT_EQ(Play("wait 0.5\nshot " + first + "\nwait 1\nshot " + second, {"--seed", seed}).exitCode, 0);
        // The bytes are read before the next run writes over both files. The two pictures of one
        // run must differ, or equal runs would prove little.
        return std::pair(ReadFile(first), ReadFile(second));
    };
    auto once = pictures("7");
    EXPECT_NE(once.first, once.second);
    EXPECT_EQ(pictures("7"), once);
    EXPECT_NE(pictures("8"), once);
}

TEST_F(ApplicationTest, ScriptsActLikeHandsAndQuittingLosesNothing) {
    start = KeepDiary;
    const std::string script = "wait 1\npress 0.5 0.25\nmove 1 1 0\nrelease\nkey Escape\nquit\nwait 1";
    std::string first = Play(script).output;
    // Each step takes a frame of 1/60 s, a key two: down and up. The script counts from the top, a
    // touch from the bottom, so 0.25 of 36 becomes 36 - 9 = 27. Quitting drops the last wait but
    // still reaches the diary.
    EXPECT_EQ(first, "   1.017  finger 0 at 32, 27\n"
                     "   1.033  finger 1 at 64, 0\n"
                     "   1.050  finger 3 at 64, 0\n"
                     "   1.083  escape\n"
                     "   1.083  farewell 1\n");
    EXPECT_THAT(Play(script).output, HasSubstr("farewell 2"));
}

TEST_F(ApplicationTest, WhoHearsOfTheReturnSeesHowLateItIs) {
    start = KeepDiary;
    // 1860 s are 31 minutes: the time of day jumps from 10:00:01 to 10:31:01, while the program's
    // own time stays at 1.5 s. The stall is already counted when the end of the pause is told.
    EXPECT_EQ(Play("wait 1.5\naway 1860").output, "   1.500  focus False\n"
                                                  "   1.500  pause True at 10:00:01, 0 s stalled\n"
                                                  "   1.500  pause False at 10:31:01, 1860 s stalled\n"
                                                  "   1.500  focus True\n");
}

TEST_F(ApplicationTest, LinksComeFromThePhoneAndFromTheScript) {
    start = [] {
        auto note = [](const std::string& link) { Log(LogLevel::Info, link); };
        note(ThisDevice().link);
        // The first link is there before the start and has to be asked for; the event tells of the
        // later one.
        LinkArrived().Add(&world->Create("listener"), std::function(note));
        return Task<>();
    };
    fs::create_directory(folder / "data");
    WriteFileAtomically(folder / "data/phone.json", R"({"link": "cake://first"})");
    EXPECT_EQ(Play("wait 1\nlink cake://second?a=1\nwait 1").output, "   0.000  cake://first\n"
                                                                     "   1.017  cake://second?a=1\n");
}

TEST_F(ApplicationTest, InAWindowItReallyStaysAway) {
    start = KeepDiary;
    WriteFileAtomically(folder / "script", "away 1.1\nquit");
    // The dummy drivers stand in for a display and a sound card. They are unset below because
    // later tests may share this process.
    setenv("SDL_VIDEODRIVER", "dummy", true);
    setenv("ALSOFT_DRIVERS", "null", true);
    const std::string output =
        Start({"--size", "64x36", "--data", folder / "data", "--script", folder / "script"}).output;
    unsetenv("SDL_VIDEODRIVER");
    unsetenv("ALSOFT_DRIVERS");

    std::smatch found;
    // Groups 1 and 3 are times of day, 2 and 4 the seconds stalled. An absence of 1.1 s moves the
    // clock on by at least one whole second, so the two times must differ even as text.
    const std::regex pauses(R"(pause True at (.*), (.*) s stalled\n.*pause False at (.*), (.*) s stalled)");
    ASSERT_TRUE(std::regex_search(output, found, pauses)) << output;
    EXPECT_NE(found[3], found[1]);
    EXPECT_GE(std::stod(found[4]) - std::stod(found[2]), 1.1);
}

TEST_F(ApplicationTest, FitsTheScreenUnlessSomebodyCountsOnItsSize) {
    Vector2Int size;
    start = [&] {
        size = {Screen::width, Screen::height};
        world->Quit();
        return Task<>();
    };
    WriteFileAtomically(folder / "script", "wait 1");
    setenv("SDL_VIDEODRIVER", "dummy", true); // has a screen of 1024x768
    setenv("ALSOFT_DRIVERS", "null", true);
    auto opened = [&](std::vector<std::string> arguments) {
        arguments.insert(arguments.end(), {"--data", folder / "data"});
        EXPECT_EQ(Start(arguments).exitCode, 0);
        return size;
    };
    // Without a wish the window fits the screen. A size asked for, or the places in a script, must
    // not depend on the screen, so 1280x720 stays although it is wider.
    EXPECT_LT(opened({}).x, 1024);
    EXPECT_EQ(opened({"--size", "1280x720"}), Vector2Int(1280, 720));
    EXPECT_EQ(opened({"--script", folder / "script"}), Vector2Int(1280, 720));
    unsetenv("SDL_VIDEODRIVER");
    unsetenv("ALSOFT_DRIVERS");
}

TEST_F(ApplicationTest, ThePhoneFileHasTheLastWordOnWhatItNames) {
    fs::create_directory(folder / "data");
    WriteFileAtomically(folder / "data/phone.json", R"({"reachability": 0, "networkSpeed": 900, "dotsPerInch": 400,
                                                        "languages": ["pt-BR"], "installedApps": ["a", "b"]})");
    EXPECT_EQ(Play("").exitCode, 0);
    // ThisDevice is shared by the whole process, so it is emptied for the tests that follow.
    Device device = std::exchange(ThisDevice(), {});
    EXPECT_EQ(device.reachability, Reachability::None);
    // The file says 900, but without a connection there is no speed.
    EXPECT_EQ(device.networkSpeed, 0);
    EXPECT_EQ(device.dotsPerInch, 400);
    EXPECT_THAT(device.languages, testing::ElementsAre("pt-BR"));
    EXPECT_THAT(device.installedApps, testing::ElementsAre("a", "b"));
    EXPECT_EQ(device.safeArea.width, 64);
    EXPECT_EQ(device.applicationId, "id");

    device.dotsPerInch = device.safeArea.width = 96; // measured anew
    // DescribeScreen puts back what the file names, the 400, and leaves the measured 96, which the
    // file does not name.
    Phone(folder / "data/phone.json").DescribeScreen(device);
    EXPECT_EQ(device.dotsPerInch, 400);
    EXPECT_EQ(device.safeArea.width, 96);
}

TEST_F(ApplicationTest, TheSafeAreaLeavesOutTheCutOuts) {
    fs::create_directory(folder / "data");
    WriteFileAtomically(folder / "data/phone.json", R"({"cutOuts": {"left": 9, "right": 2, "top": 3, "bottom": 4}})");
    EXPECT_EQ(Play("").exitCode, 0);
    const Device device = std::exchange(ThisDevice(), {});
    // Counted from the bottom left: x runs from 9 to 64 - 2, y from 4 to the height less 3. Below,
    // cut-outs of 9 + 2 on a width of 10 leave nothing, not a negative size.
    EXPECT_EQ(device.safeArea, Rect::Between({9, 4}, {62, float(Screen::height - 3)}));
    EXPECT_EQ(device.cutOuts.SafeAreaOf({10, 5}).Size(), Vector2());
}

TEST_F(ApplicationTest, ABadPhoneFileKeepsItFromStarting) {
    const std::pair<std::string, std::string> faults[] = {{"", "parse error"},
                                                          {"{\n\"ping\": 1,\n", "line 3"},
                                                          {"[]", "not a map"},
                                                          {R"({"reachability": 3})", "reachability"},
                                                          {R"({"ping": "low"})", "ping"},
                                                          {R"({"cutOuts": {"left": -1}})", "left"},
                                                          {R"({"cutOuts": {"lfet": 1}})", "no \"lfet\""},
                                                          {R"({"reachibility": 0})", "no \"reachibility\""},
                                                          {R"({"dataFolder": "/"})", "no \"dataFolder\""}};
    fs::create_directory(folder / "data");
    start = [] { return ADD_FAILURE() << "it has started", Task<>(); };
    for (const auto& [text, fault] : faults) {
        WriteFileAtomically(folder / "data/phone.json", text);
        const Outcome outcome = Play("");
        EXPECT_EQ(outcome.exitCode, 2) << text;
        EXPECT_THAT(outcome.complaint, testing::AllOf(HasSubstr("phone.json: "), HasSubstr(fault)));
        EXPECT_EQ(std::ranges::count(outcome.complaint, '\n'), 1) << outcome.complaint;
    }
}

static Task<> VibrateTwice() {
    // Shakes for 100 ms, rests for 200 and shakes for 100. The test looks at 0.05, 0.2 and 0.35 s,
    // the middle of each, and takes the picture at 1 s as the still one.
    Vibrator::Vibrate({100, 200, 100});
    co_return;
}

TEST_F(ApplicationTest, VibratingShakesThePicture) {
    start = VibrateTwice;
    auto picture = [&](const std::string& wait) {
        std::string file = folder / "picture.png";
        EXPECT_EQ(Play("wait " + wait + "\nshot " + file).exitCode, 0);
        return LoadImage(file);
    };
    Image still = picture("1");
    EXPECT_NE(picture("0.05"), still);
    EXPECT_EQ(picture("0.2"), still);
    EXPECT_NE(picture("0.35"), still);
}

/// Red, until it is tapped.
struct Curtain final : Cover {
    void Draw(DrawList& list) const override { list.AddRect({}, {0, 0, 64, 36}, {255, 0, 0}); }
    void OnTouch(const Touch& touch) override {
        if (touch.phase == TouchPhase::Ended) Close();
    }
};

TEST_F(ApplicationTest, ScriptsGoOnUnderACover) {
    start = [] {
        Overlays::Open(std::make_shared<Curtain>());
        // Long enough to span the shot at 2 s, which must be plain red all the same.
        Vibrator::Vibrate({5000});
        return KeepDiary();
    };
    const std::string file = folder / "picture.png";
    // The cover pauses the program from the start, so going away brings no second pause. The tap
    // ends it, after 2 + 60 s and a few frames.
    EXPECT_THAT(Play("wait 2\nshot " + file + "\naway 60\ntap 0.5 0.5\nwait 1").output,
                testing::MatchesRegex(".* focus False\n.* pause True at 10:00:00, 0 s stalled\n"
                                      ".* pause False at 10:01:02, 62.0[0-9]* s stalled\n.* focus True\n"));
    EXPECT_EQ(LoadImage(file), Image(64, 36, {255, 0, 0})) << "not under the splash";
    // The run before ended with its script and not by quitting, so this farewell is the first.
    EXPECT_THAT(Play("wait 1\nquit\nwait 1").output, testing::EndsWith("farewell 1\n"));
}

TEST_F(ApplicationTest, TellsHowItEnded) {
    std::string file = folder / "script";
    // The whole value has to fit: "12x12x" begins well but has a rest, and a side of 0 is no size.
    // The last case names a file where a folder should be.
    const struct {
        std::vector<std::string> arguments;
        std::string complaint;
    } refused[] = {
        {{"--loud"}, "sample: there is no option --loud; --help lists them all\n"},
        {{"--size"}, "sample: --size needs WxH\n"},
        {{"--size", "1280"}, "sample: --size needs WxH, not \"1280\"\n"},
        {{"--size", "0x5"}, "sample: --size needs WxH, not \"0x5\"\n"},
        {{"--size", "12x12x"}, "sample: --size needs WxH, not \"12x12x\"\n"},
        {{"--seed", "-1"}, "sample: --seed needs N, not \"-1\"\n"},
        {{"--headless", "--script", file}, "sample: " + file + ", line 2: there is no step \"dance\"\n"},
        {{"--headless"}, "sample: --headless needs --script FILE\n"},
        {{"--data", file}, "sample: no folder can be made at " + file + "\n"},
    };
    WriteFileAtomically(file, "wait 1\ndance");
    start = [] { return ADD_FAILURE() << "it has started", Task<>(); };
    for (const auto& each : refused) {
        Outcome outcome = Start(each.arguments);
        // 2 stands for a run that could not start, 1 further down for one that reached its end but
        // had logged an error.
        EXPECT_EQ(outcome.exitCode, 2) << each.complaint;
        EXPECT_EQ(outcome.complaint, each.complaint);
    }
    Outcome help = Start({"--help"});
    EXPECT_EQ(help.exitCode, 0);
    EXPECT_THAT(help.output, testing::AllOf(HasSubstr("--seed N"), HasSubstr("move X Y SECONDS")));

    start = LogAnError;
    Outcome faulty = Play("wait 1");
    EXPECT_EQ(faulty.exitCode, 1);
    EXPECT_THAT(faulty.output, HasSubstr("error: a small fault"));
}

TEST_F(ApplicationTest, AnOptionOfItsOwnIsUsedOnceBeforeItStarts) {
    std::string story;
    // Named twice, an option still acts once, before start. One that throws keeps the program from
    // starting, so story has two starts after three runs.
    ownOptions = {{"--sugar", "sweeten it", [&] { story += "sugar "; }},
                  {"--salt", "", [] { throw Error("there is none left"); }}};
    start = [&] { return story += "start ", Task<>(); };
    EXPECT_EQ(Play("").exitCode, 0);
    EXPECT_EQ(Play("", {"--sugar", "--sugar"}).exitCode, 0);
    EXPECT_EQ(Play("", {"--salt"}).complaint, "sample: there is none left\n");
    EXPECT_EQ(story, "start sugar start ");
    EXPECT_THAT(Start({"--help"}).output, testing::ContainsRegex("--sugar +sweeten it"));
}

TEST_F(ApplicationTest, AStartThatFailsEndsItWithOneLine) {
    for (auto failing : {Fail, FailLater}) {
        start = failing;
        // The script would go on for a minute; the failure has to end it sooner and speak on
        // standard error alone.
        Outcome outcome = Play("wait 60");
        EXPECT_EQ(outcome.exitCode, 2);
        EXPECT_EQ(outcome.complaint, "sample: the program's own fault\n");
        EXPECT_EQ(outcome.output, "");
    }
}

TEST_F(ApplicationTest, AScriptWithoutStepsEndsAtOnce) {
    for (const char* script : {"", "# nothing\n\n"}) EXPECT_EQ(Play(script).exitCode, 0);
}

TEST_F(ApplicationTest, ASecondCopyIsKeptOutOfTheDataFolder) {
    const std::string data = folder / "data", moved = folder / "moved";
    {
        // Though held by this very process, the lock has to act like another copy. The slash at
        // the end makes it another spelling of the same folder.
        FolderLock firstCopy(data + "/");
        Outcome second = Play("");
        EXPECT_EQ(second.exitCode, 2);
        EXPECT_EQ(second.complaint, "sample: another copy is running with the folder " + data + "\n");

        // The lock must hold the folder under its new name and keep the old name taken as well.
        fs::rename(data, moved);
        EXPECT_EQ(Play("", {"--data", moved}).exitCode, 2) << "the same folder by another name";
        EXPECT_EQ(Play("").exitCode, 2) << "while it is gone";
        // True only if it was not there: the refused start must not have made the folder again.
        EXPECT_TRUE(fs::create_directory(data));
        EXPECT_EQ(Play("").exitCode, 2) << "a new folder in its place";
    }
    // firstCopy is gone with its block, which frees the name.
    EXPECT_EQ(Play("").exitCode, 0);
}
