/*
 * Uses one picture for both the wanted dish and the face that follows it, so SetFoodIsCorrect ends
 * in SetFood. The patience arrives through the customer's OnPatienceChange.
 */
#include "game/customers/CustomerUI.h"

#include "corvane/animation/Tween.h"
#include "corvane/system/Random.h"
#include "game/customers/Customer.h"

namespace Orvel::Yumbalo {

using namespace Corvane;

void CustomerUI::Initialize(Customer& customer) {
    // A full bar until the first change is reported.
    patienceBar.Show(1, 1);
    customer.OnPatienceChange.Add(this, &CustomerUI::UpdateProgressBar);
}

void CustomerUI::SetFood(Sprite& food) {
    foodIndicator->sprite = &food;
    foodIndicator->color = Color::White;
    Transform& picture = foodIndicator->GetTransform();
    // Back to half size each time, so that every new picture grows into view.
    picture.SetLocalScale(Vector3::One * 0.5f);
    Tweens::Scale(picture, Vector3::One, 0.25f);
}

void CustomerUI::SetFoodIsCorrect(DishStatus status) {
    const Emoticons& emoticons = status == DishStatus::Correct     ? happyEmoticons
                                 : status == DishStatus::Incorrect ? sickEmoticons
                                                                   : angryEmoticons;
    SetFood(*Random::Pick(emoticons));
}

} // namespace Orvel::Yumbalo
