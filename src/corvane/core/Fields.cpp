#include "corvane/core/Fields.h"

#include "corvane/core/ValueTypes.h"

#include <algorithm>
#include <unordered_map>

namespace Corvane {

static std::unordered_map<std::string_view, const TypeInfo*>& TypesByName() {
    static std::unordered_map<std::string_view, const TypeInfo*> types;
    return types;
}

void Detail::AddType(const TypeInfo& type) {
    if (!type.make) return; // nothing names it
    auto [entry, isNew] = TypesByName().try_emplace(type.name, &type);
    if (!isNew) throw Error("two classes are called " + std::string(type.name) + " in authored data");
}

void Detail::ThrowUnregistered(std::string_view type) {
    throw Error(std::string(type) + " is in no library's Register list");
}

void Detail::UseStoredNames(TypeInfo& info, std::span<const StoredName> names) {
    info.storedNames = names.data();
    if (info.base && info.base->storedNames == names.data()) return; // only inherited
    for (const StoredName& name : names) {
        auto member = std::ranges::find(info.members, name.member, &Member::name);
        if (member == info.members.end())
            throw Error(std::string(info.name) + " has no member " + std::string(name.member));
        member->name = name.stored;
    }
}

const TypeInfo* FindType(std::string_view name) {
    auto found = TypesByName().find(name);
    return found == TypesByName().end() ? nullptr : found->second;
}

bool TypeInfo::Is(const TypeInfo& other) const {
    for (const TypeInfo* type = this; type; type = type->base)
        if (type == &other) return true;
    return false;
}

void CallMethod(Object& object, std::string_view name) {
    for (const TypeInfo* type = object.Type(); type; type = type->base)
        for (const Member& member : type->members)
            if (member.call && member.name == name) return member.call(type->fromObject(&object));
    throw Error("\"" + object.name + "\" has no method " + std::string(name));
}

static void CopyMembers(const TypeInfo& type, void* to, void* from) {
    if (type.base) CopyMembers(*type.base, type.toBase(to), type.toBase(from));
    for (const Member& member : type.members)
        if (member.at) member.type->copy(member.at(to), member.at(from));
}

static void ReadMembers(const TypeInfo& type, void* to, const Json& from, DataReader& reader) {
    if (type.base) ReadMembers(*type.base, type.toBase(to), from, reader);
    for (const Member& member : type.members) {
        if (!member.at) continue;
        auto value = from.find(member.name);
        if (value == from.end()) continue;
        try {
            member.type->read(member.at(to), *value, reader);
        } catch (const std::exception& error) {
            throw Error(std::string(type.name) + "." + std::string(member.name) + ": " + error.what());
        }
    }
}

static void WriteMembers(const TypeInfo& type, void* from, Json& to) {
    if (type.base) WriteMembers(*type.base, type.toBase(from), to);
    for (const Member& member : type.members)
        if (member.at) member.type->write(member.at(from), to[std::string(member.name)]);
}

/// Calls a hook in all classes of an object that have one, base classes first.
static void CallHooks(const TypeInfo& type, void* self, void (*TypeInfo::*hook)(void*)) {
    if (!type.hasHooks) return;
    if (type.base) CallHooks(*type.base, type.toBase(self), hook);
    if (type.*hook) (type.*hook)(self);
}

void CopyFields(const TypeInfo& type, void* to, const void* from) {
    void* source = const_cast<void*>(from); // a hook may bring it up to date
    CallHooks(type, source, &TypeInfo::beforeSave);
    CopyMembers(type, to, source);
    CallHooks(type, source, &TypeInfo::afterSave);
    CallHooks(type, to, &TypeInfo::afterLoad);
}

void ReadFields(const TypeInfo& type, void* to, const Json& from, DataReader& reader) {
    if (!from.is_object()) throw Error(std::string(type.name) + ": the data has no named values");
    ReadMembers(type, to, from, reader);
    CallHooks(type, to, &TypeInfo::afterLoad);
}

void WriteFields(const TypeInfo& type, const void* from, Json& to) {
    void* source = const_cast<void*>(from);
    CallHooks(type, source, &TypeInfo::beforeSave);
    WriteMembers(type, source, to);
    CallHooks(type, source, &TypeInfo::afterSave);
}

} // namespace Corvane
