/*
 * Replaces one stored preference at a time by an odd value, plays a level with it and checks what
 * is stored afterwards. PlayALevel writes the map as preferences.json, runs the game on that
 * folder and reads the file back as a map. Values stay raw JSON text throughout, so quotes and
 * escapes are compared as well.
 */
#include "corvane/TemporaryFolder.h"
#include "corvane/platform/Files.h"
#include "play/AutoPlayer.h"

#include <gmock/gmock.h>
#include <map>
#include <regex>
#include <span>

namespace {

using Values = std::map<std::string, std::string>; // as they stand in the file

/// All that the game stores.
const Values healthy{{"LastLevelIndex", "1"},
                     {"TotalCoins", "500"},
                     {"TutorialPassed", "1"},
                     {"meeting_sessionNumber", R"("7")"},
                     {"miniGameNumberAll", "40"},
                     {"settings_music", R"("\"False\"")"},
                     {"settings_sound", R"("\"False\"")"},
                     {"settings_vibration", R"("\"False\"")"}};

// Put behind the key as they are. Some are valid JSON of the wrong type or beyond the range of an
// int; the lone quote and the bare False make the whole file invalid, and still the other values
// must survive. The order matters, since the slow build takes only the first three.
const std::string oddValues[] = {"-1",   "2147483647", R"("False")", "-2147483648", "3000000000",       "1e999", "0.5",
                                 "true", "null",       "[1, 2]",     R"("")",       R"("\"perhaps\"")", "False"};

/// What is stored after a level that was begun with these values.
Values PlayALevel(const Values& before) {
    TemporaryFolder folder;
    std::string text;
    for (const auto& [key, value] : before) text += (text.empty() ? "{\"" : ", \"") + key + "\": " + value;
    Corvane::WriteNewFile(folder / "preferences.json", text + "}");

    PlayReport report = Play({.dataFolder = folder / ""});
    EXPECT_EQ(report.exitCode, 0);
    EXPECT_THAT(report.stars, testing::ElementsAre(3));

    Values after;
    text = Corvane::ReadFile(folder / "preferences.json");
    // Relies on the game writing one member per line: "TotalCoins": 500, gives the key TotalCoins
    // and the value 500, without the comma.
    const std::regex member("\"(\\w+)\": (.*?),?\n");
    for (std::sregex_iterator each(text.begin(), text.end(), member), end; each != end; ++each)
        after[(*each)[1]] = (*each)[2];
    return after;
}

class OddPreferenceTest : public testing::TestWithParam<Values::value_type> {};

TEST_P(OddPreferenceTest, CostsNeitherTheGameNorAnotherValue) {
    const std::string& oddKey = GetParam().first;
    // The slow build, which sees overflows, takes the values that get furthest into the game.
    for (const std::string& odd : std::span(oddValues).first(LEVELS_TO_PLAY < 30 ? 3 : std::size(oddValues))) {
        SCOPED_TRACE(oddKey + ": " + odd);
        Values before = healthy;
        before[oddKey] = odd;
        const Values after = PlayALevel(before);

        EXPECT_EQ(after.size(), healthy.size()) << "a value is lost, or the table above lacks one";
        for (const auto& [key, value] : after) {
            // These three must have grown after a level. Where the odd value stood, anything above
            // 0 will do, as the old number may have been dropped. The session number goes from 7
            // to 8, and the rest stays as it was.
            const bool counts = key == "LastLevelIndex" || key == "TotalCoins" || key == "miniGameNumberAll";
            if (counts)
                EXPECT_GT(std::stoi(value), key == oddKey ? 0 : std::stoi(before[key])) << key;
            else if (key == "meeting_sessionNumber")
                EXPECT_THAT(value, testing::MatchesRegex(key == oddKey ? R"("[0-9]+")" : R"("8")"));
            else if (key != oddKey)
                EXPECT_EQ(value, before[key]) << key;
        }
    }
}
// The key serves as the test's name, so it may hold only letters, digits and underscores.
INSTANTIATE_TEST_SUITE_P(Keys, OddPreferenceTest, testing::ValuesIn(healthy),
                         [](const auto& info) { return info.param.first; });

} // namespace
