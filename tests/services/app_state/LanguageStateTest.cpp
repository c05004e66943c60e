/*
 * Tests how the app's language is chosen, changed, announced and stored. The choice is made when
 * CurrentLanguage is first asked: a stored language counts if the settings allow several, then the
 * device's languages, then a default. A change sends the message first, then raises
 * AppLanguageChanged, and stores the result last. Launch replaces the world, so listeners have to
 * be added after it.
 */
#include "corvane/system/Messenger.h"
#include "corvane/system/Preferences.h"
#include "corvane/text/TextRenderer.h"
#include "corvane/text/Translation.h"
#include "services/app_config/AMEvents.h"
#include "services/app_config/AppFixture.h"

namespace Orvel::ToolKit::App {
namespace {

using namespace Corvane;
using enum ZomaAppUILang;
using testing::ElementsAre;
using testing::EndsWith;

constexpr char key[] = "ZomaAppUIViewEvent.LangUI";
// Keys and values pair up by position: ja is listed but switched off, and none is listed as true
// without being a language.
constexpr char several[] = R"({"ui": {"isMultiLang": true, "supportedLanguages": {
    "keys": ["none", "ja", "de", "fr", "ptBR", "zhTW"], "values": [true, false, true, true, true, true]}}})";

class LanguageStateTest : public AppTest {
public:
    void Hear(ZomaAppUILang language) { heard.push_back("message " + EnumText(language)); }

protected:
    LanguageStateTest() {
        WriteContent("texts/en.json", R"({"texts": {"Sound": "Sound"}})");
        WriteContent("texts/pt.json", R"({"texts": {"Sound": "Som"}})");
    }
    // Resolved at each call, because every Launch brings new services.
    static ILanguageState& Language() { return Services().Resolve<ILanguageState>(); }
    static std::string Stored() { return Preferences::Get(key, std::string("nothing")); }
    // Writes both channels into one list, so that their order can be checked too.
    void Listen() {
        Messenger::Add(AMEvents::langUI, this, &LanguageStateTest::Hear);
        Language().AppLanguageChanged.Add(this, [this](LanguageChangedEventArgs change) {
            heard.push_back(EnumText(change.PreviousLanguage) + " to " + EnumText(change.CurrentLanguage));
        });
    }
    std::vector<std::string> heard;
};

TEST_F(LanguageStateTest, TheDefaultComesFromTheSettingsAndTheDevice) {
    const char* unsupportedDefault = R"({"ui": {"isMultiLang": true, "defaultLang": "it",
        "supportedLanguages": {"keys": ["de"], "values": [true]}}})";
    const struct {
        const char* settings;
        std::vector<std::string> device;
        ZomaAppUILang expected;
    } cases[] = {{"{}", {"de"}, ru},
                 {R"({"ui": {"defaultLang": "en"}})", {"de"}, en},
                 {R"({"ui": {"isMultiLang": true}})", {"de"}, en},
                 {unsupportedDefault, {"fr"}, it},
                 {unsupportedDefault, {"de-CH"}, de},
                 {several, {}, de},
                 {several, {"ja-JP"}, de},
                 {several, {"nl", "fr-CA", "de"}, fr},
                 {several, {"pt-PT"}, ptBR},
                 {several, {"zh-Hant-TW"}, zhTW},
                 {several, {"zh-TW"}, zhTW},
                 {several, {"zh-Hans-CN"}, de},
                 {several, {"C", "", "-"}, de}};
    for (const auto& each : cases) {
        Launch(each.settings);
        // Set after the launch and still in time, since the language is worked out by the next
        // line.
        ThisDevice().languages = each.device;
        EXPECT_EQ(Language().CurrentLanguage(), each.expected) << testing::PrintToString(each.device);
        EXPECT_EQ(Stored(), "nothing") << "the device may be set to another language tomorrow";
    }
}

TEST_F(LanguageStateTest, TheStoredChoiceCountsIfItIsALanguageAndThereAreSeveral) {
    // A choice may be stored by name or by number, as "4" for fr. Other numbers, unknown names and
    // none are treated as if nothing were stored.
    const std::pair<const char*, ZomaAppUILang> cases[] = {{"ptBR", ptBR}, {"4", fr},  {"none", de}, {"0", de},
                                                           {"999", de},    {"xx", de}, {"", de}};
    for (auto [stored, expected] : cases) {
        Launch(several);
        Preferences::Set(key, std::string(stored));
        EXPECT_EQ(Language().CurrentLanguage(), expected) << stored;
        EXPECT_EQ(Localize("Sound"), expected == ptBR ? "Som" : "Sound");
    }
    // With a single language the stored choice is ignored.
    Launch(R"({"ui": {"defaultLang": "en"}})");
    Preferences::Set(key, std::string("ptBR"));
    EXPECT_EQ(Language().CurrentLanguage(), en);
}

TEST_F(LanguageStateTest, AChangeReachesTextsListenersAndTheDisk) {
    Launch();
    Preferences::Open(folder);
    auto& label = Make<TextRenderer>();
    label.SetTerm("Sound");
    Listen();

    Language().SetCurrentLanguage(ptBR);
    // Setting the current language again is not announced, so the list below has one pair of
    // entries for ptBR.
    Language().SetCurrentLanguage(ptBR);
    EXPECT_EQ(label.Text(), "Som");
    Language().SetLanguageFromStringCode("ja");
    EXPECT_EQ(label.Text(), "Sound");
    // The first change comes from none because nobody had asked for the language before it.
    EXPECT_THAT(heard, ElementsAre("message ptBR", "none to ptBR", "message ja", "ptBR to ja"));

    // The settings switch ja off, yet the stored choice wins: it is not checked against the
    // supported languages. Opening the folder again shows that it reached the disk.
    Launch(several);
    Preferences::Open(folder);
    EXPECT_EQ(Language().CurrentLanguage(), ja);
}

TEST_F(LanguageStateTest, WhatIsNoLanguageChangesNothing) {
    Launch();
    Language().SetCurrentLanguage(de);
    // Listening starts after the change to de, so the list must stay empty.
    Listen();
    Language().SetCurrentLanguage(none);
    Language().SetLanguageFromStringCode("999");
    // A text that is neither a name nor a number throws, while none and an unknown number are
    // refused with an error line.
    EXPECT_THROW(Language().SetLanguageFromStringCode("pt-BR"), Error);
    EXPECT_THAT(TakeErrors(), ElementsAre(EndsWith(": CurrentLang: attempt set none"), EndsWith("set 999")));
    EXPECT_EQ(Language().CurrentLanguage(), de);
    EXPECT_EQ(Stored(), "de");
    EXPECT_THAT(heard, ElementsAre());
}

// The throwing listener comes first. By then the language is changed and the message sent, but the
// later listener and the storing are not reached, so the next launch would not know of de.
TEST_F(LanguageStateTest, AListenerThatThrowsStopsTheOthersAndTheStoring) {
    Launch();
    Language().AppLanguageChanged.Add(this, [](LanguageChangedEventArgs) { throw Error("no"); });
    Listen();
    EXPECT_THROW(Language().SetCurrentLanguage(de), Error);
    EXPECT_EQ(Language().CurrentLanguage(), de);
    EXPECT_EQ(Stored(), "nothing");
    EXPECT_THAT(heard, ElementsAre("message de"));
}

TEST_F(LanguageStateTest, WhatAListenerChoosesInsteadIsStored) {
    Launch();
    // The inner call raises the event again, and setting en a second time ends the recursion. When
    // the outer call goes on, it must store the language that is current by then and not its own
    // argument de.
    Language().AppLanguageChanged.Add(this, [](LanguageChangedEventArgs) { Language().SetCurrentLanguage(en); });
    Language().SetCurrentLanguage(de);
    EXPECT_EQ(Stored(), "en");
}

} // namespace
} // namespace Orvel::ToolKit::App
