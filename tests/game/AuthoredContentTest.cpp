#include "corvane/animation/Animation.h"
#include "corvane/assets/Content.h"
#include "corvane/core/JsonText.h"
#include "corvane/core/Members.h"
#include "corvane/platform/Files.h"
#include "corvane/text/Translation.h"
#include "foundation/scene/GameObjectExtensions.h"
#include "game/GameFixture.h"
#include "game/chef_table/ChefDishesManager.h"
#include "game/levels/LevelRecords.h"

#include <nlohmann/json.hpp>

namespace Orvel::Yumbalo {
namespace {

using testing::Contains;
using testing::IsEmpty;
using testing::IsSupersetOf;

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

/// Also in bundles, where the reader passes over names that it doesn't know.
TEST_F(AuthoredContentTest, NamesOnlyFieldsThatItsComponentsHave) {
    for (const char* folder : {ORVEL_ASSETS, ORVEL_TEST_CONTENT, ORVEL_ASSETS "/../samples/bundles"}) {
        int components = 0;
        for (std::filesystem::recursive_directory_iterator file(folder); file != end(file); ++file) {
            const std::filesystem::path& path = file->path();
            if (path.filename() == "node_modules") file.disable_recursion_pending();
            if (path.extension() == ".json") components += ExpectKnownFields(ParseJson(ReadFile(path)), path);
        }
        EXPECT_GT(components, 0) << folder;
    }
}

/// Wherever they lie.
std::vector<std::string> AddressesOfTemplates() {
    std::vector<std::string> addresses = Assets::Below("");
    std::erase_if(addresses, [](const std::string& address) {
        const Json data = Content::ReadJson(address + ".json");
        return !data.contains("name") || !(data.contains("components") || data.contains("template"));
    });
    return addresses;
}

TEST_F(AuthoredContentTest, EveryTemplateCanBeReadAndItsClipsFindWhatTheyMove) {
    const std::vector<std::string> addresses = AddressesOfTemplates();
    EXPECT_THAT(addresses, IsSupersetOf({"SettingsPopup", "templates/Coin"}));
    for (const std::string& address : addresses) {
        SceneObject* root = nullptr;
        EXPECT_NO_THROW(root = &Assets::Get<SceneObject>(address)) << address;
        if (!root) continue;
        for (const Animation* animation : root->GetAllInChildren<Animation>(Search::InactiveToo))
            for (const Ref<AnimationClip>& clip : animation->clips)
                for (const ClipTrack& track : clip->tracks) {
                    const std::string name = track.path.substr(track.path.rfind('/') + 1);
                    EXPECT_TRUE(name.empty() || ToolKit::FindChild(animation->Owner(), name))
                        << address << ": " << clip->name << " moves \"" << track.path << '"';
                }
    }
    EXPECT_THAT(TakeLines(), IsEmpty()) << "for example a label whose term has no text";
}

TEST_F(AuthoredContentTest, EachDishOfABossCanBeMadeFromWhatRidesOnTheLowerBelt) {
    auto& table =
        *Assets::Get<SceneObject>("templates/ChefTable").GetInChildren<ChefDishesManager>(Search::InactiveToo);
    const auto& recipes = *FindField<std::vector<ChefDishConfig>>(table, "dishes");
    for (const Ref<LevelSettings>& level : Assets::Get<LevelContainer>("settings/Levels").levels) {
        if (!level->generalConfig.bossLevel) continue;
        for (const Ref<Sprite>& dish : level->conveyorConfig.topFoodSet->foodItems) {
            const std::string where = level->name + ": " + dish->name;
            auto recipe = std::ranges::find(recipes, dish->name, &ChefDishConfig::key);
            ASSERT_NE(recipe, recipes.end()) << where << " has no recipe";
            EXPECT_EQ(&recipe->dish->Dish(), dish.Get()) << where << " becomes another dish";
            EXPECT_EQ(recipe->dish->Components().size(), 3u) << where;
            for (const Ref<DishComponent>& component : recipe->dish->Components())
                EXPECT_THAT(level->conveyorConfig.bottomFoodSet->foodItems, Contains(&component->ArtSprite())) << where;
        }
    }
}

TEST_F(AuthoredContentTest, EachSceneWithANumberIsThere) {
    for (const Json& name : Content::ReadJson("scenes.json"))
        EXPECT_TRUE(Content::Has("scenes/" + name.get<std::string>() + ".json")) << name;
}

TEST_F(AuthoredContentTest, EveryLanguageHasAllTexts) {
    const auto& english = Assets::Get<Translation>("texts/en").texts;
    for (const std::string& address : Assets::Below("texts"))
        for (const auto& [term, text] : english)
            EXPECT_TRUE(Assets::Get<Translation>(address).texts.Find(term)) << address << " lacks " << term;
}

} // namespace
} // namespace Orvel::Yumbalo
