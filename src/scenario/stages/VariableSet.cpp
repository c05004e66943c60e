/*
 * Keeps the text and object variables of a scope and counts the memory they take. Numbers and
 * flags are stored as texts, so their getters and setters go through `GetVar` and `SetVar`. A
 * script's `Assign` checks the limits first and then uses the same setters as the program, so the
 * count is kept in one place for both.
 */
#include "scenario/stages/VariableSet.h"

#include "foundation/text/ConversionExtensions.h"
#include "scenario/text/Numbers.h"

namespace Orvel::ToolKit::Scenario {

using namespace Corvane;

static std::string TextKey(const std::string& name, bool addBrackets) { return addBrackets ? '[' + name + ']' : name; }
static std::string ObjectKey(const std::string& name, bool addBraces) { return addBraces ? '{' + name + '}' : name; }

/// A map has each key twice, and about this much around them.
static std::size_t BytesOfKey(const std::string& key) { return 2 * key.size() + 128; }

std::string VariableSet::GetVar(const std::string& name, const std::string& otherwise, bool addBrackets) const {
    const std::string* text = texts.Find(TextKey(name, addBrackets));
    return text ? *text : otherwise;
}
int VariableSet::GetIntVar(const std::string& name, int otherwise, bool addBrackets) const {
    return TryFromText<int>(GetVar(name, "", addBrackets)).value_or(otherwise);
}
float VariableSet::GetFloatVar(const std::string& name, float otherwise, bool addBrackets) const {
    return FloatFromText(GetVar(name, "", addBrackets)).value_or(otherwise);
}
bool VariableSet::GetBoolVar(const std::string& name, bool otherwise, bool addBrackets) const {
    // A flag is read as an integer, the way `SetBoolVar` writes it, so a text that is no integer
    // gives `otherwise`.
    return ToBool(GetIntVar(name, ToInt(otherwise), addBrackets));
}
Ref<Object> VariableSet::GetObjVar(const std::string& name, ObjectRef otherwise, bool addBrackets) const {
    const ObjectRef* object = objects.Find(ObjectKey(name, addBrackets));
    return object ? *object : otherwise;
}

void VariableSet::SetVar(const std::string& name, std::string text, bool addBrackets) {
    const std::string key = TextKey(name, addBrackets);
    // A key is counted once, when it is new: "[speed]" takes 2 * 7 + 128 = 142 bytes.
    if (!texts.Contains(key)) memory.Change(BytesOfKey(key));
    std::string& stored = texts[key];
    // Must come before the swap, while `stored` still has the old size.
    memory.Change(text.size(), stored.size());
    stored.swap(text); // an assignment could keep the room of a longer text
}
void VariableSet::SetIntVar(const std::string& name, int value, bool addBrackets) {
    SetVar(name, std::to_string(value), addBrackets);
}
void VariableSet::SetFloatVar(const std::string& name, float value, bool addBrackets) {
    SetVar(name, NumberText(value), addBrackets);
}
void VariableSet::SetBoolVar(const std::string& name, bool value, bool addBrackets) {
    SetIntVar(name, ToInt(value), addBrackets);
}
void VariableSet::SetObjVar(const std::string& name, ObjectRef object, bool addBrackets) {
    const std::string key = ObjectKey(name, addBrackets);
    if (!objects.Contains(key)) memory.Change(BytesOfKey(key));
    objects[key] = object;
}

void VariableSet::Assign(const std::string& name, std::string text) {
    Limits::CheckLength(text);
    // A new "[speed]" with "10" needs 142 + 2 = 144 bytes; going from "10" to "2500" needs 2 more,
    // and a shorter text none. The checks come before `SetVar`, so a throw leaves the old value.
    if (const std::string* stored = texts.Find(name); !stored) {
        Limits::Variables.Check(texts.Size() + 1);
        Reservation::Require(BytesOfKey(name) + text.size());
    } else if (text.size() > stored->size()) {
        Reservation::Require(text.size() - stored->size());
    }
    SetVar(name, std::move(text));
}

void VariableSet::Assign(const std::string& name, ObjectRef object) {
    // Another object for a known key changes neither the number of variables nor the counted
    // memory, so it passes without a check.
    if (!objects.Contains(name)) {
        Limits::Variables.Check(objects.Size() + 1);
        Reservation::Require(BytesOfKey(name));
    }
    SetObjVar(name, object);
}

} // namespace Orvel::ToolKit::Scenario
