#include "corvane/platform/Window.h"
#include "corvane/platform/GamePads.h"
#include "corvane/platform/SdlPainter.h"
#include "corvane/platform/SharedLibrary.h"
#include "corvane/platform/SoftwarePainter.h"

#include <SDL.h>
#include <algorithm>
#include <array>
#include <chrono>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <stdexcept>
#include <thread>
#include <utility>

#if __has_feature(address_sanitizer)
// On a desktop without a session bus, libdbus loses a buffer while SDL looks for one; no call of ours gives it back.
extern "C" const char* __lsan_default_suppressions() { return "leak:libdbus-1.so\n"; }
extern "C" const char* __lsan_default_options() { return "print_suppressions=0"; }
#endif

namespace Corvane {

namespace {

using Clock = std::chrono::steady_clock;

constexpr Clock::duration usualFrame = std::chrono::nanoseconds(1'000'000'000 / 60);

/// Where the picture lies in a window.
PixelRect PictureIn(int width, int height) {
    const Vector2Int size{std::min(width, height * 21 / 9), std::min(height, (width * 3 + 3) / 4)};
    return {(width - size.x) / 2, (height - size.y) / 2, size.x, size.y};
}

/// Whoever hears of no beginning passes over the rest.
bool BeginsOnBar(const DeviceEvent& event) {
    const bool begins = event.kind == DeviceEvent::Kind::TouchBegan || event.kind == DeviceEvent::Kind::MouseDown;
    const Vector2 fromMiddle = event.position - Vector2{0.5f, 0.5f};
    return begins && std::max(std::abs(fromMiddle.x), std::abs(fromMiddle.y)) > 0.5f;
}

/// The picture moved over itself, as the window shows it.
Image Moved(const Image& still, int right, int down) {
    Image moved = still;
    for (int y = std::max(down, 0); y < std::min(still.height + down, still.height); ++y)
        for (int x = std::max(right, 0); x < std::min(still.width + right, still.width); ++x)
            moved.At(x, y) = still.At(x - right, y - down);
    return moved;
}

/// Looks for a real display only, and without the complaints of libraries that find none.
bool StartVideo() {
    SDL_SetHint(SDL_HINT_VIDEODRIVER, std::getenv("WAYLAND_DISPLAY") ? "x11,wayland,KMSDRM" : "x11,KMSDRM");
    // Else SDL begins by keeping the screen awake, and on a desktop without a session bus can't take that back.
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
    return SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
}

/// Whether the renderer runs on a graphics card. Some OpenGL drivers only imitate one, more slowly than we draw.
bool IsAccelerated(SDL_Renderer* renderer) {
    if (SDL_GetHint(SDL_HINT_RENDER_DRIVER)) return true; // somebody chose it
    SDL_RendererInfo info;
    if (SDL_GetRendererInfo(renderer, &info) != 0 || !(info.flags & SDL_RENDERER_ACCELERATED)) return false;
    using GetString = const unsigned char* (*)(unsigned);
    constexpr unsigned rendererName = 0x1F01;
    auto getString = reinterpret_cast<GetString>(SDL_GL_GetProcAddress("glGetString"));
    if (!std::strstr(info.name, "opengl") || !getString) return true;
    auto name = reinterpret_cast<const char*>(getString(rendererName));
    return name && !std::strstr(name, "llvmpipe") && !std::strstr(name, "softpipe") && !std::strstr(name, "Software");
}

bool IsOnX() { return std::strcmp(SDL_GetCurrentVideoDriver(), "x11") == 0; }

/// Without a card, asking for a renderer only costs a quarter of a second.
bool HasGraphicsCard() {
    auto exists = [](const char* device) { return std::filesystem::exists(device); };
    return SDL_GetHint(SDL_HINT_RENDER_DRIVER) || exists("/dev/dri") || exists("/dev/nvidiactl") || exists("/dev/dxg");
}

/// Where OpenGL is broken, or the screen is another machine's, the X server refuses something on the way, and tells of
/// it whenever it likes. That would end the program, unless somebody else hears of it.
void SurviveRefusals() {
    using Handler = int(void* display, void* error);
    SharedLibrary("libX11.so.6").Find<Handler*(Handler*)>("XSetErrorHandler")([](void*, void*) { return 0; });
}

/// Lays the window into the middle of what the desktop's bars leave free, smaller where it has to be. Its title and
/// borders need room around it: how much, nobody tells before it is open. Nor do all desktops tell of their bars.
void FitToScreen(SDL_Rect& place) {
    constexpr int around = 64;
    SDL_Rect free;
    if (SDL_GetDisplayUsableBounds(0, &free) != 0 || free.w <= around || free.h <= around) return;
    place.w = std::min(place.w, free.w - around);
    place.h = std::min(place.h, free.h - around);
    place.x = free.x + (free.w - place.w) / 2;
    place.y = free.y + (free.h - place.h) / 2;
}

/// Numbers fingers from 0, each with the lowest number free when it touches.
class Fingers {
public:
    int Number(SDL_FingerID finger) {
        auto found = std::ranges::find(touching, std::optional(finger));
        if (found == touching.end()) found = std::ranges::find(touching, std::optional<SDL_FingerID>());
        if (found == touching.end()) found = touching.insert(found, std::nullopt);
        *found = finger;
        return int(found - touching.begin());
    }
    void Lift(int number) { touching[std::size_t(number)].reset(); }

private:
    std::vector<std::optional<SDL_FingerID>> touching;
};

} // namespace

std::string KeyName(const std::string& name) { return SDL_GetKeyName(SDL_GetKeyFromName(name.c_str())); }

struct Window::Device {
    int width, height;            // the window's
    PixelRect picture;            // its place in the window
    SDL_Window* window = nullptr; // none when headless
    SDL_Renderer* renderer = nullptr;
    std::unique_ptr<Painter> painter;
    std::unique_ptr<Texture> splash;
    int movedRight = 0, movedDown = 0;
    bool isStale = true;           // the window needs the whole picture, changed or not
    std::vector<SDL_Rect> renewed; // keeps its memory
    Clock::duration shortestFrame = usualFrame;
    Clock::time_point nextFrame = Clock::now();
    Fingers fingers;
    std::optional<GamePads> pads;
    bool isPaused = false;

    explicit Device(const WindowOptions& options);
    ~Device();
    Device(const Device&) = delete;
    Device& operator=(const Device&) = delete;

    void OpenRenderer();
    void Resize(int newWidth, int newHeight);
    void DrawSplash();
    bool ShowByCard();
    bool ShowByCopying();
    void WaitForNextFrame(Clock::duration length);
    void NoteDamage(const SDL_Event& event);
    std::optional<DeviceEvent> Translate(const SDL_Event& event);
    std::optional<DeviceEvent> TranslateWindowEvent(const SDL_WindowEvent& event);
};

Window::Device::Device(const WindowOptions& options) {
    Resize(options.width, options.height);
    if (options.headless) {
        painter = std::make_unique<SoftwarePainter>();
        return;
    }
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    if (!StartVideo()) throw std::runtime_error(std::string("No window can open: ") + SDL_GetError());
    SDL_Rect place{SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height};
    if (options.fitsScreen) FitToScreen(place);
    window = SDL_CreateWindow(options.title.c_str(), place.x, place.y, place.w, place.h, SDL_WINDOW_RESIZABLE);
    if (!window) {
        std::string reason = SDL_GetError();
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        throw std::runtime_error("No window can open: " + reason);
    }
    OpenRenderer();
    SDL_GetWindowSize(window, &width, &height);
    Resize(width, height);
}

Window::Device::~Device() {
    pads.reset();
    splash.reset();
    painter.reset();
    if (renderer) SDL_DestroyRenderer(renderer);
    if (!window) return;
    SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::Device::OpenRenderer() {
    try {
        if (IsOnX()) SurviveRefusals();
        if (HasGraphicsCard())
            renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC);
        if (renderer && IsAccelerated(renderer)) painter = std::make_unique<SdlPainter>(renderer);
    } catch (const std::runtime_error&) {
        // We draw ourselves, then.
    }
    if (!painter) {
        if (renderer) SDL_DestroyRenderer(renderer);
        renderer = nullptr;
        // Else SDL makes a renderer again, to copy our pictures. X can do without, Wayland can't.
        if (IsOnX()) SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
        painter = std::make_unique<SoftwarePainter>();
        return;
    }
    SDL_RendererInfo info;
    SDL_DisplayMode mode;
    if (SDL_GetRendererInfo(renderer, &info) != 0 || !(info.flags & SDL_RENDERER_PRESENTVSYNC)) return;
    if (SDL_GetWindowDisplayMode(window, &mode) != 0 || mode.refresh_rate <= 0) return;
    // The screen sets the pace: we show every picture, or every second one on a fast screen. Waiting for half a picture
    // less leaves the exact moment to it.
    int pictures = std::max(1, (mode.refresh_rate + 30) / 60);
    shortestFrame = std::chrono::nanoseconds(1'000'000'000) * (2 * pictures - 1) / (2 * mode.refresh_rate);
}

void Window::Device::Resize(int newWidth, int newHeight) {
    width = newWidth;
    height = newHeight;
    picture = PictureIn(width, height);
}

void Window::Device::DrawSplash() {
    painter->Begin(picture.width, picture.height, {0, 0, 0});
    Vector2 whole{float(picture.width), float(picture.height)}, image{float(splash->Width()), float(splash->Height())};
    Vector2 half = image * std::max(whole.x / image.x, whole.y / image.y) / 2, middle = whole / 2;
    const Vertex corners[] = {{middle - half, {0, 0}, {}},
                              {middle + Vector2{half.x, -half.y}, {1, 0}, {}},
                              {middle + half, {1, 1}, {}},
                              {middle + Vector2{-half.x, half.y}, {0, 1}, {}}};
    const int indices[] = {0, 1, 2, 0, 2, 3};
    painter->Draw(corners, indices, splash.get());
}

/// False when there was nothing new to show.
bool Window::Device::ShowByCard() {
    auto& card = static_cast<SdlPainter&>(*painter);
    if (!card.TakeChange() && !isStale) return false;
    card.Present(picture.x, picture.y, movedRight, movedDown);
    isStale = false;
    return true;
}

/// The same without a card. Only the rows that have changed go to the screen.
bool Window::Device::ShowByCopying() {
    auto& software = static_cast<SoftwarePainter&>(*painter);
    const bool isMoved = movedRight || movedDown;
    renewed.clear();
    for (PixelRect rows : software.TakeChanges()) renewed.push_back({rows.x, rows.y, rows.width, rows.height});
    if (renewed.empty() && !isStale) return false;
    const bool isWhole = isStale || isMoved;
    if (isWhole) renewed.assign(1, {0, 0, software.Width(), software.Height()});

    auto pixels = const_cast<std::uint32_t*>(software.Pixels().data());
    SDL_Surface* shown = SDL_GetWindowSurface(window);
    SDL_Surface* drawn = SDL_CreateRGBSurfaceWithFormatFrom(pixels, software.Width(), software.Height(), 32,
                                                            software.Width() * 4, SDL_PIXELFORMAT_RGB888);
    isStale = !shown || !drawn;
    if (!isStale) {
        if (isWhole) SDL_FillRect(shown, nullptr, 0); // for the bars
        // Each copy cuts its rectangle down to the window. This one shows at the edge that a moved picture leaves free.
        for (SDL_Rect& place : renewed) {
            const SDL_Rect rows = place;
            place.x += picture.x;
            place.y += picture.y;
            SDL_BlitSurface(drawn, &rows, shown, &place);
        }
        SDL_Rect place{picture.x + movedRight, picture.y + movedDown, 0, 0};
        if (isMoved) SDL_BlitSurface(drawn, nullptr, shown, &place);
        if (isWhole) renewed.assign(1, {0, 0, width, height});
        isStale = SDL_UpdateWindowSurfaceRects(window, renewed.data(), int(renewed.size())) != 0;
    }
    SDL_FreeSurface(drawn);
    return true;
}

void Window::Device::WaitForNextFrame(Clock::duration length) {
    std::this_thread::sleep_until(nextFrame);
    nextFrame = std::max(nextFrame + length, Clock::now());
}

/// Whatever happens to a window, uncovered, resized or taken to another screen, may have cost it its picture. Some
/// cards lose theirs while the computer sleeps, and nothing else tells of that.
void Window::Device::NoteDamage(const SDL_Event& event) {
    if (event.type != SDL_WINDOWEVENT && event.type != SDL_RENDER_TARGETS_RESET) return;
    isStale = true;
    if (renderer) static_cast<SdlPainter&>(*painter).ForgetPicture();
}

std::optional<DeviceEvent> Window::Device::Translate(const SDL_Event& event) {
    using Kind = DeviceEvent::Kind;
    auto inPicture = [&](float x, float y) {
        return Vector2{(x - float(picture.x)) / float(picture.width), (y - float(picture.y)) / float(picture.height)};
    };
    auto touch = [&](Kind kind) {
        int finger = fingers.Number(event.tfinger.fingerId);
        if (kind == Kind::TouchEnded) fingers.Lift(finger);
        const float x = event.tfinger.x * float(width), y = event.tfinger.y * float(height);
        return DeviceEvent{kind, finger, inPicture(x, y), {}};
    };
    auto mouse = [&](Kind kind, int button, int x, int y) {
        return DeviceEvent{kind, button, inPicture(float(x), float(y)), {}};
    };
    auto button = [&](Kind kind) -> std::optional<DeviceEvent> {
        constexpr std::array order{SDL_BUTTON_LEFT, SDL_BUTTON_RIGHT, SDL_BUTTON_MIDDLE};
        auto found = std::ranges::find(order, int(event.button.button));
        if (found == order.end()) return {};
        return mouse(kind, int(found - order.begin()), event.button.x, event.button.y);
    };
    auto key = [&](Kind kind) -> std::optional<DeviceEvent> {
        if (event.key.repeat && event.key.keysym.sym != SDLK_BACKSPACE) return {}; // that one goes on erasing
        return DeviceEvent{kind, 0, {}, SDL_GetKeyName(event.key.keysym.sym)};
    };
    switch (event.type) {
    case SDL_FINGERDOWN: return touch(Kind::TouchBegan);
    case SDL_FINGERMOTION: return touch(Kind::TouchMoved);
    case SDL_FINGERUP: return touch(Kind::TouchEnded);
    case SDL_MOUSEMOTION: return mouse(Kind::MouseMoved, 0, event.motion.x, event.motion.y);
    case SDL_MOUSEBUTTONDOWN: return button(Kind::MouseDown);
    case SDL_MOUSEBUTTONUP: return button(Kind::MouseUp);
    case SDL_MOUSEWHEEL: return DeviceEvent{Kind::Wheel, 0, {event.wheel.preciseX, event.wheel.preciseY}, {}};
    case SDL_KEYDOWN: return key(Kind::KeyDown);
    case SDL_KEYUP: return key(Kind::KeyUp);
    case SDL_TEXTINPUT: return DeviceEvent{Kind::Typed, 0, {}, event.text.text};
    case SDL_WINDOWEVENT: return TranslateWindowEvent(event.window);
    case SDL_QUIT: return DeviceEvent{Kind::Quit, 0, {}, {}};
    default: return {};
    }
}

std::optional<DeviceEvent> Window::Device::TranslateWindowEvent(const SDL_WindowEvent& event) {
    auto plain = [](DeviceEvent::Kind kind) { return DeviceEvent{kind, 0, {}, {}}; };
    switch (event.event) {
    case SDL_WINDOWEVENT_SIZE_CHANGED: Resize(event.data1, event.data2); return plain(DeviceEvent::Kind::Resized);
    case SDL_WINDOWEVENT_FOCUS_GAINED: return plain(DeviceEvent::Kind::FocusGained);
    case SDL_WINDOWEVENT_FOCUS_LOST: return plain(DeviceEvent::Kind::FocusLost);
    case SDL_WINDOWEVENT_MINIMIZED: isPaused = true; return plain(DeviceEvent::Kind::Paused);
    case SDL_WINDOWEVENT_RESTORED:
        if (!std::exchange(isPaused, false)) return {}; // it was only maximized
        return plain(DeviceEvent::Kind::Resumed);
    default: return {};
    }
}

bool Window::HasDisplay() {
    if (SDL_WasInit(SDL_INIT_VIDEO)) return true;
    if (!StartVideo()) return false;
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    return true;
}

Window::Window(const WindowOptions& options) : device(std::make_unique<Device>(options)) {}

Window::~Window() = default;

Painter& Window::GetPainter() { return *device->painter; }

int Window::Width() const { return device->picture.width; }
int Window::Height() const { return device->picture.height; }

float Window::DotsPerInch() const {
    float dots = 0;
    bool isKnown =
        device->window && SDL_GetDisplayDPI(SDL_GetWindowDisplayIndex(device->window), &dots, nullptr, nullptr) == 0;
    return isKnown ? dots : 0;
}

std::vector<Vector2> Window::Resolutions() const {
    std::vector<Vector2> all;
    const int screen = device->window ? SDL_GetWindowDisplayIndex(device->window) : -1;
    SDL_DisplayMode mode;
    for (int i = 0; screen >= 0 && SDL_GetDisplayMode(screen, i, &mode) == 0; ++i)
        all.push_back({float(mode.w), float(mode.h)});
    return all;
}

void Window::KeepScreenAwake(bool awake) {
    if (device->window) awake ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver(); // both pass on changes only
}

void Window::SetIcon(const Image& icon) {
    if (!device->window) return;
    auto pixels = const_cast<Color32*>(icon.pixels.data());
    SDL_Surface* surface =
        SDL_CreateRGBSurfaceWithFormatFrom(pixels, icon.width, icon.height, 32, icon.width * 4, SDL_PIXELFORMAT_RGBA32);
    if (surface) SDL_SetWindowIcon(device->window, surface);
    SDL_FreeSurface(surface);
}

void Window::ListenToPads() {
    if (device->window && !device->pads) device->pads.emplace();
}

std::vector<DeviceEvent> Window::TakeEvents() {
    std::vector<DeviceEvent> events;
    SDL_Event event;
    while (device->window && SDL_PollEvent(&event)) {
        device->NoteDamage(event);
        if (auto translated = device->Translate(event); translated && !BeginsOnBar(*translated))
            events.push_back(*translated);
        if (device->pads) device->pads->Translate(event, events);
    }
    return events;
}

void Window::Present(int moveRight, int moveDown) {
    if (moveRight != device->movedRight || moveDown != device->movedDown) device->isStale = true;
    device->movedRight = moveRight;
    device->movedDown = moveDown;
    if (device->splash) device->DrawSplash();
    if (!device->window) return;
    const bool isShown = device->renderer ? device->ShowByCard() : device->ShowByCopying();
    device->WaitForNextFrame(isShown ? device->shortestFrame : usualFrame); // no screen sets the pace of a resting one
}

void Window::ShowSplash(const Image& image) {
    device->splash = device->painter->CreateTexture(image);
    Present();
}

void Window::HideSplash() { device->splash.reset(); }

Image Window::Picture() { return Moved(device->painter->Picture(), device->movedRight, device->movedDown); }

} // namespace Corvane
