#pragma once
#include "corvane/scene/Component.h"

namespace Orvel::Yumbalo {

/// Where plates come onto a belt or leave it: just outside the picture, on the side on which its object lies. As long
/// as a plate rides on unseen, the belt counts its dish as present and brings no other, and nobody can be served it.
class BeltEnd : public Corvane::Component {
    FIELDS(BeltEnd, room)
public:
    /// Takes its place at an empty belt.
    void FitPicture();

protected:
    /// A picture that gets wider pushes it outwards. Inwards it only moves with the next level: plates that are on
    /// their way in would run into those that begin there.
    void Update() override;

private:
    /// How far it has yet to go; negative: inwards.
    float WayOut() const;
    void MoveOut(float way);
    float Side() const;

    float room = 0; // for half a plate, between it and the picture
};

} // namespace Orvel::Yumbalo
