/*
 * Checks which model and processor ThisMachine reports when it reads a made-up system from a
 * temporary folder instead of the real one.
 */
#include "corvane/platform/Surroundings.h"
#include "corvane/platform/Files.h"

#include "corvane/TemporaryFolder.h"
#include <gtest/gtest.h>
#include <sys/utsname.h>

namespace Corvane {
namespace {

TEST(ThisMachine, TellsItsModelAndProcessorAlsoWhereItIsNoPc) {
    using namespace std::string_literals;
    // There is no model name line here, so the name must come from the device tree's chip or,
    // without one, from what uname says.
    const std::string arm = "processor\t: 0\nCPU implementer\t: 0x41\nCPU part\t: 0xd08\n";
    utsname system{};
    uname(&system);
    const struct {
        std::string processors, product, board, chip; // what the system's files say; empty ones aren't there
        std::string model, processor;
    } cases[] = {
        {"processor\t: 0\nmodel name\t: Chip 5\n", "Laptop 3\n", "", "", "Laptop 3", "Chip 5"},
        {arm, "", "Berry 4 B\0"s, "arm,cortex-a72\0"s, "Berry 4 B", "arm,cortex-a72"},
        {arm, "Virtual Machine\n", "", "", "Virtual Machine", system.machine},
    };
    for (const auto& each : cases) {
        TemporaryFolder root;
        // An empty text makes the folder but no file, so ThisMachine meets a missing file, not an
        // empty one.
        auto write = [&](const std::string& name, const std::string& text) {
            std::filesystem::create_directories((root / name).parent_path());
            if (!text.empty()) WriteNewFile(root / name, text);
        };
        write("proc/cpuinfo", each.processors);
        write("sys/class/dmi/id/product_name", each.product);
        write("proc/device-tree/model", each.board);
        write("sys/devices/system/cpu/cpu0/of_node/compatible", each.chip);
        const Machine machine = ThisMachine(root);
        EXPECT_EQ(machine.model, each.model);
        EXPECT_EQ(machine.processor, each.processor);
    }
}

} // namespace
} // namespace Corvane
