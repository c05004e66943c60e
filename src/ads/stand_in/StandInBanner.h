#pragma once
#include "ads/stand_in/AdDisplay.h"
#include "ads/stand_in/StandInView.h"

#include <variant>

namespace Orvel::ToolKit::AdvertisementService::StandIn {

/// One that adapts is a tenth of the screen high. It pays when each of its ads is first seen.
class StandInBanner final : public StandInView, public Sdk::IBannerView {
public:
    StandInBanner(std::string unitId, Sdk::AdSize size, Sdk::AdPosition position)
        : StandInView(std::move(unitId), true),
          size(size),
          place(position) {}

    void Show() override { isWanted = true; }
    void Hide() override { isWanted = false; }
    void SetPosition(Sdk::AdPosition position) override { MoveTo(position); }
    void SetPosition(int x, int y) override { MoveTo(Corvane::Vector2{float(x), float(y)}); }
    float HeightInPixels() const override { return Area().height; }
    float WidthInPixels() const override { return Area().width; }

    /// Where it lies on the screen as that is now, in pixels from the lower left.
    Corvane::Rect Area() const;

private:
    using Place = std::variant<Sdk::AdPosition, Corvane::Vector2>;

    void MoveTo(Place to);
    void OnFilled(bool canBeShown) override;
    void UpdateScreen() override;
    void LeaveScreen() override { strip = nullptr; }

    const Sdk::AdSize size;
    std::shared_ptr<AdStrip> strip;
    bool wasSeen = false; // its present ad

    std::atomic<bool> isWanted = false;
    mutable std::mutex placeLock;
    Place place;
};

} // namespace Orvel::ToolKit::AdvertisementService::StandIn
