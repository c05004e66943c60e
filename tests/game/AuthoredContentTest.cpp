#include "corvane/core/JsonText.h"
#include "corvane/platform/Files.h"
#include "game/GameFixture.h"

#include <nlohmann/json.hpp>

namespace Orvel::Yumbalo {
namespace {

bool Stores(const TypeInfo& type, std::string_view name) {
    auto isIt = [name](const Member& member) { return member.type && member.storedName == name; };
    return std::ranges::any_of(type.members, isIt) || (type.base && Stores(*type.base, name));
}

/// Checks the components of an object, or of a list of objects, and all below; tells how many that were.
int ExpectKnownFields(const Json& node, const std::string& file) {
    if (!node.is_structured()) return 0;
    int count = 0;
    for (const Json& part : node) count += ExpectKnownFields(part, file);
    if (!node.contains("components")) return count;

    for (const Json& component : node["components"]) {
        const TypeInfo* type = component.is_object() ? FindType(component.value("type", "")) : nullptr;
        if (!type) continue; // a part of a dish, or a class that only a test registers
        ++count;
        for (const auto& [name, value] : component.items())
            EXPECT_TRUE(name == "type" || name == "id" || name == "enabled" || Stores(*type, name))
                << file << ": " << type->name << " has no field \"" << name << '"';
    }
    return count;
}

using AuthoredContentTest = GameTest;

/// The reader passes over names that it doesn't know, so a field that is misspelt or renamed would keep its default.
TEST_F(AuthoredContentTest, NamesOnlyFieldsThatItsComponentsHave) {
    for (const char* folder : {ORVEL_ASSETS, ORVEL_TEST_CONTENT}) {
        int components = 0;
        for (std::filesystem::recursive_directory_iterator file(folder); file != end(file); ++file) {
            const std::filesystem::path& path = file->path();
            if (path.filename() == "node_modules") file.disable_recursion_pending();
            if (path.extension() == ".json") components += ExpectKnownFields(ParseJson(ReadFile(path)), path);
        }
        EXPECT_GT(components, 0) << folder;
    }
}

} // namespace
} // namespace Orvel::Yumbalo
