/*
 * Searches the described members of a subject, from its own class up through the bases, so the
 * nearest match wins. FirstMember does the walk, and the FindMember overloads differ only in the
 * test they give it. A subject without a type finds nothing.
 */
#include "corvane/core/Members.h"

namespace Corvane {

Subject::Subject(Object& object) : type(object.Type()), self(type ? type->fromObject(&object) : nullptr) {}

bool Detail::HasShape(const Member& member, const std::type_info& shape) {
    if (member.at) return *member.pointerType == shape;
    // A method that returns int fits both the shape with int and the one with void.
    return *member.withResult.signature == shape || *member.withoutResult.signature == shape;
}

template<class Test> static FoundMember FirstMember(Subject subject, Test fits) {
    void* self = subject.self;
    for (const TypeInfo* type = subject.type; type; type = type->base) {
        // Instance members need an object, so a subject made from a TypeInfo alone yields only
        // static ones.
        for (const Member& member : type->members)
            if ((member.isStatic ? subject.withStatics : self != nullptr) && fits(member)) return {&member, self};
        // Moves along with the type, because a base part may lie at another address than the whole
        // object.
        if (type->base) self = type->toBase(self);
    }
    return {};
}

FoundMember FindMember(Subject subject, std::string_view name, TextComparison comparison) {
    return FirstMember(subject, [&](const Member& each) { return IsSameName(each.name, name, comparison); });
}

FoundMember FindMember(Subject subject, const Member& member) {
    return FirstMember(subject, [&](const Member& each) { return &each == &member; });
}

FoundMember Detail::FindMember(Subject subject, std::string_view name, const std::type_info& shape,
                               TextComparison comparison) {
    return FirstMember(
        subject, [&](const Member& each) { return IsSameName(each.name, name, comparison) && HasShape(each, shape); });
}

void Detail::ThrowNoMethod(const Object& object, std::string_view name) {
    std::string error = "\"" + object.name + "\" has no method " + std::string(name);
    // Looks again by name alone, to tell wrong arguments from an unknown name.
    for (const TypeInfo* type = object.Type(); type; type = type->base)
        for (const Member& member : type->members)
            if (!member.at && member.name == name) throw Error(error + " that takes these arguments");
    throw Error(error);
}

} // namespace Corvane
