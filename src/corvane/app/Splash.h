#pragma once

namespace Corvane {

class Window;

/// The picture that covers the whole window while the program starts.
namespace Splash {

/// Shows the game's logo at once.
void Show(Window& window);

/// Draws it anew for the window's present size, if it is still there.
void Fit();

bool IsShown();

/// Uncovers the window. Whoever shows the first view that waits for a touch calls this.
void Hide();

} // namespace Splash

} // namespace Corvane
