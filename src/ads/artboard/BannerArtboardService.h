#pragma once
#include "ads/artboard/BannerArtboard.h"
#include "framework/assets/AssetProvider.h"

namespace Orvel::Template::Vizu {

class BannerArtboardFactory {
public:
    explicit BannerArtboardFactory(AssetFactory& assetFactory) : assetFactory(assetFactory) {}
    /// A new one, which lives on by itself. Fails when its template can't be loaded or is none.
    Corvane::Task<Corvane::Ref<BannerArtboard>> Instantiate();

private:
    AssetFactory& assetFactory;
};

enum class ResizeState { Off, On };

/// Makes room for the banner: while its state is On, the main camera draws only above the banner's share of the screen.
class BannerArtboardService final : public Corvane::IInitializable, public Corvane::ITickable {
public:
    static constexpr std::string_view DataKey = "BannerScreenPercent"; // of the engine's preferences

    explicit BannerArtboardService(BannerArtboardFactory& factory) : factory(factory) {}
    void Initialize() override { Load().Forget(); }
    void Tick() override;

    /// Whether the artboard has come; until then nothing here has an effect.
    bool Initialized() const { return initialized; }
    ResizeState State() const { return state; }
    void SetResizeStateAs(ResizeState value) { state = value; }
    void SetActiveArtboard(bool value);
    void ChangeArtboardColorOn(Corvane::Color value);

    /// The banner's share of the screen's height as it was last measured, on this launch or an earlier one; else 0.15.
    static float BannerScreenPercent();
    /// Ignores what can't be a banner: 0.01 or less, and the whole screen or more.
    static void SetBannerScreenPercent(float value);

private:
    Corvane::Task<> Load();
    void SetCameraUp(float share);

    BannerArtboardFactory& factory;
    Corvane::Ref<BannerArtboard> bannerArtboard;
    ResizeState state = ResizeState::Off;
    bool initialized = false;
};

/// The service and its factory.
void BindBannerArtboard(Corvane::Container& container);

} // namespace Orvel::Template::Vizu
