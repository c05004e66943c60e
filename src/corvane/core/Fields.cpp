#include "corvane/core/Fields.h"

#include "corvane/core/DataReader.h"
#include "corvane/core/JsonValue.h"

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

static std::vector<const TypeInfo*>& Listed() {
    static std::vector<const TypeInfo*> types;
    return types;
}

const std::vector<const TypeInfo*>& ListedTypes() { return Listed(); }

void Detail::ListType(const TypeInfo& type) {
    if (std::ranges::find(Listed(), &type) != Listed().end()) return;
    if (type.base) ListType(*type.base);
    Listed().push_back(&type);
}

void Detail::ThrowUnregistered(std::string_view type) {
    throw Error(std::string(type) + " is in no library's Register list");
}

TypeInfo* Detail::NewTypeInfo(std::string_view name, std::initializer_list<ListedMember> members) {
    auto* info = new TypeInfo{.name = name, .members = {}}; // lives as long as the program
    for (const ListedMember& listed : members)
        listed.describe(info->members.emplace_back(Member{.name = listed.name, .storedName = listed.name}));
    return info;
}

static Member& StoredField(TypeInfo& info, std::string_view name) {
    auto member = std::ranges::find(info.members, name, &Member::name);
    if (member == info.members.end() || !member->type)
        throw Error(std::string(info.name) + " has no member " + std::string(name));
    return *member;
}

void Detail::UseStoredNames(TypeInfo& info, std::span<const StoredName> names) {
    info.storedNames = names.data();
    if (info.base && info.base->storedNames == names.data()) return; // only inherited
    for (const StoredName& name : names) StoredField(info, name.member).storedName = name.stored;
}

void Detail::UseFormerNames(TypeInfo& info, std::span<const StoredName> names) {
    info.formerNames = names.data();
    if (info.base && info.base->formerNames == names.data()) return; // only inherited
    for (const StoredName& name : names) StoredField(info, name.member).formerNames.push_back(name.stored);
}

void Detail::UseFieldRanges(TypeInfo& info, std::span<const FieldRange> ranges) {
    info.fieldRanges = ranges.data();
    if (info.base && info.base->fieldRanges == ranges.data()) return; // only inherited
    for (const FieldRange& range : ranges) StoredField(info, range.member).range = &range;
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

static void CopyMembers(const TypeInfo& type, void* to, void* from) {
    if (type.base) CopyMembers(*type.base, type.toBase(to), type.toBase(from));
    for (const Member& member : type.members)
        if (member.type) member.type->copy(member.at(to), member.at(from));
}

static const Json* ValueOf(const Member& member, const Json& from, const DataReader& reader) {
    if (const Json* value = JsonValue::Find(from, member.storedName, reader.memberNames)) return value;
    for (std::string_view name : member.formerNames)
        if (const Json* value = JsonValue::Find(from, name, reader.memberNames)) return value;
    return nullptr;
}

static void ReadMembers(const TypeInfo& type, void* to, const Json& from, DataReader& reader) {
    if (type.base) ReadMembers(*type.base, type.toBase(to), from, reader);
    for (const Member& member : type.members) {
        const Json* value = member.type ? ValueOf(member, from, reader) : nullptr;
        if (!value) continue;
        try {
            if (member.range) JsonValue::CheckNumbers(*value, member.range->min, member.range->max);
            member.type->read(member.at(to), *value, reader);
        } catch (const std::exception& error) {
            throw Error(std::string(type.name) + "." + std::string(member.storedName) + ": " + error.what());
        }
    }
}

static bool HasField(const TypeInfo& type, std::string_view name, TextComparison comparison) {
    auto isMeant = [&](std::string_view known) { return IsSameName(known, name, comparison); };
    for (const Member& member : type.members)
        if (member.type && (isMeant(member.storedName) || std::ranges::any_of(member.formerNames, isMeant)))
            return true;
    return type.base && HasField(*type.base, name, comparison);
}

static void WriteMembers(const TypeInfo& type, void* from, Json& to) {
    if (type.base) WriteMembers(*type.base, type.toBase(from), to);
    for (const Member& member : type.members)
        if (member.type) member.type->write(member.at(from), JsonValue::AddEntry(to, member.storedName));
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
    reader.Admit(type);
    if (!JsonValue::IsMap(from)) throw Error(std::string(type.name) + ": the data has no named values");
    for (std::size_t i = 0, size = JsonValue::MapSize(from); i < size; ++i)
        if (const std::string& name = JsonValue::EntryAt(from, i).key; !HasField(type, name, reader.memberNames))
            reader.OnUnknownName(type, name);
    ReadMembers(type, to, from, reader);
    CallHooks(type, to, &TypeInfo::afterLoad);
}

void WriteFields(const TypeInfo& type, const void* from, Json& to) {
    void* source = const_cast<void*>(from);
    CallHooks(type, source, &TypeInfo::beforeSave);
    JsonValue::SetEmptyMap(to);
    WriteMembers(type, source, to);
    CallHooks(type, source, &TypeInfo::afterSave);
}

} // namespace Corvane
