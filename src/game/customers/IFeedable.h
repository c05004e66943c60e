#pragma once
#include "corvane/core/EnumNames.h"

namespace Orvel::Yumbalo {

class FoodItem;

/// How one ordered dish ended.
enum class DishStatus { Correct = 0, Incorrect = 1, NotReceivedInTime = 2 };
ENUM_NAMES(DishStatus, Correct, Incorrect, NotReceivedInTime)

/// What a plate can be dropped on.
class IFeedable {
public:
    virtual ~IFeedable() = default;
    /// Whether it took the plate.
    virtual bool TryTakeItem(FoodItem& food) = 0;
    /// A boss is fed from the chef's table only.
    virtual bool IsBoss() const = 0;
    virtual void TryClickCustomer(bool forceHappy) = 0;
};

} // namespace Orvel::Yumbalo
