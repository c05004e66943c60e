#pragma once
#include "corvane/scene/World.h"

#include <gtest/gtest.h>

/// Runs frames until a condition holds; if it doesn't within a minute of game time, the test fails.
template<class Condition> void RunUntil(Condition holds) {
    for (int frame = 0; frame < 60 * 60 && !holds(); ++frame) Corvane::world->Frame(1 / 60.0f);
    ASSERT_TRUE(holds());
}
