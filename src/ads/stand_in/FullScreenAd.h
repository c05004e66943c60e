#pragma once
#include "ads/stand_in/AdDisplay.h"
#include "ads/stand_in/Easel.h"
#include "corvane/app/Overlay.h"

#include <set>

namespace Orvel::ToolKit::AdvertisementService::StandIn {

/// An invented ad as a cover, with the way out of it and the way to its reward.
class FullScreenAd final : public Corvane::Cover {
public:
    FullScreenAd(int turn, FullScreenAdListener listener) : turn(turn), listener(std::move(listener)) {}

    /// Where the close button is drawn when it is smallest, in pixels from the lower left.
    static Corvane::Rect CloseButton();

    void OnOpened() override;
    void Step(float seconds) override;
    void OnTouch(const Corvane::Touch& touch) override;
    void OnKey(const std::string& name) override;
    void OnClosed() override;
    bool IsOpaque() const override { return true; }
    void Draw(Corvane::DrawList& list) const override;

private:
    bool HasRun(double seconds) const;
    bool IsOnCloseButton(Corvane::Vector2 position) const;
    void DrawCloseButton(Easel easel) const;
    void DrawWayToReward(Easel easel) const;

    const int turn;
    const FullScreenAdListener listener;
    double time = 0;
    bool hasRewarded = false;
    std::set<int> pressing; // the fingers that came down on the close button
};

} // namespace Orvel::ToolKit::AdvertisementService::StandIn
