/*
 * Checks how the link setters write configured addresses into the link tags of a text. A setter
 * knows the position of its link, looks up the tag there and puts its own address into it, and it
 * does this again when the language changes the text.
 */
#include "game/privacy/LinkSetter.h"

#include "corvane/text/Translation.h"
#include "game/GameFixture.h"

namespace Orvel::Yumbalo {
namespace {

using Template::Vizu::LinkData;

class LinkSetterTest : public GameTest {
protected:
    LinkSetterTest() {
        WriteContent("Links.json", R"({"PrivacyPolicyUrl": "P", "TermsOfUseUrl": "T"})");
        world.container->Bind<LinkData>().FromInstance(Assets::Get<LinkData>("Links"));
    }
    template<class Setter> static void AddSetter(TextGraphic& text, int index) {
        // The setter is added while the object is inactive, so LinkIndex is set before the setter
        // begins its work on activation.
        text.Owner().SetActive(false);
        Corvane::world->container->Add<Setter>(text.Owner()).LinkIndex = index;
        text.Owner().SetActive(true);
    }
    TextGraphic& MakeText() {
        return *Read(R"({"name": "Text", "rect": {}, "components": [{"type": "TextGraphic"}]})").Get<TextGraphic>();
    }
};

TEST_F(LinkSetterTest, WritesTheAddressIntoItsLinkAndThoseLikeIt) {
    const std::string two = "<link=a>x</link> <link=b>y</link>";
    // Positions count from zero, and one outside the text's links changes nothing. In the fifth
    // case both tags read the same, so both get the address although only the second was meant.
    const struct {
        std::string text;
        int index;
        std::string expected;
    } cases[] = {
        {two, 0, R"(<link="T">x</link> <link=b>y</link>)"},
        {two, 1, R"(<link=a>x</link> <link="T">y</link>)"},
        {two, 2, two},
        {two, -1, two},
        {"<link>x</link><link>y", 1, R"(<link="T">x</link><link="T">y)"},
        {R"(<link="T">x)", 0, R"(<link="T">x)"},
        {"<link=a", 0, "<link=a"},
    };
    for (const auto& each : cases) {
        TextGraphic& text = MakeText();
        text.SetText(each.text);
        AddSetter<SetTermsOfUseLink>(text, each.index);
        EXPECT_EQ(text.Text(), each.expected);
    }
    // Only the tag without a closing bracket is reported. A position that does not exist passes
    // silently.
    EXPECT_THAT(TakeErrors(), testing::ElementsAre(testing::HasSubstr("has no end: <link=a")));
}

TEST_F(LinkSetterTest, EachLanguageGetsBothAddresses) {
    WriteContent("texts/de.json", R"({"texts": {"PrivacyAgreement": "<link=1>Schutz</link>, <link=2>Regeln</link>"}})");
    TextGraphic& text = MakeText();
    text.SetTerm("PrivacyAgreement");
    AddSetter<SetPrivacyPolicyLink>(text, 0);
    // Both setters work on the same text. The first replaces a tag without removing it, so the
    // second link is still at position 1.
    AddSetter<SetTermsOfUseLink>(text, 1);
    EXPECT_THAT(text.Text(), testing::ContainsRegex(R"(<link="P">privacy.*<link="T">terms)"));
    // The new language brings back a text with its own placeholder links, so both setters have to
    // write their addresses once more.
    SetTextLanguage("de");
    EXPECT_EQ(text.Text(), R"(<link="P">Schutz</link>, <link="T">Regeln</link>)");
}

} // namespace
} // namespace Orvel::Yumbalo
