#pragma once
#include "corvane/assets/Assets.h"
#include "corvane/core/DataReader.h"
#include "corvane/core/Fields.h"
#include "corvane/scene/SceneObject.h"

#include <unordered_map>

namespace Corvane {

/// Makes objects from authored data. Nothing of them wakes until World::Rouse; only registered components can be made,
/// and from a bundle only those of bundles/BundleTypes.h.
///
///     { "name": "Plate", "id": "plate", "active": true, "tag": "", "layer": 0,
///       "position": [0, 1], "rotation": 45, "scale": [2, 2, 1],
///       "rect": { "anchorMin": [0, 0], ... },                       for an element of a canvas
///       "components": [ { "type": "SpriteRenderer", "id": "dish", "sprite": "burger", "owner": "#plate" } ],
///       "children": [ ... ] }
///
/// A reference is "#" with an id of the same file, or the address of an asset. With "template": "templates/Plate" the
/// object begins as a copy of that template: components and children that are there already, by type and by name, get
/// the values given here, the others are added. Null counts as not given, but for a reference, which it empties.
///
/// In the program's own content a name that nobody knows is an error; from a bundle, which may be made for a later
/// version, it is passed over.
class SceneReader final : public DataReader {
public:
    /// What it makes holds `origin`, and by that the assets that the data refers to.
    explicit SceneReader(Scene& scene, const AssetHold& origin = Assets::NewOrigin()) : scene(scene), origin(origin) {}

    /// A list of objects, or one. Throws an Error that says where the data is wrong; what was made until then is gone.
    std::vector<SceneObject*> Read(const Json& objects);
    /// Null until it has been made.
    SceneObject* FirstRoot() const { return roots.empty() ? nullptr : roots.front(); }

    /// The bundle that an object, or its original, was read from; null for all others.
    static const AssetSource* BundleOf(const SceneObject& object);

    Object& Resolve(const std::string& reference, const TypeInfo* wanted) override;
    void Admit(const TypeInfo& type) const override;
    void OnUnknownName(const TypeInfo& type, const std::string& name) const override;

private:
    struct Values {
        Component* component;
        const Json* from;
    };
    void Make(const Json& node, Transform* parent);
    void Fill(SceneObject& object, const Json& node);
    SceneObject& Begin(const Json& node, Transform* parent);
    void MakeComponents(SceneObject& object, const std::vector<const Json*>& nodes);
    void MakeChildren(SceneObject& object, const std::vector<const Json*>& nodes);
    void HandOverOrigin();
    void NoteId(const Json& node, Object& object);

    Scene& scene;
    AssetHold origin;
    std::vector<SceneObject*> roots;
    std::unordered_map<std::string, Object*> byId;
    std::vector<Values> values; // read when all objects exist, so that references find them
};

} // namespace Corvane
