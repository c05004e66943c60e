#pragma once
#include "corvane/ui/Picture.h"

namespace Orvel::ToolKit::DebugConsole {

/// Tints the console's button when an error is logged, until it is pressed. It needs a Button and a Picture beside it.
class LogButtonColor final : public Corvane::Component {
    FIELDS(LogButtonColor, ErrorColor, StandardColor)
public:
    Corvane::Color ErrorColor{1, 0, 0, 1}, StandardColor = Corvane::Color::White;

    /// Nothing happens to a picture that has gone.
    static void SetColor(Corvane::Color color, Corvane::Ref<Corvane::Picture> image);

protected:
    void Start() override;

private:
    Corvane::Ref<Corvane::Picture> logImage;
};

} // namespace Orvel::ToolKit::DebugConsole
