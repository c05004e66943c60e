/*
 * Saves values through the prefs interface and reads them back, then looks into Preferences
 * itself, where each lies as JSON text under the two parts of its key joined by an underscore.
 */
#include "framework/vizu_services/KeyValuePrefsService.h"

#include <gtest/gtest.h>

using namespace Orvel::Template::Vizu;
using namespace Corvane;

TEST(KeyValuePrefsService, KeepsJsonTexts) {
    KeyValuePrefsService service;
    IPrefsService& prefs = service;
    DataKey number{"meeting", "sessionNumber"}, flag{"PrivacyView", "NeedShow"}, text{"", "text"};

    EXPECT_EQ(prefs.Load<int>(number), 0);
    EXPECT_EQ(prefs.Load(flag, true), true);
    prefs.Save(number, 3);
    prefs.Save(flag, false);
    prefs.Save<std::string>(text, "a \"b\"");
    EXPECT_EQ(prefs.Load(number, 5), 3);
    EXPECT_EQ(prefs.Load(flag, true), false);
    EXPECT_EQ(prefs.Load<std::string>(text), "a \"b\"");
    // The stored text is no number, so the default comes back instead of an error.
    EXPECT_EQ(prefs.Load(text, 7), 7);

    EXPECT_EQ(Preferences::Get("meeting_sessionNumber", std::string()), "3");
    EXPECT_EQ(Preferences::Get("PrivacyView_NeedShow", std::string()), "false");
    EXPECT_EQ(Preferences::Get("_text", std::string()), R"("a \"b\"")");
    Preferences::Close();
}
