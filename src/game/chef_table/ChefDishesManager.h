#pragma once
#include "corvane/scene/Component.h"

#include <string>

namespace Orvel::Yumbalo {

class IGameplayModel;

/// The table of boss levels, where dishes are assembled from three components.
class ChefDishesManager : public Corvane::Component {
    FIELDS(ChefDishesManager)
public:
    void Construct(IGameplayModel& gameplayModel);
    /// Once a level.
    void Initialize();
    /// Puts an empty dish on the table, in place of the one that may be there.
    void CreateDish(const std::string& dishName);
};

} // namespace Orvel::Yumbalo
