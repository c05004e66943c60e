/*
 * Checks PlaceOnStrip for boxes that overlap or stand out, with many random sets, and for tight
 * packing with one set whose best height is known.
 */
#include "art/Packing.h"

#include <gtest/gtest.h>

#include <random>

namespace {

// Strict comparisons let boxes touch: one from 0 to 50 and one from 50 on don't overlap.
bool Overlap(const Box& a, const Box& b) {
    return a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;
}

TEST(Packing, NoBoxOverlapsAnotherOrStandsOut) {
    // A fixed seed gives the same boxes in every run, so a failure can be repeated.
    std::mt19937 random(7);
    for (int round = 0; round < 50; ++round) {
        std::vector<Box> boxes;
        for (int i = 0; i < 60; ++i) boxes.push_back({int(1 + random() % 300), int(1 + random() % 300)});
        int height = PlaceOnStrip(boxes, 512);
        for (size_t i = 0; i < boxes.size(); ++i) {
            ASSERT_GE(boxes[i].x, 0);
            ASSERT_GE(boxes[i].y, 0);
            ASSERT_LE(boxes[i].x + boxes[i].width, 512);
            ASSERT_LE(boxes[i].y + boxes[i].height, height);
            for (size_t j = 0; j < i; ++j) ASSERT_FALSE(Overlap(boxes[i], boxes[j])) << i << " and " << j;
        }
    }
}

TEST(Packing, SmallBoxesFillTheGapsBesideLargeOnes) {
    std::vector<Box> boxes(8, {50, 50});
    // The large box leaves a gap of 100 by 200 beside it, which holds 2 x 4 boxes of 50, so the
    // height stays 200.
    boxes.push_back({200, 200});
    EXPECT_EQ(PlaceOnStrip(boxes, 300), 200);
}

} // namespace
