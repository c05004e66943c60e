#pragma once

namespace Corvane {

/// How an editor draws a piece of text. A running game has no editor, so it says nothing.
struct GUIStyle {};

} // namespace Corvane
