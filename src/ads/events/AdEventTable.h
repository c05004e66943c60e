/*
 * Holds lists of rows, each a macro that takes another macro and applies it to every row, so one
 * list can produce declarations, methods or calls. The code that expands a list defines ROW for
 * its purpose; it must accept four arguments or be variadic, and must bring its own semicolons, as
 * nothing separates the rows. Record names are resolved where the list is expanded, so the record
 * types must be visible there. A row added to a list reaches each of its expansions. Keep //
 * comments out of the lists: the trailing backslash would pull the following rows into the
 * comment.
 */
#pragma once

// All that an ad can report. A row gives the event, its record, the operation by which an ad reports it, and the
// debug line, in which {1} is the record's message. The events' interfaces, the handlers and the hub follow from it.

#define BANNER_AD_EVENTS(ROW)                                                                                          \
    ROW(BannerAdLoaded, AdLoadingEventArgs, HandleBannerAdLoaded, "BannerAd : AdLoaded")                               \
    ROW(BannerAdFailedToLoad, AdLoadingEventArgs, HandleBannerAdFailedToLoad,                                          \
        "BannerAd : AdFailedToLoad, because {1}")                                                                      \
    ROW(BannerAdShowing, AdEventArgs, HandleBannerAdShowing, "BannerAd : BannerAdShowing")                             \
    ROW(BannerAdClosed, AdEventArgs, HandleBannerAdClosed, "BannerAd : BannerAdClosed")                                \
    ROW(BannerAdHiding, AdEventArgs, HandleBannerAdHiding, "BannerAd : BannerAdHiding")                                \
    ROW(BannerAdClicked, AdEventArgs, HandleBannerAdClicked, "BannerAd : BannerAdClicked")                             \
    ROW(BannerAdPaid, RevenueAdEventArgs, HandleBannerAdPaid, "BannerAd : AdPaid")

// These two stay inside: they have no twin, and the hub never raises them.
#define BANNER_ANALYTICS_EVENTS(ROW)                                                                                   \
    ROW(AnalyticsBannerAdShowing, AdEventArgs, SendBannerAdShowingAnalytics, "BannerAd : BannerAdShowingAnalytics")    \
    ROW(AnalyticsBannerAdPaid, RevenueAdEventArgs, SendBannerAdPaidAnalytics, "BannerAd : AdPaidAnalytics")

// With the hub's FORWARD as ROW, the row of InterstitialAdPaid becomes
// Forward(handler.InterstitialAdPaidExternal, InterstitialAdPaid); and the compiler deduces
// RevenueAdEventArgs from these arguments. The first column is therefore more than a label: the
// twin's name is made from it by adding External, and AdvertisingAnalytics names the events
// directly, so a rename must be carried through there. Analytics count an impression at
// InterstitialAdOpening, not at InterstitialAdDidRecordImpression; subscribing the counter to both
// would count an ad twice when both are raised. Loading and failing to load share a record type,
// which lets one method report both.
#define INTERSTITIAL_AD_EVENTS(ROW)                                                                                    \
    ROW(InterstitialAdClosed, AdEventArgs, HandleInterstitialAdClosed, "InterstitialAd : AdClosed")                    \
    ROW(InterstitialAdLoaded, AdLoadingEventArgs, HandleInterstitialAdLoaded, "InterstitialAd : AdLoaded")             \
    ROW(InterstitialAdFailedToLoad, AdLoadingEventArgs, HandleInterstitialAdFailedToLoad,                              \
        "InterstitialAd : AdFailedToLoad, because {1}")                                                                \
    ROW(InterstitialAdOpening, AdEventArgs, HandleInterstitialAdOpening, "InterstitialAd : AdOpened")                  \
    ROW(InterstitialAdDidRecordImpression, AdEventArgs, HandleInterstitialAdDidRecordImpression,                       \
        "InterstitialAd : AdDidRecordImpression")                                                                      \
    ROW(InterstitialAdPaid, RevenueAdEventArgs, HandleInterstitialAdPaid, "InterstitialAd : AdPaid")                   \
    ROW(InterstitialAdClicked, AdEventArgs, HandleInterstitialAdClicked, "InterstitialAd : Clicked")

// The record of the reward is a RewardedEventArgs here, too.
#define REWARD_AD_EVENTS(ROW)                                                                                          \
    ROW(RewardAdClosed, AdEventArgs, HandleRewardedAdClosed, "RewardAd : AdClosed")                                    \
    ROW(RewardAdOpening, AdEventArgs, HandleRewardedAdOpening, "RewardAd : AdOpening")                                 \
    ROW(RewardAdLoaded, AdLoadingEventArgs, HandleRewardedAdLoaded, "RewardAd : AdLoaded")                             \
    ROW(RewardAdFailedToLoad, AdLoadingEventArgs, HandleRewardedAdFailedToLoad,                                        \
        "RewardAd: AdFailedToLoad, because {1}")                                                                       \
    ROW(RewardAdFailedToShow, AdEventArgs, HandleRewardedAdFailedToShow, "RewardAd : AdFailedToShow, because {1}")     \
    ROW(RewardAdUserEarnedReward, AdEventArgs, HandleUserEarnedReward, "RewardAd : AdRewarded")                        \
    ROW(RewardAdPaid, RevenueAdEventArgs, HandleRewardedAdPaid, "RewardAd : AdPaid")                                   \
    ROW(RewardAdDidRecordImpression, AdEventArgs, HandleRewardedAdDidRecordImpression,                                 \
        "RewardAd : DidRecordImpression")                                                                              \
    ROW(RewardAdClicked, AdEventArgs, HandleRewardedAdClicked, "RewardAd : AdClicked")

// The reward's row names RewardedEventArgs, so a listener gets Type and Amount without a cast,
// while the row in REWARD_AD_EVENTS promises only the base record. SendRewardedInterstitialEvent
// in AdvertisingAnalytics takes that same type, so a change of the record here needs one there.
// The operations' names follow no single pattern: some begin with HandleRewardedInterstitialAd,
// others end with OnRewardedInterstitial, which keeps them distinct from those of the rewarded ad.
// They can't be derived from the event's name, so each row has to spell its own. With the message
// "no fill", the line for a failed show ends in "because no fill".
#define REWARDED_INTERSTITIAL_AD_EVENTS(ROW)                                                                           \
    ROW(RewardedInterstitialAdClosed, AdEventArgs, HandleRewardedInterstitialAdClosed,                                 \
        "RewardedInterstitialAd : AdClosed")                                                                           \
    ROW(RewardedInterstitialAdOpening, AdEventArgs, HandleRewardedInterstitialAdOpening,                               \
        "RewardedInterstitialAd : AdOpening")                                                                          \
    ROW(RewardedInterstitialAdLoaded, AdLoadingEventArgs, HandleRewardedInterstitialAdLoaded,                          \
        "RewardedInterstitialAd : AdLoaded")                                                                           \
    ROW(RewardedInterstitialAdFailedToLoad, AdLoadingEventArgs, HandleRewardedInterstitialAdFailedToLoad,              \
        "RewardedInterstitialAd: AdFailedToLoad, because {1}")                                                         \
    ROW(RewardedInterstitialAdFailedToShow, AdEventArgs, HandleRewardedInterstitialAdFailedToShow,                     \
        "RewardedInterstitialAd : AdFailedToShow, because {1}")                                                        \
    ROW(RewardedInterstitialAdUserEarnedReward, RewardedEventArgs, HandleUserEarnedRewardOnRewardedInterstitial,       \
        "RewardedInterstitialAd : AdRewarded")                                                                         \
    ROW(RewardedInterstitialAdPaid, RevenueAdEventArgs, HandleRewardedAdPaidOnRewardedInterstitial,                    \
        "RewardedInterstitialAd : AdPaid")                                                                             \
    ROW(RewardedInterstitialAdDidRecordImpression, AdEventArgs,                                                        \
        HandleRewardedAdDidRecordImpressionOnRewardedInterstitial, "RewardedInterstitialAd : DidRecordImpression")     \
    ROW(RewardedInterstitialAdClicked, AdEventArgs, HandleRewardedAdClickedOnRewardedInterstitial,                     \
        "RewardedInterstitialAd : AdClicked")
