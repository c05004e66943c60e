/*
 * Checks that Describe puts nested and aggregated exceptions into one line.
 */
#include "corvane/core/Log.h"

#include <gmock/gmock.h>

namespace Corvane {
namespace {

TEST(Describe, TellsAllThatWentWrong) {
    auto cause = std::make_exception_ptr(Error("no network"));
    try {
        try {
            std::rethrow_exception(cause);
        } catch (...) {
            std::throw_with_nested(Error("no levels"));
        }
    } catch (...) {
        // Two errors are counted though three messages follow, since the nested cause belongs to
        // the first.
        AggregateError both({std::current_exception(), cause});
        EXPECT_EQ(Describe(std::make_exception_ptr(both)), "2 errors; no levels; because of: no network; no network");
    }
}

} // namespace
} // namespace Corvane
