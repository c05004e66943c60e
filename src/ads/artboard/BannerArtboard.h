#pragma once
#include "corvane/ui/Picture.h"

namespace Orvel::Template::Vizu {

/// The plain strip at the lower edge of the screen on which the banner lies. It stays when scenes change.
/// It is higher than the banner, at times by much, so its template should draw it before the main camera does.
class BannerArtboard final : public Corvane::Component {
    FIELDS(BannerArtboard, View)
public:
    Corvane::Ref<Corvane::Picture> View;

    /// Lets the strip fill this share of its canvas, unless its upper edge would move by less than a tenth.
    void SetAnchors(Corvane::Vector2 max, Corvane::Vector2 min);
    void SetActive(bool value) { Owner().SetActive(value); }
    void SetColor(Corvane::Color value) { View->color = value; }
    float CurrentMaxAnchorByY() const { return currentMaxAnchorByY; }

protected:
    void Wake() override;

private:
    float currentMaxAnchorByY = 0;
};

} // namespace Orvel::Template::Vizu
