#pragma once
#include "corvane/platform/Painter.h"

#include <string>

namespace Corvane {

/// Something that happened to the window or on it.
struct DeviceEvent {
    enum class Kind {
        TouchBegan,
        TouchMoved,
        TouchEnded,
        MouseMoved,
        MouseDown,
        MouseUp,
        Wheel,
        KeyDown,
        KeyUp,
        Typed,      // letters, as the keyboard's layout makes them of keys
        StickMoved, // the left one of a game pad, whose buttons are keys
        Resized,
        FocusGained,
        FocusLost,
        Paused, // minimized or put into the background
        Resumed,
        Quit,
    };

    Kind kind;
    int id = 0;       // touches: which finger; mouse: 0 left, 1 right, 2 middle button
    Vector2 position; // in the picture, from 0 to 1 from the top left; wheel: notches, stick: from -1 to 1, to the
                      // right and up
    std::string key;  // "A", "Escape", "Return", "Left", ...; "Pad A", "Pad Left", ...; or what was typed, in UTF-8

    friend bool operator==(const DeviceEvent&, const DeviceEvent&) = default;
};

/// A key's name as events give it, whatever its case; empty when there is no such key.
std::string KeyName(const std::string& name);

struct WindowOptions {
    std::string title;
    int width = 1280, height = 720;
    bool headless = false;   // draw in memory only: no window opens, and no events come
    bool fitsScreen = false; // open smaller where the screen hasn't room for that size
};

/// The program's one window and the painter that fills it. Its picture is never narrower than 4:3 nor wider than 21:9:
/// in a window of another shape it lies in the middle, black bars take the rest, and nobody hears of a touch on them.
class Window {
public:
    /// Whether a window could open on this machine.
    static bool HasDisplay();

    /// Throws std::runtime_error when no window can open.
    explicit Window(const WindowOptions& options);
    ~Window();

    /// Lives as long as the window.
    Painter& GetPainter();

    /// The picture's, in pixels.
    int Width() const;
    int Height() const;
    float DotsPerInch() const; // 0 when its screen doesn't tell
    /// What its screen can show; nothing without a screen.
    std::vector<Vector2> Resolutions() const;

    /// What the desktop shows for it.
    void SetIcon(const Image& icon);
    /// Whether the screen has to stay on, or may sleep when the system says so.
    void KeepScreenAwake(bool awake);

    /// From now on game pads have events, too; calling it again costs nothing. Without a window it does nothing.
    void ListenToPads();
    /// What has happened since the last call.
    std::vector<DeviceEvent> TakeEvents();

    /// Shows what the painter has drawn, moved by whole pixels, and waits until a 60th of a second has gone by since
    /// the last call; without a window it doesn't wait.
    void Present(int moveRight = 0, int moveDown = 0);

    /// Covers the whole picture with an image, at once and in every `Present` until `HideSplash`.
    void ShowSplash(const Image& image);
    void HideSplash();

    /// What the last `Present` has shown; to be asked before the painter begins the next picture.
    Image Picture();

private:
    struct Device;
    std::unique_ptr<Device> device;
};

} // namespace Corvane
