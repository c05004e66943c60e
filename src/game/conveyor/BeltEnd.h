#pragma once
#include "corvane/scene/Component.h"

namespace Orvel::Yumbalo {

/// Where plates come onto a belt or leave it: just outside the picture, on the side on which its object lies. While a
/// plate rides on unseen, its dish counts as present, so that no other plate brings it to who waits for it.
class BeltEnd : public Corvane::Component {
    FIELDS(BeltEnd, room)
public:
    /// Goes there at once, also inwards. Where plates come in, only an empty belt allows that: those that are on their
    /// way would run into those that begin there.
    void FitPicture();

protected:
    /// Follows a picture that gets wider.
    void Update() override;

private:
    /// How far it has yet to go; negative: inwards.
    float WayOut() const;
    void MoveOut(float way);
    float Side() const;

    float room = 0; // for half a plate, between it and the picture
};

} // namespace Orvel::Yumbalo
