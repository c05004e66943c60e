/*
 * Calls WithTime a hundred times on a second thread while the main thread runs a hundred frames,
 * and expects no empty text.
 */
#include "foundation/text/StringExtensions.h"

#include "corvane/EngineFixture.h"

#include <thread>

namespace Orvel::ToolKit {
namespace {

class TimeTextsThreadTest : public EngineTest {};

TEST_F(TimeTextsThreadTest, AreWrittenOnAnyThread) {
    std::thread other([] {
        for (int i = 0; i < 100; ++i) EXPECT_FALSE(WithTime("x").empty());
    });
    for (int frame = 0; frame < 100; ++frame) world.Frame(0.1f);
    other.join();
}

} // namespace
} // namespace Orvel::ToolKit
