/*
 * Start looks up the two components and subscribes to clicks and to the log; both handlers recolor
 * the picture through SetColor.
 */
#include "services/debug_tools/log_button/LogButtonColor.h"

#include "corvane/core/OnLogged.h"
#include "corvane/scene/SceneObject.h"
#include "corvane/ui/Button.h"

namespace Orvel::ToolKit::DebugConsole {

using namespace Corvane;

void LogButtonColor::SetColor(Color color, Ref<Picture> image) {
    if (image) image->color = color;
}

void LogButtonColor::Start() {
    Button* logButton = Owner().Get<Button>();
    logImage = Owner().Get<Picture>();
    // With either one absent, neither event is subscribed.
    if (!logButton || !logImage) return;
    logButton->onClick.Add(this, [this] { SetColor(StandardColor, logImage); });
    OnLogged().Add(this, [this](Corvane::LogLevel level, const std::string&) {
        // Other levels keep the tint, so later messages don't hide an error.
        if (level == Corvane::LogLevel::Error) SetColor(ErrorColor, logImage);
    });
}

} // namespace Orvel::ToolKit::DebugConsole
