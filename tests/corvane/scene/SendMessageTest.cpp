/*
 * Sends a message to an object whose components add more of their own kind and, when disabled,
 * throw, and checks who heard it.
 */
#include "corvane/scene/SendMessage.h"

#include "corvane/EngineFixture.h"
#include "corvane/core/Register.h"

using namespace Corvane;

namespace {

struct Chime : Component {
    FIELDS(Chime, Ring)
    int rings = 0;
    void Ring() {
        ++rings;
        Owner().Add<Chime>();
        if (!enabled) throw Error("cracked");
    }
};

using SendMessageTest = EngineTest;

TEST_F(SendMessageTest, ReachesAllThatWereThereWhateverOneDoes) {
    Register<Chime>();
    Chime& first = Make<Chime>("tower");
    first.enabled = false;
    first.Owner().Add<Chime>();
    SendMessage(&first.Owner(), "Knock");
    SendMessage(nullptr, "Ring");
    SendMessage(&first.Owner(), "Ring");

    std::vector<int> rings;
    for (Chime* bell : first.Owner().GetAll<Chime>()) rings.push_back(bell->rings);
    // The two bells that were there ring once each, the disabled one too, and the two they add
    // stay at 0.
    EXPECT_THAT(rings, testing::ElementsAre(1, 1, 0, 0));
    EXPECT_THAT(TakeErrors(), testing::ElementsAre("Chime on tower: Ring: cracked"));
}

} // namespace
