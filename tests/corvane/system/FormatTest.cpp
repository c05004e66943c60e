/*
 * Compares formatted texts with literal expectations, so that rounding, grouping, padding and
 * escaping stay the same for numbers, enums, dates, durations and optionals. A second test feeds
 * patterns that can't be filled and expects an Error instead of partial text.
 */
#include "corvane/system/Format.h"

#include "corvane/core/Error.h"

#include <gmock/gmock.h>
#include <limits>

namespace Corvane {
namespace {

using namespace std::chrono_literals;

enum class Fruit { Apple = 3, Pear = 7 };
// Gives the two values their names; Fruit(9) has none and is therefore written as its number.
ENUM_NAMES(Fruit, Apple, Pear)

TEST(Format, WritesEachValueInItsOwnWay) {
    // The 27 milliseconds show that a fraction is cut and not rounded: "ff" gives 02.
    DateTime time = DateTime::From({2024, 3, 5, 17, 4, 9, 27});
    std::string text = "plum";
    struct {
        // Halves are rounded away from zero by their decimal digits: -1.005 gives -1.01, although
        // the nearest double is slightly closer to zero. A result that rounds to zero loses its
        // minus sign, as with -0.004.
        std::string written, expected;
    } cases[] = {
        {Format("{0} has {1:F2}, {0}!", text, 0.5f), "plum has 0.50, plum!"},
        {Format("{0} {1} {2}", Fruit::Pear, Fruit(9), true), "Pear 9 True"},
        {Format("[{0}] [{1}]", static_cast<const char*>(nullptr), ""), "[] []"},
        {Format("{0} {1}", std::numeric_limits<std::int64_t>::min(), std::uint64_t(-1)),
         "-9223372036854775808 18446744073709551615"},
        {Format("{0} {1} {2} {3}", 0.1f, 0.1, 100000.0f, 1e20f), "0.1 0.1 100000 1e+20"},
        {Format("{0} {0:F1}", -std::numeric_limits<double>::infinity()), "-Infinity -Infinity"},
        {Format("{0:F1} {1:F1} {2:F0} {3:F1}", 0.15f, 0.25, 2.5f, 9.96f), "0.2 0.3 3 10.0"},
        {Format("{0:F2} {1:F2} {2:F}", -0.004f, -1.005, 3), "0.00 -1.01 3.00"},
        {Format("{0:F1}", 1e-20), "0.0"},
        {Format("{0:N0} {1:N0} {2:N} {3:N0}", 999, -1234567, 1234.5f, -100), "999 -1,234,567 1,234.50 -100"},
        {Format("{0:D2} {1:D2} {2:D3}", 7, 123, -7), "07 123 -007"},
        {Format("{0:X} {1:X2}", 48879, 10), "BEEF 0A"},
        {Format("{0:0.00} {1:00} {2:000.0}", 0.456f, 7, -1.25), "0.46 07 -001.3"},
        {Format("{0,4}|{0,-4}|{1,2}|{2,6:F1}", 12, "wide", 3.14f), "  12|12  |wide|   3.1"},
        {Format("{0} at {0:[hh:mm:ss.ff]}", time), "03/05/2024 17:04:09 at [05:04:09.02]"},
        {Format("{{}}:{0} {{{0}}}", 1), "{}:1 {1}"},
        {Format("{0} {{ }"), "{0} {{ }"},
        {Format("{0} {1} {2}", 75s, -1500ms, 26h + 3min), "00:01:15 -00:00:01.5000000 1.02:03:00"},
        {Format("[{0}] [{1}]", std::optional<int>(), std::optional(Fruit::Apple)), "[] [Apple]"},
    };
    for (const auto& each : cases) EXPECT_EQ(each.written, each.expected);
}

TEST(Format, RefusesWhatItCannotFill) {
    // One argument is passed, so {1} is already out of range. The lowest int is among the widths
    // because negating it overflows.
    for (const char* text : {"{1}", "{-1}", "{}", "{0", "0}", "{x}", "{0,}", "{0,5x}", "{0:F2x}", "{0:Q}", "{0:F999}",
                             "{99999999999999999999}", "{0,2000000000}", "{0,-2147483648}"})
        EXPECT_THROW(Format(text, 1), Error) << text;
    // D pads whole numbers, so a float is refused even though the pattern itself is valid.
    EXPECT_THROW(Format("{0:D2}", 1.5f), Error);
}

} // namespace
} // namespace Corvane
