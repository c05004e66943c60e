/*
 * Turns touches on a row of stars into a star rating. A touch goes to the virtual Choose, which
 * moves the check mark; one subclass then keeps the star until OK is touched, while the other
 * sends it by itself after a delay.
 */
#include "menus/rate_app/views/RateAppStarsUIView.h"

#include "corvane/system/Format.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

void RateAppStarsUIView::DoStart() {
    for (const auto& button : {closeButton, lockScreen}) button->Touched.Add(this, &RateAppStarsUIView::Close);
    for (const ButtonStarModel& entry : rateButtons)
        entry.Button->Touched.Add(this, [this, star = entry.StarNumber](ButtonWidget&) { Choose(star); });
}

void RateAppStarsUIView::Choose(int star) {
    const auto mark = std::ranges::find(markButtons, star, &ButtonStarModel::StarNumber);
    // Thrown before the check mark has moved or a subclass has noted the star.
    if (mark == markButtons.end()) throw InvalidOperation(Format("markButtons has no entry for star {0}", star));

    checkButton->SetActive(true);
    Vector3 position = checkButton->GetTransform().Position();
    // Only x is taken from the star's mark, so the check mark keeps its own y and z.
    position.x = mark->Button->GetTransform().Position().x;
    checkButton->GetTransform().SetPosition(position);
}

void RateAppStarsWithOkButtonUIView::DoStart() {
    RateAppStarsUIView::DoStart();
    okButton->Touched.Add(this, [this](ButtonWidget&) { RateWithStar(selectedStar); });
    // Puts the mark on star 5 and stores it, so OK without a touch on a star rates 5.
    Choose(DefaultStar);
}

void RateAppStarsWithOkButtonUIView::Choose(int star) {
    RateAppStarsUIView::Choose(star);
    selectedStar = star;
}

void RateAppStarsWithoutOkButtonUIView::Choose(int star) {
    RateAppStarsUIView::Choose(star);
    // Each touch starts a wait of its own; TakeAnswer in RateWithStar keeps later ones from
    // counting.
    Run(RateLater(star));
}

Routine RateAppStarsWithoutOkButtonUIView::RateLater(int star) {
    co_yield RealSeconds(delay);
    RateWithStar(star);
}

} // namespace Orvel::ToolKit::StandardMenus
