#pragma once
#include "corvane/math/Matrix.h"
#include "corvane/scene/Component.h"
#include "corvane/scene/TransformList.h"

#include <vector>

namespace Corvane {

/// Where an object is, and whose child. Local values are relative to the parent, the others to the world.
class Transform : public Component {
    FIELDS(Transform, localPosition, localRotation, localScale)
public:
    static constexpr StoredName storedNames[] = {
        {"localPosition", "position"}, {"localRotation", "rotation"}, {"localScale", "scale"}};

    Vector3 LocalPosition() const { return localPosition; }
    Quaternion LocalRotation() const { return localRotation; }
    Vector3 LocalEulerAngles() const { return ToEuler(localRotation); }
    Vector3 LocalScale() const { return localScale; }
    virtual void SetLocalPosition(Vector3 position);
    void SetLocalRotation(Quaternion rotation);
    void SetLocalEulerAngles(Vector3 degrees) { SetLocalRotation(Quaternion::Euler(degrees)); }
    void SetLocalScale(Vector3 scale);

    Vector3 Position() const { return ToWorld().origin; }
    Quaternion Rotation() const;
    /// The scales of this and all above it, multiplied: exact while nothing between them is turned.
    Vector3 LossyScale() const;
    void SetPosition(Vector3 position);
    void SetRotation(Quaternion rotation);

    /// From this object's own space into the world's.
    const Matrix& ToWorld() const;
    Vector3 TransformPoint(Vector3 local) const { return ToWorld().Point(local); }
    Vector3 InverseTransformPoint(Vector3 world) const { return Inverse(ToWorld()).Point(world); }

    Transform* Parent() const { return parent; }
    /// In the order in which they are drawn and found. Ask again after the tree has changed.
    const std::vector<Transform*>& Children() const { return children.All(); }
    /// Moves the object with all below it. It keeps its place in the world, or, if asked, its local values.
    void SetParent(Transform* newParent, bool keepWorldPlace = true);
    void SetSiblingIndex(std::size_t index);
    bool IsChildOf(const Transform& ancestor) const; // true for itself

    /// Its place among all that is loaded, parents before their children. It is counted anew when the tree has changed.
    std::uint32_t TreeOrder() const;
    /// Grows when anything in any tree gets another place, so that others know when to look again at what is above
    /// them.
    static std::uint32_t TreeVersion() { return treeVersion; }

protected:
    void MarkMoved();
    /// Reaches all below, too; also after copying and loading.
    virtual void OnParentChanged();
    Vector3 localPosition;
    Quaternion localRotation;
    Vector3 localScale = Vector3::One;

private:
    friend class SceneObject;
    friend class SceneReader;
    friend class TransformList;
    friend class World;
    TransformList& Siblings() const;
    void CountTree(std::uint32_t& next) const;

    static inline std::uint32_t treeVersion = 0;
    mutable std::uint32_t treeOrder = 0;
    std::uint32_t placeInList = 0; // of its siblings
    Transform* parent = nullptr;
    TransformList children;
    mutable Matrix toWorld;
    mutable bool moved = true; // toWorld is out of date; then so are those of all below
};

} // namespace Corvane
