/*
 * Walks through the rating menus, the parental gate, the store, the share sheet and the mail form
 * by taps at fixed places. Scripts are put together from small pieces, each a tap or a few with
 * the wait that the next window needs. Play runs them and checks the exit code, and the tests then
 * compare the story and, where the events matter, the diary.
 */
#include "toolkit/PlayPage.h"

#include <gmock/gmock.h>
#include <sstream>

namespace {

using testing::ElementsAre, testing::HasSubstr, testing::StartsWith;

// Answers are places on the screen, not buttons found by name, so a piece works only while its
// window is open.
const std::string yes = "tap 0.606 0.672\nwait 0.8\n", no = "tap 0.394 0.672\nwait 0.8\n";
const std::string agree = "tap 0.556 0.672\nwait 0.8\n", dismiss = "tap 0.76 0.16\nwait 0.8\n";
// One tap per digit. The keys stand in two rows: 1 and 5 are the ends of the upper one at 0.57,
// and 8 and 9 lie in the lower one at 0.69.
const std::string passGate = "tap 0.343 0.57\ntap 0.579 0.69\ntap 0.5 0.69\ntap 0.657 0.57\nwait 0.8\n"; // born in 1985

std::string Action(int index) { return "action " + std::to_string(index) + "\nwait 0.5\n"; }
std::string Shot(const std::string& name) { return "shot pictures/rating_" + name + ".png\n"; }

// The server file makes the gate ask for an age, which passGate answers, and chooses the menu by
// the name of its design.
Toolkit::PageReport Play(const std::string& script, const std::string& design = "yes_no_panda") {
    auto report = Toolkit::PlayPage("Rating", script,
                                    R"({"values": {
        "ztk_sk_parentalGate": {"SourceType": {"RateUs": {"Type": "Age"}}},
        "ztk_rw_rateUs": {"MenuType": {"RateUs": ")" +
                                        design + "\"}}}}");
    EXPECT_EQ(report.exitCode, 0);
    return report;
}

/// The diary's events of the rating and of the gate, each with its first parameter.
std::vector<std::string> Steps(const std::string& diary) {
    std::vector<std::string> steps;
    std::istringstream lines(diary);
    for (std::string line; std::getline(lines, line);) {
        // Finds a text value without parsing the line. The search for the opening quote starts at
        // the colon, past the quotes of the member itself: in {"name":"x"} the member is found at
        // 1, the search starts at 1 + 4 + 2 = 7, and the value begins at 9. The line must have the
        // member.
        auto textOf = [&](const std::string& member) {
            const std::size_t begin = line.find('"', line.find('"' + member + "\":") + member.size() + 2) + 1;
            return line.substr(begin, line.find('"', begin) - begin);
        };
        if (line.find("app_rw_") != line.npos || line.find("openParentalGate") != line.npos)
            steps.push_back(textOf("name") + " " + textOf("value"));
    }
    return steps;
}

TEST(RatingTest, AYesLeadsToTheStoreAndTheShareSheet) {
    // The gate stands before the store and again before the share sheet, so it is passed twice.
    // The run still ends as openStore, though sharing comes last.
    const auto report =
        Play(Action(0) + Shot("yes_no") + yes + passGate + "away 5\nwait 0.5\n" + Shot("share") + agree + passGate);
    EXPECT_THAT(report.story, ElementsAre(StartsWith("Opened: market:"), StartsWith("Opened: mailto:?"),
                                          "The run has ended: openStore"));
    EXPECT_THAT(Steps(report.diary),
                ElementsAre("app_rw_rateUs well", "app_sk_openParentalGate RateUs", "app_rw_rateUs request",
                            "app_rw_rateUs openStore", "app_rw_sharingLink touch", "app_sk_openParentalGate RateUs",
                            "app_rw_sharingLink openMenu"));
}

TEST(RatingTest, ANoLeadsToTheMail) {
    const auto report = Play(Action(0) + no + Shot("contact") + agree + passGate);
    EXPECT_THAT(report.story, ElementsAre(HasSubstr("?subject=Support"), "The run has ended: contactUs"));
    // The escape is the Cyrillic letter that looks like a c. With a Latin c the names would
    // differ.
    EXPECT_THAT(Steps(report.diary),
                ElementsAre("app_rw_rateUs badly", "app_rw_\u0441ontactUs touch", "app_sk_openParentalGate RateUs"));
}

TEST(RatingTest, ThreeStarsAreANoAndFourAYes) {
    const auto three =
        Play(Action(0) + "tap 0.5 0.65\nwait 0.2\n" + Shot("stars") + "wait 0.8\n" + agree + passGate, "stars_panda");
    EXPECT_THAT(three.story, ElementsAre(StartsWith("Opened: mailto:"), "The run has ended: contactUs"));

    // In this design a second tap, at 0.5 0.783, follows the one on the star. The share window is
    // then dismissed, so no mail is opened after the store.
    const auto four = Play(Action(0) + "tap 0.584 0.56\nwait 1\n" + Shot("stars_ok") + "tap 0.5 0.783\nwait 0.8\n" +
                               passGate + dismiss,
                           "stars_ok_panda");
    EXPECT_THAT(four.story, ElementsAre(StartsWith("Opened: market:"), "The run has ended: openStore"));
}

TEST(RatingTest, TheMenuMayComeAfterTwoGamesAndOnlyATouchBesideItClosesIt) {
    const std::string onPanda = "tap 0.37 0.42\nwait 0.2\n", onRibbon = "tap 0.5 0.08\nwait 0.2\n";
    // The third finish hits the dark screen: it closes the menu and counts no game, so the last
    // ask gets NotEnoughGames.
    const std::string finish = Action(4), ask = Action(5);
    // The third game's button lies under the dark screen.
    EXPECT_THAT(Play(finish + ask + finish + ask + onPanda + onRibbon + finish + ask).story,
                ElementsAre("Finished games: 1", "May it come? DisturbingNewUser", "Finished games: 2",
                            "May it come? Success", "The run has ended: close", "May it come? NotEnoughGames"));
}

TEST(RatingTest, TheOtherMenusOpenByThemselves) {
    // In the exit form the place of yes tells "Closed" and that of no "Quit", so the form is
    // opened twice, with the quitting answer last.
    EXPECT_THAT(Play(Action(1) + agree + Action(2) + dismiss + Action(3) + Shot("exit") + yes + Action(3) + no).story,
                ElementsAre("contact_now_rabbit: touch", "share_panda: close", "Exit form: Closed", "Exit form: Quit"));
}

} // namespace
