#include "corvane/scene/SceneReader.h"

#include "corvane/core/JsonValue.h"
#include "corvane/scene/ElementRect.h"
#include "corvane/scene/Layers.h"
#include "corvane/scene/World.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace Corvane {

/// Hands on what a node gives under a name, if anything; errors say whose value it was.
template<class Use> static void IfGiven(const SceneObject& object, const Json& node, const char* name, Use use) {
    auto value = node.find(name);
    if (value == node.end() || value->is_null()) return;
    try {
        use(*value);
    } catch (const Error& error) {
        throw Error(object.name + ": " + name + ": " + error.what());
    }
}

std::vector<SceneObject*> SceneReader::Read(const Json& objects) {
    try {
        if (objects.is_array())
            for (const Json& node : objects) Make(node, nullptr);
        else
            Make(objects, nullptr);
        for (const Values& each : values) {
            try {
                const TypeInfo& type = *each.component->Type();
                ReadFields(type, type.fromObject(each.component), *each.from, *this);
            } catch (const std::exception& error) {
                throw Error(each.component->Owner().name + ": " + error.what());
            }
        }
    } catch (...) {
        for (SceneObject* root : roots) world->Destroy(root);
        throw;
    }
    for (SceneObject* root : roots) root->transform->OnParentChanged();
    HandOverOrigin();
    return roots;
}

void SceneReader::HandOverOrigin() {
    if (scene.isLoaded) scene.hold = origin;
    for (SceneObject* root : roots)
        root->Visit(Search::InactiveToo, [this](SceneObject& object) {
            object.origin = origin.Origin();
            object.hold = origin;
        });
}

Object& SceneReader::Resolve(const std::string& reference, const TypeInfo* wanted) {
    if (!reference.starts_with('#')) return Assets::Find(origin, reference, wanted);
    auto found = byId.find(reference.substr(1));
    if (found == byId.end()) throw Error("nothing here has the id " + reference);
    return *found->second;
}

void SceneReader::NoteId(const Json& node, Object& object) {
    auto id = node.find("id");
    if (id == node.end()) return;
    if (!byId.try_emplace(id->get<std::string>(), &object).second) throw Error("two have the id " + id->dump());
}

SceneObject& SceneReader::Begin(const Json& node, Transform* parent) {
    std::string name = node.value("name", "");
    if (auto address = node.find("template"); address != node.end()) {
        auto& source = Assets::FindTemplate(origin, address->get<std::string>());
        SceneObject& copy = world->CopyAsleep(source, parent, scene);
        copy.name = name.empty() ? source.name : name;
        return copy;
    }
    if (name.empty()) throw Error("an object without a name");
    const TypeInfo& transformType = node.contains("rect") ? TypeOf<ElementRect>() : TypeOf<Transform>();
    return world->CreateAsleep(std::move(name), parent, scene, transformType);
}

void SceneReader::Make(const Json& node, Transform* parent) {
    SceneObject& object = Begin(node, parent);
    if (!parent) roots.push_back(&object);
    Fill(object, node);
}

void SceneReader::Fill(SceneObject& object, const Json& node) {
    NoteId(node, object);
    using namespace JsonValue;
    IfGiven(object, node, "active", [&](const Json& value) { object.switchedOn = AsBool(value); });
    IfGiven(object, node, "tag", [&](const Json& value) { object.tag = AsText(value); });
    IfGiven(object, node, "layer",
            [&](const Json& value) { object.layer = int(AsWhole(value, 0, Layers::Count - 1)); });
    values.push_back({object.transform, &node});
    if (auto rect = node.find("rect"); rect != node.end()) values.push_back({object.transform, &*rect});
    if (auto list = node.find("components"); list != node.end()) MakeComponents(object, *list);
    if (auto list = node.find("children"); list != node.end()) MakeChildren(object, *list);
}

void SceneReader::MakeComponents(SceneObject& object, const Json& list) {
    std::vector<Component*> there = object.components; // those of a template
    for (const Json& node : list) {
        std::string typeName = node.value("type", "");
        const TypeInfo* type = FindType(typeName);
        if (!type) throw Error(object.name + ": there is no component \"" + typeName + "\"");
        auto known = std::ranges::find(there, type, &Component::Type);
        Component* component = known == there.end() ? &object.AddAsleep(*type) : *known;
        if (known != there.end()) there.erase(known);
        NoteId(node, *component);
        values.push_back({component, &node});
    }
}

void SceneReader::MakeChildren(SceneObject& object, const Json& list) {
    std::vector<Transform*> there = object.transform->Children();
    for (const Json& node : list) {
        std::string name = node.value("name", "");
        auto known = std::ranges::find(there, name, [](Transform* child) { return child->Owner().name; });
        if (known == there.end() || node.contains("template")) {
            Make(node, object.transform);
            continue;
        }
        SceneObject& child = (*known)->Owner();
        there.erase(known);
        Fill(child, node);
    }
}

} // namespace Corvane
