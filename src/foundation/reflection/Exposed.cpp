/*
 * Makes the Exposed handles and checks that their subject still lives. A handle from an object
 * watches it through a reference; one from New owns what it made instead, and its reference stays
 * absent.
 */
#include "foundation/reflection/Exposed.h"

#include "corvane/scene/Component.h"

using namespace Corvane;

namespace Orvel::ToolKit {

Exposed Exposed::From(Object* subject) {
    if (!subject) ThrowNoSubject();
    if (!subject->Type()) throw NotSupported("nothing describes the members of " + subject->Title());
    Exposed exposed(*subject);
    exposed.object = subject;
    return exposed;
}

Exposed Exposed::New(const TypeInfo& type) {
    Subject made(type);
    std::shared_ptr<void> owned;
    // A record is deleted by its type's own function, since a void pointer doesn't know how.
    if (type.makeRecord) {
        made.self = type.makeRecord();
        owned = {made.self, type.deleteRecord};
    } else if (type.make && !type.Is(TypeOf<Component>())) {
        std::shared_ptr<Object> object(type.make());
        // Members are reached through the pointer that fromObject gives, while the owner keeps the
        // Object pointer to delete by.
        made.self = type.fromObject(object.get());
        owned = object;
    } else
        throw OutOfRange("type: instance creation returned nothing for " + std::string(type.fullName));
    Exposed exposed(made);
    exposed.owned = owned;
    return exposed;
}

Subject Exposed::LivingSubject() const {
    // Absent means that there never was an object to watch, which is fine; only one that was set
    // and is gone throws.
    if (!object.IsAbsent() && !object) Corvane::Detail::ThrowNullReference(subject.type->name, true);
    return subject;
}

void Exposed::ThrowMissing(std::string_view name) const { throw MissingMember(subject.type->fullName, name); }
void Exposed::ThrowNoSubject() { throw NullReference("the argument \"subject\" is missing"); }

} // namespace Orvel::ToolKit
