/*
 * Sends messages by name to component methods and checks who hears them, with which arguments.
 * MessageListener writes what reaches it into a list of strings, which the tests compare
 * afterwards. A name is bound to the argument types of its listeners for as long as it has some,
 * and both adding and sending are held to them.
 */
#include "corvane/system/Messenger.h"

#include "corvane/EngineFixture.h"
#include "corvane/core/Register.h"

namespace Corvane {
namespace {

enum class View { Info = 1, Help = 2 };

struct MessageListener : Component {
    FIELDS(MessageListener)
    std::vector<std::string> heard;
    void HearNothing() { heard.push_back("-"); }
    void HearView(View view) { heard.push_back(std::to_string(int(view))); }
    void HearBoth(View view, bool isShown) { heard.push_back(std::to_string(int(view)) + (isShown ? "+" : "-")); }
    // Takes HearView away from every listener while the message that called it is still being
    // delivered.
    void Silence(View) {
        for (MessageListener* each : Corvane::world->FindAll<MessageListener>())
            Messenger::Remove("view", each, &MessageListener::HearView);
    }
};

class MessengerTest : public EngineTest {
protected:
    MessengerTest() { Register<MessageListener>(); }
};

TEST_F(MessengerTest, DeliversToThoseWhoListenToTheName) {
    auto& listener = Make<MessageListener>();
    Messenger::Add("closed", &listener, &MessageListener::HearNothing);
    Messenger::Add("view", &listener, &MessageListener::HearView);
    Messenger::Add("shown", &listener, &MessageListener::HearBoth);
    Messenger::Send("closed");
    Messenger::Send("view", View::Help);
    Messenger::Send("shown", View::Info, true);
    Messenger::Send("unheard", 5);
    EXPECT_THAT(listener.heard, testing::ElementsAre("-", "2", "1+"));
    EXPECT_FALSE(Messenger::HasListeners("unheard"));

    EXPECT_TRUE(Messenger::HasListeners("view"));
    // Nobody calls Remove here: after the destruction and a frame, the listener must be gone from
    // the name by itself.
    world.Destroy(&listener);
    Run(0.1f);
    EXPECT_FALSE(Messenger::HasListeners("view"));
}

TEST_F(MessengerTest, SkipsWhoIsRemovedDuringAMessage) {
    auto &first = Make<MessageListener>(), &second = Make<MessageListener>();
    // Silence has to be added before HearView. In the other order the second listener would have
    // heard the message before its removal.
    Messenger::Add("view", &first, &MessageListener::Silence);
    Messenger::Add("view", &second, &MessageListener::HearView);
    Messenger::Send("view", View::Help);
    EXPECT_TRUE(second.heard.empty());
}

TEST_F(MessengerTest, RefusesOtherArgumentsThanThoseListenedFor) {
    auto& listener = Make<MessageListener>();
    Messenger::Add("view", &listener, &MessageListener::HearView);
    // The same text fits both cases below, since sending and adding each bring (View, bool) to a
    // name that holds (View).
    auto refusal =
        testing::ThrowsMessage<InvalidOperation>("the message \"view\" has listeners for (View), not for (View, bool)");
    EXPECT_THAT([] { Messenger::Send("view", View::Help, true); }, refusal);
    EXPECT_THAT([&] { Messenger::Add("view", &listener, &MessageListener::HearBoth); }, refusal);
    // HearBoth was never added, so this removal must change nothing. The next one takes the last
    // listener away, which frees the name for other argument types.
    Messenger::Remove("view", &listener, &MessageListener::HearBoth);
    Messenger::Remove("view", &listener, &MessageListener::HearView);

    Messenger::Add("view", &listener, &MessageListener::HearBoth);
    Messenger::Send("view", View::Help, true);
    EXPECT_THAT(listener.heard, testing::ElementsAre("2+"));
}

} // namespace
} // namespace Corvane
