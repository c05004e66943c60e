/*
 * Reads the content that the game ships and fails where a file names something that isn't there.
 * The first test walks the raw JSON of whole folders, while the others load assets the way the
 * game does and follow their references: clips to the objects they move, dishes to recipes and
 * ingredients, scene names to files, terms to translations. Most checks report and go on, so one
 * run lists many mistakes, and the messages name the file or asset to mend.
 */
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

using testing::IsEmpty;
using testing::IsSupersetOf;

// Compares the stored names, which are what a file has to use, and climbs from a type to its base
// until one fits or no base is left.
bool Stores(const TypeInfo& type, std::string_view name) {
    auto isIt = [name](const Member& member) { return member.type && member.storedName == name; };
    return std::ranges::any_of(type.members, isIt) || (type.base && Stores(*type.base, name));
}

/// Checks the components of an object, or of a list of objects, and all below; tells how many that were.
int ExpectKnownFields(const Json& node, const std::string& file) {
    // Numbers, texts and null end the descent here; null is also what ReadJson returns for a file
    // it couldn't read.
    if (!node.is_structured()) return 0;
    int count = 0;
    // Going through an object gives its values, so children are found under whatever name they
    // lie.
    for (const Json& part : node) count += ExpectKnownFields(part, file);
    if (!node.contains("components")) return count;

    for (const Json& component : node["components"]) {
        // value() would throw on anything but an object, hence the check before it.
        const TypeInfo* type = component.is_object() ? FindType(component.value("type", "")) : nullptr;
        if (!type) continue; // a part of a dish, or a class that only a test registers
        ++count;
        for (const auto& [name, value] : component.items())
            EXPECT_TRUE(name == "type" || name == "id" || name == "enabled" || Stores(*type, name))
                << file << ": " << type->name << " has no field \"" << name << '"';
    }
    return count;
}

/// What a file holds, or nothing and a failure that names it.
Json ReadJson(const std::filesystem::path& file) {
    try {
        return ParseJson(ReadFile(file));
    } catch (const std::exception& error) {
        ADD_FAILURE() << file << ": " << error.what();
        // The failure is already recorded; the empty result lets the walk go on to the next file.
        return {};
    }
}

using AuthoredContentTest = GameTest;

/// Also in bundles, where the reader passes over names that it doesn't know.
TEST_F(AuthoredContentTest, NamesOnlyFieldsThatItsComponentsHave) {
    for (const char* folder : {ORVEL_ASSETS, ORVEL_TEST_CONTENT, ORVEL_ASSETS "/../samples/bundles"}) {
        int components = 0;
        for (std::filesystem::recursive_directory_iterator file(folder); file != end(file); ++file) {
            const std::filesystem::path& path = file->path();
            // Has to be said before the loop's next step, which would otherwise enter the folder.
            if (path.filename() == "node_modules") file.disable_recursion_pending();
            if (path.extension() == ".json") components += ExpectKnownFields(ReadJson(path), path);
        }
        // A folder without any known component would pass unnoticed, so each has to yield at least
        // one.
        EXPECT_GT(components, 0) << folder;
    }
}

/// Wherever they lie.
std::vector<std::string> AddressesOfTemplates() {
    std::vector<std::string> addresses = Assets::Below("");
    std::erase_if(addresses, [](const std::string& address) {
        const Json data = Content::ReadJson(address + ".json");
        // A template has a name and either components of its own or another template to build on;
        // other assets are dropped from the list.
        return !data.contains("name") || !(data.contains("components") || data.contains("template"));
    });
    return addresses;
}

TEST_F(AuthoredContentTest, EveryTemplateCanBeReadAndItsClipsFindWhatTheyMove) {
    const std::vector<std::string> addresses = AddressesOfTemplates();
    // Two known addresses, one of them in a subfolder, guard against a search that finds too
    // little and lets the loop pass.
    EXPECT_THAT(addresses, IsSupersetOf({"SettingsPopup", "templates/Coin"}));
    for (const std::string& address : addresses) {
        // Stays null if loading throws; the failure is noted, and the rest is skipped for this
        // address.
        SceneObject* root = nullptr;
        EXPECT_NO_THROW(root = &Assets::Get<SceneObject>(address)) << address;
        // Taking the lines after each template ties a complaint to the address that caused it.
        EXPECT_THAT(TakeLines(), IsEmpty()) << address << ", for example a label whose term has no text";
        if (!root) continue;
        for (const Animation* animation : root->GetAllInChildren<Animation>(Search::InactiveToo))
            for (const Ref<AnimationClip>& clip : animation->clips)
                for (const ClipTrack& track : clip->tracks) {
                    // The last part of the path: Body/Arm gives Arm. Without a slash rfind gives
                    // npos, and npos + 1 is 0, so the whole path is taken. An empty path passes
                    // without a search.
                    const std::string name = track.path.substr(track.path.rfind('/') + 1);
                    EXPECT_TRUE(name.empty() || ToolKit::FindChild(animation->Owner(), name))
                        << address << ": " << clip->name << " moves \"" << track.path << '"';
                }
    }
}

bool Has(const FoodSet& set, const std::string& food) {
    return std::ranges::any_of(set.foodItems, [&](const Ref<Sprite>& item) { return item->name == food; });
}

TEST_F(AuthoredContentTest, EachDishOfABossCanBeMadeFromWhatRidesOnTheLowerBelt) {
    auto& table =
        *Assets::Get<SceneObject>("templates/ChefTable").GetInChildren<ChefDishesManager>(Search::InactiveToo);
    // The recipes are read from the table's field by its stored name, so they are the ones the
    // game itself will use.
    const auto& recipes = *FindField<std::vector<ChefDishConfig>>(table, "dishes");
    const auto& container = Assets::Get<LevelContainer>("settings/Levels");
    CheckLevels(container);
    for (const Ref<LevelSettings>& level : container.levels) {
        // Other levels order no dishes that have to be assembled from the belt.
        if (!level->generalConfig.bossLevel) continue;
        // The upper set holds the dishes that are ordered, the lower one the parts that ride past.
        const FoodSet &orders = *level->conveyorConfig.topFoodSet, &belt = *level->conveyorConfig.bottomFoodSet;
        for (const Ref<Sprite>& dish : orders.foodItems) {
            const std::string where = orders.address + ".json: \"" + dish->name + "\" ";
            // Recipes are matched by key, which has to equal the name of the dish's sprite.
            auto recipe = std::ranges::find(recipes, dish->name, &ChefDishConfig::key);
            if (recipe == recipes.end()) {
                ADD_FAILURE() << where << "has no recipe in the \"dishes\" of templates/ChefTable.json";
                // Without a recipe there is nothing to follow in the checks below.
                continue;
            }
            const std::string made = "by its template \"" + recipe->dish->Owner().name + '"';
            // A recipe may be filed under one dish and build another, so the template's own dish
            // is compared as well.
            EXPECT_EQ(recipe->dish->Dish().name, dish->name) << where << "becomes another dish " << made;
            EXPECT_EQ(recipe->dish->Components().size(), 3u) << where << made;
            // One part missing from the belt is enough to make the level impossible to win.
            for (const Ref<DishComponent>& component : recipe->dish->Components())
                EXPECT_TRUE(Has(belt, component->ComponentName()))
                    << where << "needs \"" << component->ComponentName() << "\", which " << belt.address
                    << ".json lacks: " << level->name << " can't be won";
        }
    }
}

TEST_F(AuthoredContentTest, EachSceneWithANumberIsThere) {
    // The list holds bare names; folder and ending are added here.
    for (const Json& name : Content::ReadJson("scenes.json"))
        EXPECT_TRUE(Content::Has("scenes/" + name.get<std::string>() + ".json")) << "scenes.json names " << name;
}

TEST_F(AuthoredContentTest, EveryLanguageHasAllTexts) {
    // English is the measure: a term that another language lacks is reported, one that English
    // lacks is not.
    const auto& english = Assets::Get<Translation>("texts/en").texts;
    for (const std::string& address : Assets::Below("texts"))
        for (const auto& [term, text] : english)
            EXPECT_TRUE(Assets::Get<Translation>(address).texts.Find(term)) << address << " lacks " << term;
}

} // namespace
} // namespace Orvel::Yumbalo
