/*
 * Keeps the place and the parent of an object, with the world matrix worked out when somebody
 * asks. The setters change local values and call MarkMoved, which spreads the mark downward;
 * ToWorld clears it again, the parents first. World values are turned into local ones by undoing
 * the parent. What changes the tree also raises `treeVersion`, by which TreeOrder knows when to
 * count again.
 */
#include "corvane/scene/Transform.h"

#include "corvane/scene/SceneObject.h"
#include "corvane/scene/World.h"

namespace Corvane {

void Transform::MarkMoved() {
    // Below a marked transform all are marked, since ToWorld cleans the parent before the child;
    // so the walk can stop here.
    if (moved) return;
    moved = true;
    for (Transform* child : children) child->MarkMoved();
}

void Transform::SetLocalPosition(Vector3 position) {
    localPosition = position;
    MarkMoved();
}
void Transform::SetLocalRotation(Quaternion rotation) {
    localRotation = rotation;
    MarkMoved();
}
void Transform::SetLocalScale(Vector3 scale) {
    localScale = scale;
    MarkMoved();
}

const Matrix& Transform::ToWorld() const {
    if (!moved) return toWorld;
    Matrix local = Matrix::Of(localPosition, localRotation, localScale);
    toWorld = parent ? parent->ToWorld() * local : local;
    moved = false;
    return toWorld;
}

Quaternion Transform::Rotation() const { return parent ? parent->Rotation() * localRotation : localRotation; }
Vector3 Transform::LossyScale() const { return parent ? parent->LossyScale() * localScale : localScale; }

void Transform::SetPosition(Vector3 position) {
    SetLocalPosition(parent ? parent->InverseTransformPoint(position) : position);
}
void Transform::SetRotation(Quaternion rotation) {
    SetLocalRotation(parent ? Inverse(parent->Rotation()) * rotation : rotation);
}

TransformList& Transform::Siblings() const { return parent ? parent->children : Owner().scene->roots; }

void Transform::SetSiblingIndex(std::size_t index) {
    Owner().RefuseWhileDying();
    Siblings().Move(*this, index);
    ++treeVersion;
}

void Transform::CountTree(std::uint32_t& next) const {
    treeOrder = next++;
    for (const Transform* child : children) child->CountTree(next);
}
std::uint32_t Transform::TreeOrder() const {
    static std::uint32_t countedVersion = 0;
    // One count numbers all loaded scenes at once, so later calls just read their number until the
    // tree changes.
    if (std::exchange(countedVersion, treeVersion) == treeVersion) return treeOrder;
    std::uint32_t next = 0;
    for (const auto& scene : world->Scenes())
        if (scene->isLoaded)
            for (const Transform* root : scene->roots) root->CountTree(next);
    return treeOrder;
}

bool Transform::IsChildOf(const Transform& ancestor) const {
    for (const Transform* at = this; at; at = at->parent)
        if (at == &ancestor) return true;
    return false;
}

void Transform::OnParentChanged() {
    for (Transform* child : children) child->OnParentChanged();
}

static Vector3 Divide(Vector3 a, Vector3 b) {
    // A scale of 3 under a parent of 2 becomes 1.5. Under a parent of 0 no local scale can give
    // the old one back, so it becomes 0 instead of infinite.
    return {b.x != 0 ? a.x / b.x : 0, b.y != 0 ? a.y / b.y : 0, b.z != 0 ? a.z / b.z : 0};
}

void Transform::SetParent(Transform* newParent, bool keepWorldPlace) {
    SceneObject& object = Owner();
    object.RefuseWhileDying();
    if (newParent) newParent->Owner().RefuseWhileDying();
    if (newParent && newParent->IsChildOf(*this)) throw InvalidOperation(object.name + " can't be its own ancestor");
    if (newParent == parent) return;

    // Taken before the parent changes, as they are worked out through it. Siblings() below goes by
    // the parent too, so Remove must come before the change and Add after it.
    Vector3 position = Position(), scale = LossyScale();
    Quaternion rotation = Rotation();
    Siblings().Remove(*this);
    parent = newParent;
    if (newParent) object.MoveToScene(*newParent->Owner().scene);
    Siblings().Add(*this);
    ++treeVersion;
    if (keepWorldPlace) {
        SetPosition(position);
        SetRotation(rotation);
        SetLocalScale(parent ? Divide(scale, parent->LossyScale()) : scale);
    }
    moved = false; // so that all below hear of it
    MarkMoved();
    OnParentChanged();
    object.Refresh();
}

} // namespace Corvane
