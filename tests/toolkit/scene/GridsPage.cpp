/*
 * Lets a tester add and remove elements of a centred grid, and tells which link a tap on a text
 * has met. The grid's last child serves as the pattern for the next one.
 */
#include "corvane/input/PointerEvents.h"
#include "corvane/scene/World.h"
#include "corvane/text/TextGraphic.h"
#include "toolkit/scene/Toolkit.h"

namespace Toolkit {
namespace {

using namespace Corvane;

class GridsPage final : public Component {
    FIELDS(GridsPage, centred)
public:
    Ref<Transform> centred;

protected:
    void Start() override {
        AddAction("One more", [this] {
            if (centred->Children().size() < 9) world->Copy(Last(), centred.Get());
        });
        AddAction("One fewer", [this] {
            // One element has to stay, as Last needs a child, and One more needs something to
            // copy.
            if (centred->Children().size() > 1) world->Destroy(&Last());
        });
    }

private:
    SceneObject& Last() const { return centred->Children().back()->Owner(); }
};

/// Says which link a tap has met, whatever the parental gate makes of it.
class LinkTeller final : public Component, public IPointerClick {
    FIELDS(LinkTeller)
public:
    // Has to sit on the same object as the text. LinkAt gives an index into the links of the
    // layout, or nothing beside them.
    void OnPointerClick(const PointerEvent& event) override {
        const TextGraphic& text = *Owner().Get<TextGraphic>();
        const auto link = text.LinkAt(event.WorldPosition());
        Tell(link ? text.Layout().links[*link].id : "no link");
    }
};

PageTypes<GridsPage, LinkTeller> types;

} // namespace
} // namespace Toolkit
