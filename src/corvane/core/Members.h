#pragma once
#include "corvane/core/Fields.h"
#include "corvane/core/TextComparison.h"

#include <typeinfo>

// Reaches what FIELDS lists by its name in the code, private or not; a class goes before its bases.

namespace Corvane {

/// Whose members are meant: those of an object or a record, or only the static ones of a class.
struct Subject {
    Subject(Object& object);
    template<HasFields Record>
        requires(!std::derived_from<Record, Object>)
    Subject(Record& record) : type(&TypeOf<Record>()),
                              self(&record) {}
    Subject(const TypeInfo& type) : type(&type) {}

    const TypeInfo* type; // null for an object that isn't described
    void* self = nullptr;
    bool withStatics = true;
};

/// A member of a subject, or none.
struct FoundMember {
    const Member* member = nullptr;
    void* self = nullptr; // as the class that has the member
};
/// The nearest of this name, whatever it is.
FoundMember FindMember(Subject subject, std::string_view name, TextComparison comparison = TextComparison::Exact);
/// This very one, if the subject has it.
FoundMember FindMember(Subject subject, const Member& member);

namespace Detail {

/// How an argument is handed on: `T` and `const T&` count as the same, `T&` is a kind of its own.
template<class T> using Passed = std::conditional_t<std::is_lvalue_reference_v<T>, T, const std::remove_cvref_t<T>&>;

bool HasShape(const Member& member, const std::type_info& shape);
FoundMember FindMember(Subject subject, std::string_view name, const std::type_info& shape, TextComparison comparison);
[[noreturn]] void ThrowNoMethod(const Object& object, std::string_view name);

} // namespace Detail

/// The field of this name and exactly this type, or null. A constant is found only as `const T`.
template<class T>
T* FindField(Subject subject, std::string_view name, TextComparison comparison = TextComparison::Exact) {
    auto [member, self] = Detail::FindMember(subject, name, typeid(T*), comparison);
    if (member) return static_cast<T*>(member->at(self));
    if constexpr (std::is_const_v<T>) return FindField<std::remove_const_t<T>>(subject, name, comparison);
    return nullptr;
}

/// A method that was found by name, or none. It doesn't keep its object alive.
template<class Signature> class Method;
template<class Result, class... Arguments> class Method<Result(Arguments...)> {
public:
    /// One of this name that takes these arguments and has this result; with `void`, any result will do.
    static Method Find(Subject subject, std::string_view name, TextComparison comparison = TextComparison::Exact) {
        return Of(Detail::FindMember(subject, name, Shape(), comparison));
    }
    /// That member, if it is such a method.
    static Method Of(FoundMember found) {
        Method method;
        if (found.member && Detail::HasShape(*found.member, Shape())) method.found = found;
        return method;
    }

    explicit operator bool() const { return found.member; }
    FoundMember Found() const { return found; }
    /// Throws when there is none.
    Result operator()(Detail::Passed<Arguments>... arguments) const {
        if (!found.member) throw NullReference("no such method was found");
        const Member::Call& call = std::is_void_v<Result> ? found.member->withoutResult : found.member->withResult;
        return reinterpret_cast<Result (*)(void*, Detail::Passed<Arguments>...)>(call.function)(found.self,
                                                                                                arguments...);
    }

private:
    static const std::type_info& Shape() { return typeid(Result(Detail::Passed<Arguments>...)); }
    FoundMember found;
};

/// Calls a method that data names; throws an Error when the object has none that takes these arguments.
template<class... Arguments> void CallMethod(Object& object, std::string_view name, const Arguments&... arguments) {
    auto method = Method<void(Arguments...)>::Find(object, name);
    if (!method) Detail::ThrowNoMethod(object, name);
    method(arguments...);
}

// ---- How FIELDS describes one member; nobody else needs to read on. ----

namespace Detail {

template<class Self, auto Pointer, class Result, class... Arguments> struct MethodCalls {
    static Result WithResult([[maybe_unused]] void* self, Passed<Arguments>... arguments) {
        if constexpr (std::is_member_pointer_v<decltype(Pointer)>)
            return (static_cast<Self*>(self)->*Pointer)(arguments...);
        else
            return Pointer(arguments...);
    }
    // A result that mustn't be dropped, such as a task, doesn't compile here.
    static void WithoutResult(void* self, Passed<Arguments>... arguments) { WithResult(self, arguments...); }

    static void Describe(Member& member) {
        member.withResult = {&typeid(Result(Passed<Arguments>...)), reinterpret_cast<void (*)()>(&WithResult)};
        member.withoutResult = {&typeid(void(Passed<Arguments>...)), reinterpret_cast<void (*)()>(&WithoutResult)};
    }
};
template<class Self, auto Pointer, class Result, class... Arguments>
MethodCalls<Self, Pointer, Result, Arguments...> CallsOf(Result (*)(Arguments...));
template<class Self, auto Pointer, class Result, class Class, class... Arguments>
MethodCalls<Self, Pointer, Result, Arguments...> CallsOf(Result (Class::*)(Arguments...));
template<class Self, auto Pointer, class Result, class Class, class... Arguments>
MethodCalls<Self, Pointer, Result, Arguments...> CallsOf(Result (Class::*)(Arguments...) const);

template<class Self, auto Pointer> void DescribeMember(Member& member) {
    using P = decltype(Pointer);
    member.isStatic = !std::is_member_pointer_v<P>;
    if constexpr (std::is_member_object_pointer_v<P>) {
        using Field = typename MemberPointer<P>::Value;
        member.at = [](void* self) -> void* { return &(static_cast<Self*>(self)->*Pointer); };
        member.pointerType = &typeid(Field*);
        member.type = &ValueTypeOf<Field>::type;
    } else if constexpr (std::is_pointer_v<P> && !std::is_function_v<std::remove_pointer_t<P>>) {
        member.at = [](void*) { return const_cast<void*>(static_cast<const void*>(Pointer)); };
        member.pointerType = &typeid(P);
    } else
        decltype(CallsOf<Self, Pointer>(Pointer))::Describe(member);
}

} // namespace Detail

} // namespace Corvane
