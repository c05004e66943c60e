#pragma once
#include "corvane/math/Rect.h"

#include <functional>
#include <memory>

// All that the stand-in network shows: invented ads, which come in turn. Everything here belongs to the main thread of
// a running world, and so do the calls back; those may be left empty. Pictures are needed only for drawing, so a test
// needs no atlas: it runs its frames with `Overlays::Frame` and touches with `Overlays::Feed` (corvane/app/Overlays.h).

namespace Orvel::ToolKit::AdvertisementService::StandIn {

/// For when an ad has loaded: has the pictures read in the background, so that showing it holds nothing up.
void PrepareAdPictures();

/// An ad in a strip over the game. It goes with its last holder, who may be on any thread.
class AdStrip {
public:
    virtual ~AdStrip() = default;

    virtual void SetVisible(bool visible) = 0;
    /// The next ad takes the place of this one.
    virtual void Refresh() = 0;
};

/// A hidden strip with the next ad. `area` is asked several times in each frame while it is visible, so that it can
/// follow the window: pixels from the lower left of the screen, any size. `touched` comes once for each tap on it.
std::shared_ptr<AdStrip> MakeAdStrip(std::function<Corvane::Rect()> area, std::function<void()> touched);

/// What a full-screen ad tells, in this order, and never inside `ShowFullScreenAd`. When the program ends under the ad,
/// nothing more comes.
struct FullScreenAdListener {
    std::function<void()> opened{};   // the game stands still now
    std::function<void()> touched{};  // each tap beside the close button
    std::function<void()> rewarded{}; // once, after 10 s; an ad without this one promises no reward
    std::function<void()> closed{};   // by its button or Escape after 5 s, by itself after 20 s
};

/// Covers the game with the next ad, as a rule after one more frame. False, and nothing happens, while another
/// one is there or on its way.
bool ShowFullScreenAd(FullScreenAdListener listener);

} // namespace Orvel::ToolKit::AdvertisementService::StandIn
