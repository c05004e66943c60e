/*
 * Turns the older show arguments into a configuration and a set of events: source and layer keep
 * their defaults, a success without a handler passes in silence, and a manual close reaches the
 * Rejected handler with its fields in order.
 */
#include "menus/parental_gate/IParentalGate.h"

#include <gtest/gtest.h>

using namespace Orvel::ToolKit::StandardMenus;

TEST(ParentalGateRecordsTest, TheOlderRequestKeepsItsLayerAndItsHandlers) {
    std::string heard;
    const ParentalGateShowArgs args{.Rejected = [&](const ParentalGateEventArgs& end) { heard += end.ToString(); }};
    EXPECT_EQ(ToParentalGateConfig(args).Source, "Default");
    EXPECT_EQ(ToParentalGateConfig(args).Layer, "ParentalGate");
    EXPECT_FALSE(ToParentalGateConfig(args).ParentView);

    ToParentalGateEvents(args).FireSucceed({});
    ToParentalGateEvents(args).FireClosed({.Source = "Site", .CloseAction = ParentalGateCloseAction::Manual});
    EXPECT_EQ(heard, "Source: Site\nLogic: None\nDesign: \nCloseAction: Manual\nNumberOfAttempts: 0\nAnswer: \n");
}
