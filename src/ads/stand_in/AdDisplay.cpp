/*
 * Puts invented ads over the game through Corvane's overlays. Strips and full-screen ads draw
 * their turn numbers from counters kept per world.
 */
#include "ads/stand_in/AdDisplay.h"

#include "ads/stand_in/FullScreenAd.h"
#include "ads/stand_in/InventedAd.h"
#include "corvane/app/Overlays.h"
#include "corvane/core/PerWorld.h"
#include "corvane/graphics/Atlas.h"

namespace Orvel::ToolKit::AdvertisementService::StandIn {

using namespace Corvane;

namespace {

/// Each kind takes its own turns, so that no rhythm of the other makes it show the same ad again and again.
struct Turns {
    int strips = 0, covers = 0;
    // Weak, so that remembering the last ad doesn't keep it alive.
    std::weak_ptr<FullScreenAd> cover;
};

class InventedStrip final : public AdStrip, public Strip {
public:
    InventedStrip(std::function<Rect()> area, std::function<void()> touched)
        : area(std::move(area)),
          touched(std::move(touched)) {}

    void SetVisible(bool visible) override { isVisible = visible; }
    void Refresh() override { turn = PerWorld<Turns>().strips++; }

    // Drawing and touch both go by this, so a hidden strip, or one without an area function, has
    // an empty rectangle for both.
    Rect Area() const override { return isVisible && area ? area() : Rect(); }
    void Draw(DrawList& list) const override { InventedAd::InTurn(turn).DrawStrip(Easel(list), Area()); }
    void OnTouch(const Touch& touch) override {
        // Only the end of a touch counts, which gives one call for each tap.
        if (touch.phase == TouchPhase::Ended && Area().Contains(touch.position) && touched) touched();
    }

private:
    const std::function<Rect()> area;
    const std::function<void()> touched;
    // A strip takes a turn when it is made: two strips get 0 and 1, and a Refresh of the first
    // then gives it 2.
    int turn = PerWorld<Turns>().strips++;
    bool isVisible = false;
};

} // namespace

void PrepareAdPictures() { Atlas::Expect("ads"); }

std::shared_ptr<AdStrip> MakeAdStrip(std::function<Rect()> area, std::function<void()> touched) {
    auto strip = std::make_shared<InventedStrip>(std::move(area), std::move(touched));
    Overlays::Add(strip);
    return strip;
}

bool ShowFullScreenAd(FullScreenAdListener listener) {
    Turns& turns = PerWorld<Turns>();
    // An ad that is already closing doesn't block the next. The check comes before the counter
    // moves, so a refused call uses up no turn.
    if (auto last = turns.cover.lock(); last && !last->IsClosing()) return false;
    auto ad = std::make_shared<FullScreenAd>(turns.covers++, std::move(listener));
    // Noted before the pointer is moved away in the next line.
    turns.cover = ad;
    Overlays::Open(std::move(ad));
    return true;
}

} // namespace Orvel::ToolKit::AdvertisementService::StandIn
