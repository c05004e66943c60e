#pragma once
#include "corvane/core/ValueTypes.h"
#include "framework/ui/ViewType.h"

/// Data names a view type; a name that nobody declared, or null, is the empty one. Files that register records with
/// view types include this.
template<> struct Corvane::Value<Orvel::Template::Vizu::ViewType>
    : Corvane::PlainCopy<Orvel::Template::Vizu::ViewType> {
    using ViewType = Orvel::Template::Vizu::ViewType;
    static constexpr bool readsNull = true;

    static void Read(ViewType& to, const Json& from, DataReader&) {
        to = JsonValue::IsNull(from) ? ViewType::Empty : Orvel::Template::Vizu::FindViewType(JsonValue::AsText(from));
    }
    static void Write(const ViewType& from, Json& to) { JsonValue::SetText(to, from.value); }
};
