#pragma once
#include "corvane/input/PointerEvents.h"
#include "corvane/text/TextGraphic.h"
#include "corvane/ui/Control.h"

namespace Corvane {

/// A text that the player types, at its end. A touch gives it the keyboard; Return or a touch elsewhere takes that
/// away.
class TextField final : public Control, public IPointerDown {
    FIELDS(TextField, label, placeholder, characterLimit)
public:
    static constexpr FieldRange fieldRanges[] = {{"characterLimit", 1, 10'000}};

    Ref<TextGraphic> label;   // shows the text
    Ref<Graphic> placeholder; // if any: shown while there is no text and nobody types
    int characterLimit = 200; // what is typed beyond it is dropped

    /// In UTF-8, without control characters.
    const std::string& Text() const { return text; }
    bool IsFocused() const { return isFocused; }

    void OnPointerDown(const PointerEvent&) override { wasTouched = true; }

protected:
    void OnEnable() override { Show(); }
    void Update() override;
    void OnDisable() override { isFocused = wasTouched = false; }

private:
    void Type(std::string_view typed);
    void Show();

    std::string text;
    bool isFocused = false, wasTouched = false;
};

} // namespace Corvane
