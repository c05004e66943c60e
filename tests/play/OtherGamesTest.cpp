/*
 * Plays through the offers of other games by touches: the icon, the gallery, the store and the
 * advertisement at a later start. The fixture turns the samples on, and Watch runs beside each
 * launch and notes what is on the screen, so that a test can look at the last frame once Play has
 * returned. Reported gives the events since it was last asked, and stored offers carry over from
 * one launch to the next within a test.
 */
#include "corvane/system/Device.h"
#include "cross_promo/views/PromoIconCopy.h"
#include "cross_promo/views/gallery/BannerGallery.h"
#include "media/audio/Audio.h"
#include "play/LaunchFixture.h"

using namespace CrossPromotion;
using testing::ElementsAre, testing::HasSubstr, testing::IsEmpty;

namespace {

// At 16:9.
const std::string pressPlay = "wait 1.5\ntap 0.5 0.5\nwait 3\n", tapIcon = "tap 0.193 0.068\nwait 1.5\n",
                  tapNext = "tap 0.967 0.495\nwait 1\n", tapLink = "tap 0.5 0.675\nwait 1\n",
                  tapClose = "tap 0.042 0.07\nwait 1\n";

/// The maker's other games, by touches alone.
class OtherGamesTest : public LaunchTest {
protected:
    OtherGamesTest() {
        Write("data/preferences.json", R"({"TutorialPassed": 1})");
        withSamples = true;
        // Called anew for each launch, so every launch gets its own watch.
        besideTheLaunch = [this] { return Watch(); };
    }
    Outcome Play(const std::string& script) {
        const Outcome outcome = Launch(script);
        EXPECT_EQ(outcome.exitCode, 0) << outcome.log;
        return outcome;
    }
    /// As "icon touch splish".
    std::vector<std::string> Reported() {
        // The tag may be empty, which leaves a blank at the end, as in "bannerAds close ". A line
        // of another form stays as it is.
        static const std::regex line(R"(cloud event app_cp_(\w+) action=text:(\w+) tag=text:(\w*).*)");
        std::vector<std::string> events = Diary("app_cp_");
        for (std::string& event : events) event = std::regex_replace(event, line, "$1 $2 $3");
        return events;
    }

    // In the last frame.
    std::vector<std::string> icons;
    bool isGalleryOpen = false;

    bool hasClicked = false; // as the toolkit does, which knows nothing of the game's sound switch

private:
    Task<> Watch() {
        for (;; co_await NextFrame()) {
            // Icons are gathered afresh in each frame, whereas hasClicked stays true once a click
            // was heard.
            icons.clear();
            for (auto* icon : world->FindAll<PromoIconCopy>(Search::InactiveToo)) icons.push_back(icon->appTag);
            const auto* gallery = world->Find<BannerGallery>();
            isGalleryOpen = gallery && gallery->ItemsCount() > 0;
            if (Orvel::ToolKit::Audio::ClickSound()) hasClicked = true;
        }
    }
};

TEST_F(OtherGamesTest, FromTheIconToTheStoreAndBackToAnAdvertisement) {
    const Outcome first = Play(pressPlay + tapIcon + tapNext + tapLink + "away 20\nwait 0.5\n" + tapClose);
    EXPECT_THAT(first.log, HasSubstr("opens market://details?id=com.orvel.moonpaws&"));
    EXPECT_FALSE(isGalleryOpen);
    EXPECT_FALSE(hasClicked);
    EXPECT_THAT(Reported(), ElementsAre("icon visible splish", "icon touch splish", "bannerScroll show splish",
                                        "bannerScroll show moonpaws", "bannerScroll touch moonpaws",
                                        "bannerScroll request moonpaws", "bannerScroll openStore moonpaws"));

    // The advertisement comes only from the second launch on, and the start waits until it is
    // closed after 4 seconds. The return from the store is reported in this launch too.
    const Outcome second = Play("wait 4\n" + tapClose + pressPlay);
    EXPECT_GT(second.begunAt, 4) << "the play button waits for the advertisement";
    EXPECT_TRUE(second.isPlaying);
    EXPECT_THAT(Reported(),
                ElementsAre("bannerScroll comeBackStore moonpaws", "bannerAds show splish", "bannerAds close "));
}

TEST_F(OtherGamesTest, TheAdvertisementsButtonWorksWhileTimeStandsStill) {
    // A first launch shows no advertisement, so this one only prepares the next.
    Play("wait 1.5");
    const Outcome outcome = Play("wait 3\ntap 0.5 0.77\nwait 1\naway 20\nwait 0.5\n" + tapClose + pressPlay + tapIcon);
    EXPECT_THAT(outcome.log, HasSubstr("opens market://details?id=com.orvel.splish&"));
    EXPECT_TRUE(outcome.isPlaying);
    EXPECT_TRUE(isGalleryOpen) << "the icon, whose copy the advertisement had first";
}

Task<> InstallWhenTheGalleryIsOpen() {
    // Needs a gallery in the world, though it may be inactive. The game is installed only once the
    // gallery has its items, so that it is still on offer when the link is touched.
    co_await WaitUntil([] { return world->Find<BannerGallery>(Search::InactiveToo)->ItemsCount() > 0; });
    ThisDevice().installedApps = {"com.orvel.splish"};
}

TEST_F(OtherGamesTest, AGameThatWasInstalledMeanwhileIsOpenedAndNoLongerOffered) {
    whenBegun = [] { InstallWhenTheGalleryIsOpen().Forget(); };
    const Outcome outcome = Play(pressPlay + tapIcon + tapLink + "away 20\nwait 0.5\n" + tapClose);
    EXPECT_THAT(outcome.log, HasSubstr("opens android-app://com.orvel.splish"));
    EXPECT_THAT(Reported(), testing::IsSupersetOf({"bannerScroll openApp splish", "bannerScroll comeBackApp splish"}));

    withSamples = false;
    // Now the game is installed from the start, and of the four stored offers three are left.
    Write("data/phone.json", R"({"installedApps": ["com.orvel.splish"]})");
    Play(pressPlay);
    EXPECT_THAT(icons, ElementsAre("moonpaws", "peepahoo", "tumtum"));
}

TEST_F(OtherGamesTest, WithoutAServerTheyComeFromTheCacheAndWithoutANetworkNotAtAll) {
    withSamples = false;
    // Neither a server nor a cache yet, hence no icons.
    Play(pressPlay);
    EXPECT_THAT(icons, IsEmpty());

    withSamples = true;
    // This launch only fills the cache for the one after it.
    Play("wait 2");
    withSamples = false;
    Play(pressPlay + tapIcon);
    EXPECT_THAT(icons, ElementsAre("splish", "moonpaws", "peepahoo", "tumtum"));
    EXPECT_TRUE(isGalleryOpen);

    // The cache is still full, but without a network nothing is offered, and the game can be
    // played all the same.
    Write("data/phone.json", R"({"reachability": 0})");
    EXPECT_TRUE(Play(pressPlay + tapIcon).isPlaying);
    EXPECT_THAT(icons, IsEmpty());
}

} // namespace
