/*
 * Checks what code gets that doesn't use the container's real ad service: objects from a static
 * locator, or the fake service and fake event hub. Each extra binding is made on top of the
 * fixture's own and before Start or Resolve, and the tests then look at which object is handed out
 * and what it does.
 */
#include "ads/AdServiceFixture.h"
#include "ads/legacy/AdvertisementServiceLocator.h"
#include "ads/legacy/ObsoleteAdService.h"
#include "ads/service/FakeAdEventsHandler.h"
#include "ads/service/FakeAdService.h"

using namespace Orvel::Ads;
using namespace testing;
using Locator = AdvertisementServiceLocator;

namespace {

using LegacyAdServiceTest = AdServiceFixture;

TEST_F(LegacyAdServiceTest, CodeWithoutAContainerFindsTheServiceOnceThatHasStarted) {
    DiAdService(Services()).BindLegacyAdService();
    EXPECT_THAT([] { Locator::ServiceFor<IAdService>(); },
                ThrowsMessage<Corvane::Error>(StrEq("Service IAdService not found in service locator store")));
    // Starting fills the locator, not binding: the same lookup still throws before this line.
    Start();
    EXPECT_EQ(Locator::ServiceFor<IAdService>(), &Service());
    EXPECT_EQ(Locator::ServiceFor<IAdServiceStatus>(), &adsSwitch);
    EXPECT_EQ(&ObsoleteAdService::Instance()->DefaultInstance(), &Service());
}

TEST_F(LegacyAdServiceTest, TheLocatorKeepsSinglesAndGroupsApart) {
    FakeAdService first, second;
    // An unknown type gives an empty list, a group its members in order, and a single nullopt.
    // ServiceFor throws for a group. Register may replace a group with a single, but
    // RegisterForGroup can't turn a single back into a group.
    EXPECT_THAT(Locator::ServicesFor<FakeAdService>(), Optional(IsEmpty()));
    Locator::RegisterForGroup(&first);
    Locator::RegisterForGroup(&second);
    EXPECT_THAT(Locator::ServicesFor<FakeAdService>(), Optional(ElementsAre(&first, &second)));
    EXPECT_THROW(Locator::ServiceFor<FakeAdService>(), Corvane::InvalidOperation);

    Locator::Register(&second);
    EXPECT_EQ(Locator::ServiceFor<FakeAdService>(), &second);
    EXPECT_EQ(Locator::ServicesFor<FakeAdService>(), std::nullopt);
    EXPECT_THROW(Locator::RegisterForGroup(&first), Corvane::InvalidOperation);
}

TEST_F(LegacyAdServiceTest, WithTheFakeNoNetworkIsTouched) {
    network.ids.Reward = {{"a"}};
    // Comes after the fixture's real binding and takes its place, so the network isn't even
    // initialized.
    DiAdService(Services()).BindFakeAdService();
    Start();
    RunTo(5);
    EXPECT_FALSE(Service().ShowAd(AdType::Rewarded));
    EXPECT_THAT(network.initializations, IsEmpty());
}

TEST_F(LegacyAdServiceTest, TheFakeEventsStandInForTheHubAndStaySilent) {
    Services().Bind<FakeAdEventsHandler>().To<IAdvertisementEventsService>().To<IAdEventsHandler>();
    int heard = 0;
    Services().Resolve<IAdvertisementEventsService>().OnStartLoadAd.Add(this, [&](auto&&...) { ++heard; });
    Services().Resolve<IAdEventsHandler>().OnStartLoad(nullptr, AdEventArgs());
    EXPECT_EQ(heard, 0);
}

} // namespace
