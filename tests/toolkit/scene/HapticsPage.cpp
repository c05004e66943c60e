/*
 * Compares the vibrator's counter with its value at the page's creation and tells the new
 * vibrations, numbered from 1.
 */
#include "corvane/app/Vibrator.h"
#include "toolkit/scene/Toolkit.h"

namespace {

/// Tells what no picture shows.
class HapticsPage final : public Corvane::Component {
    FIELDS(HapticsPage)
protected:
    void Update() override {
        // One line a frame: two vibrations at once are told in two frames.
        if (Corvane::Vibrator::Count() > before + told) Toolkit::Tell("Vibration " + std::to_string(++told));
    }

private:
    const int before = Corvane::Vibrator::Count();
    int told = 0;
};

Toolkit::PageTypes<HapticsPage> types;

} // namespace
