/*
 * Turns a tree of data into objects of a scene in two passes. First Make, Fill and their helpers
 * create objects and components, note the ids, and queue in `values` which node fills which
 * component. Then Read goes through that queue and sets the fields, passing the reader itself
 * along to resolve references and judge names, so an object may refer to one that comes later in
 * the data. If something fails, the roots made so far are doomed; otherwise the origin is handed
 * to all objects.
 */
#include "corvane/scene/SceneReader.h"

#include "corvane/bundles/BundleTypes.h"
#include "corvane/core/JsonValue.h"
#include "corvane/scene/ElementRect.h"
#include "corvane/scene/Layers.h"
#include "corvane/scene/World.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace Corvane {

using namespace JsonValue;

/// What a node gives under a name, or null; a null in the data gives nothing.
static const Json* Given(const Json& node, const char* name) {
    if (!IsMap(node))
        throw Error("an object or a component has named values, but here is " + std::string(node.type_name()));
    const Json* value = Find(node, name, TextComparison::Exact);
    return value && !IsNull(*value) ? value : nullptr;
}

/// Hands on what a node gives under a name, if anything; errors say whose value it was.
template<class Use> static void IfGiven(const std::string& owner, const Json& node, const char* name, Use use) {
    try {
        if (const Json* value = Given(node, name)) use(*value);
    } catch (const Error& error) {
        // The parts add up from the outside in: a rect given for a copy that has none reads
        // "Plate: rect: it has none in its template".
        throw Error((owner.empty() ? "" : owner + ": ") + name + ": " + error.what());
    }
}

/// Empty when it isn't given, and so is the list below.
static std::string TextOf(const std::string& owner, const Json& node, const char* name) {
    std::string text;
    IfGiven(owner, node, name, [&](const Json& value) { text = AsText(value); });
    return text;
}
static std::vector<const Json*> NodesOf(const std::string& owner, const Json& node, const char* name) {
    std::vector<const Json*> nodes;
    IfGiven(owner, node, name, [&](const Json& list) {
        for (std::size_t i = 0, count = ListSize(list); i < count; ++i)
            if (!IsNull(list[i])) nodes.push_back(&list[i]);
    });
    return nodes;
}

// Meant for one call per reader: `values`, `byId` and `roots` are filled here and not emptied
// again.
std::vector<SceneObject*> SceneReader::Read(const Json& objects) {
    try {
        if (objects.is_array()) {
            for (const Json& node : objects)
                if (!IsNull(node)) Make(node, nullptr);
        } else {
            Make(objects, nullptr);
        }
        for (const Values& each : values) {
            try {
                const TypeInfo& type = *each.component->Type();
                ReadFields(type, type.fromObject(each.component), *each.from, *this);
            } catch (const std::exception& error) {
                throw Error(each.component->Owner().name + ": " + error.what());
            }
        }
        // Admit has seen the types that the data names. Components that came with a copied
        // template have not passed it, so the finished roots are looked at as a whole.
        if (Assets::SourceOf(origin).IsForeign())
            for (const SceneObject* root : roots) RequireAllowedInBundles(*root);
    } catch (...) {
        // Destroy puts them on the world's list, and the next DestroyDoomed takes them with all
        // below.
        for (SceneObject* root : roots) world->Destroy(root);
        throw;
    }
    for (SceneObject* root : roots) root->transform->OnParentChanged();
    HandOverOrigin();
    return roots;
}

void SceneReader::HandOverOrigin() {
    if (scene.isLoaded) scene.hold = origin;
    TimeAllowance* allowance = Assets::SourceOf(origin).Allowance();
    for (SceneObject* root : roots)
        root->Visit(Search::InactiveToo, [&](SceneObject& object) {
            // A copied template brought its own origin and allowance along; from here on the file
            // that placed it counts instead, for BundleOf as for the time it uses.
            for (Component* component : object.components) component->allowance = allowance;
            object.origin = origin.Origin();
            object.hold = origin;
        });
}

Object& SceneReader::Resolve(const std::string& reference, const TypeInfo* wanted) {
    // "#plate" is looked up as "plate" among the ids of objects and components alike; what has no
    // "#" in front goes to the assets.
    if (!reference.starts_with('#')) return Assets::Find(origin, reference, wanted);
    auto found = byId.find(reference.substr(1));
    if (found == byId.end()) throw Error("nothing here has the id " + reference);
    return *found->second;
}

const AssetSource* SceneReader::BundleOf(const SceneObject& object) {
    const AssetSource* source = object.origin ? &Assets::SourceOf(AssetHold(object.origin)) : nullptr;
    return source && source->IsForeign() ? source : nullptr;
}

void SceneReader::Admit(const TypeInfo& type) const {
    if (Assets::SourceOf(origin).IsForeign()) RequireAllowedInBundles(type);
}

/// What the reader itself takes from the data of an object or a component, beside their fields.
static bool IsOwnName(const TypeInfo& type, std::string_view name) {
    using Names = std::initializer_list<std::string_view>;
    // The node of an object is also read as the fields of its transform, so these names turn up
    // there and must not count as unknown.
    static constexpr Names ofObject{"name", "id",       "active",     "tag",     "layer",
                                    "rect", "template", "components", "children"};
    static constexpr Names ofComponent{"type", "id"};
    if (type.Is(TypeOf<Transform>())) return std::ranges::count(ofObject, name);
    return type.Is(TypeOf<Component>()) && std::ranges::count(ofComponent, name);
}

void SceneReader::OnUnknownName(const TypeInfo& type, const std::string& name) const {
    if (Assets::SourceOf(origin).IsForeign() || IsOwnName(type, name)) return;
    throw Error(std::string(type.name) + " has no \"" + name + '"');
}

void SceneReader::NoteId(const Json& node, Object& object) {
    std::string id = TextOf(object.name, node, "id");
    if (!id.empty() && !byId.try_emplace(id, &object).second) throw Error("two have the id \"" + id + "\"");
}

SceneObject& SceneReader::Begin(const Json& node, Transform* parent) {
    std::string name = TextOf(parent ? parent->Owner().name : "", node, "name");
    if (Given(node, "template")) {
        auto& source = Assets::FindTemplate(origin, TextOf(name, node, "template"));
        SceneObject& copy = world->CopyAsleep(source, parent, scene);
        // Without a name of its own the copy is called like the template, with no "(Clone)" behind
        // it as World::Copy would add.
        copy.name = name.empty() ? source.name : name;
        return copy;
    }
    if (name.empty()) throw Error("an object without a name");
    // Decided now, because a transform is made with its object and stays with it.
    const TypeInfo& transformType = Given(node, "rect") ? TypeOf<ElementRect>() : TypeOf<Transform>();
    return world->CreateAsleep(std::move(name), parent, scene, transformType);
}

void SceneReader::Make(const Json& node, Transform* parent) {
    SceneObject& object = Begin(node, parent);
    // Noted before Fill, so that Read can destroy it if Fill throws.
    if (!parent) roots.push_back(&object);
    Fill(object, node);
}

void SceneReader::Fill(SceneObject& object, const Json& node) {
    NoteId(node, object);
    IfGiven(object.name, node, "active", [&](const Json& value) { object.switchedOn = AsBool(value); });
    IfGiven(object.name, node, "tag", [&](const Json& value) { object.tag = AsText(value); });
    IfGiven(object.name, node, "layer",
            [&](const Json& value) { object.layer = int(AsWhole(value, 0, Layers::Count - 1)); });
    values.push_back({object.transform, &node});
    IfGiven(object.name, node, "rect", [&](const Json& rect) {
        if (!dynamic_cast<ElementRect*>(object.transform)) throw Error("it has none in its template");
        values.push_back({object.transform, &rect});
    });
    MakeComponents(object, NodesOf(object.name, node, "components"));
    MakeChildren(object, NodesOf(object.name, node, "children"));
}

void SceneReader::MakeComponents(SceneObject& object, const std::vector<const Json*>& nodes) {
    std::vector<Component*> there = object.components; // those of a template
    for (const Json* node : nodes) {
        std::string typeName = TextOf(object.name, *node, "type");
        const TypeInfo* type = FindType(typeName);
        if (!type) throw Error(object.name + ": there is no component \"" + typeName + "\"");
        Admit(*type); // before its constructor runs
        // Each one found is struck off: with two SpriteRenderers in the template, the first two
        // nodes of that type go to them in turn, and a third adds one. `there` is a copy, so what
        // is added here is not taken for a part of the template.
        auto known = std::ranges::find(there, type, &Component::Type);
        Component* component = known == there.end() ? &object.AddAsleep(*type) : *known;
        if (known != there.end()) there.erase(known);
        NoteId(*node, *component);
        values.push_back({component, node});
    }
}

void SceneReader::MakeChildren(SceneObject& object, const std::vector<const Json*>& nodes) {
    std::vector<Transform*> there = object.transform->Children();
    for (const Json* node : nodes) {
        std::string name = TextOf(object.name, *node, "name");
        auto known = std::ranges::find(there, name, [](Transform* child) { return child->Owner().name; });
        // A node with a template makes a new child even if one of that name exists. Otherwise a
        // known child is struck off as above, keeps its place among the others, and takes the
        // values given.
        if (known == there.end() || Given(*node, "template")) {
            Make(*node, object.transform);
            continue;
        }
        SceneObject& child = (*known)->Owner();
        there.erase(known);
        Fill(child, *node);
    }
}

} // namespace Corvane
