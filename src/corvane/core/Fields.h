#pragma once
#include "corvane/core/Each.h"
#include "corvane/core/Object.h"

#include <nlohmann/json_fwd.hpp>
#include <span>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

/// FIELDS(Type, member, ...) as the first line of a class describes it once for everything that works with its data:
/// scenes and templates, settings, JSON, copying and access by name. Members are authored fields; or methods and static
/// members, which are never stored, only found by name (Members.h). It adds nothing but friends, so records stay
/// aggregates.
///
/// A class may also have
///   static constexpr StoredName storedNames[] = {{"member", "Name in the data"}};
///   static constexpr StoredName formerNames[] = {{"member", "old"}, {"member", "older"}};    // only read
///   static constexpr FieldRange fieldRanges[] = {{"member", 0, 100}};
///   void BeforeSave();    // before it is written or copied: to fill fields from what else it holds
///   void AfterSave();     // after that: to empty them again
///   void AfterLoad();     // after it was read, or made as a copy
///
/// Each described class must be in the `Register<...>()` list of its library (Register.h); records that are only parts
/// of others needn't.
#define FIELDS(TYPE, ...)                                                                                              \
    template<class Skip>                                                                                               \
        requires(!std::same_as<Skip, TYPE>)                                                                            \
    friend ::Corvane::TypeTag<TYPE> DescribedBase(const TYPE*, ::Corvane::TypeTag<Skip>) {                             \
        return {};                                                                                                     \
    }                                                                                                                  \
    template<class Self = TYPE> friend ::Corvane::TypeInfo* DescribeType(::Corvane::TypeTag<TYPE>) {                   \
        return ::Corvane::Detail::MakeTypeInfo<Self>(#TYPE, {CORVANE_EACH(CORVANE_MEMBER, __VA_ARGS__)});              \
    }                                                                                                                  \
    friend struct ::Corvane::Detail::Probe<TYPE>;
#define CORVANE_MEMBER(NAME) {#NAME, ::Corvane::Detail::DescribeMember<Self, &Self::NAME>},

namespace Corvane {

using Json = nlohmann::ordered_json;
class Container;
class Component;
class DataReader;

/// What can be done with the values of one C++ type, whatever object they are in.
struct ValueType {
    void (*copy)(void* to, const void* from);
    void (*read)(void* to, const Json& from, DataReader& reader);
    void (*write)(const void* from, Json& to);
};

/// What data may give for a field, both ends included; it holds for each number in a vector, list or map. Give one to
/// each number that could crash or hang the program, or use up its memory. What code sets isn't checked.
struct FieldRange {
    std::string_view member;
    double min, max;
};

struct Member {
    std::string_view name, storedName; // in the code, and in data
    bool isStatic = false;

    // A field:
    void* (*at)(void* self) = nullptr; // where its value is
    const std::type_info* pointerType = nullptr;
    const ValueType* type = nullptr; // null for what isn't stored
    const FieldRange* range = nullptr;
    std::vector<std::string_view> formerNames{}; // tried in turn when the data doesn't have the stored name

    // A method:
    struct Call {
        const std::type_info* signature = nullptr;
        void (*function)() = nullptr; // takes `self` before the arguments
    } withResult{}, withoutResult{};
};

struct StoredName {
    std::string_view member, stored;
};

/// Which of the callbacks that the engine makes a class has, as bits.
enum class Callback : std::uint32_t {
    Update = 1,
    LateUpdate = 2,
    Start = 4,
    Pause = 8,
    Focus = 16,
    Quit = 32,
    Animate = 64
};

/// The one description of a class.
struct TypeInfo {
    std::string_view name, fullName{}; // without and with its namespaces and template arguments
    const TypeInfo* base = nullptr;
    void* (*toBase)(void* self) = nullptr;
    std::vector<Member> members;
    Object* (*make)() = nullptr;                   // null when it is no object, or abstract
    void* (*fromObject)(Object* object) = nullptr; // the way from an object to its own class
    void* (*makeRecord)() = nullptr;               // null for an object, and for what can't be made without arguments
    void (*deleteRecord)(void* self) = nullptr;
    void (*construct)(void* self, Container& from) = nullptr;
    void (*beforeSave)(void* self) = nullptr;
    void (*afterSave)(void* self) = nullptr;
    void (*afterLoad)(void* self) = nullptr;
    bool hasHooks = false; // any of these three, here or in a base
    const StoredName *storedNames = nullptr, *formerNames = nullptr;
    const FieldRange* fieldRanges = nullptr;
    std::uint32_t callbacks = 0;

    bool Has(Callback callback) const { return callbacks & std::uint32_t(callback); }
    bool Is(const TypeInfo& other) const;
};

template<class T> struct TypeTag {
    using Type = T;
};
template<class T>
concept HasFields = requires { DescribeType(TypeTag<T>{}); };

/// The description of a registered class; throws for one that isn't.
template<class T> const TypeInfo& TypeOf();
/// The class that authored data means by this name, or null.
const TypeInfo* FindType(std::string_view name);
/// What the Register lists hold, one library after the other as they were registered; a base comes before the first
/// class that has it.
const std::vector<const TypeInfo*>& ListedTypes();

/// Copies all described fields of a record or object; nothing else.
void CopyFields(const TypeInfo& type, void* to, const void* from);
/// Reads what the data holds; fields that it doesn't give stay as they are. The reader decides about unknown names.
/// Throws an Error that names the field for a value of the wrong kind or outside its range.
void ReadFields(const TypeInfo& type, void* to, const Json& from, DataReader& reader);
void WriteFields(const TypeInfo& type, const void* from, Json& to);

// ---- How FIELDS gathers a description; nobody else needs to read on. ----

template<class Skip> TypeTag<void> DescribedBase(const void*, TypeTag<Skip>); // the end of every chain of classes
template<class T> struct ValueTypeOf {
    static const ValueType type;
}; // defined in ValueTypes.h

namespace Detail {

template<class T> inline const TypeInfo* registered = nullptr;
void AddType(const TypeInfo& type);
void ListType(const TypeInfo& type);
[[noreturn]] void ThrowUnregistered(std::string_view type);

template<class M> struct MemberPointer;
template<class C, class T> struct MemberPointer<T C::*> {
    using Class = C;
    using Value = T;
};

template<class Self, auto Pointer> void DescribeMember(Member& member); // Members.h
struct ListedMember {
    const char* name;
    void (*describe)(Member&);
};
TypeInfo* NewTypeInfo(std::string_view name, std::initializer_list<ListedMember> members);
template<class S> struct Probe;

template<class T> const TypeInfo& RegisterOne() {
    if (!registered<T>) {
        registered<T> = DescribeType(TypeTag<T>{});
        AddType(*registered<T>);
    }
    return *registered<T>;
}

void UseStoredNames(TypeInfo& info, std::span<const StoredName> names);
void UseFormerNames(TypeInfo& info, std::span<const StoredName> names);
void UseFieldRanges(TypeInfo& info, std::span<const FieldRange> ranges);
template<class T> struct Injector; // Container.h

template<class Self> TypeInfo* MakeTypeInfo(std::string_view name, std::initializer_list<ListedMember> members) {
    using Base = typename decltype(DescribedBase(static_cast<const Self*>(nullptr), TypeTag<Self>{}))::Type;
    TypeInfo* info = NewTypeInfo(name, members);
    info->fullName = FullNameOf<Self>();
    if constexpr (!std::is_void_v<Base>) {
        info->base = &RegisterOne<Base>();
        info->callbacks = info->base->callbacks;
        info->toBase = [](void* self) -> void* { return static_cast<Base*>(static_cast<Self*>(self)); };
    }
    if constexpr (std::derived_from<Self, Object>) {
        info->fromObject = [](Object* object) -> void* { return static_cast<Self*>(object); };
        if constexpr (!std::is_abstract_v<Self>) info->make = []() -> Object* { return Build<Self>(); };
    } else if constexpr (std::is_default_constructible_v<Self>) {
        info->makeRecord = []() -> void* { return new Self(); };
        info->deleteRecord = [](void* self) { delete static_cast<Self*>(self); };
    }
    Probe<Self>::Fill(*info);
    info->hasHooks = info->beforeSave || info->afterSave || info->afterLoad || (info->base && info->base->hasHooks);
    return info;
}

template<class Method, std::same_as<Component> Class> void DeclaredByComponent(Method Class::*);

// Looked at from inside the class's friend, since callbacks are mostly private.
#define CORVANE_PROBE(INFO, S)                                                                                         \
    static_assert(CORVANE_IS_PLAIN(S),                                                                                 \
                  "Construct, BeforeSave, AfterSave and AfterLoad can't be overloaded or be "                          \
                  "templates, and a class that others derive from can't keep its Construct private");                  \
    if constexpr (CORVANE_DECLARES(S, Construct) && !std::same_as<S, ::Corvane::Component>)                            \
        INFO.construct = [](void* self, ::Corvane::Container& from) {                                                  \
            ::Corvane::Detail::Injector<S>::Call(*static_cast<S*>(self), &S::Construct, from);                         \
        };                                                                                                             \
    if constexpr (CORVANE_DECLARES(S, BeforeSave))                                                                     \
        INFO.beforeSave = [](void* s) { static_cast<S*>(s)->BeforeSave(); };                                           \
    if constexpr (CORVANE_DECLARES(S, AfterSave)) INFO.afterSave = [](void* s) { static_cast<S*>(s)->AfterSave(); };   \
    if constexpr (CORVANE_DECLARES(S, AfterLoad)) INFO.afterLoad = [](void* s) { static_cast<S*>(s)->AfterLoad(); };   \
    if constexpr (requires { S::storedNames; }) ::Corvane::Detail::UseStoredNames(INFO, S::storedNames);               \
    CORVANE_CALLBACK(INFO, S, Update, Update)                                                                          \
    CORVANE_CALLBACK(INFO, S, LateUpdate, LateUpdate)                                                                  \
    CORVANE_CALLBACK(INFO, S, Start, Start)                                                                            \
    CORVANE_CALLBACK(INFO, S, Pause, OnPause)                                                                          \
    CORVANE_CALLBACK(INFO, S, Focus, OnFocus)                                                                          \
    CORVANE_CALLBACK(INFO, S, Quit, OnQuit)                                                                            \
    CORVANE_CALLBACK(INFO, S, Animate, Animate)

// Whether each method that the engine finds by its name alone is a single one. Every component has a Construct.
#define CORVANE_IS_PLAIN(S)                                                                                            \
    ((!std::derived_from<S, ::Corvane::Component> || requires { &S::Construct; }) &&                                   \
     CORVANE_IS_SINGLE(S, BeforeSave) && CORVANE_IS_SINGLE(S, AfterSave) && CORVANE_IS_SINGLE(S, AfterLoad))
#define CORVANE_IS_SINGLE(S, METHOD) (requires { &S::METHOD; } || !requires { std::declval<S&>().METHOD(); })

// Whether the class itself has the method, not only a base.
#define CORVANE_DECLARES(S, METHOD)                                                                                    \
    []<class C>(::Corvane::TypeTag<C>) {                                                                               \
        if constexpr (requires { &C::METHOD; })                                                                        \
            return std::same_as<typename ::Corvane::Detail::MemberPointer<decltype(&C::METHOD)>::Class, C>;            \
        else                                                                                                           \
            return false;                                                                                              \
    }(::Corvane::TypeTag<S>{})

// A component is called unless what it has under that name is just the empty one of Component.
#define CORVANE_CALLBACK(INFO, S, BIT, METHOD)                                                                         \
    if constexpr (std::derived_from<S, ::Corvane::Component> &&                                                        \
                  !requires { ::Corvane::Detail::DeclaredByComponent(&S::METHOD); })                                   \
        INFO.callbacks |= std::uint32_t(::Corvane::Callback::BIT);

/// The friend of each described class: one template for all, which no header has to parse again for each of its own.
template<class S> struct Probe {
    static void Fill(TypeInfo& info) {
        CORVANE_PROBE(info, S)
        if constexpr (requires { S::formerNames; }) UseFormerNames(info, S::formerNames);
        if constexpr (requires { S::fieldRanges; }) UseFieldRanges(info, S::fieldRanges);
    }
};

} // namespace Detail

template<class T> const TypeInfo& TypeOf() {
    if (!Detail::registered<T>) Detail::ThrowUnregistered(FullNameOf<T>());
    return *Detail::registered<T>;
}

} // namespace Corvane
