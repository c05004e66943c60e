/*
 * Takes a program from its command line to its exit code. Run checks the options, locks the data
 * folder, opens the window and shows the splash; Running then owns the world and plays frame after
 * frame until the world quits, the start fails or a headless script ends. A frame handles the
 * window's events, then the script's step, and then lets the overlays run and draw. Events from
 * the window and from the script both pass through Handle. Device, Screen and AudioClip::speaker
 * are shared state, which the constructor of Running fills before the program starts.
 */
#include "corvane/app/Application.h"

#include "corvane/app/LogPrinter.h"
#include "corvane/app/OtherApps.h"
#include "corvane/app/Overlays.h"
#include "corvane/app/Phone.h"
#include "corvane/app/Script.h"
#include "corvane/app/Splash.h"
#include "corvane/app/Vibrator.h"
#include "corvane/assets/Content.h"
#include "corvane/audio/AudioClip.h"
#include "corvane/core/Container.h"
#include "corvane/graphics/Atlas.h"
#include "corvane/graphics/Screen.h"
#include "corvane/input/Input.h"
#include "corvane/platform/Files.h"
#include "corvane/platform/FolderLock.h"
#include "corvane/platform/Memory.h"
#include "corvane/platform/Opener.h"
#include "corvane/platform/Speaker.h"
#include "corvane/platform/Surroundings.h"
#include "corvane/scene/World.h"
#include "corvane/system/DateTime.h"
#include "corvane/system/Device.h"
#include "corvane/system/Preferences.h"
#include "corvane/system/Random.h"
#include "corvane/system/ScreenSleep.h"

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <random>

namespace Corvane {

namespace {

using Stopwatch = std::chrono::steady_clock;

// In seconds. Headless time goes by the count of frames and not by the machine's speed: 60 frames
// make one second, however long they take.
constexpr float headlessFrame = 1 / 60.0f;
constexpr float longestFrame = 0.1f; // after a stall the world goes on where it was, without a jump

/// Without a window it is the same on all machines.
void DescribeMachine(Device& device, bool headless) {
    const Machine machine =
        headless ? Machine{"Test system", "Headless", "Test processor", "Software", "none", 4096, 512} : ThisMachine();
    device.operatingSystem = machine.system;
    device.model = machine.model;
    device.processor = machine.processor;
    device.graphics = machine.graphics;
    device.graphicsVersion = machine.graphicsVersion;
    device.memory = machine.memory;
    device.graphicsMemory = machine.graphicsMemory;
}

/// One run of a program, from its first frame to its last.
class Running {
public:
    Running(const Application& application, const Options& options, const Phone& phone, std::vector<ScriptStep> steps,
            Window& window, LogPrinter& log);
    ~Running();

    /// Starts the program and runs its frames. Throws what its start fails with.
    void Play(const Application& application);

private:
    bool HasEnded() const;
    void Frame();
    void MeasureScreen();
    float FrameTime();
    void Handle(const DeviceEvent& event);
    void GoAway(float seconds);
    void ComeBack();
    void Resume();
    void Show(const std::string& pictureFile);

    // The references point at objects that Run holds, so those have to outlive this one.
    const Options& options;
    const Phone& phone;
    ScriptPlayer script;
    Window& window;
    LogPrinter& log;
    Speaker speaker;
    Opener opener;
    // Declared after the speaker and the opener, so it is destroyed before them, while both still
    // exist.
    World world;
    Stopwatch::time_point lastFrame;
    bool isPaused = false;
    std::optional<Stopwatch::time_point> backAt; // while a script keeps the window away
};

Running::Running(const Application& application, const Options& options, const Phone& phone,
                 std::vector<ScriptStep> steps, Window& window, LogPrinter& log)
    : options(options),
      phone(phone),
      script(std::move(steps)),
      window(window),
      log(log),
      speaker(options.headless ? Speaker::Output::Nothing : Speaker::Output::Device),
      opener(options.headless ? "" : "xdg-open") {
    WorkerThreads::WaitEachFrame(options.headless);
    options.headless ? SetToFixedTime(world.clock) : SetToDeviceTime(world.clock);
    // A given seed rules. Without one a headless run takes 1, so that it can be repeated, and a
    // run with a window takes a new one.
    Random::Seed(options.seed.value_or(options.headless ? 1 : std::random_device()()));
    Preferences::Open(options.data);
    Vibrator::Reset();

    // This object is shared, so it is emptied before it is filled. The phone comes after the
    // general values, so what it sets replaces them. Measuring comes last, since it reads the
    // cut-outs and its own results would be lost in the emptying.
    Device& device = ThisDevice();
    device = {};
    DescribeMachine(device, options.headless);
    device.languages = options.headless ? std::vector<std::string>{"en-US"} : UserLanguages();
    device.applicationId = application.id;
    device.applicationName = application.title;
    device.version = application.version;
    device.buildNumber = application.buildNumber;
    device.isDevelopmentBuild = IS_DEVELOPMENT_BUILD;
    device.sceneToTry = options.scene;
    device.dataFolder = options.data;
    device.sharedDataFolder = options.sharedData;
    phone.Describe(device);
    MeasureScreen();

    AudioClip::speaker = &speaker;
    world.container->Bind<Opener>().FromInstance(opener);
}

// The body runs before the members are destroyed, so the shared pointer is cleared while the
// speaker still exists. Waiting for the workers is switched off again, whatever this run had
// chosen.
Running::~Running() {
    AudioClip::speaker = nullptr;
    WorkerThreads::WaitEachFrame(false);
}

void Running::Play(const Application& application) {
    for (const OwnOption* given : options.ownOptions) given->use();
    // The task may still be unfinished when the call returns; it then has the frames below to go
    // on in. Its status is looked at before each frame, and a failure leaves the loop and is
    // thrown to Run.
    const Task<> start = application.start();
    // Taken after the call, so the time spent in it doesn't make the first frame long.
    lastFrame = Stopwatch::now();
    while (start.Status() != TaskStatus::Failed && !HasEnded()) Frame();
    if (start.Status() == TaskStatus::Failed) start.State()->ThrowUnlessDone();
}

// With a window, the end of a script doesn't end the run: the world has to quit. The same holds
// for a headless run without a script.
bool Running::HasEnded() const {
    return world.HasQuit() || (options.headless && !options.script.empty() && script.HasEnded());
}

// Runs at the start and after each resize. The safe area is worked out from the window first; the
// phone comes last, so what it describes has the final word.
void Running::MeasureScreen() {
    Screen::width = window.Width();
    Screen::height = window.Height();
    Device& device = ThisDevice();
    device.dotsPerInch = window.DotsPerInch();
    device.resolutions = window.Resolutions();
    device.safeArea = device.cutOuts.SafeAreaOf({float(window.Width()), float(window.Height())});
    phone.DescribeScreen(device);
}

// Gives the seconds by which the world moves on. After a gap of 0.35 s it returns 0.1, adds the
// other 0.25 to the stalled time and sets the clock anew. The last frame's time is replaced in
// either case, so no gap is counted twice.
float Running::FrameTime() {
    if (options.headless) return headlessFrame;
    Stopwatch::time_point now = Stopwatch::now();
    float seconds = std::chrono::duration<float>(now - std::exchange(lastFrame, now)).count();
    if (seconds <= longestFrame) return seconds;
    world.clock.stalled += seconds - longestFrame;
    SetToDeviceTime(world.clock);
    return longestFrame;
}

void Running::Frame() {
    if (Input::gamePads) window.ListenToPads();
    for (const DeviceEvent& event : window.TakeEvents()) Handle(event);
    if (backAt && Stopwatch::now() >= *backAt) ComeBack();
    // No time is measured here, so lastFrame stays at the moment before the pause and Resume can
    // count the whole of it.
    if (isPaused) return window.Present();

    float seconds = FrameTime();
    ScriptPlayer::Moment moment = script.Play(seconds);
    if (moment.event) Handle(*moment.event);
    if (moment.away) GoAway(*moment.away);
    // Asked again, because the script's event may have quit or paused the world just now. Going
    // away with a window pauses it too, while a headless run is already back and goes on with this
    // frame.
    if (world.HasQuit() || isPaused) return;
    // The log can't ask the clock, so it is told the time with this frame's seconds added, before
    // anything below writes a line.
    log.SetTime(world.clock.unscaled + seconds);
    if (!moment.link.empty()) LinkArrived()(moment.link);
    StandInForMissingPrograms();
    // Drawing is handed over as a callback. A headless run draws just the frames of which its
    // script wants a picture, which saves the work for all others.
    Overlays::Frame(seconds, [&] {
        if (!options.headless || !moment.picture.empty()) Show(moment.picture);
    });
}

// Changes the run's own state first and passes the event on afterwards, so that the overlays find
// the new screen size or the corrected clock. Kinds without a case here are passed on as well.
void Running::Handle(const DeviceEvent& event) {
    switch (event.kind) {
    case DeviceEvent::Kind::Resized:
        MeasureScreen();
        Splash::Fit();
        break;
    case DeviceEvent::Kind::Paused: isPaused = true; break;
    case DeviceEvent::Kind::Resumed: Resume(); break;
    case DeviceEvent::Kind::Quit: world.Quit(); break;
    default: break;
    }
    Overlays::Feed(event);
}

// Plays what happens when somebody leaves the program: focus goes first, then the pause, and
// ComeBack undoes them in reverse. With a window the span really passes, and Frame ends it once
// backAt is reached. A headless run doesn't wait: for 2 seconds it adds 2 to the stalled time and
// 2 * TicksPerSecond to the date, then returns at once.
void Running::GoAway(float seconds) {
    Handle({DeviceEvent::Kind::FocusLost, 0, {}, {}});
    Handle({DeviceEvent::Kind::Paused, 0, {}, {}});
    const std::chrono::duration<double> span(seconds);
    if (!options.headless) {
        backAt = Stopwatch::now() + std::chrono::duration_cast<Stopwatch::duration>(span);
        return;
    }
    // Has to come before ComeBack, since Resume leaves a headless clock alone and listeners would
    // otherwise see no time gone.
    world.clock.stalled += span.count();
    world.clock.utcNow += std::int64_t(span.count() * Clock::TicksPerSecond);
    ComeBack();
}

void Running::ComeBack() {
    // Cleared first, or each later frame would find the time reached and come back again.
    backAt.reset();
    Handle({DeviceEvent::Kind::Resumed, 0, {}, {}});
    Handle({DeviceEvent::Kind::FocusGained, 0, {}, {}});
}

/// The clock comes first: who hears of the return wants to know how long it has been.
void Running::Resume() {
    if (!options.headless) {
        const Stopwatch::time_point now = Stopwatch::now();
        // Puts the whole pause into the stalled time and moves lastFrame to now. Without that the
        // next FrameTime would count the same pause once more.
        world.clock.stalled += std::chrono::duration<double>(now - std::exchange(lastFrame, now)).count();
        SetToDeviceTime(world.clock);
    }
    isPaused = false;
}

void Running::Show(const std::string& pictureFile) {
    window.KeepScreenAwake(ScreenSleep::Timeout() == ScreenSleep::Never);
    Overlays::Draw(window.GetPainter());
    // A cover hides the world, so the picture shakes just while nothing covers it.
    Vibrator::Offset offset = Overlays::IsCovered() ? Vibrator::Offset() : Vibrator::Shake();
    window.Present(offset.right, offset.down);
    if (!pictureFile.empty()) Guarded("shot", [&] { SaveImage(pictureFile, window.Picture()); });
}

// Puts the file's name before what the parser complains of. Errors from reading the file pass
// through unchanged, as that happens outside the try.
std::vector<ScriptStep> ReadScript(const std::filesystem::path& file) {
    std::string text = ReadFile(file);
    try {
        return ParseScript(text);
    } catch (const Error& error) {
        throw Error(file.string() + ", " + error.what());
    }
}

std::filesystem::path UsualDataFolder(const std::string& programName) {
    std::filesystem::path home = UserDataFolder();
    if (home.empty()) throw Error("this user has no home folder; name a folder with --data");
    return home / programName;
}

/// The splash mustn't outlive its window, however the run ends.
struct ShownSplash {
    explicit ShownSplash(Window& window) { Splash::Show(window); }
    ~ShownSplash() { Splash::Hide(); }
};

// The window may fit itself to the screen if neither a size nor a script is given. When opening
// fails, the error is passed on if there is a display; otherwise a hint at the headless mode
// replaces it.
std::unique_ptr<Window> OpenWindow(const Application& application, const Options& options) {
    try {
        const bool fitsScreen = !options.hasSize && options.script.empty(); // a script's pictures have one size
        return std::make_unique<Window>(
            WindowOptions{application.title, options.width, options.height, options.headless, fitsScreen});
    } catch (const std::exception&) {
        if (Window::HasDisplay()) throw;
        throw Error("there is no display; start it with ./play --headless --data DIR --script FILE");
    }
}

} // namespace

// The order matters: wrong options are refused before the folder is locked, and the folder is
// locked before the phone's file and the preferences in it are read. Locals go in reverse order,
// so the splash is hidden while its window still exists, and the lock is let go after both.
int Run(const Application& application, std::span<const char* const> arguments) {
    try {
        Options options = ParseOptions(arguments, application.ownOptions);
        if (options.help) {
            std::fputs(HelpText(application.name, application.ownOptions).c_str(), stdout);
            return 0;
        }
        // Such a run would have nothing to end it.
        if (options.headless && options.script.empty() && !application.endsItself)
            throw Error("--headless needs --script FILE");
        if (!options.scene.empty() && !IS_DEVELOPMENT_BUILD) throw Error("--scene is for the development build");
        std::vector<ScriptStep> steps;
        if (!options.script.empty()) steps = ReadScript(options.script);
        // Has to come before the next line, which fills in the missing folder. Without --data the
        // shared folder is the user's and the program's own lies inside it, under its name; with
        // --data both are the given one.
        options.sharedData = options.data.empty() ? UserDataFolder() : options.data;
        if (options.data.empty()) options.data = UsualDataFolder(application.name);
        const FolderLock onlyCopy(options.data);
        const Phone phone(options.data / "phone.json");

        ReturnLargeBlocksWhenFreed();
        LogPrinter log;
        Content::SetFolders(application.content);
        std::unique_ptr<Window> window = OpenWindow(application, options);
        Atlas atlas;
        const ShownSplash splash(*window);
        if (!options.headless) {
            atlas.ReadAhead();
            if (!application.icon.empty()) window->SetIcon(LoadImage(Content::Find(application.icon)));
        }
        // A temporary, destroyed at the end of this statement. The world is thus gone before the
        // errors are counted, and those logged while it is taken down count too.
        Running(application, options, phone, std::move(steps), *window, log).Play(application);
        return options.headless && log.ErrorCount() ? 1 : 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s: %s\n", application.name.c_str(), error.what());
        return 2;
    }
}

} // namespace Corvane
