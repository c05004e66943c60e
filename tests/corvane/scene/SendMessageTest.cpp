#include "corvane/scene/SendMessage.h"

#include "corvane/EngineFixture.h"
#include "corvane/core/Register.h"

using namespace Corvane;

namespace {

struct Bell : Component {
    FIELDS(Bell, Ring)
    int rings = 0;
    void Ring() {
        ++rings;
        Owner().Add<Bell>();
        if (!enabled) throw Error("cracked");
    }
};

using SendMessageTest = EngineTest;

TEST_F(SendMessageTest, ReachesAllThatWereThereWhateverOneDoes) {
    Register<Bell>();
    Bell& first = Make<Bell>("tower");
    first.enabled = false;
    first.Owner().Add<Bell>();
    SendMessage(&first.Owner(), "Knock");
    SendMessage(nullptr, "Ring");
    SendMessage(&first.Owner(), "Ring");

    std::vector<int> rings;
    for (Bell* bell : first.Owner().GetAll<Bell>()) rings.push_back(bell->rings);
    EXPECT_THAT(rings, testing::ElementsAre(1, 1, 0, 0));
    EXPECT_THAT(TakeErrors(), testing::ElementsAre("Bell on tower: Ring: cracked"));
}

} // namespace
