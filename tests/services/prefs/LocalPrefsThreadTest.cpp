/*
 * Lets four threads use the store at once from its first use on, each counting a key of its own to
 * 50, and expects no step to be lost.
 */
#include "services/DataFolderFixture.h"
#include "services/prefs/LocalPrefs.h"

#include <thread>

using Orvel::ToolKit::Prefs::LocalPrefs;

namespace {

using LocalPrefsThreadTest = DataFolderTest;

TEST_F(LocalPrefsThreadTest, ThreadsThatComeAtOnceShareOneStore) {
    {
        // The threads are joined at the end of this block, before the relaunch.
        std::vector<std::jthread> threads;
        for (const char* key : {"a", "b", "c", "d"})
            threads.emplace_back([key] {
                for (int i = 0; i < 50; ++i) {
                    LocalPrefs().SetInt(key, LocalPrefs().GetInt(key, 0) + 1);
                    LocalPrefs().Save();
                }
            });
    }
    Relaunch();
    for (const char* key : {"a", "b", "c", "d"}) EXPECT_EQ(LocalPrefs().GetInt(key), 50);
}

} // namespace
