#pragma once
#include "cross_promo/PromoFixture.h"
#include "cross_promo/loading/StringUtils.h"
#include "services/prefs/LocalPrefs.h"

namespace Orvel::ToolKit::CrossPromotion {

/// Cross-promotion with its lists fetched, and nothing else asked for yet.
class LoadingTest : public PromoTest {
protected:
    void Settle(const std::string& values = "{}") {
        Launch(values);
        Loader();
        Run(0.5f);
        Fetched();
        TakeLines();
    }

    /// Before the launch: a stored registry that is as new as the server's.
    void StoreAliasesOfSplish(const std::string& aliases) {
        WriteData("svc-dynamic-links/appsidentifiersstate-2.json",
                  R"({"_codeVersion": 2, "_identifiers": [{"_tag": "splish", "_aliases": [)" + aliases + "]}]}");
        Prefs::LocalPrefs().SetInt("ztk_ai_formatIteration", 2);
    }

    template<class T> static T& The() { return *Corvane::world->Find<T>(); }
    static std::string Icon(const std::string& tag) { return "google-prefab-" + tag + "-ico-1-1-en"; }
    static std::string Banner(const std::string& tag) { return "google-prefab-" + tag + "-banner-1-1-en"; }
    static std::string PathOf(const std::string& bundleName) {
        return "app-communication/release/" + StringUtils::GetAppTag(bundleName) + "/" + bundleName + ".bundle";
    }

    /// The bundles that the server was asked for since the last call: "splish-ico splish-banner".
    std::string Fetched() {
        std::string all;
        for (const std::string& request : server->TakeRequests())
            if (request.ends_with(".bundle"))
                all += (all.empty() ? "" : " ") + StringUtils::GetAppTagAndBundleType(request);
        return all;
    }
    /// Until a download that has just failed was tried again.
    static void WaitForTheNextAttempt() {
        Run(300, 5);
        Run(0.5f);
    }
};

} // namespace Orvel::ToolKit::CrossPromotion
