/*
 * Checks the speed, ping and kind of network that the services report, with the values of
 * ThisDevice() set by hand. The first test asks from two threads at once, the second goes through
 * the limits between the kinds.
 */
#include "services/DataFolderFixture.h"
#include "services/reachability/NetworkService.h"

#include <future>

using namespace Corvane;
using namespace Orvel::ToolKit::Network;
using enum StreamBandwidthKbps;

using NetworkServiceTest = DataFolderTest;

TEST_F(NetworkServiceTest, TheMainThreadGetsTheMeasuredSpeedAndOthersAGuess) {
    const struct {
        Reachability reachability;
        StreamBandwidthKbps bandwidth;
        int measured, guessed;
    } cases[] = {{Reachability::None, None, 0, 0},
                 {Reachability::Carrier, LTE_A, 100, 3000},
                 {Reachability::LocalNetwork, Wi_Fi, 100, 3000}};
    const INetworkService& network = BindNetworkService(Services()).Resolve<INetworkService>();
    ThisDevice().networkSpeed = 100;
    ThisDevice().ping = 33;
    for (const auto& each : cases) {
        ThisDevice().reachability = each.reachability;
        // Another thread gets a guess of 3000 instead of the measured 100, but 0 when there is no
        // network. The ping is the same for both.
        auto other = std::async(std::launch::async,
                                [&] { return std::pair(network.GetNetworkSpeed(), network.GetPingValue()); });
        EXPECT_EQ(network.GetNetworkSpeed(), each.measured);
        // The kind follows from the reachability here, not from the speed: at the same 100 it is
        // LTE_A or Wi_Fi.
        EXPECT_EQ(network.GetLinkDownstreamBandwidthKbps(), each.bandwidth);
        EXPECT_EQ(other.get(), std::pair(each.guessed, 33));
    }
    // A value beyond the three of the table is refused instead of being given some kind.
    ThisDevice().reachability = Reachability(3);
    EXPECT_THROW(network.GetLinkDownstreamBandwidthKbps(), OutOfRange);
}

TEST_F(NetworkServiceTest, NamesTheNetworkThatIsAsFast) {
    // A limit belongs to the slower kind: 128 is still EDGE and 129 is UMTS, 500'000 is LTE and
    // 500'001 is LTE_A.
    const std::pair<int, StreamBandwidthKbps> cases[] = {{27, GSM},   {28, GPRS},     {110, EDGE},     {128, EDGE},
                                                         {129, UMTS}, {500'000, LTE}, {500'001, LTE_A}};
    for (const auto& [speed, kind] : cases) {
        ThisDevice().networkSpeed = speed;
        EXPECT_EQ(AndroidNetworkService().GetKbps(), kind) << speed;
    }
}
