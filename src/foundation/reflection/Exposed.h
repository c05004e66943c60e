#pragma once
#include "corvane/core/Members.h"

#include <functional>
#include <memory>
#include <optional>

namespace Orvel::ToolKit {

/// There is no member of that name, or none that takes or gives these types.
struct MissingMember : Corvane::Error {
    MissingMember(std::string_view className, std::string_view memberName)
        : Error(std::string(className) + " has no such member: " + std::string(memberName)),
          className(className),
          memberName(memberName) {}
    std::string className, memberName;
};

/// Reaches by name what the FIELDS of a class and its bases list, private or not. A property is a method `Name()`, and
/// `SetName(value)` to write it; it goes before a field. A value that is read, written or returned may be a number of
/// another type than the member's. What isn't found throws MissingMember, an object that is gone NullReference.
class Exposed {
public:
    /// The members of an object or record, without the static ones; it doesn't own it. Throws for null.
    static Exposed From(Corvane::Object* subject);
    template<Corvane::HasFields Record>
        requires(!std::derived_from<Record, Corvane::Object>)
    static Exposed From(Record* subject) {
        if (!subject) ThrowNoSubject();
        return Exposed(*subject);
    }
    /// The static members of a class.
    static Exposed From(const Corvane::TypeInfo& type) { return Exposed(type); }
    /// Those of a new record or asset, which goes with the last copy of this. Throws OutOfRange for what can't be made
    /// by itself, such as a component.
    static Exposed New(const Corvane::TypeInfo& type);

    const Corvane::TypeInfo& SubjectType() const { return *subject.type; }

    template<class T> T Get(std::string_view name) const {
        const Corvane::FoundMember found = Find(name);
        std::optional<T> value;
        auto read = [&]<class Own>() {
            if (const Own* field = FieldOf<const Own>(found)) value = T(*field);
            if (const Own* field = FieldOf<Own>(found)) value = T(*field);
            return value.has_value();
        };
        if (!TryCall<T>(found, value) && !AsAnyFormOf<T>(read)) ThrowMissing(name);
        return *std::move(value);
    }

    /// Gives back the value.
    template<class T> auto Set(std::string_view name, T value) const {
        const Corvane::FoundMember setter = Find("Set" + std::string(name)), found = Find(name);
        auto call = [&]<class Own>() {
            auto method = Corvane::Method<void(Own)>::Of(setter);
            if (method) method(Own(value));
            return bool(method);
        };
        auto write = [&]<class Own>() {
            Own* field = FieldOf<Own>(found);
            if (field) *field = Own(value);
            return field != nullptr;
        };
        if (!AsAnyFormOf<Given<T>>(call) && !AsAnyFormOf<Given<T>>(write)) ThrowMissing(name);
        return Given<T>(value);
    }

    /// Calls the method that takes exactly these types; `std::ref(x)` stands for a parameter that it may change. One
    /// without a result gives a new Result.
    template<class Result = void, class... Arguments> Result Call(std::string_view name, Arguments... arguments) const {
        auto plain = Corvane::Method<void(Given<Arguments>...)>::Find(LivingSubject(), name);
        if (!plain) ThrowMissing(name);
        if constexpr (!std::is_void_v<Result>) {
            if (std::optional<Result> result; TryCall<Result>(plain.Found(), result, arguments...))
                return *std::move(result);
            if (HasResult(*plain.Found().member)) ThrowMissing(name); // it is of another type
        }
        plain(arguments...);
        return Result();
    }

private:
    template<class T> using Given =
        std::conditional_t<std::same_as<T, const char*>, std::string, std::unwrap_reference_t<T>>;

    explicit Exposed(Corvane::Subject subject) : subject(subject) { this->subject.withStatics = !subject.self; }

    /// Tries T, and for a number the other types of numbers, until an attempt says that it fitted.
    template<class T, class Attempt> static bool AsAnyFormOf(Attempt attempt) {
        auto any = [&]<class... Types>() { return (attempt.template operator()<Types>() || ...); };
        if constexpr (std::is_arithmetic_v<T> && !std::same_as<T, bool>)
            return any.template operator()<T, int, unsigned, long, unsigned long, short, unsigned short, signed char,
                                           unsigned char, float, double>();
        else
            return any.template operator()<T>();
    }
    static bool HasResult(const Corvane::Member& method) {
        return *method.withResult.signature != *method.withoutResult.signature;
    }
    template<class T> static T* FieldOf(Corvane::FoundMember found) {
        const Corvane::Member* member = found.member;
        return member && member->at && *member->pointerType == typeid(T*) ? static_cast<T*>(member->at(found.self))
                                                                          : nullptr;
    }
    template<class Result, class... Arguments>
    static bool TryCall(Corvane::FoundMember found, std::optional<Result>& result, Arguments... arguments) {
        return AsAnyFormOf<Result>([&]<class Own>() {
            if (auto method = Corvane::Method<Own(Given<Arguments>...)>::Of(found))
                result = Result(method(arguments...));
            else if (auto lending = Corvane::Method<const Own&(Given<Arguments>...)>::Of(found))
                result = Result(lending(arguments...));
            return result.has_value();
        });
    }

    Corvane::Subject LivingSubject() const;
    Corvane::FoundMember Find(std::string_view name) const { return FindMember(LivingSubject(), name); }
    [[noreturn]] void ThrowMissing(std::string_view name) const;
    [[noreturn]] static void ThrowNoSubject();

    Corvane::Subject subject;
    Corvane::Ref<Corvane::Object> object; // absent for a record or a class
    std::shared_ptr<void> owned;
};

} // namespace Orvel::ToolKit
