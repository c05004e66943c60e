/*
 * Checks the helpers that read XML into records, write records as JSON, tell a record's fields
 * from its properties and sign text. The three record types supply the cases: defaults, lists,
 * optional values, nesting and a method listed beside the fields. Where files are read, they are
 * first written into the content folder of the fixture.
 */
#include "corvane/ContentFixture.h"
#include "corvane/assets/Content.h"
#include "corvane/core/Register.h"
#include "storage/helpers/JsonHelper.h"
#include "storage/helpers/ReflectionHelper.h"
#include "storage/helpers/SignatureHelper.h"
#include "storage/helpers/XmlHelper.h"

#include <pugixml.hpp>

using namespace Corvane;
using namespace testing;

namespace Orvel::ToolKit::Storage {
namespace {

// A course holds courses of its own kind, which lets one type serve for both ordinary and
// excessive nesting.
struct Course {
    FIELDS(Course, code, isHot, price, courses)
    std::string code;
    bool isHot = false;
    std::optional<float> price;
    std::vector<Course> courses;
};
struct Menu {
    FIELDS(Menu, title, tables, first, last, Seats)
    std::string title = "none";
    std::vector<int> tables;
    Course first;
    std::optional<Course> last;
    int Seats() const { return 4; }
};
struct Row {
    // The text in note looks like an empty id property, so cutting properties out of the written
    // JSON by a plain search would damage it.
    FIELDS(Row, id, CreatedAt, version, note, deleted, updatedAt)
    std::string id, CreatedAt = "2026-01-01T10:00:00.5Z", version = "AB0=", note = R"("id":"",)";
    bool deleted = false;
    std::string updatedAt = "2026";
};

class HelpersTest : public ContentTest {
protected:
    HelpersTest() { Register<Menu, Row>(); }
};

TEST_F(HelpersTest, XmlTakesItsKindsFromTheRecord) {
    // Repeated tags fill a list even with other tags between them, and blanks around a number are
    // skipped. The title inside the unknown tag is not taken for the menu's own. "007" keeps its
    // zeros because code is a string.
    const auto menu = XmlHelper::FromXml<Menu>(R"(<?xml version="1.0"?><Menu>
        <tables> 4 </tables> <unknown><title>no</title></unknown> <tables>5</tables>
        <first><code>007</code><isHot>true</isHot>
            <courses><code>1</code><courses><price>1.5</price></courses></courses></first>
        <last><code>a &amp; b</code></last></Menu>)");
    EXPECT_EQ(menu.title, "none");
    EXPECT_THAT(menu.tables, ElementsAre(4, 5));
    const auto innermost = FieldsAre("", false, 1.5f, IsEmpty());
    EXPECT_THAT(menu.first, FieldsAre("007", true, std::nullopt,
                                      ElementsAre(FieldsAre("1", false, std::nullopt, ElementsAre(innermost)))));
    EXPECT_EQ(menu.last.value().code, "a & b");
}

TEST_F(HelpersTest, XmlFollowsNoEntityAndRefusesWhatDoesNotFit) {
    EXPECT_EQ(XmlHelper::FromXml<Menu>(R"(<!DOCTYPE m [<!ENTITY x SYSTEM "file:///etc/passwd">]>
                                          <m><title>&x;</title></m>)")
                  .title,
              "&x;");
    // Ten thousand levels have to end in an error and not in an overflow of the stack.
    std::string deep;
    for (const char* tag : {"<courses>", "</courses>"})
        for (int i = 0; i < 10'000; ++i) deep += tag;
    for (const std::string& inner : {"<first>" + deep + "</first>", {"<tables>many</tables>"}, {"<title>"}})
        EXPECT_THROW(XmlHelper::FromXml<Menu>("<m>" + inner + "</m>"), Error) << inner.substr(0, 30);
}

TEST_F(HelpersTest, XmlFilesComeFromTheContentOnly) {
    WriteContent("menus/lunch.xml", "<lunch/>");
    EXPECT_STREQ(XmlHelper::LoadResourceDocument("menus/lunch")->first_child().name(), "lunch");
    EXPECT_THROW(XmlHelper::LoadAsset("/etc/passwd", ""), NoSuchContent);
}

TEST_F(HelpersTest, WhatAServerFillsInIsLeftOut) {
    EXPECT_EQ(JsonHelper::ToJsonExcludingSystemProperties(Row()), R"({"note":"\"id\":\"\",","updatedAt":"2026"})");
    // An empty id is left out, one with a value stays.
    EXPECT_THAT(JsonHelper::ToJsonExcludingSystemProperties(Row{.id = "7"}), StartsWith(R"({"id":"7",)"));
}

TEST_F(HelpersTest, FieldsAndPropertiesAreToldApart) {
    Menu menu;
    using namespace ReflectionHelper;
    EXPECT_TRUE(HasField(menu, "title") && HasProperty(menu, "Seats"));
    // Names are compared with their case, so "Title" is not found.
    EXPECT_FALSE(HasField(menu, "Seats") || HasProperty(menu, "title") || HasField(menu, "Title"));
}

TEST_F(HelpersTest, ASignatureIsThatOfRfc4231) {
    // The result is the 32 bytes of HMAC-SHA-256 as Base64, 44 characters long, not as
    // hexadecimal.
    EXPECT_EQ(SignatureHelper::Sign("Jefe", "what do ya want for nothing?"),
              "W9zBRr9gdU5qBCQmCJV1x1oAPwidJzmDnexYuWTsOEM=");
}

} // namespace
} // namespace Orvel::ToolKit::Storage
