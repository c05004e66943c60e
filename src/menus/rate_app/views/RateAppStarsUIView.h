#pragma once
#include "menus/rate_app/views/RateAppUIView.h"

namespace Orvel::ToolKit::StandardMenus {

/// A row of stars, and a check mark that moves along it to the one that was touched.
class RateAppStarsUIView : public RateAppUIView {
    FIELDS(RateAppStarsUIView, rateButtons, markButtons, checkButton, closeButton, lockScreen)
public:
    struct ButtonStarModel {
        FIELDS(ButtonStarModel, Button, StarNumber)
        Corvane::Ref<ButtonWidget> Button;
        int StarNumber = 0;
    };

    std::vector<ButtonStarModel> rateButtons; // what is touched
    std::vector<ButtonStarModel> markButtons; // where the check mark stands for each of those
    Corvane::Ref<Corvane::SceneObject> checkButton;
    Corvane::Ref<ButtonWidget> closeButton, lockScreen;

protected:
    /// Moves the check mark. Throws when the star has no place for it.
    virtual void Choose(int star);
    void DoStart() override;
};

/// The stars can be tried until OK is touched.
class RateAppStarsWithOkButtonUIView final : public RateAppStarsUIView {
    FIELDS(RateAppStarsWithOkButtonUIView, okButton)
public:
    static constexpr int DefaultStar = 5;

    Corvane::Ref<ButtonWidget> okButton;

protected:
    void Choose(int star) override;
    void DoStart() override;

private:
    int selectedStar = DefaultStar;
};

/// The first star that is touched is the answer, after a moment in which to see the check mark.
class RateAppStarsWithoutOkButtonUIView final : public RateAppStarsUIView {
    FIELDS(RateAppStarsWithoutOkButtonUIView, delay)
public:
    float delay = 0.5f; // real seconds

protected:
    void Choose(int star) override;

private:
    Corvane::Routine RateLater(int star);
};

} // namespace Orvel::ToolKit::StandardMenus
