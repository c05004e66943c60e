#pragma once
#include "cross_promo/loading/PromoItemEventArgs.h"
#include "foundation/enums/ZomaAppUIView.h"
#include "services/app_state/ILanguageState.h"

#include <span>

namespace Orvel::ToolKit::CrossPromotion {

class AppBundleProvider;
class CrossItemLoader;
struct PromoSettings;

/// The gallery that may be shown once on a device, after its first purchase. From that purchase on, in later launches
/// too, this has its banners fetched and counts the seconds. The program has one.
class CrossInAppLoader final : public Corvane::Component {
    FIELDS(CrossInAppLoader)
public:
    static constexpr char InAppName[] = "InApp"; // its queue

    /// The seconds of game time since the purchase; each is stored as it ends.
    class Timer {
    public:
        static Timer& Instance();

        bool Enabled = false;
        int Seconds = 0;

        /// Takes up what earlier launches have counted; only the first call does anything.
        void Initialize(bool requested);
        void Start();
        void Stop() { Enabled = false; }
        /// Counts one second at most.
        void Update(float duration);

    private:
        bool isInitialized = false;
        float ticker = 0;
    };

    Corvane::Event<PromoItemEventArgs> BannerOpened, BannerClosed; // without tag and object

    void Construct(Corvane::Ref<PromoSettings> promoSettings, AppBundleProvider& bundleProvider,
                   Corvane::Ref<CrossItemLoader> itemLoader, App::ILanguageState& language);

    /// A product was bought. Only the first one counts; another is an error line.
    void Run(const std::string& productName);
    bool CanShowGallery() const { return CheckPreconditions("Show gallery"); }
    /// The gallery has opened with these apps, which was its one time; without any it may be tried again.
    void OnShowGallery(std::span<const std::string> appTags);

    /// Forgets purchase and gallery, if the settings ask for that.
    void ResetPreferencesInEditor();

protected:
    void Wake() override;
    void Start() override;
    void Update() override;

private:
    bool CheckPreconditions(std::string_view actionName) const;
    void RunLoader();
    void OnLanguageChanged(App::LanguageChangedEventArgs change);
    void OnCloseUIView(ZomaAppUIViewMode mode);

    Corvane::Ref<PromoSettings> crossPromotionSettings;
    Corvane::Injected<AppBundleProvider> appBundleProvider;
    Corvane::Ref<CrossItemLoader> crossItemLoader;
    Corvane::Injected<App::ILanguageState> languageState;
};

} // namespace Orvel::ToolKit::CrossPromotion
