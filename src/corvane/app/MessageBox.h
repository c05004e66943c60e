#pragma once
#include "corvane/app/Overlay.h"

#include <set>

namespace Corvane {

/// A cover that says something, until its one button, Escape or Return leads back. It needs no picture of the program.
///
///     Overlays::Open(std::make_shared<MessageBox>("Off to the store", "A phone would now open", address));
class MessageBox final : public Cover {
public:
    /// The detail may be any text: it is shown as it stands, and only its beginning when it is very long.
    MessageBox(std::string title, std::string hint, std::string_view detail);

    /// In pixels from the lower left.
    static Rect Button();

    void OnTouch(const Touch& touch) override;
    void OnKey(const std::string& name) override;
    bool IsOpaque() const override { return true; }
    void Draw(DrawList& list) const override;

private:
    std::string title, hint, detail;
    std::set<int> pressing; // the fingers that came down on the button
};

} // namespace Corvane
