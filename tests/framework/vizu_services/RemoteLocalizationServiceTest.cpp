/*
 * Loads translation tables, written as CSV inside JSON assets, and checks which text a term ends
 * up with. The fixture writes the program's own texts and the settings into the content folder,
 * then binds the service to them. Load() writes one asset for each table, names them in the
 * settings in that order and runs the world until loading is over. Texts are then read through a
 * label or Localize, where a term from a table has the settings' category before it, such as R/A.
 */
#include "framework/vizu_services/RemoteLocalizationService.h"

#include "corvane/ContentFixture.h"
#include "corvane/assets/Content.h"
#include "corvane/core/JsonText.h"
#include "corvane/text/Label.h"
#include "framework/FrameworkTypes.h"

using namespace Corvane;
using namespace Orvel::Template::Vizu;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class RemoteLocalizationServiceTest : public ContentTest {
protected:
    RemoteLocalizationServiceTest() {
        RegisterFrameworkTypes();
        Content::AddFolder(ORVEL_CONTENT);
        WriteContent("texts/en.json", R"({"texts": {"Own": "ours"}})");
        WriteContent("Source.json", "{}");
        WriteContent("Remote.json", R"({"TranslationSource": "Source", "Category": "R"})");
        auto& settings = Assets::Get<RemoteLocalizationServiceSettings>("Remote");
        service = &BindRemoteLocalization(*world.container, settings).Resolve<RemoteLocalizationService>();
    }
    void Load(const std::vector<std::string>& tables) {
        auto& names = service->Settings->LocalizationAssetsNames = {};
        for (const std::string& csv : tables) {
            // Counts from Table0 in each call, so a later call writes over the files of an earlier
            // one.
            names.push_back("Table" + std::to_string(names.size()));
            // ToJson escapes the quotes and line breaks, so the table reaches the parser as it was
            // given.
            WriteContent(names.back() + ".json", R"({"ParsedCSVTable": )" + ToJson(csv) + "}");
        }
        service->LoadRemoteLocalization().Forget();
        Run(0.2f);
    }
    RemoteLocalizationService* service;
};

TEST_F(RemoteLocalizationServiceTest, LabelsGetTheNearestLanguageOfTheLatestTable) {
    const Label& label =
        *Read(R"({"name": "a", "rect": {}, "components": [{"type": "TextGraphic", "term": "R/A"}]})").Get<Label>();
    // The first table has a byte order mark, Windows line ends, an empty line and a quoted cell
    // with a comma, doubled quotes and a line break. The second changes the English of A and
    // leaves its Portuguese.
    Load(
        {"\xEF\xBB\xBFKey,en,pt,pt-BR\r\nA,old,Olá,\r\n\r\nB,\"say \"\"hi\"\",\r\nthen go\",,oi\r\n", "Key,en\nA,new"});
    EXPECT_TRUE(service->LocalizationIsLoaded());
    EXPECT_EQ(label.Text(), "new");
    SetTextLanguage("pt-BR");
    // The cell for pt-BR is empty, so pt serves; for B, pt is empty too and English serves.
    EXPECT_EQ(label.Text(), "Olá");
    EXPECT_EQ(Localize("R/B"), "oi");
    SetTextLanguage("pt");
    EXPECT_EQ(Localize("R/B"), "say \"hi\",\nthen go");
}

TEST_F(RemoteLocalizationServiceTest, ATableCannotReplaceTheProgramsOwnTexts) {
    // With no category the term is plain Own, the same as one of the program's.
    service->Settings->Category = "";
    Load({"Key,en\nOwn,theirs"});
    EXPECT_EQ(Localize("Own"), "ours");
}

TEST_F(RemoteLocalizationServiceTest, ABrokenLineGetsOneErrorAndNothingFromThereOnCounts) {
    const std::pair<std::string, std::string> cases[] = {
        {"", "line 1: the table is empty"},
        {"A,a\n", "line 1: it has to be \"Key\" and the languages"},
        {"Key,en,en\nA,a,a", "line 1: \"en\" is no language of its own"},
        {"Key,en\nA,\"a\nb\"\n\nB,one, two", "line 5: 3 cells in place of 2"},
        {"Key,en\nA,a\nB", "line 3: 1 cells in place of 2"},
        {"Key,en\nA,a\nB,\"b\nC,c", "line 3: a quote is never closed"},
        {"Key,en\nA,a\nB,\"b\"c", "line 3: a quote stands in the middle of a cell"},
        {"Key,en\nA,a\n,b", "line 3: the term is missing"},
        {"Key,en\nA,a\nA,b", "line 3: \"A\" is there twice"},
    };
    for (const auto& [csv, error] : cases) {
        // The broken table stands between two good ones. The first stays in use, the good line of
        // the broken one is dropped with it, and the third is never reached.
        Load({"Key,en\nA,first", csv, "Key,en\nA,last"});
        EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Table1, " + error)));
        EXPECT_EQ(Localize("R/A"), "first");
        EXPECT_FALSE(service->LocalizationIsLoaded());
    }
}

TEST_F(RemoteLocalizationServiceTest, WithoutTablesItIsDoneAtOnce) {
    // No frame has run, so the task must be done when the call returns.
    EXPECT_EQ(service->LoadRemoteLocalization().Status(), TaskStatus::Done);
    EXPECT_TRUE(service->LocalizationIsLoaded());
}

TEST_F(RemoteLocalizationServiceTest, ATableComesFromAFile) {
    WriteContent("Empty.json", "{}");
    WriteContent("table.csv", "Key,de\nA,Käse");
    auto& table = Assets::Get<LocalizationTableAsset>("Empty");
    table.FromCSVFile(folder / "table.csv");
    // A failed read throws and leaves the table as it was.
    EXPECT_THROW(table.FromCSVFile(""), RemoteLocalizationException);
    EXPECT_EQ(table.ParsedCSVTable, "Key,de\nA,Käse");
}

} // namespace
