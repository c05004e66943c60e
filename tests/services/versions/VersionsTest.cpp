/*
 * Checks the lists of packages and libraries that belong to a build: the real content, their
 * output to the log, the reading of damaged lists and the comparison of two sets of modules. The
 * first test reads the project's own content, while the log and error tests write small files into
 * a temporary folder.
 */
#include "corvane/assets/Content.h"
#include "services/DataFolderFixture.h"
#include "services/versions/PackagesVersionsFile.h"
#include "services/versions/VersionCollector.h"

using namespace Corvane;
using namespace testing;

namespace Orvel::ToolKit::PackagesVersionsCollector {
namespace {

using VersionsTest = DataFolderTest;

TEST_F(VersionsTest, TheBuildListsItsLibrariesAndPackages) {
    Content::AddFolder(ORVEL_CONTENT);
    std::set<std::string_view> categories;
    for (const PackageVersion& package : VersionCollector::PackagesVersions()) {
        categories.insert(package.Category());
        EXPECT_NE(PackageVersion::ToStandardVersion(package.Version), "") << package.ToString();
    }
    // The set is sorted, so the order here is alphabetical and not that of the list.
    EXPECT_THAT(categories, ElementsAre("Corvane", "Other", "ToolKit"));

    std::string names;
    // The line break goes before the name, so that the text can be compared with the rest of
    // packages.txt from its first line break on. Order and duplicates count too.
    for (const PackageVersion& package : VersionCollector::LibraryVersions()) names += "\n" + package.Name;
    const std::string wanted = ReadFile(ORVEL_ASSETS "/../packages.txt");
    EXPECT_EQ(names + "\n", wanted.substr(wanted.find('\n'))); // after its heading
}

TEST_F(VersionsTest, OnlyAReleaseBuildLogsThem) {
    Content::AddFolder(folder);
    WriteData("packages/PackagesVersions.json",
              R"({"PackageVersions": [{"Name": "a", "Version": "1"}, {"Name": "b", "Version": "{2}"}]})");
    // An object without entries still gives its heading in the log. The version "{2}" above has to
    // come out unchanged and not be taken for a placeholder.
    WriteData("packages/LibraryVersions.json", "{}");
    BindVersionsRuntimeLog(Services()).Initialize();
    EXPECT_THAT(TakeLines(), ElementsAre("Corvane packages:\na : 1\nb : {2}", "Library packages:\n"));

    Relaunch();
    ThisDevice().isDevelopmentBuild = true;
    BindVersionsRuntimeLog(Services()).Initialize();
    EXPECT_THAT(TakeLines(), IsEmpty());
}

TEST_F(VersionsTest, AListThatCanNotBeReadIsEmpty) {
    // The errors are taken after each case, so a case must log exactly one of its own.
    auto expectRefused = [&](const std::string& path, const std::string& error) {
        EXPECT_THAT(PackagesVersionsFile(path).PackageVersions, IsEmpty());
        EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr(error)));
    };
    expectRefused("", " loading error! Path is empty or null");
    expectRefused("nowhere", " loading error! Can not find file at path: nowhere");
    for (auto [text, error] : {std::pair{"", "Can not read file (or it is empty)"},
                               {"null", "Can not deserialize file"},
                               {R"({"PackageVersions": [{"Name": "a"}, {"Name": []}]})", "Name"}}) {
        WriteData("list", text);
        expectRefused(folder / "list", error);
    }
}

TEST_F(VersionsTest, ModulesAreComparedByTheirStandardVersions) {
    for (const char* text : {"1.2.3", "1.2.3-preview.4", "1.2.3+build", "v1.2.3"})
        EXPECT_EQ(PackageVersion::ToStandardVersion(text), "1.2.3");
    // Two parts are too few for a standard version, and the answer is empty rather than filled up
    // to "1.2.0".
    EXPECT_EQ(PackageVersion::ToStandardVersion("1.2"), "");

    std::vector<PackageVersion> config{{"a", "1.0.0-old"}, {"b", "1.0.0"}};
    const PackageVersion modules[] = {{"a", "1.0.0+new"}, {"b", "1.1.0"}, {"c", "3.0.0"}};
    // "a" agrees, since both texts reduce to 1.0.0; "b" differs and is reported; "c" is missing
    // from config, which is no error.
    EXPECT_FALSE(PackageVersion::CheckModulesDiff(config, modules));
    EXPECT_THAT(TakeErrors(),
                ElementsAre("Module 'b' has different versions in packages.config 1.0.0 and modules directory 1.1.0"));
    EXPECT_EQ(config[0].Version, "1.0.0-old");
    // The same call now succeeds, so the first one also brought config up to date. The entry of
    // "a", which already agreed, kept its "-old".
    EXPECT_TRUE(PackageVersion::CheckModulesDiff(config, modules));
}

} // namespace
} // namespace Orvel::ToolKit::PackagesVersionsCollector
