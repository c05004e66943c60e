#pragma once
#include "corvane/core/Object.h"
#include "corvane/core/OrderedMap.h"
#include "scenario/Limits.h"

namespace Orvel::ToolKit::Scenario {

using TextMap = Corvane::OrderedMap<std::string, std::string>;
using ObjectMap = Corvane::OrderedMap<std::string, Corvane::Ref<Corvane::Object>>;

/// The variables of one scope, by their names as a script writes them: "[speed]" for a text, "{jumper}" for an object.
/// With `addBrackets` a name comes without them. Getters give `otherwise` for what is missing or of another kind.
class VariableSet {
public:
    using ObjectRef = Corvane::Ref<Corvane::Object>;

    const TextMap& Texts() const { return texts; }
    const ObjectMap& Objects() const { return objects; }

    std::string GetVar(const std::string& name, const std::string& otherwise = {}, bool addBrackets = false) const;
    int GetIntVar(const std::string& name, int otherwise = 0, bool addBrackets = false) const;
    float GetFloatVar(const std::string& name, float otherwise = 0, bool addBrackets = false) const;
    bool GetBoolVar(const std::string& name, bool otherwise = false, bool addBrackets = false) const;
    ObjectRef GetObjVar(const std::string& name, ObjectRef otherwise = {}, bool addBrackets = false) const;

    // For the program, which no limit stops.
    void SetVar(const std::string& name, std::string text, bool addBrackets = false);
    void SetIntVar(const std::string& name, int value, bool addBrackets = false);
    void SetFloatVar(const std::string& name, float value, bool addBrackets = false);
    void SetBoolVar(const std::string& name, bool value, bool addBrackets = false);
    void SetObjVar(const std::string& name, ObjectRef object, bool addBrackets = false);

    /// For a script: beyond the limits they throw and store nothing.
    void Assign(const std::string& name, std::string text);
    void Assign(const std::string& name, ObjectRef object);

private:
    TextMap texts;
    ObjectMap objects;
    Reservation memory;
};

} // namespace Orvel::ToolKit::Scenario
