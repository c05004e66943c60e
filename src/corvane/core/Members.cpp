#include "corvane/core/Members.h"

namespace Corvane {

Subject::Subject(Object& object) : type(object.Type()), self(type ? type->fromObject(&object) : nullptr) {}

static bool HasShape(const Member& member, const std::type_info& shape) {
    if (member.at) return *member.pointerType == shape;
    return *member.withResult.signature == shape || *member.withoutResult.signature == shape;
}

Detail::FoundMember Detail::FindMember(Subject subject, std::string_view name, const std::type_info& shape,
                                       TextComparison comparison) {
    void* self = subject.self;
    for (const TypeInfo* type = subject.type; type; type = type->base) {
        for (const Member& member : type->members)
            if ((self || member.isStatic) && IsSameName(member.name, name, comparison) && HasShape(member, shape))
                return {&member, self};
        if (type->base) self = type->toBase(self);
    }
    return {};
}

void Detail::ThrowNoMethod(const Object& object, std::string_view name) {
    std::string error = "\"" + object.name + "\" has no method " + std::string(name);
    for (const TypeInfo* type = object.Type(); type; type = type->base)
        for (const Member& member : type->members)
            if (!member.at && member.name == name) throw Error(error + " that takes these arguments");
    throw Error(error);
}

} // namespace Corvane
