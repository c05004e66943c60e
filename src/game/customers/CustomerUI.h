#pragma once
#include "game/customers/IFeedable.h"
#include "game/customers/PatienceBar.h"

namespace Orvel::Yumbalo {

class Customer;

/// The speech bubble of a customer: the dish it wants, how it liked it, and its patience.
class CustomerUI : public Corvane::Component {
    FIELDS(CustomerUI, happyEmoticons, angryEmoticons, sickEmoticons, foodIndicator, patienceBar)
public:
    /// From now on it shows the patience of this customer.
    void Initialize(Customer& customer);
    /// The dish that is wanted.
    void SetFood(Corvane::Sprite& food);
    /// A face in place of the dish.
    void SetFoodIsCorrect(DishStatus status);

private:
    using Emoticons = std::vector<Corvane::Ref<Corvane::Sprite>>;
    void UpdateProgressBar(float patience, float maxPatience) { patienceBar.Show(patience, maxPatience); }

    Emoticons happyEmoticons, angryEmoticons, sickEmoticons;
    Corvane::Ref<Corvane::Picture> foodIndicator;
    PatienceBar patienceBar;
};

} // namespace Orvel::Yumbalo
