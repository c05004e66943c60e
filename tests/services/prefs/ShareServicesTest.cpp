/*
 * Checks the preferences that apps share through one JSON file in a common folder.
 * AndroidShareService changes the file key by key under a lock on the folder, so other objects and
 * processes see a change at once. SimulatedShareService instead loads and saves the record as a
 * whole. Where there is no keychain, calls to it must throw.
 */
#include "services/prefs/ShareServices.h"

#include "corvane/platform/FolderTurn.h"
#include "services/DataFolderFixture.h"
#include "services/prefs/Keychain.h"

#include <sys/wait.h>

using namespace Orvel::ToolKit::Prefs;
using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::HasSubstr;
namespace fs = std::filesystem;

namespace {

using ShareServicesTest = DataFolderTest;
const std::string file = "Orvel/SharedPrefs.json";

TEST_F(ShareServicesTest, OneAppSeesAtOnceWhatAnotherDoesAndNoOtherUser) {
    AndroidShareService one, another;
    EXPECT_EQ(another.GetBy("key"), std::nullopt);
    one.Set("key", "value");
    EXPECT_EQ(another.GetBy("key"), "value");
    EXPECT_EQ(fs::status(folder / file).permissions(), fs::perms::owner_read | fs::perms::owner_write);
    another.DeleteKey("key");
    EXPECT_EQ(one.GetBy("key"), std::nullopt);
}

TEST_F(ShareServicesTest, TwoProcessesThatWriteAtOnceLoseNothing) {
    constexpr int each = 20;
    AndroidShareService store;
    store.patience = 2min; // the machine may be busy
    const pid_t child = fork();
    // Parent and child both run this loop after the fork, with keys of their own such as "parent0"
    // and "child0".
    for (int i = 0; i < each; ++i) store.Set((child ? "parent" : "child") + std::to_string(i), "x");
    // The child leaves without running the rest of the test or the fixture's destructor, which
    // would touch the parent's folder.
    if (!child) _exit(0);
    waitpid(child, nullptr, 0);
    // All 2 * 20 keys must be there; fewer would mean that one process wrote over what the other
    // had added.
    EXPECT_EQ(SimulatedShareService().Load().data.Size(), 2u * each);
}

TEST_F(ShareServicesTest, AProgramThatKeepsTheLockStopsChangesButHidesNothing) {
    AndroidShareService store;
    store.Set("key", "before");
    // Set after the first change, so that only the attempt against the held lock gives up quickly.
    store.patience = 5ms;
    {
        const Corvane::FolderTurn frozen(folder / "Orvel", 1s);
        store.Set("key", "lost");
        // Reading works without the lock; only the change is given up, with one error.
        EXPECT_EQ(store.GetBy("key"), "before") << "who finds no id here makes a new one for all apps";
    }
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Can't lock")));
    EXPECT_EQ(store.GetBy("key"), "before");
}

TEST_F(ShareServicesTest, ADamagedFileIsPutAsideAndTheStoreBeginsAnew) {
    // An empty file counts as damaged, as do JSON that breaks off and two keys with a single
    // value.
    for (const char* damaged : {"", "{\"_rawK", R"({"_rawKey": ["key", "b"], "_rawVal": ["1"]})"}) {
        WriteData(file, damaged);
        AndroidShareService store;
        EXPECT_EQ(store.GetBy("key"), std::nullopt);
        store.Set("key", "new");
        EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("put aside")));
        EXPECT_EQ(store.GetBy("key"), "new");
        EXPECT_EQ(ReadData(file + ".damaged"), damaged);
        fs::remove(folder / (file + ".damaged"));
    }
}

TEST_F(ShareServicesTest, WithoutAFolderNothingIsKept) {
    Corvane::ThisDevice().sharedDataFolder.clear();
    AndroidShareService store;
    // The value is dropped without an exception, unlike in the keychain, where a caller must not
    // believe that a secret was kept.
    store.Set("key", "value");
    EXPECT_EQ(store.GetBy("key"), std::nullopt);
}

TEST_F(ShareServicesTest, NoSecretSeemsToBeKeptWhereThereIsNoKeychain) {
    EXPECT_THROW(Keychain::SetValue("key", "secret"), Corvane::NotSupported);
    EXPECT_THROW(Keychain::SetSharedValue("key", "secret"), Corvane::NotSupported);
    EXPECT_THROW(Keychain::GetValue("key"), Corvane::NotSupported);
}

TEST_F(ShareServicesTest, TheSimulatedStoreSavesAndLoadsAsAWhole) {
    SimulatedShareService store;
    auto all = store.Load();
    EXPECT_TRUE(all.data.IsEmpty());
    all.data["key"] = "value";
    store.Save(all);
    EXPECT_EQ(store.Load().data, all.data);
    EXPECT_THROW(store.GetBy("key"), Corvane::NotSupported);
}

} // namespace
