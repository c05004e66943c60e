/*
 * Checks the local overrides that lie above the remote configuration, and the two console views
 * that show and edit them. OverrideTest puts them over a cloud provider that is moved by hand:
 * loading begins in the constructor, but stays open until a test calls CloudEnds. Values are then
 * read through Remote(), where an override wins over the cloud. The last test leaves the overrides
 * unbound and expects the views to report that and change nothing.
 */
#include "foundation/services/InjectExtensions.h"
#include "services/debug_tools/ConsoleFixture.h"
#include "services/debug_tools/remote_prefs/DebugRemoteClient.h"
#include "services/prefs/LocalPrefs.h"
#include "services/remote_config/CloudRemoteConfigProvider.h"
#include "services/remote_config/RemoteData.h"

using namespace Corvane;
using namespace testing;

namespace Orvel::ToolKit::DebugConsole {
namespace {

using namespace Configuration;

// The providers know this key as app_a_b, the name under which the tests set its values.
const AppAnalyticsKey key("a", "b");

class OverrideTest : public ConsoleTest {
protected:
    OverrideTest() {
        // The name "main" ties the overrides to the token bound next, whose state decides when
        // they are ready.
        BindDebugRemoteProvider(builder, "main");
        mainToken = &BindServiceStateChangeToken<CloudRemoteConfigStateChangeToken>(Services(), "main");
        cloud = &AddProvider();
        cloud->values = {{"app_a_b", "1"}, {"Legacy", ""}};
        Services().Initialize();
        Load().Forget();
    }
    // Ends the cloud's start on both ways, through the token that the overrides follow and through
    // the provider's own report. The inner assignment comes first, so whoever reacts to the token
    // finds the provider in the same state.
    void CloudEnds(ProviderState state = ProviderState::Initialized) {
        mainToken->SetState(cloud->state = state);
        cloud->Report(state);
    }
    static IDebugRemoteClient& Overrides() { return Services().Resolve<IDebugRemoteClient>(); }

    CloudRemoteConfigStateChangeToken* mainToken;
    ProviderByHand* cloud;
};

TEST_F(OverrideTest, ItIsReadyWithTheMainProviderEvenIfThatIsBroken) {
    Overrides().SetValue("app_a_b", "5");
    Run(0.1f);
    EXPECT_FALSE(Remote().IsInitialized());

    CloudEnds(ProviderState::Broken);
    EXPECT_EQ(Remote().GetInteger(key, 0), 5);
    const int version = Remote().ConfigurationVersion();
    // The overrides have already reported at Broken, so a second state must not raise the version
    // again.
    mainToken->SetState(ProviderState::Initialized);
    EXPECT_EQ(Remote().ConfigurationVersion(), version) << "it reports once";
}

TEST_F(OverrideTest, ItHasNoDefaultForWhatItCanNotRead) {
    CloudEnds();
    // The comma sets the override before the configuration is handed out. The return type is
    // spelled out because a deduced one would be a copy and not a reference.
    auto with = [](const char* text) -> IRemoteConfiguration& {
        return Overrides().SetValue("app_a_b", text), Remote();
    };
    EXPECT_EQ(with("1.5").GetFloat(key, 0), 1.5f);
    // Spaces around the word and its case don't matter, but a 1 is no bool, as the throw below
    // shows.
    EXPECT_TRUE(with(" TRUE").GetBool(key, false));
    EXPECT_EQ(with("5000000000").GetValue<std::int64_t>(key), 5'000'000'000);
    // The passed default of 0 is for a missing value only; a text that doesn't fit the type throws
    // instead.
    EXPECT_THROW(with("abc").GetInteger(key, 0), Error);
    EXPECT_THROW(with("1").GetBool(key, false), Error);
    EXPECT_THROW(with("{}").GetValue<CrossPromo>(key), Error);
    EXPECT_THROW(Services().Resolve<IConfigurationProvider>().GetString(AppAnalyticsKey("a", "B")), NotSupported);
}

TEST_F(OverrideTest, TheEditorAddsChangesAndDeletes) {
    CloudEnds();
    console.Execute("Tools/Remotes Editor");
    // Four attempts leave three entries: the empty name is refused, while app_a_B is a key of its
    // own beside app_a_b.
    for (const char* name : {"app_a_b", "", "app_a_B", "other"}) {
        At("Add New Remote").Press();
        At("Enter Key").Type(name);
        At("Enter Value").Type("5");
        At("Add").Press();
    }
    EXPECT_EQ(Listed("Changed remotes - ["), "app_a_b=5 app_a_B=5 other=5");
    EXPECT_EQ(Remote().GetInteger(key, 0), 5);

    At("app_a_b").Type("6");
    // Emptying a text here removes the override, so the list has two entries after Refresh.
    At("other").Type("");
    At("Refresh").Press();
    EXPECT_EQ(Listed("Changed"), "app_a_b=6 app_a_B=5");
    // Read through a storage of its own, which shows that the edit was saved and isn't just held
    // by the view.
    EXPECT_EQ(Prefs::LocalStorage("remote_editor", false).GetBy("app_a_b"), "6");

    At("Delete Keys").Press();
    EXPECT_EQ(Listed("Changed"), "");
    // With the override gone, the cloud's 1 shows through again.
    EXPECT_EQ(Remote().GetInteger(key, 0), 1);
}

TEST_F(OverrideTest, TheEditorsCheckboxesAreLocalPreferences) {
    // Stored before the view opens, so that its box begins unticked. A press on a ticked box
    // stores 0 in the same way.
    Prefs::LocalPrefs().SetInt("DebugClient_ClientEnabled", 0);
    console.Execute("Tools/Remotes Editor");
    EXPECT_EQ(At("Remote clients").children.size(), 5u);
    EXPECT_FALSE(At("DebugClient").isTicked);
    At("CloudRemoteConfig").Press();
    EXPECT_EQ(Prefs::LocalPrefs().GetInt("CloudRemoteConfig_ClientEnabled"), 0);
}

TEST_F(OverrideTest, TheInspectorListsBySourceAndTurnsEditsIntoOverrides) {
    CloudEnds();
    console.Execute("Tools/Remote Prefs Inspector");
    // Legacy comes first because capitals sort before small letters.
    EXPECT_EQ(Listed("NoSource Is initialized :False, time: ["), "Legacy= app_a_b=1");
    // An edit in this view becomes an override, here an empty one. The cloud's own list still
    // shows 1 afterwards.
    At("app_a_b").Type("");
    At("All keys").Press();
    At("Cloud").Press();
    EXPECT_EQ(Listed("NoSource"), "Legacy= app_a_b=");
    EXPECT_EQ(Listed("CloudRemoteConfig Is initialized :True"), "Legacy= app_a_b=1");
    EXPECT_THAT(TakeErrors(), AllOf(SizeIs(2), Each(HasSubstr("configuration incomplete"))));

    At("Clear").Press();
    EXPECT_EQ(console.Top()->root.children.size(), 2u);
    // Clear empties the view but not the text to share: decoded, it still ends with an empty
    // app_a_b, an empty Legacy and app_a_b: 1, each with its line break.
    EXPECT_THAT(SharedMail(), EndsWith("app_a_b%3A%20%0D%0ALegacy%3A%20%0D%0Aapp_a_b%3A%201%0D%0A"));
}

// Built on ConsoleTest itself, so there is a cloud but no client for overrides.
TEST_F(ConsoleTest, WithoutOverridesTheViewsChangeNothing) {
    ProviderByHand& cloud = AddProvider();
    cloud.values = {{"app_a_b", "1"}};
    Load().Forget();
    cloud.Report(ProviderState::Initialized);

    console.Execute("Tools/Remote Prefs Inspector");
    EXPECT_EQ(At("DI exception").kind, Node::Kind::Text);
    At("app_a_b").Type("2");
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("not found in DI"), _, HasSubstr("isn't bound")));

    console.Execute("Tools/Remotes Editor");
    At("Delete Keys").Press();
    At("Add New Remote").Press();
    At("Enter Key").Type("app_a_b");
    At("Add").Press();
    EXPECT_EQ(Listed("Changed"), "");
    // Without that client nothing may be stored, neither from the inspector's edit nor from the
    // editor's new key.
    EXPECT_FALSE(HasData("remote_editor.bytes"));
}

} // namespace
} // namespace Orvel::ToolKit::DebugConsole
