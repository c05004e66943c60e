/*
 * Tests a ring buffer that either grows as needed or has a fixed size and pushes elements out. One
 * test compares it with a std::deque through thousands of random steps; the others pin down what
 * random steps don't show: which end gives way, how the capacity grows, whether removed elements
 * are released, and which errors come without changing the contents.
 */
#include "foundation/collections/RingBuffer.h"

#include <deque>
#include <gmock/gmock.h>
#include <memory>
#include <random>

namespace Orvel::ToolKit {
namespace {

using testing::ElementsAre;
using testing::ThrowsMessage;

TEST(RingBuffer, BehavesAsAListAtEveryPlaceOfItsRing) {
    // The fixed seed makes a failure come back at the same step.
    std::mt19937 random(7);
    RingBuffer<int> ring;
    std::deque<int> list;
    for (int step = 0; step < 20'000; ++step) {
        const int at = list.empty() ? 0 : int(random() % list.size());
        // Below 20 elements only the first seven cases can come up, none of which removes
        // anything. So the removals always have a valid `at`, and the list can't stay empty.
        switch (random() % (list.size() < 20 ? 7 : 12)) {
        case 0: ring.AddFirst(step), list.push_front(step); break;
        case 1: ring.AddLast(step), list.push_back(step); break;
        case 2: ring.Insert(at, step), list.insert(list.begin() + at, step); break;
        case 3: ring.Insert(ring.Count(), step), list.push_back(step); break;
        // A negative index counts from the end: with 5 elements, at = 2 becomes -3, the same
        // place.
        case 4: ring.Insert(at - ring.Count(), step), list.insert(list.begin() + at, step); break;
        case 5: ring.TrimExcess(); break;
        // Never asks for more room than the elements take, and often for less; the comparison
        // below demands that none of them is lost.
        case 6: ring.SetCapacity(at); break;
        case 7: ring.RemoveAt(at), list.erase(list.begin() + at); break;
        case 8: ring.RemoveAt(at - ring.Count()), list.erase(list.begin() + at); break;
        // Removal by value hits the same element as `at`, because each step adds its own number at
        // most once and so no value occurs twice.
        case 9: ring.Remove(list[std::size_t(at)]), list.erase(list.begin() + at); break;
        case 10: ring.RemoveFirst(at), list.erase(list.begin(), list.begin() + at); break;
        case 11: ring.RemoveLast(at), list.erase(list.end() - at, list.end()); break;
        }
        ASSERT_EQ(ring.ToArray(), std::vector<int>(list.begin(), list.end())) << "after step " << step;
    }
}

TEST(RingBuffer, OfAFixedSizePushesOutAtTheOtherEnd) {
    RingBuffer<int> ring(3);
    for (int i : {1, 2, 3, 4}) ring.AddLast(i);
    EXPECT_THAT(ring.ToArray(), ElementsAre(2, 3, 4));
    ring.AddFirst(0);
    EXPECT_THAT(ring.ToArray(), ElementsAre(0, 2, 3));
    // An insertion near the front of a full ring costs the last element, here the 3.
    ring.Insert(1, 9);
    EXPECT_THAT(ring.ToArray(), ElementsAre(0, 9, 2));
    // This time the first element goes: 0 leaves, 9 and 2 move up, and 8 lands at index 2, the
    // end.
    ring.Insert(2, 8);
    EXPECT_THAT(ring.ToArray(), ElementsAre(9, 2, 8));
    EXPECT_EQ(ring.Capacity(), 3);
    // Zero lifts the fixed size and keeps the contents, so 7 comes in as a fourth element and
    // nothing leaves.
    ring.SetCapacity(0);
    ring.Add(7);
    EXPECT_THAT(ring.ToArray(), ElementsAre(9, 2, 8, 7));
}

// An empty ring has no room at all, the first element brings 4 slots and the fifth doubles them.
// Clear keeps the room, and a ring made from 3 elements rounds up to 4.
TEST(RingBuffer, GrowsByPowersOfTwo) {
    RingBuffer<int> ring;
    EXPECT_EQ(ring.Capacity(), 0);
    ring.Add(1);
    EXPECT_EQ(ring.Capacity(), 4);
    ring.AddRange(std::vector{2, 3, 4, 5});
    EXPECT_EQ(ring.Capacity(), 8);
    ring.Clear();
    EXPECT_EQ(ring.Capacity(), 8);
    EXPECT_EQ(RingBuffer<int>(std::vector{1, 2, 3}).Capacity(), 4);
}

// An element that has left must not live on in its old slot. The weak pointers see whether
// anything still owns each item.
TEST(RingBuffer, KeepsNothingOfWhatHasLeft) {
    struct {
        const char* how;
        void (*remove)(RingBuffer<std::shared_ptr<int>>& ring);
    } cases[] = {{"pushed out at the front", [](auto& ring) { ring.AddLast(nullptr); }},
                 {"pushed out at the back", [](auto& ring) { ring.AddFirst(nullptr); }},
                 {"popped", [](auto& ring) { ring.PopFirst(), ring.PopLast(); }},
                 {"removed in the middle", [](auto& ring) { ring.RemoveAt(1); }},
                 {"cleared", [](auto& ring) { ring.Clear(); }}};
    for (auto [how, remove] : cases) {
        RingBuffer<std::shared_ptr<int>> ring(3); // in four slots
        std::weak_ptr<int> items[5];
        // Five items go into a ring of three, so two are pushed out before `remove` is called.
        // `made` ends with each round, which leaves the ring as the only possible owner.
        for (auto& item : items) {
            auto made = std::make_shared<int>();
            item = made;
            ring.AddLast(made);
        }
        remove(ring);
        long alive = std::ranges::count_if(items, [](auto& item) { return !item.expired(); });
        // Null elements don't count, since two of the cases push out an item by adding a null.
        // After RemoveAt(1), for example, both numbers must be 2.
        long held = std::ranges::count_if(ring.ToArray(), [](auto& item) { return item != nullptr; });
        EXPECT_EQ(alive, held) << how;
    }
}

TEST(RingBuffer, RefusesWhatIsNotThereAndStaysAsItWas) {
    RingBuffer<int> ring(std::vector{1, 2, 3});
    // For three elements the valid indexes run from -3 to 2, so these are the first ones outside
    // on either side.
    for (int outside : {3, -4}) {
        auto refused = ThrowsMessage<Corvane::OutOfRange>("Index is out of range");
        EXPECT_THAT([&] { ring[outside]; }, refused);
        EXPECT_THAT([&] { ring.RemoveAt(outside); }, refused);
        // Insert accepts 3, which means appending, so 4 is the first index it refuses.
        EXPECT_THAT([&] { ring.Insert(outside == 3 ? 4 : outside, 0); }, refused);
    }
    EXPECT_THAT([&] { ring.RemoveLast(-1); },
                ThrowsMessage<Corvane::InvalidOperation>("Cannot remove negative number of elements"));
    EXPECT_THAT([&] { ring.RemoveFirst(4); },
                ThrowsMessage<Corvane::OutOfRange>("Cannot remove more elements than contained"));
    EXPECT_EQ(ring[-1], 3);
    EXPECT_EQ(ring[-3], 1);
    // The contents are compared after all the refused calls, so a call that threw halfway through
    // a change would show here.
    EXPECT_THAT(ring.ToArray(), ElementsAre(1, 2, 3));
    ring.Clear();
    // An empty ring reports an invalid operation, not an index out of range.
    EXPECT_THAT([&] { ring.PopLast(); }, ThrowsMessage<Corvane::InvalidOperation>("Buffer is empty"));
    EXPECT_THAT([&] { ring.First(); }, ThrowsMessage<Corvane::InvalidOperation>("Buffer is empty"));
}

} // namespace
} // namespace Orvel::ToolKit
