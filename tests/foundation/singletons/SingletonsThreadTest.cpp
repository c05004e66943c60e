/*
 * Tests that a second thread may ask for two kinds of singletons while the main thread keeps
 * switching one of them off and on. Both instances exist before the thread starts, so its calls
 * are lookups and create nothing.
 */
#include "corvane/EngineFixture.h"
#include "corvane/core/Register.h"
#include "foundation/singletons/ComponentSingleton.h"
#include "foundation/singletons/SingletonComponent.h"

#include <thread>

using namespace Corvane;
using namespace Orvel::ToolKit;

namespace {

struct Radio : SingletonComponent<Radio> {
    FIELDS(Radio)
};
struct Antenna : ComponentSingleton<Antenna> {
    FIELDS(Antenna)
};

class SingletonsThreadTest : public EngineTest {};

TEST_F(SingletonsThreadTest, OtherThreadsMayLookUpAnInstance) {
    Register<Radio, Antenna>();
    Radio& radio = Radio::Instance();
    auto& antenna = Make<Antenna>();
    std::atomic<bool> stop = false;
    std::thread other([&] {
        while (!stop) {
            EXPECT_EQ(&Radio::Instance(), &radio);
            EXPECT_EQ(Antenna::Instance(), &antenna);
        }
    });
    for (int i = 0; i < 200; ++i) {
        // The other thread may ask at this very moment and still expects the antenna, so a
        // disabled component has to remain the instance.
        antenna.enabled = false;
        antenna.enabled = true; // registers again
        EXPECT_EQ(&Radio::Instance(), &radio);
    }
    // Has to come before join(), which would otherwise wait forever for the loop.
    stop = true;
    other.join();
}

} // namespace
