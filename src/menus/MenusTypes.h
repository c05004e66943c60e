#pragma once

namespace Orvel::ToolKit {

/// Makes the classes of this library known to authored data.
void RegisterMenusTypes();

// Its parts: each folder lists its own classes.
void RegisterMenuKitTypes();
void RegisterRatingTypes();
void RegisterSideMenuTypes();
void RegisterSwipeTypes();
void RegisterRateViewTypes();
void RegisterLegacyReviewTypes();
void RegisterWidgetTypes();
void RegisterParentalGateTypes();
void RegisterChallengeTypes();

} // namespace Orvel::ToolKit
