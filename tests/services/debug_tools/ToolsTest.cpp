/*
 * Checks the console's tools for local preferences, module versions, mails and connections. The
 * views are worked as a user would, by pressing and typing, and the results are read back from the
 * view, the storage, the mail address or the log. The connection tests talk to a server on this
 * machine and have to turn the frames themselves, since most outcomes arrive some frames after the
 * call.
 */
#include "corvane/assets/Content.h"
#include "corvane/platform/LoopbackServer.h"
#include "services/debug_tools/ConsoleFixture.h"
#include "services/debug_tools/tools/RequestSender.h"
#include "services/prefs/LocalPrefs.h"
#include "services/reachability/Utilities.h"

using namespace Corvane;
using namespace testing;

namespace Orvel::ToolKit::DebugConsole {
namespace {

using Prefs::LocalPrefs;

// Opens a storage of its own, so it sees what has been saved and not merely what LocalPrefs holds
// in memory.
std::optional<std::string> Saved(const std::string& key) {
    return Prefs::LocalStorage("vexolocalprefs", false).GetBy(key);
}

TEST_F(ConsoleTest, LocalPreferencesAreListedInOrderAndEditsAreSaved) {
    console.Execute("Tools/Local Prefs Inspector");
    // The dots stand for the digits of a time, as in [12:34:56.78].
    EXPECT_THAT(At("Local Prefs").caption, MatchesRegex(R"(Local Prefs - \[..:..:..\...\])"));
    EXPECT_EQ(Listed("Local Prefs"), "");

    // These are set while the view is open, and it lists them after Save/Flush. The order is that
    // of the bytes, so Z comes before a, whatever the order of setting.
    for (const char* key : {"b", "a", "Z"}) LocalPrefs().SetInt(key, 1);
    At("Save/Flush").Press();
    EXPECT_EQ(Listed("Local Prefs"), "Z=1 a=1 b=1");
    EXPECT_EQ(Saved("a"), "1");
    At("a").Type("2");
    // An edit is saved at once, without another Save/Flush.
    EXPECT_EQ(Saved("a"), "2");

    const View* first = console.Top();
    console.Pop();
    console.Execute("Tools/Local Prefs Inspector");
    // The command gives the same view again, refilled and not added to: it still has two children.
    EXPECT_EQ(console.Top(), first);
    EXPECT_EQ(first->root.children.size(), 2u);
}

TEST_F(ConsoleTest, AnEditThatCanNotBeSavedIsTakenBack) {
    LocalPrefs().SetInt("a", 1);
    console.Execute("Tools/Local Prefs Inspector");
    // With a plain file in the folder's place the save must fail. The edit is then undone in the
    // view and in the preferences alike, or both would show a value that the next launch doesn't
    // find.
    std::filesystem::remove_all(folder);
    WriteFileAtomically(folder, "a file in the folder's place");
    At("a").Type("2");
    EXPECT_EQ(Listed("Local Prefs"), "a=1");
    EXPECT_EQ(LocalPrefs().GetBy("a"), "1");
    EXPECT_THAT(TakeErrors(), Not(IsEmpty()));
}

TEST_F(ConsoleTest, DeletingAllKeysLeavesWhatCommandsKeep) {
    // Stands for a command that keeps a field of its own in the preferences.
    struct Remembering final : Command {
        void Execute(Console&) override {}
        void SaveFields() override { LocalPrefs().SetBy("kept", "yes"); }
    };
    console.Add("Other", std::make_unique<Remembering>());
    LocalPrefs().SetInt("a", 1);
    console.Execute("Tools/Local Prefs Inspector");
    // The commands save their fields after the deletion; in the other order, kept would be lost
    // together with a.
    At("Delete All Keys").Press();
    EXPECT_EQ(Listed("Local Prefs"), "kept=yes");
    EXPECT_EQ(Saved("kept"), "yes");
}

TEST_F(ConsoleTest, ASharedTextIsNothingButTheBodyOfAMail) {
    // Left as they are, & and = would start a further field of the mail, here a bcc. The percent
    // sign is escaped too, and ä becomes its two UTF-8 bytes, C3 and A4.
    LocalPrefs().SetBy("a", "&bcc=x@example.com ä%");
    console.Execute("Tools/Local Prefs Inspector");
    EXPECT_THAT(SharedMail(),
                AllOf(StartsWith("mailto:?body="), EndsWith("%0D%0A------------%0D%0A%0D%0A"
                                                            "a%3A%20%26bcc%3Dx%40example.com%20%C3%A4%25%0D%0A")));
}

TEST_F(ConsoleTest, VersionsCanBeReadAndReportedButNotEdited) {
    Content::AddFolder(ORVEL_CONTENT);
    console.Execute("Tools/Modules Inspector");
    At("Refresh").Press();
    // The typed text must not stick: the list still shows a version that begins with a digit.
    At("cmake").Type("edited");
    EXPECT_THAT(Listed("Library modules ["), ContainsRegex("cmake=[0-9]"));
    EXPECT_THAT(Listed("Corvane modules ["), StartsWith("com.corvane.engine="));
    EXPECT_EQ(console.Top()->root.children.size(), 3u);

    At("Log").Press();
    EXPECT_THAT(TakeLines(),
                ElementsAre(ContainsRegex(
                    "\n------------\n\nLibrary packages:\n.*\n\nCorvane packages:\ncom.corvane.engine : ")));
    EXPECT_THAT(SharedMail(), HasSubstr("Library%20packages"));
}

class ConnectionTest : public ConsoleTest {
protected:
    ~ConnectionTest() override {
        // This body runs before the members go, so the requests end while their server still
        // exists.
        EndWorld(); // and its requests with it
        unsetenv("https_proxy");
    }
    // Turns frames until at least count lines are there, with a short real pause before each so
    // that the requests can get on. One frame may bring several lines, so the result can be longer
    // than count.
    std::vector<std::string> AwaitLines(std::size_t count) {
        std::vector<std::string> all;
        while (all.size() < count) { // every request has its time limit
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            world.Frame(0.01f);
            std::ranges::move(TakeLines(), std::back_inserter(all));
        }
        return all;
    }

    // The paths answer direct requests. The names with port 443 are what a client asks of a proxy
    // for an https address, and the 502 refuses it that tunnel.
    const LoopbackServer server{{{"/", LoopbackServer::Answer(200)},
                                 {"/locked", LoopbackServer::Answer(401)},
                                 {"www.example.com:443", LoopbackServer::Answer(502)},
                                 {"storage.orvel.example:443", LoopbackServer::Answer(502)}}};
};

TEST_F(ConnectionTest, ACheckLogsItsOutcomeLater) {
    RequestSender::CheckConnection(server.Address("/"), "Home").Forget();
    RequestSender::CheckConnection(server.Address("/locked"), "Store").Forget();
    EXPECT_THAT(TakeLines(), IsEmpty());
    // Both requests are under way together, so their lines may come in either order.
    EXPECT_THAT(AwaitLines(2), UnorderedElementsAre("Home status: OK, for " + server.Address("/"),
                                                    "Store fail response code: 401, for " + server.Address("/locked")));
    RequestSender::CheckConnection("file:///", "File").Forget();
    // The error of Store is still here because TakeLines doesn't take errors away. That of File is
    // there at once, without a frame, since the address itself is turned down.
    EXPECT_THAT(TakeErrors(), ElementsAre(StartsWith("Store"), StartsWith("File fail, for file:///\nthe address")));
}

TEST_F(ConnectionTest, TheCommandsAskForThePublicPageAndBothAccounts) {
    setenv("https_proxy", server.Address().c_str(), true); // so that nothing leaves this machine
    console.Execute("Tools/Check internet connection");
    console.Execute("Tools/Check storage connection");
    // The code is 0 because the proxy refuses the way and the host itself never answers.
    const std::string failed = " connection fail response code: 0, for https://";
    EXPECT_THAT(AwaitLines(3),
                UnorderedElementsAre("Check internet" + failed + "www.example.com/",
                                     MatchesRegex("Check storage ORVEL" + failed + ".*/v1/AUTH_[0-9a-f]{32}/K3D/"),
                                     MatchesRegex("Check storage KWEM" + failed + ".*/v1/AUTH_[0-9a-f]{32}/K3D/")));
    TakeErrors();
}

TEST_F(ConnectionTest, ACheckEndsWithTheWorld) {
    // No frame passes before the world ends, so the check is still open then and must be
    // cancelled, not left waiting.
    const Task<> check = RequestSender::CheckConnection(server.Address("/silent"), "Slow");
    EndWorld();
    EXPECT_EQ(check.Status(), TaskStatus::Cancelled);
}

TEST_F(ConnectionTest, ThereIsAConnectionWhenThePageCanBeRead) {
    using Network::Utilities::CheckForInternetConnection;
    EXPECT_TRUE(CheckForInternetConnection(server.Address("/")));
    // An answer of 401 counts as no connection, just like a port where nobody listens or an empty
    // address.
    EXPECT_FALSE(CheckForInternetConnection(server.Address("/locked")));
    EXPECT_FALSE(CheckForInternetConnection("http://127.0.0.1:1/"));
    EXPECT_FALSE(CheckForInternetConnection(""));
}

} // namespace
} // namespace Orvel::ToolKit::DebugConsole
